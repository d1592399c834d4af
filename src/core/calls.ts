import { useEffect, useRef, useState } from 'react'

/**
 * A call that a press starts, and nothing else: no drawing, focus or new connection sends it again.
 * `send` resolves with the answer to exactly that call.
 */
export function usePressedCall<Values extends unknown[], Reply>(
  call: (...values: Values) => Promise<Reply>,
) {
  const [data, setData] = useState<Reply>()
  const [isFetching, setIsFetching] = useState(false)

  async function send(...values: Values) {
    setIsFetching(true)
    const reply = await call(...values)
    setData(reply)
    setIsFetching(false)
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
    const ownTurn = (turn.current += 1)
    setIsAsking(true)
    const reply = await call(...values)
    if (ownTurn !== turn.current) return new Promise(() => {})
    setIsAsking(false)
    return reply
  }
  return { isAsking, send, withdraw }
}
