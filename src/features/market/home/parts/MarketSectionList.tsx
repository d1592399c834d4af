import { useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react'
import { ScrollView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { RefreshControl } from '../../../../components/Shared/lists/RefreshControl'
import { useHideToastsWhileDragging } from '../../../../components/Shared/lists/useHideToastsWhileDragging'
import { TryAgain } from '../../../../components/Shared/page/TryAgain'
import { SectionTitle } from '../../../../components/Shared/text/SectionTitle'
import { palette, spacing } from '../../../../components/Shared/tokens'
import { isEmptyObject } from '../../../../core/serverValues'
import { useDragEvents } from '../../../../platform/dragEvents'
import { useLanguage } from '../../../../state/strings'
import { PostSkeleton } from '../../../catalogue/PostSkeleton'
import { followAction } from '../../postHandlers'
import type { ContentSection } from '../../posts'
import { EmptyItemsContext, shownItems, useEmptyItems } from './emptyItems'
import { PostColumnList } from './PostColumnList'
import { createSightings, SightingsContext } from './sightings'
import { useNearbyRows } from './useNearbyRows'

interface MarketSectionListProps {
  sections?: readonly ContentSection[]
  /** Shown above the sections. */
  firstRow?: ReactNode
  /** Shown below the sections that are drawn when it arrives, so that it moves nothing. */
  lateRow?: ReactNode
  onRefresh?: () => void
  style?: StyleProp<ViewStyle>
}

/**
 * The sections of a content page. Each one is drawn, and loads its posts, when the customer gets
 * near it.
 */
export function MarketSectionList({
  sections = [],
  firstRow,
  lateRow,
  onRefresh,
  style,
}: MarketSectionListProps) {
  const frame = useRef<View>(null)
  const [sightings] = useState(createSightings)
  const [count, move] = useNearbyRows(sections.length, AT_ONCE)
  const [sectionsBeforeLateRow, setSectionsBeforeLateRow] = useState<number>()
  if (lateRow && sectionsBeforeLateRow === undefined) setSectionsBeforeLateRow(count)
  const hideToasts = useHideToastsWhileDragging()
  const look = () => sightings.look(frame.current)
  const hasMore = count < sections.length
  const [blank, setBlank] = useState<readonly BlankSection[]>([])
  const hasFailed = blank.length === sections.length && blank.some(({ isFailed }) => isFailed)

  /** Takes the report of a section and returns a function that takes it back. */
  function reportBlank(section: BlankSection) {
    setBlank((others) => [...others, section])
    return () => setBlank((all) => all.filter((other) => other !== section))
  }

  const dragEvents = useDragEvents({
    onScrollBeginDrag: hideToasts,
    onScroll({ nativeEvent }) {
      move({ offset: nativeEvent.contentOffset.y })
      look()
    },
  })

  const drawn = sections
    .slice(0, count)
    .map((section) => (
      <MarketSection
        key={`${section.seq}-${section.guid}`}
        section={section}
        onBlank={reportBlank}
      />
    ))

  return (
    <SightingsContext value={sightings}>
      <View
        ref={frame}
        style={[styles.frame, style]}
        onLayout={({ nativeEvent }) => move({ frame: nativeEvent.layout.height })}
      >
        <ScrollView
          testID="market-sections"
          overScrollMode="never"
          keyboardShouldPersistTaps="handled"
          scrollEventThrottle={100}
          refreshControl={
            <RefreshControl
              // Always false: while the page loads again, a loading sign replaces the whole page.
              refreshing={false}
              onRefresh={onRefresh}
              colors={[palette.primary]}
              tintColor={palette.primary}
            />
          }
          contentContainerStyle={[styles.page, hasFailed && styles.filled]}
          onContentSizeChange={(_width, height) => {
            move({ content: height - (hasMore ? MORE_HEIGHT : 0) })
            look()
          }}
          {...dragEvents}
        >
          {firstRow}
          {drawn.slice(0, sectionsBeforeLateRow)}
          {lateRow}
          {sectionsBeforeLateRow !== undefined && drawn.slice(sectionsBeforeLateRow)}
          {hasMore && <MoreToCome />}
          {hasFailed && <TryAgain onPress={() => onRefresh?.()} style={styles.failure} />}
        </ScrollView>
      </View>
    </SightingsContext>
  )
}

/** The number of sections that fill the first screen. */
const AT_ONCE = 2
const MORE_HEIGHT = 600

/**
 * A placeholder below the last section, so that customers can scroll on while the next one is
 * drawn.
 */
const MoreToCome = () => <PostSkeleton placeholderStyle={styles.moreToCome} style={styles.more} />

/** A section that has nothing to show. */
interface BlankSection {
  /** Some of its items could not be loaded. */
  isFailed: boolean
}

interface MarketSectionProps {
  section: ContentSection
  onBlank: (section: BlankSection) => () => void
}

function MarketSection({ section, onBlank }: MarketSectionProps) {
  const language = useLanguage()
  const emptyItems = useEmptyItems()

  const columns = section.columns?.filter(
    ({ post }) => shownItems(post, language, emptyItems.addresses).length > 0,
  )
  const isBlank = !columns?.length
  const report = useEffectEvent(() => onBlank({ isFailed: emptyItems.hasFailures }))
  useEffect(() => (isBlank ? report() : undefined), [isBlank])

  if (isBlank) return null
  return (
    <EmptyItemsContext value={emptyItems}>
      <View style={styles.section}>
        {Boolean(section.name) && (
          <SectionTitle
            title={section.name}
            showRightIcon={!isEmptyObject(section.action)}
            onRightIconPress={() => followAction(section, section.seq)}
            style={styles.title}
          />
        )}
        <PostColumnList columns={columns} seq={section.seq} />
      </View>
    </EmptyItemsContext>
  )
}

const styles = StyleSheet.create({
  frame: { flex: 1 },
  page: { gap: spacing[4], paddingVertical: spacing[4] },
  filled: { flexGrow: 1 },
  failure: { flexShrink: 0, flexBasis: 'auto' },
  section: { gap: spacing[2] },
  title: { marginHorizontal: spacing[4] },
  more: { marginHorizontal: spacing[4] },
  moreToCome: { height: MORE_HEIGHT },
})
