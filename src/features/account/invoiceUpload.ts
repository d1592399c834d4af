import { useQuery } from '@tanstack/react-query'

import { API_CONFIG } from '../../core/config'
import { API_ENDPOINTS } from '../../core/endpoints'
import { service } from '../../core/requests'

interface InvoiceUploadPermission {
  /** "SUCCESS" when the answer is valid. */
  code?: string
  data?: { canUpload?: boolean }
}

const getInvoiceUploadPermission = () =>
  service<InvoiceUploadPermission>('useGetCanUploadInvoiceService', {
    replaceUrl: true,
    url: `${API_CONFIG.external_service.url}/${API_ENDPOINTS.CMS_UPLOAD_INVOICE}`,
  })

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
