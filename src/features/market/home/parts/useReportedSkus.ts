import type { Sku } from '../../../product/sku'
import { usePostSkuList } from '../../postSkus'
import { useItemReports, type Reporter } from './useItemReports'

interface SkuReporter extends Reporter {
  onViewedItemList: (skus: readonly Sku[], modelName?: string) => void
}

/** The products of an item. Reports to the post whether there are any, and when they are seen. */
export function useReportedSkus(reporter: SkuReporter) {
  const { data, isLoading, isFailed } = usePostSkuList({ url: reporter.url })
  const { skus = [], modelName } = data ?? {}

  useItemReports(reporter, {
    isLoading,
    isEmpty: skus.length === 0,
    isFailed,
    modelName,
    seen: data?.skus,
    onSeen: () => reporter.onViewedItemList(skus, modelName),
  })
  return { skus, modelName, isLoading }
}
