import { type BackEndApp, signedIn } from '../app'
import type { World } from '../world'

/** What the account menu and the settings ask the services about a customer. */
export function accountRoutes(app: BackEndApp, world: World) {
  app.get('/cms/kyc-workflow/customers/invoice-upload-permissions', (c) => {
    const { record } = signedIn(c)
    return c.json({ code: 'SUCCESS', data: { canUpload: !record.is_end_user } })
  })

  app.get('/oms/pdpa/account-deletion/status', (c) => {
    const { accountStatus = 'ACTIVE' } = signedIn(c)
    return c.json({ accountStatus })
  })

  const consents = { 'opt-in': 'ACCEPT', 'opt-out': 'OPT-OUT' }
  for (const [answer, status] of Object.entries(consents)) {
    app.post(`/oms/pdpa/consent/${answer}`, (c) => {
      const { record } = signedIn(c)
      record.consent_policy_status = status
      record.consent_policy_date = new Date(world.now()).toISOString()
      return c.json({ code: 'SUCCESS' })
    })
  }
}
