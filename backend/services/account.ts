import type { BackEndApp } from '../app'
import { signedIn } from '../app'

/** What the account menu and the settings ask the services about a customer. */
export function accountRoutes(app: BackEndApp) {
  app.get('/cms/kyc-workflow/customers/invoice-upload-permissions', (c) => {
    const { record } = signedIn(c)
    return c.json({ code: 'SUCCESS', data: { canUpload: !record.is_end_user } })
  })

  app.get('/oms/pdpa/account-deletion/status', (c) => {
    const { accountStatus = 'ACTIVE' } = signedIn(c)
    return c.json({ accountStatus })
  })
}
