import { getData } from '../../core/values'

/** What a list is narrowed by. */
export interface PostFilterData<Entry extends object = object> {
  searchBox: { isFiltered: boolean; value?: string }
  /** The selected chips, in the order of their selection. */
  checkBoxFilter: { isFiltered: boolean; value?: Entry[] }
}

export const initialFilterData: PostFilterData<never> = {
  searchBox: { isFiltered: false },
  checkBoxFilter: { isFiltered: false },
}

interface SearchOptions<Item extends object> {
  items?: readonly Item[] | null
  searchText?: string
  /** Path of an item's label. */
  postItemLabelKey?: string
  /** Where `items` are groups: the name of each group's list. */
  postItemNestedKey?: string
}

/** The items whose label has the text in it; a group left without any goes, too. */
export function filterBySearchText<Item extends object>({
  items,
  searchText = '',
  postItemLabelKey = 'name',
  postItemNestedKey = '',
}: SearchOptions<Item>): readonly Item[] {
  // Keyboards put a blank behind a word that they suggest.
  const text = searchText.trim().toLowerCase()
  if (!items || text === '') return items ?? []
  const hasText = (item: object) =>
    String(getData<unknown>(item, postItemLabelKey, ''))
      .toLowerCase()
      .includes(text)
  if (postItemNestedKey === '') return items.filter(hasText)
  const itemsOf = (group: Item) => getData<object[]>(group, postItemNestedKey, [])
  return items
    .map((group) => ({ ...group, [postItemNestedKey]: itemsOf(group).filter(hasText) }))
    .filter((group) => itemsOf(group).length > 0)
}

interface CategoryOptions<Item extends object> {
  items?: readonly Item[] | null
  /** The selected entries; without any, everything stays. */
  checkedItems?: readonly object[]
  /** Path of what identifies an entry, and a group. */
  categoryItemKey?: string
  /** Path of an item's category. */
  postItemCategoryKey?: string
  postItemNestedKey?: string
}

/** The items, or the whole groups, of the selected categories. */
export function filterByCheckBox<Item extends object>({
  items,
  checkedItems = [],
  categoryItemKey = 'guid',
  postItemCategoryKey = 'rootCategoryGuid',
  postItemNestedKey = '',
}: CategoryOptions<Item>): readonly Item[] {
  if (!items || checkedItems.length === 0) return items ?? []
  const idAt = (record: object, path: string) => String(getData<unknown>(record, path))
  const checked = new Set(checkedItems.map((entry) => idAt(entry, categoryItemKey)))
  const path = postItemNestedKey === '' ? postItemCategoryKey : categoryItemKey
  return items.filter((item) => checked.has(idAt(item, path)))
}
