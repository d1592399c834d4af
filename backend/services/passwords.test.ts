/** @jest-environment node */
import { createBackEnd } from '../server'

const email = 'household@morvella.example'

function openBackEnd() {
  const { app, world } = createBackEnd()
  jest.spyOn(console, 'info').mockImplementation(() => {})
  const post = async (path: string, body: unknown) => {
    const headers = { lang_id: 'en' }
    const reply = await app.request(path, { method: 'POST', body: JSON.stringify(body), headers })
    return reply.json()
  }
  const forget = async () => (await post('/baseapi/Auths/ResetPassword', { email })).data
  const mailCode = async (receiver = email) => {
    await post('/oms/otp/request', { email: receiver })
    return world.oneTimeCodes.get(receiver)
  }
  const verify = async (otp?: string, receiver = email) =>
    (await post('/oms/otp/verify', { email: receiver, otp, language: 'en' })).status
  const change = async (
    { user_id, reset_password_token }: Record<string, unknown>,
    new_password = 'Afterwards1',
  ) => {
    const ticket = { user_id, reset_password_code: reset_password_token }
    return (await post('/baseapi/Auths/ChangePassword', { ...ticket, new_password })).is_success
  }
  const signIn = async (password: string) =>
    (await post('/baseapi/Auths/Auth', { email, password })).is_success
  return { app, world, post, forget, mailCode, verify, change, signIn }
}

it('sets a new password once, after the code of the same e-mail address was accepted', async () => {
  const { forget, mailCode, verify, change, signIn } = openBackEnd()
  const ticket = await forget()
  expect(await change(ticket)).toBe(false)

  const otherCode = await mailCode('restaurant@morvella.example')
  expect(await verify(otherCode, 'restaurant@morvella.example')).toBe('success')
  expect(await change(ticket)).toBe(false)

  const code = await mailCode()
  expect(await verify(undefined)).toBe('failed')
  expect(await verify(code)).toBe('success')
  expect(await change(ticket, 'weak')).toBe(false)
  expect(await change(ticket)).toBe(true)
  expect(await change(ticket, 'OnceMore1')).toBe(false)
  expect([await signIn('Afterwards1'), await signIn('Family2026')]).toEqual([true, false])
})

it('cancels an earlier reset when a new one begins', async () => {
  const { forget, mailCode, verify, change } = openBackEnd()
  const earlier = await forget()
  await verify(await mailCode())
  const latest = await forget()
  expect([await change(earlier), await change(latest)]).toEqual([false, false])
})

it('opens no session with a reset credential', async () => {
  const { app, forget } = openBackEnd()
  const { reset_password_token } = await forget()
  const headers = { authorization: `Bearer ${reset_password_token}` }
  expect((await app.request('/baseapi/Users/UserAuth', { headers })).status).toBe(401)
})

it('finds an e-mail address by a whole phone number only', async () => {
  const { app } = openBackEnd()
  const find = async (phone: string) => {
    const reply = await app.request(`/baseapi/Users/ForgotEmail?phonenumber=${phone}`)
    return (await reply.json()).data
  }
  expect([await find('0898765432'), await find(''), await find('5432')]).toEqual([
    email,
    null,
    null,
  ])
})

it('registers nobody without a code that was accepted for the phone number', async () => {
  const { world, post } = openBackEnd()
  const phone = '+66855555555'
  const register = (address: string) =>
    post('/baseapi/Users/RegisterTessel', { email: address, password: 'Newcomer1', phone })
  await post('/baseapi/Users/RequestOtp', { phone })
  expect((await post('/baseapi/Users/CheckOtp', {})).is_success).toBe(false)
  expect((await register('one@kitchen.example')).is_success).toBe(false)

  const otp = world.oneTimeCodes.get(phone)
  expect((await post('/baseapi/Users/CheckOtp', { phone, otp })).is_success).toBe(true)
  expect((await register('one@kitchen.example')).is_success).toBe(true)
  expect((await post('/baseapi/Users/CheckOtp', { phone, otp })).is_success).toBe(false)
})
