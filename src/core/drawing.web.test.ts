it('goes on with what waits after a piece has failed', () => {
  const turns: (() => void)[] = []
  const port = { onmessage: () => {} }
  Object.assign(globalThis, {
    document: { addEventListener: jest.fn() },
    MessageChannel: class {
      port1 = port
      port2 = { postMessage: () => turns.push(port.onmessage) }
    },
  })
  const { drawInTurn } = jest.requireActual<typeof import('./drawing.web')>('./drawing.web')
  const next = jest.fn()
  drawInTurn(() => {
    throw new Error('cannot draw')
  })
  drawInTurn(next)

  expect(turns.shift()).toThrow('cannot draw')
  turns.shift()?.()
  expect(next).toHaveBeenCalledTimes(1)
})
