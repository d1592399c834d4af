import { useQuery } from '@tanstack/react-query'

import { API_ENDPOINTS } from '../../core/endpoints'
import { external } from '../../core/services'

interface InvoiceUploadPermission {
  /** "SUCCESS" when the answer is valid. */
  code?: string
  data?: { canUpload?: boolean }
}

const getInvoiceUploadPermission = () =>
  external.get<InvoiceUploadPermission>(
    API_ENDPOINTS.CMS_UPLOAD_INVOICE,
    {},
    { name: 'useGetCanUploadInvoiceService' },
  )

/** Whether the customer may upload tax invoices; asked once for each customer who signs in. */
export function useGetCanUploadInvoice(userId: string | undefined) {
  const { data } = useQuery({
    queryKey: ['invoice-upload-permissions', userId],
    queryFn: getInvoiceUploadPermission,
    enabled: userId !== undefined,
    staleTime: Infinity,
    gcTime: 0,
    retry: false,
    refetchOnWindowFocus: false,
  })
  return data !== undefined && 'code' in data && data.code === 'SUCCESS'
    ? Boolean(data.data?.canUpload)
    : false
}
