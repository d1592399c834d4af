import { Touchable } from '../../../components/Shared/form/Touchable'
import { Icon } from '../../../components/Shared/pictures/Icon'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette } from '../../../components/Shared/tokens'
import { settingRow } from './settingRow'

interface DrawerMenuItemProps {
  title: string
  color?: string
  onPress: () => void
}

export const DrawerMenuItem = ({ title, color, onPress }: DrawerMenuItemProps) => (
  <Touchable accessibilityLabel={title} onPress={onPress} style={settingRow.row}>
    <Typography variant="body3" style={[settingRow.title, color !== undefined && { color }]}>
      {title}
    </Typography>
    <Icon name="chevron-right" size={20} color={palette.primary} />
  </Touchable>
)
