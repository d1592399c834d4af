import { initialState } from './initialState'
import { get, operations, post } from './operation'

export interface ProductCategory {
  product_category_id: number
  product_category_name?: string
  seqno?: number
  image_url?: string
  /** Added by `mapCategoryImages`. */
  img?: string
}

export interface Province {
  province_id: number
  province_name: string
}

export interface District {
  district_id: number
  district_name: string
  area_code?: string
}

interface SubDistrict {
  sub_district_id: number
  subdistrict_name: string
  area_code?: string
}

/** An entry of a choice list of the business registration. */
export interface Choice {
  id: number
  display: string
}

interface AreaFilter {
  disable_out_of_area?: boolean
}

export const masters = operations(
  {
    getAllCategories: {
      type: 'MASTERS_GETALLCATEGORIES',
      send: get<void, ProductCategory[]>,
      takes: 'latest',
      resets: false,
    },
    getTypesOfBusiness: {
      type: 'MASTERS_GETTYPESOFBUSINESS',
      send: get<void, unknown>,
      takes: 'latest',
      resets: false,
    },
    getAllAreas: {
      type: 'MASTERS_GETALLAREAS',
      send: get<void, unknown>,
      takes: 'latest',
      resets: false,
    },
    getAvailableCountries: {
      type: 'MASTERS_GETAVAILABLECOUNTRIES',
      send: get<void, unknown>,
    },
    getAvailableProvinces: {
      type: 'MASTERS_GETAVAILABLEPROVINCES',
      send: post<AreaFilter & { country_id: number }, Province[]>,
    },
    getAvailableDistricts: {
      type: 'MASTERS_GETAVAILABLEDISTRICTS',
      send: post<AreaFilter & { province_id: number }, District[]>,
      takes: 'latest',
    },
    // `latest`, because a slow reply for the former district must not replace the list of the
    // present one.
    getAvailableSubDistricts: {
      type: 'MASTERS_GETAVAILABLESUBDISTRICTS',
      send: post<AreaFilter & { area_id: number }, SubDistrict[]>,
      takes: 'latest',
    },
    getNoOfBranch: { type: 'MASTERS_GETNOOFBRANCH', send: get<void, Choice[]> },
    getAverageBasketSize: { type: 'MASTERS_GETAVERAGEBASKETSIZE', send: get<void, Choice[]> },
  },
  initialState.masters,
)

export const { getAllCategoriesAction, getTypesOfBusinessAction, getAllAreasAction } =
  masters.actions
export const { getAvailableCountriesAction, resetGetAvailableCountriesAction } = masters.actions
export const { getAvailableProvincesAction, resetGetAvailableProvincesAction } = masters.actions
export const { getAvailableDistrictsAction, resetGetAvailableDistrictsAction } = masters.actions
export const { getAvailableSubDistrictsAction, resetGetAvailableSubDistrictsAction } =
  masters.actions
export const { getNoOfBranchAction, resetGetNoOfBranchAction } = masters.actions
export const { getAverageBasketSizeAction, resetGetAverageBasketSizeAction } = masters.actions

/** The same request under its other name. */
export const getAllCategoriesAction_backup = getAllCategoriesAction

/** Stores the categories that it is given. */
export const resetCategoriesAction = masters.success.getAllCategories

export const { getAllCategoriesSaga, watchGetAllCategoriesSaga } = masters.sagas
export const { getTypesOfBusinessSaga, watchGetTypesOfBusinessSaga } = masters.sagas
export const { getAllAreasSaga, watchGetAllAreasSaga } = masters.sagas
export const { getAvailableCountriesSaga, watchGetAvailableCountriesSaga } = masters.sagas
export const { getAvailableProvincesSaga, watchGetAvailableProvincesSaga } = masters.sagas
export const { getAvailableDistrictsSaga, watchGetAvailableDistrictsSaga } = masters.sagas
export const { getAvailableSubDistrictsSaga, watchGetAvailableSubDistrictsSaga } = masters.sagas
export const { getNoOfBranchSaga, watchGetNoOfBranchSaga } = masters.sagas
export const { getAverageBasketSizeSaga, watchGetAverageBasketSizeSaga } = masters.sagas

export const masterSagas = masters.watchers()
