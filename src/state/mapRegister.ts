import { ApiActionTypes } from './actionTypes'
import { initialState } from './initialState'

type MapRegisterState = Omit<typeof initialState.mapRegister, 'register_step_1_payload'> & {
  register_step_1_payload: object
}

type MapInfo = MapRegisterState['mapInfo']
type Validations = MapRegisterState['mapDetailSelection']['validation']

interface Validation<Type extends string> {
  type: Type
  isPass: boolean
  errMsg: string
}

type MapRegisterAction =
  | { type: typeof ApiActionTypes.MAP_SETCONTENTMODE_FROMMAP; mode: string }
  | { type: typeof ApiActionTypes.MAP_SETCONTENTMODE_FROMSELFADDR; mode: string }
  | { type: typeof ApiActionTypes.MAP_SET_MAPCOORD; coord: MapInfo['coord'] }
  | { type: typeof ApiActionTypes.MAP_SET_ADDR_DETAIL; text: string }
  | { type: typeof ApiActionTypes.MAP_SET_COUNTRY; country: MapInfo['country'] }
  | { type: typeof ApiActionTypes.MAP_SET_PROVINCE; province: MapInfo['province'] }
  | { type: typeof ApiActionTypes.MAP_SET_DISTRICT; district: MapInfo['district'] }
  | { type: typeof ApiActionTypes.MAP_ADDRDETAIL_SET_ACTIVEDROPDOWN; dropdownType: string }
  | { type: typeof ApiActionTypes.MAP_ADDRDETAIL_SET_SHOWDROPDOWN; isShow: boolean }
  | Validation<typeof ApiActionTypes.MAP_ADDRDETAIL_SET_ADDRTEXT_VALIDATION>
  | Validation<typeof ApiActionTypes.MAP_ADDRDETAIL_SET_PROVINCE_VALIDATION>
  | Validation<typeof ApiActionTypes.MAP_ADDRDETAIL_SET_COUNTRY_VALIDATION>
  | Validation<typeof ApiActionTypes.MAP_ADDRDETAIL_SET_DISTRICT_VALIDATION>
  | { type: typeof ApiActionTypes.MAP_REGISTER_STEP_1_SET_PAYLOAD; payload: object }

/** The address form on the map. */
export function mapRegisterReducer(
  state: MapRegisterState = initialState.mapRegister,
  action: MapRegisterAction,
): MapRegisterState {
  const mapInfo = (changes: Partial<MapInfo>): MapRegisterState => ({
    ...state,
    mapInfo: { ...state.mapInfo, ...changes },
  })
  const validated = (
    field: keyof Validations,
    { isPass, errMsg }: Validation<string>,
  ): MapRegisterState => ({
    ...state,
    mapDetailSelection: {
      validation: { ...state.mapDetailSelection.validation, [field]: { isPass, errMsg } },
    },
  })
  switch (action.type) {
    case ApiActionTypes.MAP_SETCONTENTMODE_FROMMAP:
    case ApiActionTypes.MAP_SETCONTENTMODE_FROMSELFADDR:
      return { ...state, contentMode: action.mode }
    case ApiActionTypes.MAP_SET_MAPCOORD:
      return mapInfo({ coord: action.coord })
    case ApiActionTypes.MAP_SET_ADDR_DETAIL:
      return mapInfo({ shippingAddr: { text: action.text } })
    case ApiActionTypes.MAP_SET_COUNTRY:
      return mapInfo({ country: action.country })
    case ApiActionTypes.MAP_SET_PROVINCE:
      return mapInfo({ province: action.province })
    case ApiActionTypes.MAP_SET_DISTRICT:
      return mapInfo({ district: action.district })
    case ApiActionTypes.MAP_ADDRDETAIL_SET_ACTIVEDROPDOWN:
      return { ...state, addrDetail_activeDropdown: action.dropdownType }
    case ApiActionTypes.MAP_ADDRDETAIL_SET_SHOWDROPDOWN:
      return { ...state, isShowDropdown: action.isShow }
    case ApiActionTypes.MAP_ADDRDETAIL_SET_ADDRTEXT_VALIDATION:
      return validated('addrText', action)
    case ApiActionTypes.MAP_ADDRDETAIL_SET_PROVINCE_VALIDATION:
      return validated('province', action)
    case ApiActionTypes.MAP_ADDRDETAIL_SET_COUNTRY_VALIDATION:
      return validated('country', action)
    case ApiActionTypes.MAP_ADDRDETAIL_SET_DISTRICT_VALIDATION:
      return validated('district', action)
    case ApiActionTypes.MAP_REGISTER_STEP_1_SET_PAYLOAD:
      return { ...state, register_step_1_payload: action.payload }
    default:
      return state
  }
}
