import type { World } from './world'

/** Prints a new one-time code to the terminal: the back end sends no messages or e-mails. */
export function sendCode(world: World, receiver: string) {
  const code = String(Math.floor(world.random() * 10_000)).padStart(4, '0')
  world.oneTimeCodes.set(receiver, code)
  world.acceptedReceivers.delete(receiver)
  console.info(`One-time code for ${receiver}: ${code}`)
}

export function acceptCode(
  { oneTimeCodes, acceptedReceivers }: World,
  receiver: string,
  code: unknown,
) {
  const isRight = oneTimeCodes.has(receiver) && oneTimeCodes.get(receiver) === code
  if (isRight) acceptedReceivers.add(receiver)
  return isRight
}

/** Whether the receiver has entered the right code. Uses it up: one code allows one request. */
export function spendCode({ oneTimeCodes, acceptedReceivers }: World, receiver: string) {
  return acceptedReceivers.delete(receiver) && oneTimeCodes.delete(receiver)
}
