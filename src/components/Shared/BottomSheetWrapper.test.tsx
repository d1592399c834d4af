import type { BottomSheetProps } from '@gorhom/bottom-sheet'
import { act, render, screen } from '@testing-library/react-native'
import type { PropsWithChildren } from 'react'
import { Text } from 'react-native'
import { Provider } from 'react-redux'

import { store } from '../../state/store'
import { BottomSheetWrapper } from './BottomSheetWrapper'

/** Slides only when a test says so. */
const mockSheet = { expand: jest.fn(), close: jest.fn(), props: {} as BottomSheetProps }

jest.mock('@gorhom/bottom-sheet', () => {
  const { useImperativeHandle } = jest.requireActual<typeof import('react')>('react')
  return {
    __esModule: true,
    default: function Sheet(props: BottomSheetProps & { ref: never }) {
      mockSheet.props = props
      useImperativeHandle(props.ref, () => mockSheet)
      return props.children
    },
    BottomSheetHandle: () => null,
  }
})

const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>

const arriveAt = (stop: number) => act(() => mockSheet.props.onChange?.(stop, 0, 0 as never))

it('stays open when it was asked to open again while it slid away', async () => {
  const onClose = jest.fn()
  const sheet = (open: boolean) => (
    <BottomSheetWrapper open={open} onClose={onClose}>
      <Text>Form</Text>
    </BottomSheetWrapper>
  )
  const { rerender } = render(sheet(true), { wrapper })
  await screen.findByText('Form')
  arriveAt(0)

  rerender(sheet(false))
  expect(mockSheet.close).toHaveBeenCalledTimes(1)
  rerender(sheet(true))
  await act(() => new Promise((resolve) => setTimeout(resolve, 10)))
  mockSheet.expand.mockClear()
  arriveAt(-1)
  expect(mockSheet.expand).toHaveBeenCalledTimes(1)
  expect(onClose).toHaveBeenCalledTimes(1)
  arriveAt(0)
  expect(screen.getByText('Form')).toBeOnTheScreen()

  // A finger closes it for good.
  arriveAt(-1)
  expect(onClose).toHaveBeenCalledTimes(2)
  expect(screen.queryByText('Form')).toBeNull()
})
