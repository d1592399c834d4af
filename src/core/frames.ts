/** Does a piece of drawing as soon as there is time. Phones find it by themselves. */
export const inNextFrame = (draw: () => void) => void setTimeout(draw, 0)
