import { useEffect, type ComponentType } from 'react'

import { RouteName } from '../../../core/routes'
import { get_authsGrading } from '../../../state/auths'
import { getMasterRedeemPointsAction } from '../../../state/grading'
import { useAppDispatch, useAppSelector } from '../../../state/store'

/** Loads the rewards of the customer's grade when the privileges screen opens. */
export function withRedeemList<Props extends object>(Component: ComponentType<Props>) {
  return function WithRedeemList(props: Props) {
    const dispatch = useAppDispatch()
    const isOpen = useAppSelector(({ nav }) => nav.routeName === RouteName.PRIVILEGE)
    const { grading_id } = useAppSelector(get_authsGrading)

    useEffect(() => {
      function initalRedeemData() {
        dispatch(getMasterRedeemPointsAction({ grading_id, current_page: 0 }))
      }
      if (isOpen) initalRedeemData()
    }, [dispatch, isOpen, grading_id])

    return <Component {...props} />
  }
}
