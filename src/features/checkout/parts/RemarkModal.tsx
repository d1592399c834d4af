import { useState } from 'react'
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'

import { CloseMark } from '../../../components/Shared/dialogs/CloseMark'
import { Modal } from '../../../components/Shared/dialogs/Modal'
import { Button } from '../../../components/Shared/form/Button'
import { Input, unassisted } from '../../../components/Shared/form/Input'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, shadows, spacing } from '../../../components/Shared/tokens'
import { deviceOs } from '../../../platform/device'
import { useKeyboard } from '../../../platform/keyboard'
import { useStrings } from '../../../state/strings'

export const MAX_LENGTH_REMARK = 350

interface RemarkModalProps {
  remark?: string
  isVisible?: boolean
  onSavePress: (remark: string) => void
  onClosePress: () => void
}

export function RemarkModal({ isVisible = false, ...card }: RemarkModalProps) {
  const keyboard = useKeyboard()
  return (
    <Modal
      visible={isVisible}
      transparent
      isShading
      animationType="fade"
      onRequestClose={card.onClosePress}
    >
      {/* It scrolls because the card may be higher than the room above the keyboard. */}
      <ScrollView
        alwaysBounceVertical={false}
        keyboardShouldPersistTaps="handled"
        style={{ marginBottom: keyboard.isShown && deviceOs() === 'ios' ? spacing[16] : 0 }}
        contentContainerStyle={styles.middle}
      >
        {isVisible && <RemarkCard {...card} />}
      </ScrollView>
    </Modal>
  )
}

/**
 * Edits a copy of the remark, which is dropped when the customer closes the card without saving.
 */
function RemarkCard({
  remark = '',
  onSavePress,
  onClosePress,
}: Omit<RemarkModalProps, 'isVisible'>) {
  const strings = useStrings()
  const { width } = useWindowDimensions()
  const [draft, setDraft] = useState(remark)
  return (
    <View accessibilityViewIsModal style={[styles.card, { minWidth: Math.min(width, 343) }]}>
      <CloseMark onPress={onClosePress} style={styles.close} />
      <Typography variant="strong" accessibilityRole="header" style={styles.title}>
        {strings.remark}
      </Typography>
      <Input
        {...unassisted}
        accessibilityLabel={strings.remark}
        multiline
        maxLength={MAX_LENGTH_REMARK}
        placeholder={strings.remarkPlaceHolder}
        value={draft}
        onChangeText={setDraft}
        boxStyle={styles.field}
        inputStyle={styles.text}
      />
      <Button isMain label={strings.save} onPress={() => onSavePress(draft)} />
    </View>
  )
}

const styles = StyleSheet.create({
  middle: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  card: {
    gap: spacing[3],
    padding: spacing[4],
    borderRadius: radii.md,
    backgroundColor: palette.white,
    ...shadows[1],
  },
  close: { alignSelf: 'flex-end' },
  title: { fontSize: 16, color: palette.gray[800] },
  field: { height: 180 },
  text: { fontSize: 14 },
})
