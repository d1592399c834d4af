import { useImperativeHandle, useRef, type Ref } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { useDisclosure } from '../../../../components/Shared/dialogs/useDisclosure'
import type { FieldTie } from '../../../../components/Shared/form/FormField'
import { Touchable } from '../../../../components/Shared/form/Touchable'
import { Spinner } from '../../../../components/Shared/page/Spinner'
import { Icon } from '../../../../components/Shared/pictures/Icon'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../../components/Shared/tokens'
import { moveFocus } from '../../../../platform/focus'
import { useStrings } from '../../../../state/strings'
import type { FileSource, KycFile } from '../documents'
import { FileSourceModal } from './FileSourceModal'

interface KycDocumentFieldProps extends FieldTie {
  value?: KycFile
  /** True while the file is being read and shrunk. */
  isReading?: boolean
  isError?: boolean
  /** Called with the source of a new document, or without arguments to remove the document. */
  onArrowPress: (source?: FileSource) => void
  style?: StyleProp<ViewStyle>
  ref?: Ref<{ focus: () => void }>
}

export function KycDocumentField({
  value,
  isReading = false,
  isError = false,
  onArrowPress,
  accessibilityLabel,
  style,
  ref,
  ...tie
}: KycDocumentFieldProps) {
  const strings = useStrings()
  const source = useDisclosure()
  const control = useRef<View>(null)
  useImperativeHandle(ref, () => ({ focus: () => moveFocus(control.current) }), [])

  function remove() {
    source.close()
    onArrowPress()
  }

  if (value) {
    return (
      <View style={[styles.field, isError && styles.wrong, style]}>
        <Typography numberOfLines={1} style={styles.name}>
          {value.fileName}
        </Typography>
        {isReading && <Spinner />}
        <Touchable
          {...tie}
          ref={control}
          aria-labelledby={undefined}
          accessibilityLabel={`${strings.deletemsg} ${value.fileName}`}
          onPress={remove}
          style={styles.sign}
        >
          <Icon name="trash-2" size={20} color={palette.gray[500]} />
        </Touchable>
      </View>
    )
  }
  return (
    <>
      <Touchable
        {...tie}
        ref={control}
        accessibilityLabel={accessibilityLabel}
        onPress={source.open}
        style={[styles.field, isError && styles.wrong, style]}
      >
        <View style={styles.name} />
        <View style={styles.sign}>
          <Icon name="upload" size={20} color={palette.primary} />
        </View>
      </Touchable>
      <FileSourceModal
        isOpen={source.isOpen}
        onPressGallery={() => onArrowPress('IMAGE')}
        onPressFile={() => onArrowPress('FILE')}
        onClosePress={source.close}
      />
    </>
  )
}

const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    paddingLeft: spacing[4],
    borderWidth: 1,
    borderColor: palette.geyser,
    borderRadius: radii.md,
    backgroundColor: palette.white,
  },
  wrong: { borderColor: palette.danger },
  name: { flex: 1, fontSize: 14, color: palette.gray[800] },
  sign: { width: 46, height: 46, alignItems: 'center', justifyContent: 'center' },
})
