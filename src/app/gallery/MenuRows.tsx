import { GradeRow, ReferFriendRow, TotalPointsRow } from '../../features/account/LoyaltyRows'
import type { UserGrading } from '../../state/auths'
import { AsCustomer } from './AsCustomer'
import { Panel } from './Panel'

const grading: UserGrading = {
  grading_id: 3,
  grading_name: 'Silver',
  grading_to_name: 'Gold',
  accum_point: 640,
  current_point: 420,
  pending_point: 0,
  current_accum_point: 640,
  point_to_achieve: 1000,
  level_unlock_value: 360,
  level_unlock_percent: 64,
  level_unlock_sub_title: 'more to reach Gold',
}

/** Rows for the account menu that are not used there yet. */
export const MenuRows = () => (
  <Panel title="Rows for the account menu" isWide>
    <AsCustomer user={{ grading, referrer: { referrer_code: 'KRUA88' } }}>
      <GradeRow />
      <TotalPointsRow />
      <ReferFriendRow onShare={() => {}} />
    </AsCustomer>
  </Panel>
)
