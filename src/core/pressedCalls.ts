import { useEffect, useRef, useState } from 'react'

import { rememberCustomer } from './signedInCustomer'

/** Sets a flag while a task runs. The flag is cleared also when the task fails. */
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
 * A server call that only a press starts: no render, focus or new connection sends it again. `send`
 * resolves with the answer to exactly that call. If another customer has signed in meanwhile, it
 * never resolves, so that nothing of the answer reaches them.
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
 * A server call whose answer decides what happens next. `send` resolves only while its answer is
 * still wanted. It never resolves after a later `send`, after `withdraw` (for when the customer
 * changes what was asked about), or when the screen has closed or another customer has signed in.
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
