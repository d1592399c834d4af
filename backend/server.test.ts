/** @jest-environment node */
import axios from 'axios'

import { createBackEnd, startBackEnd } from './server'
import { createWorld } from './world'

const credentials = { email: 'Household@morvella.example ', password: 'Family2026' }

function openBackEnd() {
  const { app, world } = createBackEnd(createWorld())
  const post = async (path: string, body: unknown, headers = {}) =>
    app.request(path, { method: 'POST', body: JSON.stringify(body), headers })
  const signIn = async () => {
    const reply = await (await post('/baseapi/Auths/Auth', credentials)).json()
    return { Authorization: `Bearer ${reply.data.token}` }
  }
  return { app, world, post, signIn }
}

describe('sessions', () => {
  it('answers 401 to an expired session only', async () => {
    const { app, world, post, signIn } = openBackEnd()
    const session = await signIn()
    const wrongPassword = await post('/baseapi/Auths/Auth', { ...credentials, password: 'no' })
    const guest = await app.request('/baseapi/Users/UserAuth')
    expect([wrongPassword.status, guest.status]).toEqual([200, 200])
    expect((await wrongPassword.json()).is_success).toBe(false)
    expect((await guest.json()).is_success).toBe(false)

    const refresh = () => app.request('/baseapi/Users/UserAuth', { headers: session })
    const reply = await (await refresh()).json()
    expect(reply.data).toMatchObject({ user_id: 102, token: session.Authorization.slice(7) })

    world.sessions.expire(102)
    expect((await refresh()).status).toBe(401)
    expect((await app.request('/baseapi/Users/UserAuth', { headers: await signIn() })).status).toBe(
      200,
    )
  })

  it('keeps a session through a restart of the back end', async () => {
    const session = await openBackEnd().signIn()
    const restarted = openBackEnd().app
    const reply = await restarted.request('/baseapi/Users/UserAuth', { headers: session })
    expect((await reply.json()).data.user_id).toBe(102)
  })

  it.each([
    ['1.9.0', 203],
    ['1.10.0', 200],
  ])('answers version %s with %i when 1.10 is the oldest served', async (version, status) => {
    const { app, world } = openBackEnd()
    world.oldestServedVersion = '1.10.0'
    expect((await app.request('/baseapi/Remote/Config', { headers: { version } })).status).toBe(
      status,
    )
  })
})

it('answers 404 to unknown addresses', async () => {
  const { app } = openBackEnd()
  expect((await app.request('/api/no-such-service')).status).toBe(404)
  expect((await app.request('/baseapi/Users/NoSuchOperation')).status).toBe(404)
})

describe('disturbances', () => {
  const restoreId = async (effect: 'cut' | 'dropAnswer' | 'fail') => {
    const { world, post, signIn } = openBackEnd()
    const session = await signIn()
    world.disturbances.push({ path: '/baseapi/Users/*', times: 1, effect })
    const save = () => post('/baseapi/Users/SaveRestoreId', { restore_id: 'chat' }, session)
    const outcome = await save().then(
      ({ status }) => status,
      (error: Error) => error.name,
    )
    const saved = world.customers[1].record.restore_id
    return { outcome, saved, afterwards: (await save()).status }
  }

  it.each([
    ['cut', { outcome: 'ConnectionLost', saved: '' }],
    ['dropAnswer', { outcome: 'ConnectionLost', saved: 'chat' }],
    ['fail', { outcome: 500, saved: '' }],
  ] as const)('%s disturbs one request, and the next one succeeds', async (effect, expected) => {
    expect(await restoreId(effect)).toEqual({ ...expected, afterwards: 200 })
  })

  it('breaks the connection of a real client', async () => {
    const backEnd = await startBackEnd()
    try {
      backEnd.world.disturbances.push({ path: '/remote-config', times: 1, effect: 'dropAnswer' })
      await expect(axios.get(`${backEnd.url}/remote-config`)).rejects.toThrow()
      expect((await axios.get(`${backEnd.url}/remote-config`)).status).toBe(200)
    } finally {
      await backEnd.close()
    }
  })
})
