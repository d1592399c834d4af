import { type BackEndApp, languageOf, serviceFault, signedIn } from '../app'
import type { Customer } from '../seed/customers'

/** The type of each document, by the field of the request that carries it. */
const documentFields = {
  storeFrontImage: 'STORE_FRONT_IMAGE',
  nationalIdCard: 'NATIONAL_ID_CARD',
  companyCertificate: 'COMPANY_CERTIFICATE',
  vatRegistration: 'VAT_REGISTRATION',
} as const

type DocumentField = keyof typeof documentFields

const MOST_BYTES = 2.6 * 1024 * 1024

/** The first bytes of each file type. They tell the real type, whatever the data URL says. */
const beginnings = { jpeg: 'ffd8ff', png: '89504e47', pdf: '25504446' }

function isReadable(document: unknown) {
  const [, type, content] =
    /^data:(?:image|application)\/(jpe?g|png|pdf);base64,(.+)$/.exec(String(document)) ?? []
  if (!type || !content) return false
  const bytes = Buffer.from(content, 'base64')
  const beginning = beginnings[type.replace('jpg', 'jpeg') as keyof typeof beginnings]
  return bytes.length <= MOST_BYTES && bytes.toString('hex', 0, 4).startsWith(beginning)
}

const neededFrom = ({ record }: Customer): DocumentField[] => [
  'nationalIdCard',
  ...(record.is_end_user ? [] : (['storeFrontImage'] as const)),
  ...(record.tax_info.type === 'company' ? (['companyCertificate'] as const) : []),
]

/** The review of customers' documents. Without them, an order may not exceed `purchaseLimit`. */
export function verificationRoutes(app: BackEndApp) {
  app.get('/cms/kyc-workflow/customers', (c) => {
    const { record, verification } = signedIn(c)
    return c.json({
      status: verification.status,
      restaurantShippingAddress: verification.address,
      documents: verification.documents.map((type) => ({ type })),
      restaurantName: record.shop_name,
      cuisine: languageOf(c) === 'th' ? 'อาหารไทย' : 'Thai food',
    })
  })

  app.post('/cms/kyc-workflow/customers/request-verifications', async (c) => {
    const customer = signedIn(c)
    const { restaurantShippingAddress = '', ...sent } = await c.req.json<Record<string, string>>()
    if (!restaurantShippingAddress || neededFrom(customer).some((field) => !sent[field])) {
      throw serviceFault(422, 'DOCUMENT_MISSING', 'Something is missing')
    }
    if (!Object.values(sent).every(isReadable)) {
      throw serviceFault(422, 'DOCUMENT_UNREADABLE', 'A document cannot be read')
    }
    customer.verification = {
      status: 'PENDING',
      address: restaurantShippingAddress,
      documents: Object.entries(documentFields).flatMap(([field, type]) =>
        sent[field] ? [type] : [],
      ),
    }
    return c.json({ isSuccess: true })
  })
}
