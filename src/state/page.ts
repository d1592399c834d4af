import { initialState } from './initialState'
import { get, operations } from './operation'

interface SectionQuery {
  /** "LifeStyle" for a household, "Browse" for a business. */
  pagename: 'LifeStyle' | 'Browse'
}

export const page = operations(
  { section: { type: 'PAGE_SECTION', send: get<SectionQuery, unknown> } },
  initialState.page,
)

export const { sectionSaga, watchSectionSaga } = page.sagas

export const pageSagas = [watchSectionSaga]
