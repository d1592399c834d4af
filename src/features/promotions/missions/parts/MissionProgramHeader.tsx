import { usePressLock } from '../../../../components/Shared/form/usePressLock'
import { ScreenHeader } from '../../../../components/Shared/page/ScreenHeader'
import type { ScreenNavigation } from '../../../../core/routes'

interface MissionProgramHeaderProps {
  label: string
  navigation: Pick<ScreenNavigation, 'goBack'>
}

export function MissionProgramHeader({ label, navigation }: MissionProgramHeaderProps) {
  const once = usePressLock()
  return (
    <ScreenHeader
      centerComponent={{ text: label }}
      onLeftComponentPress={() => once(navigation.goBack)}
    />
  )
}
