import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { createRef } from 'react'

import type * as phone from './map'
import { MapView, type MapHandle } from './map'
import { drawGround, isSea, placeAt, pointOf } from './mapGround'

jest.mock('react-native-maps', () => ({
  __esModule: true,
  default: jest.requireActual('react-native').View,
  PROVIDER_GOOGLE: 'google',
}))
const { MapView: PhoneMap } = jest.requireActual<typeof phone>('./map.tsx')

const bangkok = {
  latitude: 13.7455,
  longitude: 100.5344,
  latitudeDelta: 0.0045,
  longitudeDelta: 0.0045,
}
const window = { ...bangkok, width: 400, height: 700 }

const touch = (...touches: [pageX: number, pageY: number][]) => ({
  nativeEvent: { timestamp: 0, touches: touches.map(([pageX, pageY]) => ({ pageX, pageY })) },
})

it('follows the finger and reports once, where the map has come to rest', () => {
  const onDrag = jest.fn()
  const onRegionChangeComplete = jest.fn()
  const map = createRef<MapHandle>()
  render(
    <MapView
      ref={map}
      testID="map"
      initialRegion={bangkok}
      onDrag={onDrag}
      onRegionChangeComplete={onRegionChangeComplete}
    />,
  )
  const view = screen.getByTestId('map')
  fireEvent(view, 'layout', { nativeEvent: { layout: { width: 400, height: 700 } } })

  fireEvent(view, 'responderGrant', touch([200, 300]))
  fireEvent(view, 'responderMove', touch([150, 300]))
  fireEvent(view, 'responderMove', touch([100, 400]))
  expect(onRegionChangeComplete).not.toHaveBeenCalled()
  fireEvent(view, 'responderRelease', touch([100, 400]))

  // The place that was under the finger is under it still.
  const [[dragged]] = onRegionChangeComplete.mock.calls
  expect(onDrag).toHaveBeenCalledTimes(2)
  expect(onRegionChangeComplete).toHaveBeenCalledTimes(1)
  expect(placeAt({ ...dragged, width: 400, height: 700 }, -100, 50).longitude).toBeCloseTo(
    placeAt(window, 0, -50).longitude,
  )
  expect(dragged.latitude).toBeGreaterThan(bangkok.latitude)

  // Two fingers that move apart zoom in.
  fireEvent(view, 'responderGrant', touch([150, 300], [250, 300]))
  fireEvent(view, 'responderMove', touch([100, 300], [300, 300]))
  fireEvent(view, 'responderRelease', touch())
  const [closer] = onRegionChangeComplete.mock.calls[1]
  expect(closer.latitudeDelta).toBeCloseTo(dragged.latitudeDelta / 2)
  expect(closer.latitude).toBeCloseTo(dragged.latitude)

  act(() => map.current?.moveTo({ latitude: 13.8, longitude: 100.6 }))
  expect(onRegionChangeComplete.mock.calls[2][0]).toEqual({
    ...closer,
    latitude: 13.8,
    longitude: 100.6,
  })
})

it('draws the same streets at a place wherever the middle of the map is', () => {
  const place = placeAt(window, 120, -200)
  const { x, y } = pointOf(window, place)
  expect([x, y]).toEqual([expect.closeTo(320), expect.closeTo(150)])

  // Seen from a little further east, all lanes have moved to the west by as much.
  const lanes = (region: typeof window) =>
    new Set((drawGround(region).lanes.match(/M[^M]+/g) ?? []).map((lane) => readPoint(lane)))
  const readPoint = (lane: string) => {
    const [, left, top] = /M(\S+) ([^L]+)/.exec(lane) ?? []
    return [Number(left), Number(top)]
  }
  const east = placeAt(window, 100, 0)
  const moved = [...lanes({ ...window, ...east })]
  const inBoth = [...lanes(window)].filter(([left]) => left > 150 && left < 350)
  expect(inBoth.length).toBeGreaterThan(10)
  for (const [left, top] of inBoth) {
    expect(
      moved.some(([x, y]) => Math.abs(x - (left - 100)) < 0.2 && Math.abs(y - top) < 0.2),
    ).toBe(true)
  }
})

it('tells sea from land', () => {
  expect(isSea({ latitude: 13.2, longitude: 100.6 })).toBe(true)
  expect(isSea(bangkok)).toBe(false)
  expect(isSea({ latitude: 7.88, longitude: 98.39 })).toBe(false)
})

it('reports each gesture that moves the map of a phone as a drag, but no move by the app', () => {
  const calls: string[] = []
  render(
    <PhoneMap
      testID="map"
      initialRegion={bangkok}
      onDrag={() => calls.push('drag')}
      onRegionChangeComplete={() => calls.push('rest')}
    />,
  )
  const move = (details: { isGesture: boolean }) => {
    fireEvent(screen.getByTestId('map'), 'regionChangeStart', bangkok, details)
    fireEvent(screen.getByTestId('map'), 'regionChangeComplete', bangkok, details)
  }
  move({ isGesture: true })
  expect(calls).toEqual(['drag', 'rest'])
  move({ isGesture: false })
  expect(calls).toEqual(['drag', 'rest', 'rest'])
})

it('cannot be tilted on phones, where a tilted map reports another place than its middle', () => {
  render(<PhoneMap testID="map" initialRegion={bangkok} />)
  expect(screen.getByTestId('map').props).toMatchObject({ zoomEnabled: true, pitchEnabled: false })
})
