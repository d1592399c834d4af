import { useImperativeHandle, useRef, useState } from 'react'
import type { Ref } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'

import { CloseMark } from '../../../components/Shared/dialogs/CloseMark'
import { ModalCard } from '../../../components/Shared/dialogs/ModalCard'
import type { FieldTie } from '../../../components/Shared/form/FormField'
import { Touchable } from '../../../components/Shared/form/Touchable'
import { Icon } from '../../../components/Shared/pictures/Icon'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import { moveFocus } from '../../../platform/focus'
import { dismissKeyboard } from '../../../platform/keyboard'
import type { AreaId, AreaPickerItem } from '../deliveryAddresses'

export interface AreaSelectProps extends FieldTie {
  items: AreaPickerItem[]
  placeholder: { label: string }
  value?: AreaId
  /** Stands for a value that is not among the items: they are still to come, or leave it out. */
  valueName?: string
  isError?: boolean
  disabled?: boolean
  onOpen?: () => void
  onValueChange?: (value: AreaId) => void
  style?: StyleProp<ViewStyle>
  ref?: Ref<{ focus: () => void }>
}

/** A field that opens a list to choose one entry from. */
export function AreaSelect({
  items,
  placeholder,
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
}: AreaSelectProps) {
  const field = useRef<View>(null)
  useImperativeHandle(ref, () => ({ focus: () => moveFocus(field.current) }), [])
  const [isOpen, setIsOpen] = useState(false)
  const isChosen = (item: AreaPickerItem) => String(item.value) === String(value)
  const chosenName = items.find(isChosen)?.label ?? (value && valueName)
  const shownText = chosenName || placeholder.label

  function open() {
    dismissKeyboard()
    setIsOpen(true)
    onOpen?.()
  }

  function choose(item: AreaPickerItem) {
    setIsOpen(false)
    if (!isChosen(item)) onValueChange?.(item.value)
  }

  return (
    <>
      <Touchable
        {...tie}
        ref={field}
        accessibilityRole="combobox"
        // Its own label also says what is chosen.
        aria-labelledby={undefined}
        accessibilityLabel={[accessibilityLabel, shownText].filter(Boolean).join(', ')}
        accessibilityState={{ disabled, expanded: isOpen }}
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
      <ModalCard isVisible={isOpen} onRequestClose={() => setIsOpen(false)} style={styles.card}>
        <View style={styles.header}>
          <Typography variant="h6" accessibilityRole="header" style={styles.title}>
            {placeholder.label}
          </Typography>
          <CloseMark onPress={() => setIsOpen(false)} />
        </View>
        <FlatList
          data={items}
          keyExtractor={(item) => String(item.value)}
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
      </ModalCard>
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
  card: { maxHeight: '80%', borderRadius: radii['2xl'], overflow: 'hidden' },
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
  list: { width: '100%', flexGrow: 0 },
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
