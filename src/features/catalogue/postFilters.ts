import { getData } from '../../core/serverValues'

/** The search text and the selected categories that filter a list. */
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
  /** The path of the field with an item's label. */
  postItemLabelKey?: string
  /** Only if `items` are groups: the name of the field with the items of a group. */
  postItemNestedKey?: string
}

/** The items whose label contains the text. Groups without such an item are left out. */
export function filterBySearchText<Item extends object>({
  items,
  searchText = '',
  postItemLabelKey = 'name',
  postItemNestedKey = '',
}: SearchOptions<Item>): readonly Item[] {
  // Keyboards add a space after a suggested word.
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
  /** The selected categories. When none is selected, all items are returned. */
  checkedItems?: readonly object[]
  /** The path of the field that identifies a category, and a group of items. */
  categoryItemKey?: string
  /** The path of the field with an item's category. */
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
