/** Does a piece of drawing as soon as there is time. Phones find that by themselves. */
export const drawInTurn = (draw: () => void) => void setTimeout(draw, 0)
