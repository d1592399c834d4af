import { API_ENDPOINTS } from '../../../core/endpoints'
import { usePressedCall } from '../../../core/pressedCalls'
import { useReading } from '../../../core/requests'
import { external } from '../../../core/services'

/** The status of the review of a customer's documents. */
export const VerificationStatus = {
  UNVERIFIED: 'UNVERIFIED',
  PENDING: 'PENDING',
  VERIFIED: 'VERIFIED',
  REJECTED: 'REJECTED',
} as const
export type VerificationStatus = (typeof VerificationStatus)[keyof typeof VerificationStatus]

export const DocumentsType = {
  STORE_FRONT_IMAGE: 'STORE_FRONT_IMAGE',
  NATIONAL_ID_CARD: 'NATIONAL_ID_CARD',
  COMPANY_CERTIFICATE: 'COMPANY_CERTIFICATE',
  VAT_REGISTRATION: 'VAT_REGISTRATION',
} as const
export type DocumentsType = (typeof DocumentsType)[keyof typeof DocumentsType]

/** The type of document for each field of the request, in the order of the form. */
export const documentFields = {
  storeFrontImage: DocumentsType.STORE_FRONT_IMAGE,
  nationalIdCard: DocumentsType.NATIONAL_ID_CARD,
  companyCertificate: DocumentsType.COMPANY_CERTIFICATE,
  vatRegistration: DocumentsType.VAT_REGISTRATION,
} as const
export type DocumentField = keyof typeof documentFields

/** The keys of the document names in the string table. */
export const documentTitles = {
  STORE_FRONT_IMAGE: 'titleAccountValidation2',
  NATIONAL_ID_CARD: 'titleAccountValidation3',
  COMPANY_CERTIFICATE: 'titleAccountValidation4',
  VAT_REGISTRATION: 'titleAccountValidation5',
} as const

export interface KycCustomerStatus {
  status?: VerificationStatus
  /** The delivery address last sent with the documents. */
  restaurantShippingAddress?: string
  documents?: { type?: DocumentsType }[]
  restaurantName?: string
  cuisine?: string
}

/** Each document is a data URL with the whole file. Fields without a document are left out. */
export type KycVerificationRequest = { restaurantShippingAddress: string } & Partial<
  Record<DocumentField, string>
>

interface KycVerificationReply {
  isSuccess?: boolean
}

/** Four documents can have 14 MB together, which takes a while on a slow connection. */
const SENDING_LIMIT_MS = 5 * 60_000

const name = 'userVerificationService'

export const useGetUserVerification = (language: string, userId?: number) =>
  useReading(['kyc-workflow-customer-status', userId], () =>
    external.get<KycCustomerStatus>(
      API_ENDPOINTS.CMS_KYC_CUSTOMER,
      { language: language.toLowerCase() },
      { name },
    ),
  )

export const usePostUserVerification = () =>
  usePressedCall((formData: KycVerificationRequest) =>
    external.post<KycVerificationReply>(API_ENDPOINTS.CMS_KYC_REQUEST_VERIFICATION, formData, {
      name,
      timeout: SENDING_LIMIT_MS,
    }),
  )
