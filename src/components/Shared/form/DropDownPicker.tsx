import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { FlatList, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { moveFocus } from '../../../platform/focus'
import { dismissKeyboard } from '../../../platform/keyboard'
import { CloseMark } from '../dialogs/CloseMark'
import { DialogSurface } from '../dialogs/DialogSurface'
import { ContentLoading } from '../page/ContentLoading'
import { TryAgain } from '../page/TryAgain'
import { Icon } from '../pictures/Icon'
import { Typography } from '../text/Typography'
import { palette, radii, spacing } from '../tokens'
import type { FieldTie } from './FormField'
import { Input, unassisted } from './Input'
import { Touchable } from './Touchable'

export interface PickedItem {
  label: string
  value: number | string
}

export interface DropDownPickerProps<Item extends PickedItem> extends FieldTie {
  /** `undefined` until the items are loaded. */
  items?: Item[]
  /** Given when the items could not be loaded: the open list then offers to try again. */
  onTryAgain?: () => void
  placeholder: string
  /**
   * The placeholder of the search field above the open list. Without it, there is no search field.
   */
  searchPlaceholder?: string
  value?: PickedItem['value']
  /**
   * The text for a `value` that is not among the items, because they are still loading or leave it
   * out.
   */
  valueName?: string
  isError?: boolean
  disabled?: boolean
  onOpen?: () => void
  onValueChange?: (item: Item) => void
  style?: StyleProp<ViewStyle>
  ref?: Ref<{ focus: () => void }>
}

/** A field that opens a list to choose one entry from. */
export function DropDownPicker<Item extends PickedItem>({
  items,
  onTryAgain,
  placeholder,
  searchPlaceholder,
  value = '',
  valueName = '',
  isError = false,
  disabled = false,
  onOpen,
  onValueChange,
  accessibilityLabel,
  style,
  ref,
  ...tie
}: DropDownPickerProps<Item>) {
  const field = useRef<View>(null)
  useImperativeHandle(ref, () => ({ focus: () => moveFocus(field.current) }), [])
  const [isOpen, setIsOpen] = useState(false)
  const [sought, setSought] = useState('')
  const isChosen = (item: Item) => String(item.value) === String(value)
  const chosenName = items?.find(isChosen)?.label ?? (value && valueName)
  const shownText = chosenName || placeholder
  const words = sought.trim().toLowerCase()

  function open() {
    dismissKeyboard()
    setSought('')
    setIsOpen(true)
    onOpen?.()
  }

  function choose(item: Item) {
    setIsOpen(false)
    if (!isChosen(item)) onValueChange?.(item)
  }

  return (
    <>
      <Touchable
        {...tie}
        ref={field}
        accessibilityRole="combobox"
        // `accessibilityLabel` replaces the label, because it also says what is chosen.
        aria-labelledby={undefined}
        accessibilityLabel={[accessibilityLabel, shownText].filter(Boolean).join(', ')}
        // The open list covers the screen, so the field cannot be reached while it is expanded.
        accessibilityState={{ disabled, expanded: false }}
        disabled={disabled}
        onPress={open}
        style={[styles.field, isError && styles.wrong, disabled && styles.disabled, style]}
      >
        <Typography
          numberOfLines={1}
          style={[
            styles.value,
            !chosenName && styles.placeholder,
            disabled && styles.disabledValue,
          ]}
        >
          {shownText}
        </Typography>
        <Icon name="chevron-down" size={20} color={palette.gray[disabled ? 300 : 500]} />
      </Touchable>
      <DialogSurface isVisible={isOpen} onDismiss={() => setIsOpen(false)}>
        <View
          accessibilityViewIsModal
          style={[styles.card, searchPlaceholder !== undefined && styles.steadyCard]}
        >
          <View style={styles.header}>
            <Typography variant="h6" accessibilityRole="header" style={styles.title}>
              {placeholder}
            </Typography>
            <CloseMark onPress={() => setIsOpen(false)} />
          </View>
          {searchPlaceholder !== undefined && items && (
            <Input
              {...unassisted}
              placeholder={searchPlaceholder}
              value={sought}
              onChangeText={setSought}
              style={styles.search}
            />
          )}
          {items ? (
            <FlatList
              data={items.filter(({ label }) => String(label).toLowerCase().includes(words))}
              keyExtractor={(item) => String(item.value)}
              keyboardShouldPersistTaps="handled"
              initialNumToRender={20}
              style={styles.list}
              renderItem={({ item }) => (
                <Touchable
                  accessibilityRole="radio"
                  accessibilityState={{ checked: isChosen(item) }}
                  onPress={() => choose(item)}
                  style={styles.option}
                >
                  <Typography style={[styles.value, isChosen(item) && styles.chosen]}>
                    {item.label}
                  </Typography>
                  {isChosen(item) && <Icon name="check" size={20} color={palette.primary} />}
                </Touchable>
              )}
            />
          ) : (
            <View style={styles.nothing}>
              {onTryAgain ? <TryAgain onPress={onTryAgain} /> : <ContentLoading />}
            </View>
          )}
        </View>
      </DialogSurface>
    </>
  )
}

const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[2],
    minHeight: 48,
    paddingHorizontal: spacing[4],
    borderWidth: 1,
    borderColor: palette.geyser,
    borderRadius: radii.md,
    backgroundColor: palette.white,
  },
  wrong: { borderColor: palette.danger },
  disabled: { backgroundColor: palette.gray[100], borderColor: palette.lightGray },
  value: { flex: 1, fontSize: 16, color: palette.gray[800] },
  placeholder: { color: palette.placeholder },
  disabledValue: { color: palette.gray[300] },
  card: {
    width: '92%',
    maxWidth: 420,
    maxHeight: '80%',
    borderRadius: radii['2xl'],
    overflow: 'hidden',
    backgroundColor: palette.white,
  },
  // Keeps the search field in place while the results change, and the results above the keyboard.
  steadyCard: { height: '80%' },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[4],
    width: '100%',
    padding: spacing[4],
    borderBottomWidth: 1,
    borderBottomColor: palette.separatedItem,
  },
  title: { flex: 1, color: palette.gray[800] },
  search: { alignSelf: 'stretch', margin: spacing[4], marginBottom: spacing[2] },
  list: { width: '100%', flexGrow: 0 },
  nothing: { width: '100%', minHeight: 320 },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    paddingHorizontal: spacing[4],
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: palette.separatedItem,
  },
  chosen: { color: palette.primary },
})
