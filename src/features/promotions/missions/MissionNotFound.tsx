import { Button } from '../../../components/Shared/form/Button'
import { usePressLock } from '../../../components/Shared/form/usePressLock'
import { EmptyContent } from '../../../components/Shared/page/EmptyContent'
import { images } from '../../../components/Shared/pictures/images'
import type { ScreenNavigation } from '../../../core/routes'

interface MissionNotFoundProps {
  description: string
  buttonLabel: string
  navigation: Pick<ScreenNavigation, 'navigate'>
}

/** Shown when no period of the programme is running for the customer. */
export function MissionNotFound({ description, buttonLabel, navigation }: MissionNotFoundProps) {
  const once = usePressLock()
  return (
    <EmptyContent label={description} picture={images.information.pageNotFound}>
      <Button
        isMain
        label={buttonLabel}
        onPress={() => once(() => navigation.navigate('Market'))}
      />
    </EmptyContent>
  )
}
