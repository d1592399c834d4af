import { API_ENDPOINTS } from '../../core/endpoints'
import { useReading } from '../../core/requests'
import { external } from '../../core/services'

interface InvoiceUploadPermission {
  /** "SUCCESS" when `data` is valid. */
  code?: string
  data?: { canUpload?: boolean }
}

const getInvoiceUploadPermission = () =>
  external.get<InvoiceUploadPermission>(
    API_ENDPOINTS.CMS_UPLOAD_INVOICE,
    {},
    { name: 'useGetCanUploadInvoiceService' },
  )

/** Whether the customer may upload tax invoices. Each customer who signs in causes one request. */
export function useGetCanUploadInvoice(userId: string | undefined) {
  const { data } = useReading(['invoice-upload-permissions', userId], getInvoiceUploadPermission, {
    enabled: userId !== undefined,
  })
  return data?.code === 'SUCCESS' && Boolean(data.data?.canUpload)
}
