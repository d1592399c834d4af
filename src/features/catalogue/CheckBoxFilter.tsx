import { useRef, useState } from 'react'
import { FlatList, StyleSheet, type StyleProp, type ViewStyle } from 'react-native'

import { Touchable } from '../../components/Shared/form/Touchable'
import { BaseText } from '../../components/Shared/text/BaseText'
import { palette, radii, spacing } from '../../components/Shared/tokens'
import { getData } from '../../core/serverValues'
import { timerAction } from '../../core/timers'

interface CheckBoxFilterProps<Entry extends object> {
  items?: readonly Entry[]
  /** The path of the field with an entry's text. */
  itemLabelKey?: string
  /** The path of the field that identifies an entry. */
  checkBoxItemKey?: string
  isMultiSelect?: boolean
  /** `slug` of the entry that is selected from the start. */
  subCategorySlug?: string
  isDisabled?: boolean
  /** Called with the new selection after every tap. */
  onListItemSelect?: (selection: Entry[]) => void
  onSelectCategoryItem?: (entry: Entry) => void
  onLogFilterByType?: (eventName: 'filter_by_category') => void
  style?: StyleProp<ViewStyle>
  contentContainerStyle?: StyleProp<ViewStyle>
  categoryStyle?: StyleProp<ViewStyle>
  activeStyle?: StyleProp<ViewStyle>
}

/** A row of chips that filter a list. */
export function CheckBoxFilter<Entry extends object>({
  items = [],
  itemLabelKey = 'label',
  checkBoxItemKey = 'label',
  isMultiSelect = true,
  subCategorySlug = '',
  isDisabled = false,
  onListItemSelect,
  onSelectCategoryItem,
  onLogFilterByType,
  style,
  contentContainerStyle,
  categoryStyle,
  activeStyle,
}: CheckBoxFilterProps<Entry>) {
  const preselected = () =>
    items.filter((entry) => subCategorySlug && getData(entry, 'slug') === subCategorySlug)
  const [selection, setSelection] = useState(() => preselected().slice(0, 1))
  const [followedSlug, setFollowedSlug] = useState(subCategorySlug)

  if (followedSlug !== subCategorySlug) {
    setFollowedSlug(subCategorySlug)
    const [entry] = preselected()
    if (entry) setSelection([entry])
  }

  const keyOf = (entry: Entry) => getData<unknown>(entry, checkBoxItemKey)
  const isSelected = (entry: Entry) => selection.some((other) => keyOf(other) === keyOf(entry))

  const toggle = (entry: Entry) => {
    const others = selection.filter((other) => keyOf(other) !== keyOf(entry))
    const wasSelected = others.length < selection.length
    const next = wasSelected ? others : isMultiSelect ? [...others, entry] : [entry]
    if (!wasSelected) {
      onLogFilterByType?.('filter_by_category')
      onSelectCategoryItem?.(entry)
    }
    setSelection(next)
    onListItemSelect?.([...next])
  }

  const list = useRef<FlatList<Entry>>(null)
  const isShown = useRef(false)
  /** The width of the list. `scrollToIndex` needs it to centre a chip. */
  const width = useRef(0)
  /** Scrolls to the chip that a link has selected, since it may be outside the screen. */
  function showPreselected() {
    const index = items.findIndex(isSelected)
    if (!subCategorySlug || isShown.current || index < 0 || width.current === 0) return
    isShown.current = true
    list.current?.scrollToIndex({ index, animated: false, viewPosition: 0.5 })
  }

  return (
    <FlatList
      ref={list}
      horizontal
      onLayout={({ nativeEvent }) => {
        width.current = nativeEvent.layout.width
        showPreselected()
      }}
      onContentSizeChange={showPreselected}
      onScrollToIndexFailed={() => {
        // The position of a chip is known only after it has been drawn, so try again shortly.
        isShown.current = false
        timerAction(showPreselected, 100)
      }}
      data={items}
      extraData={selection}
      keyExtractor={(entry, index) => String(keyOf(entry) ?? index)}
      renderItem={({ item }) => (
        <CheckBoxItem
          label={getData(item, itemLabelKey, '')}
          isActive={isSelected(item)}
          isDisabled={isDisabled}
          onItemPress={() => toggle(item)}
          style={categoryStyle}
          activeStyle={activeStyle}
        />
      )}
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={[styles.list, style]}
      contentContainerStyle={[styles.content, contentContainerStyle]}
    />
  )
}

interface CheckBoxItemProps {
  label?: string
  isActive?: boolean
  isDisabled?: boolean
  onItemPress?: () => void
  style?: StyleProp<ViewStyle>
  activeStyle?: StyleProp<ViewStyle>
}

export function CheckBoxItem({
  label,
  isActive = false,
  isDisabled = false,
  onItemPress,
  style,
  activeStyle,
}: CheckBoxItemProps) {
  return (
    <Touchable
      accessibilityRole="checkbox"
      accessibilityState={{ checked: isActive, disabled: isDisabled }}
      accessibilityLabel={label}
      disabled={isDisabled}
      hitSlop={5}
      onPress={onItemPress}
      style={[styles.chip, style, isActive && styles.activeChip, isActive && activeStyle]}
    >
      <BaseText style={[styles.label, isActive && styles.activeLabel]}>{label}</BaseText>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  list: { flexGrow: 0, flexShrink: 0 },
  content: { gap: spacing[2] },
  chip: {
    minHeight: 36,
    justifyContent: 'center',
    paddingHorizontal: spacing[3],
    borderRadius: radii.full,
    borderWidth: 1,
    borderColor: palette.gray[100],
    backgroundColor: palette.gray[100],
  },
  activeChip: { borderColor: palette.primary, backgroundColor: palette.primaryBackground },
  label: { fontSize: 14, color: palette.gray[500] },
  activeLabel: { color: palette.primary },
})
