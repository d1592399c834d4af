import type { ScreenProps } from '../../../core/routes'
import { useStrings } from '../../../state/strings'
import { PolicyPage } from '../parts/PolicyPage'

/** The terms of points and rewards. */
export function PrivilegeTerm({ navigation }: ScreenProps<'PrivilegeTerm'>) {
  const { privilege_term_title } = useStrings()
  return (
    <PolicyPage title={privilege_term_title} path="/privilege/policy" navigation={navigation} />
  )
}
