import { draw, stand, thing, type Drawings } from './shapes'

const FLOOR = 212

const scene = (things: string) => draw(160, 160, things, '0 0 240 240')

const kitchen =
  stand('cook', 104, FLOOR - 6, 184, { back: true }) + stand('pot-of-food', 172, FLOOR, 104)

/** The pictures on the cards for the types of customers, in the first step of the registration. */
export const registrationPictures: Drawings = {
  'registration/restaurant': scene(kitchen),
  'registration/restaurant-ref-code': scene(kitchen + thing('ticket', 150, 8, 84, { turn: 14 })),
  'registration/household': scene(
    stand('house-with-garden', 112, FLOOR - 8, 190, { back: true }) +
      stand('shopping-bags', 184, FLOOR, 84),
  ),
}
