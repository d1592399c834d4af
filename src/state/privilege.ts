import { ApiActionTypes } from './actionTypes'
import { initialState } from './initialState'

/** The reward that the customer is about to buy with points. */
interface DiscountContent {
  redeemId: number | string
  redeemType?: string
  title: string
  currentPoint: number
  /** What one unit costs. */
  toUsePoint: number
  remainingPoint: number
  redeemRemark: string
}

interface ConfirmDiscountModal extends DiscountContent {
  isVisible: boolean
  isSubmitting: boolean
  /** What the chosen quantity costs. */
  usedPoint?: number
  usePromoCount: number
}

interface PrivilegeState {
  confirmDiscountModal: ConfirmDiscountModal
  discountSuccessModal: { isVisible: boolean }
  discountCompleteModal: { isVisible: boolean; isSuccess: boolean; title: string; msg: string }
}

export function privilegeConfirmModalSubmitAction(isSubmitting: boolean) {
  return { type: ApiActionTypes.PRIVILEGE_CONFIRMDISCOUNT_SUBMIT_TRIG, isSubmitting }
}

export function trigConfirmDiscountModal(isVisible: boolean) {
  return { type: ApiActionTypes.PRIVILEGE_CONFIRMDISCOUNT_TRIG, isVisible }
}

export function trigDiscountSuccussModal(isVisible: boolean) {
  return { type: ApiActionTypes.PRIVILEGE_DISCOUNTSUCCESS_TRIG, isVisible }
}

export function privilegeCompleteDiscountModal(
  isVisible: boolean,
  isSuccess: boolean,
  title = '',
  msg = '',
) {
  return {
    type: ApiActionTypes.PRIVILEGE_COMPLETE_DISCOUNT_TRIG,
    isVisible,
    isSuccess,
    title,
    msg,
  }
}

export function resetConformDiscountModalContent() {
  return { type: ApiActionTypes.PRIVILEGE_CONFIRMDISCOUNT_RESET_CONTENT }
}

const noContent: DiscountContent = {
  redeemId: '',
  redeemType: '',
  title: '',
  currentPoint: 0,
  toUsePoint: 0,
  remainingPoint: 0,
  redeemRemark: '',
}

export function setConfirmDiscountModalContent(content = noContent) {
  return { type: ApiActionTypes.PRIVILEGE_CONFIRMDISCOUNT_SET_CONTENT, content }
}

export function plusUseingPromo() {
  return { type: ApiActionTypes.PRIVILEGE_CONFIRMDISCOUNT_PLUS_USEPROMO }
}

export function minusUseingPromo() {
  return { type: ApiActionTypes.PRIVILEGE_CONFIRMDISCOUNT_MINUS_USEPROMO }
}

type PrivilegeAction = ReturnType<
  | typeof privilegeConfirmModalSubmitAction
  | typeof trigConfirmDiscountModal
  | typeof trigDiscountSuccussModal
  | typeof privilegeCompleteDiscountModal
  | typeof resetConformDiscountModalContent
  | typeof setConfirmDiscountModalContent
  | typeof plusUseingPromo
  | typeof minusUseingPromo
>

/** The dialogs in which points are turned into a reward. */
export function privilegeReducer(
  state: PrivilegeState = initialState.privilege,
  action: PrivilegeAction,
): PrivilegeState {
  const confirm = (changes: Partial<ConfirmDiscountModal>): PrivilegeState => ({
    ...state,
    confirmDiscountModal: { ...state.confirmDiscountModal, ...changes },
  })
  switch (action.type) {
    case ApiActionTypes.PRIVILEGE_CONFIRMDISCOUNT_SUBMIT_TRIG:
      return confirm({ isSubmitting: action.isSubmitting })
    case ApiActionTypes.PRIVILEGE_CONFIRMDISCOUNT_TRIG:
      return confirm({ isVisible: action.isVisible })
    case ApiActionTypes.PRIVILEGE_DISCOUNTSUCCESS_TRIG:
      return { ...state, discountSuccessModal: { isVisible: action.isVisible } }
    case ApiActionTypes.PRIVILEGE_COMPLETE_DISCOUNT_TRIG: {
      const { isVisible, isSuccess, title, msg } = action
      return { ...state, discountCompleteModal: { isVisible, isSuccess, title, msg } }
    }
    case ApiActionTypes.PRIVILEGE_CONFIRMDISCOUNT_RESET_CONTENT:
      return { ...state, confirmDiscountModal: initialState.privilege.confirmDiscountModal }
    case ApiActionTypes.PRIVILEGE_CONFIRMDISCOUNT_SET_CONTENT:
      return confirm({ ...action.content, usedPoint: action.content.toUsePoint })
    case ApiActionTypes.PRIVILEGE_CONFIRMDISCOUNT_PLUS_USEPROMO:
      return confirm(withUnits(state.confirmDiscountModal, 1))
    case ApiActionTypes.PRIVILEGE_CONFIRMDISCOUNT_MINUS_USEPROMO:
      return confirm(withUnits(state.confirmDiscountModal, -1))
    default:
      return state
  }
}

/** Does not limit the quantity: the screen knows how many units it offers. */
function withUnits(modal: ConfirmDiscountModal, units: number): Partial<ConfirmDiscountModal> {
  const points = units * modal.toUsePoint
  return {
    usedPoint: (modal.usedPoint ?? 0) + points,
    remainingPoint: modal.remainingPoint - points,
    usePromoCount: modal.usePromoCount + units,
  }
}

export const get_privilege = ({ privilege }: { privilege: PrivilegeState }) => privilege

export const get_privilegeConfirmDiscountModal = (state: { privilege: PrivilegeState }) =>
  get_privilege(state).confirmDiscountModal
