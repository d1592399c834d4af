import { useEffect, useRef, useState } from 'react'

import { isSameId } from './values'

let signedInId: () => unknown = () => undefined

/** The store hands in who is signed in. */
export function connectCalls(idOfCustomer: () => unknown): void {
  signedInId = idOfCustomer
}

/**
 * For whoever waits for an answer: tells later whether the customer of this moment is still signed
 * in. What a guest has begun goes on after the sign-in.
 */
export function rememberCustomer(): () => boolean {
  const id = signedInId()
  return () => id === undefined || isSameId(signedInId(), id)
}

/** Says that a task is under way until it has ended, also when it fails. */
export async function during<Reply>(
  setIsUnderWay: (isUnderWay: boolean) => void,
  task: () => Promise<Reply>,
): Promise<Reply> {
  setIsUnderWay(true)
  try {
    return await task()
  } finally {
    setIsUnderWay(false)
  }
}

const never = <Reply>() => new Promise<Reply>(() => {})

/**
 * A call that a press starts, and nothing else: no drawing, focus or new connection sends it again.
 * `send` resolves with the answer to exactly that call, unless somebody else is signed in by then:
 * the next customer is told nothing of it.
 */
export function usePressedCall<Values extends unknown[], Reply>(
  call: (...values: Values) => Promise<Reply>,
) {
  const [data, setData] = useState<Reply>()
  const [isFetching, setIsFetching] = useState(false)

  async function send(...values: Values): Promise<Reply> {
    const isStillHere = rememberCustomer()
    const reply = await during(setIsFetching, () => call(...values))
    if (!isStillHere()) return never()
    setData(reply)
    return reply
  }
  return { data, isFetching, send }
}

/**
 * A call whose answer leads on. `send` resolves only with an answer that is still wanted: not after
 * a later call, after the customer has changed what was asked about (`withdraw`) or has left.
 */
export function useQuestion<Values extends unknown[], Reply>(
  call: (...values: Values) => Promise<Reply>,
) {
  const turn = useRef(0)
  const [isAsking, setIsAsking] = useState(false)

  useEffect(() => {
    const turns = turn
    return () => {
      turns.current += 1
    }
  }, [])

  function withdraw() {
    turn.current += 1
    setIsAsking(false)
  }

  async function send(...values: Values): Promise<Reply> {
    const isStillHere = rememberCustomer()
    const ownTurn = (turn.current += 1)
    const isWanted = () => ownTurn === turn.current
    const reply = await during(
      (isUnderWay) => isWanted() && setIsAsking(isUnderWay),
      () => call(...values),
    )
    return isWanted() && isStillHere() ? reply : never()
  }
  return { isAsking, send, withdraw }
}
