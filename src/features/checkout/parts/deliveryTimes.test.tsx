import { fireEvent, render, screen } from '@testing-library/react-native'
import { runInThisContext } from 'node:vm'
import { Provider } from 'react-redux'

import { updateSetting } from '../../../state/settings'
import { store } from '../../../state/store'
import { updateStrings } from '../../../state/strings'
import { en, fillText, th } from '../../../strings/texts'
import type { DeliveryDate, DeliveryTimeSlot } from '../checkoutRecords'
import { SectionSelectDate } from './SectionSelectDate'
import { SectionNormalSelectTime } from './SectionSelectTime'

/**
 * The environment of the real process, to set its time zone: in a test, `process.env` is only a
 * copy.
 */
const { env } = runInThisContext('process') as NodeJS.Process
const ownZone = env.TZ
afterAll(() => {
  if (ownZone === undefined) delete env.TZ
  else env.TZ = ownZone
})

const speak = (language: 'th' | 'en') => {
  store.dispatch(updateSetting('langId', language))
  store.dispatch(updateStrings(language))
}
const draw = (section: React.ReactElement) => render(<Provider store={store}>{section}</Provider>)

const days = (...dates: string[]) =>
  dates.map((date): DeliveryDate => ({ date, status: 'AVAILABLE' }))
const fullDay: DeliveryDate = { date: '2024-06-03', status: 'UNAVAILABLE' }
const slot = (hour: number, status: DeliveryTimeSlot['status']): DeliveryTimeSlot => ({
  start: new Date(Date.UTC(2024, 5, 3, hour - 7)).toISOString(),
  end: new Date(Date.UTC(2024, 5, 3, hour - 4)).toISOString(),
  status,
})

describe.each(['Asia/Bangkok', 'America/Los_Angeles', 'Pacific/Auckland'])('in %s', (zone) => {
  beforeEach(() => {
    env.TZ = zone
    speak('en')
  })

  it.each([
    [days('2024-05-28', '2024-06-03'), 'May - June'],
    [days('2024-06-01', '2024-06-30'), 'June'],
    [days('2023-06-01', '2024-06-01'), 'June - June'],
    [[], en.deliveryDate],
  ])('shows the months above the dates', (dateList, heading) => {
    draw(<SectionSelectDate dateList={dateList} onDatePress={() => {}} />)
    expect(screen.getByText(heading)).toBeOnTheScreen()
  })

  it('lets the customer choose a free day, and marks a full one', () => {
    const choose = jest.fn()
    const [first] = days('2024-06-01')
    draw(<SectionSelectDate dateList={[first, fullDay]} onDatePress={choose} />)
    expect(screen.getByText('Sat')).toBeOnTheScreen()
    fireEvent.press(screen.getByText('1'))
    fireEvent.press(screen.getByText('Mon | 3'))
    expect(choose.mock.calls).toEqual([[first]])
    expect(screen.getAllByText(en.slotIsFull)).toHaveLength(1)
  })

  it.each([
    ['en', en, '3 June 2024'],
    ['th', th, '3 มิถุนายน 2567'],
  ] as const)('names a day without a free slot in "%s"', (language, strings, date) => {
    speak(language)
    const [day] = days('2024-06-03')
    const notice = fillText(strings.PleaseSelectDifferentDate, { date })
    draw(
      <SectionSelectDate
        dateList={[day]}
        selectedItem={day}
        isUnDeliveryTimeSlot
        onDatePress={() => {}}
      />,
    )
    expect(screen.getByText(notice)).toBeOnTheScreen()

    screen.rerender(
      <Provider store={store}>
        <SectionSelectDate dateList={[day]} isUnDeliveryTimeSlot onDatePress={() => {}} />
      </Provider>,
    )
    expect(screen.queryByText(notice)).toBeNull()
  })

  it('shows slots in the time of Thailand', () => {
    const choose = jest.fn()
    const free = slot(9, 'AVAILABLE')
    draw(
      <SectionNormalSelectTime
        timeSlotList={[free, slot(18, 'UNAVAILABLE')]}
        selectedItem={null}
        isCustomerZoneS
        onDatePress={choose}
      />,
    )
    fireEvent.press(screen.getByText('09:00-12:00'))
    fireEvent.press(screen.getByText('18:00-21:00'))
    expect(choose.mock.calls).toEqual([[free]])
    expect(screen.getByText(en.generalDeriveryTimeZoneS)).toBeOnTheScreen()
    expect(screen.getByText(en.deliveryDateZoneS.info)).toBeOnTheScreen()
  })
})
