import type { ReactNode } from 'react'
import { StyleSheet, View, type ViewProps } from 'react-native'

import { Button } from '../../../components/Shared/form/Button'
import { Touchable } from '../../../components/Shared/form/Touchable'
import { Icon, type IconName } from '../../../components/Shared/pictures/Icon'
import { Typography } from '../../../components/Shared/text/Typography'
import { fonts, palette, radii, spacing } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'

interface AddressCardProps extends ViewProps {
  cardId?: number
  title?: string
  description?: string
  remark?: string | null
  /** This is the address for new orders. */
  isDefault?: boolean
  disabled?: boolean
  disabledEdit?: boolean
  disabledDelete?: boolean
  /** Without rounded corners, to fill a row. */
  square?: boolean
  actionLabel?: string
  deleteLabel?: string
  /** Drawn instead of the edit button, even where that button is left out. */
  renderEditAction?: () => ReactNode
  onActionPress?: (cardId?: number) => void
  onEdit?: (cardId?: number) => void
  onDelete?: (cardId?: number) => void
}

export function AddressCard({
  cardId,
  title = '',
  description = '',
  remark,
  isDefault = false,
  disabled = false,
  disabledEdit = false,
  disabledDelete = false,
  square = false,
  actionLabel = '',
  deleteLabel,
  renderEditAction,
  onActionPress,
  onEdit,
  onDelete,
  style,
  ...view
}: AddressCardProps) {
  const strings = useStrings()
  const editAction = renderEditAction?.() ?? (
    <CardAction
      isHidden={disabledEdit}
      icon="edit-2"
      label={strings.editAddress}
      onPress={() => onEdit?.(cardId)}
    />
  )
  return (
    <View
      {...view}
      style={[
        styles.card,
        square && styles.square,
        isDefault && styles.current,
        disabled && styles.disabled,
        style,
      ]}
    >
      <View style={[styles.header, disabled && styles.faint]}>
        <Icon name="map-pin" size={20} color={palette.primary} />
        <Typography variant="strong" style={styles.title}>
          {title}
        </Typography>
        {!disabled && (
          <Button
            label={actionLabel || strings.select}
            variant="gray"
            isDisable={isDefault}
            labelStyle={isDefault && styles.currentLabel}
            onPress={() => onActionPress?.(cardId)}
            style={styles.action}
          />
        )}
      </View>
      <View style={[styles.body, disabled && styles.faint]}>
        <Typography style={styles.description}>{description}</Typography>
        {Boolean(remark) && (
          <Typography style={styles.description}>
            <Typography style={styles.remark}>{strings.deliveryRemark}: </Typography>
            {remark}
          </Typography>
        )}
      </View>
      <View style={styles.actions}>
        <View>{editAction}</View>
        <CardAction
          isHidden={isDefault || disabledDelete}
          icon="trash-2"
          label={deleteLabel ?? strings.deletemsg}
          onPress={() => onDelete?.(cardId)}
        />
      </View>
    </View>
  )
}

interface CardActionProps {
  isHidden: boolean
  icon: IconName
  label: string
  onPress: () => void
}

function CardAction({ isHidden, icon, label, onPress }: CardActionProps) {
  if (isHidden) return null
  return (
    <Touchable hitSlop={spacing[2]} onPress={onPress} style={styles.cardAction}>
      <Icon name={icon} size={16} color={palette.gray[500]} />
      <Typography style={styles.cardActionLabel}>{label}</Typography>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  card: {
    gap: spacing[2],
    minHeight: 132,
    padding: spacing[3],
    borderWidth: 1,
    borderColor: palette.lightGray,
    borderRadius: radii.xl,
    backgroundColor: palette.white,
  },
  square: { borderRadius: 0 },
  current: { borderColor: palette.primary, backgroundColor: 'transparent' },
  disabled: { backgroundColor: palette.gray[100] },
  faint: { opacity: 0.3 },
  header: { flexDirection: 'row', alignItems: 'center', gap: spacing[2] },
  title: { flex: 1, color: palette.gray[800] },
  action: {
    minHeight: 44,
    paddingHorizontal: spacing[3],
    backgroundColor: palette.primaryBackground,
  },
  currentLabel: { color: palette.gray[600] },
  body: { flexGrow: 1, gap: spacing[1] },
  description: { color: palette.gray[700] },
  remark: { fontFamily: fonts.bold, color: palette.gray[700] },
  actions: { flexDirection: 'row', justifyContent: 'space-between', minHeight: 28 },
  cardAction: { flexDirection: 'row', alignItems: 'center', gap: spacing[1], minHeight: 28 },
  cardActionLabel: { color: palette.gray[500] },
})
