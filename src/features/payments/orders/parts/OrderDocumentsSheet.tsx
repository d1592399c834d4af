import { useState } from 'react'
import {
  Image,
  ScrollView,
  StyleSheet,
  View,
  type ImageSourcePropType,
  type StyleProp,
  type ViewStyle,
} from 'react-native'

import { SlidingPanel } from '../../../../components/Shared/dialogs/SlidingPanel'
import { Button } from '../../../../components/Shared/form/Button'
import { Shimmer } from '../../../../components/Shared/page/Shimmer'
import { Icon } from '../../../../components/Shared/pictures/Icon'
import { images } from '../../../../components/Shared/pictures/images'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../../components/Shared/tokens'
import { deviceOs } from '../../../../platform/device'
import { useStrings } from '../../../../state/strings'
import { openDocumentUrl, type OrderDocument } from '../purchaseOrders'
import { SheetArrowHandle } from './SheetArrowHandle'
import { SheetButton } from './SheetButton'

interface OrderDocumentsSheetProps {
  style?: StyleProp<ViewStyle>
  files?: OrderDocument[]
  isFetching?: boolean
  /** Called with the index of the stop at which the sheet comes to rest. */
  onSheetChange?: (index: number) => void
}

const stops = ['15%', '50%', '70%'] as const

const icons: Readonly<Record<string, ImageSourcePropType | undefined>> = {
  creditNote: images.icon.cn,
  purchaseOrder: images.icon.po,
  customerOrder: images.icon.po,
  invoice: images.icon.inv,
  receipt: images.icon.rec,
}

/** The documents of an order, in a sheet at the bottom of the screen. */
export function OrderDocumentsSheet({
  style,
  files = [],
  isFetching = false,
  onSheetChange,
}: OrderDocumentsSheetProps) {
  const strings = useStrings()
  const addresses = files.map(({ url }) => url).join('\n')
  // When the documents change, the sheet returns to its lowest stop.
  const [drawn, setDrawn] = useState({ addresses, stopIndex: 0 })
  const stopIndex = drawn.addresses === addresses ? drawn.stopIndex : 0
  const moveTo = (next: number) => setDrawn({ addresses, stopIndex: next })

  if (files.length === 0) return null
  return (
    <SlidingPanel
      stops={stops}
      stopIndex={stopIndex}
      onDrag={moveTo}
      onRest={onSheetChange}
      renderHandle={(place) => (
        <SheetArrowHandle animatedIndex={place} onPress={() => moveTo(stopIndex === 0 ? 1 : 0)} />
      )}
      style={[styles.panel, style]}
    >
      <ScrollView style={styles.body} contentContainerStyle={styles.content}>
        <Typography variant="h6" accessibilityRole="header">
          {strings.allDocuments}
        </Typography>
        {files.map((file) => (
          <DocumentRow key={file.url} file={file} />
        ))}
        {isFetching && <DocumentSkeleton />}
      </ScrollView>
    </SlidingPanel>
  )
}

function DocumentRow({ file: { type, title, url } }: { file: OrderDocument }) {
  const DownloadButton = deviceOs() === 'ios' ? Button : SheetButton
  return (
    <View style={styles.row}>
      <Image source={icons[type] ?? images.icon.etc} style={styles.icon} />
      <Typography variant="body2" style={styles.title}>
        {title}{' '}
      </Typography>
      <DownloadButton
        label={title}
        onPress={() => void openDocumentUrl(url)}
        style={styles.download}
        renderContent={() => <Icon name="download" size={20} color={palette.deepSea} />}
      />
    </View>
  )
}

const DocumentSkeleton = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <Shimmer style={[styles.skeleton, style]} />
)

const styles = StyleSheet.create({
  // Transparent, because the handle draws the rounded corners.
  panel: { backgroundColor: 'transparent' },
  body: { backgroundColor: palette.white },
  content: {
    alignSelf: 'center',
    width: '100%',
    maxWidth: 752,
    gap: spacing[2],
    padding: spacing[4],
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[3],
    padding: spacing[2],
    borderWidth: 1,
    borderColor: palette.trueGray[200],
    borderRadius: radii.sm,
  },
  icon: { width: 32, height: 32 },
  title: { flex: 1, color: palette.gray[800] },
  download: {
    width: 44,
    minHeight: 44,
    borderRadius: radii.md,
    backgroundColor: palette.athensGrays,
  },
  skeleton: { height: 65, margin: 4, borderRadius: 4 },
})
