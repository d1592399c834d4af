import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { palette, shadows, spacing } from '../../components/Shared/tokens'
import { timerAction } from '../../core/timers'
import { PostType } from '../market/postTypes'
import { CheckBoxFilter } from './CheckBoxFilter'
import {
  filterByCheckBox,
  filterBySearchText,
  initialFilterData,
  type PostFilterData,
} from './postFilters'
import { SearchBox } from './search/SearchBox'

interface PostFilterProps<Item extends object, Entry extends object> {
  /** The list to filter: items, or groups of items with `postItemNestedKey`. */
  postItems?: readonly Item[] | null
  /** The categories, drawn as chips. */
  categoryItems?: readonly Entry[] | null
  /** The path of the field that identifies a category and, in a grouped list, its group. */
  categoryItemKey?: string
  categoryItemLabelKey?: string
  postItemLabelKey?: string
  postItemCategoryKey?: string
  /** The name of the field with the items of a group. */
  postItemNestedKey?: string
  searchInputPlaceholder?: string
  postType?: PostType
  onFilter?: (items: readonly Item[]) => void
  /** True while a change waits to be applied. */
  onFiltering?: (isFiltering: boolean) => void
  /** Called at once after every change of the filter. */
  onFilterData?: (filter: PostFilterData<Entry>) => void
  onLogFilterByType?: (eventName: 'filter_by_category' | 'input_form_search_in_post') => void
  style?: StyleProp<ViewStyle>
}

/** The list is filtered only after a short pause, not after each typed letter. */
const WAIT_MS = 100

const shadedTypes: PostType[] = [PostType.POST_BRAND, PostType.POST_HIGHLIGHT_SKU]

/** A search field above a row of category chips. Together they filter a list of products. */
export function PostFilter<Item extends object, Entry extends object>({
  postItems,
  categoryItems,
  categoryItemKey = 'guid',
  categoryItemLabelKey = 'name',
  postItemLabelKey = 'name',
  postItemCategoryKey = 'rootCategoryGuid',
  postItemNestedKey = '',
  searchInputPlaceholder = '',
  postType = PostType.POST_NORMAL,
  onFilter,
  onFiltering,
  onFilterData,
  onLogFilterByType,
  style,
}: PostFilterProps<Item, Entry>) {
  const [filter, setFilter] = useState<PostFilterData<Entry>>(initialFilterData)
  const isShaded = shadedTypes.includes(postType)

  // `change` reads the filter from this ref and not from the state, so that typing does not redraw
  // the chips.
  const latest = useRef(filter)
  function change(part: Partial<PostFilterData<Entry>>) {
    const next = { ...latest.current, ...part }
    latest.current = next
    setFilter(next)
    onFilterData?.(next)
  }

  const tellWaiting = useEffectEvent(() => onFiltering?.(true))
  const apply = useEffectEvent(() => {
    const found = filterBySearchText({
      items: postItems,
      searchText: filter.searchBox.value,
      postItemLabelKey,
      postItemNestedKey,
    })
    onFilter?.(
      filterByCheckBox({
        items: found,
        checkedItems: filter.checkBoxFilter.value,
        categoryItemKey,
        postItemCategoryKey,
        postItemNestedKey,
      }),
    )
    onFiltering?.(false)
  })
  useEffect(() => {
    if (filter === initialFilterData) return
    tellWaiting()
    return timerAction(() => apply(), WAIT_MS)
  }, [filter])

  return (
    <View style={[styles.band, isShaded && styles.shadedBand, style]}>
      <SearchBox
        placeholder={searchInputPlaceholder}
        iconColor={palette.gray[500]}
        onSearchTextChange={(value) =>
          change({ searchBox: { isFiltered: value.length > 0, value } })
        }
        onLogFilterByType={onLogFilterByType}
        style={styles.search}
        searchBoxStyle={isShaded && styles.whiteBox}
      />
      <CheckBoxFilter
        items={categoryItems ?? []}
        itemLabelKey={categoryItemLabelKey}
        checkBoxItemKey={categoryItemKey}
        onListItemSelect={(value) =>
          change({ checkBoxFilter: { isFiltered: value.length > 0, value } })
        }
        onLogFilterByType={onLogFilterByType}
        style={styles.chipRow}
        contentContainerStyle={styles.chips}
        categoryStyle={isShaded && styles.whiteBox}
        activeStyle={isShaded && styles.paleChip}
      />
    </View>
  )
}

type PostDetailFilterProps<Group extends object, Entry extends object> = Pick<
  PostFilterProps<Group, Entry>,
  'categoryItems' | 'searchInputPlaceholder' | 'onFilter' | 'onFiltering' | 'onFilterData'
> & { sectionList?: readonly Group[] | null }

/** The filter of a list that is grouped by category. */
export function PostDetailFilter<Group extends object, Entry extends object>({
  sectionList,
  ...filter
}: PostDetailFilterProps<Group, Entry>) {
  return (
    <PostFilter
      {...filter}
      postItems={sectionList}
      categoryItemKey="product_category_id"
      categoryItemLabelKey="product_category_name"
      postItemCategoryKey="product_category_id"
      postItemLabelKey="name"
      postItemNestedKey="data"
      style={shadows[0]}
    />
  )
}

const styles = StyleSheet.create({
  band: {
    gap: spacing[2],
    paddingVertical: spacing[2],
    backgroundColor: palette.white,
    ...shadows[1],
  },
  shadedBand: { paddingVertical: spacing[4], backgroundColor: palette.gray[100] },
  search: { paddingHorizontal: spacing[4] },
  // The row cuts off the touch areas of its chips. The padding of `chips` makes room for them, and
  // this margin takes the same space back.
  chipRow: { marginVertical: -spacing[1] },
  chips: { paddingHorizontal: spacing[4], paddingVertical: spacing[1] },
  whiteBox: { borderColor: palette.white, backgroundColor: palette.white },
  paleChip: { backgroundColor: palette.primaryBackground },
})
