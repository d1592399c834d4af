import type { MapRegion } from '../core/mapRegion'
import type { Place } from './map'

// Draws the map for browsers: made-up streets, houses, parks and water. They are calculated from
// the coordinates alone, so that a place always looks the same.

/** The region that a map shows, and the size of the map on the screen, in points. */
export interface MapWindow extends MapRegion {
  width: number
  height: number
}

interface Point {
  x: number
  y: number
}

/** The length of a degree of longitude in Thailand, as a share of a degree of latitude. */
const NARROWING = Math.cos((13.75 * Math.PI) / 180)

/** Screen points per degree of latitude. The whole region fits into the window. */
const scaleOf = ({ width, height, latitudeDelta, longitudeDelta }: MapWindow) =>
  Math.min(height / latitudeDelta, width / (longitudeDelta * NARROWING))

/** The place that lies so many screen points to the right of and below the middle. */
export function placeAt(window: MapWindow, right: number, below: number): Place {
  const scale = scaleOf(window)
  return {
    latitude: window.latitude - below / scale,
    longitude: window.longitude + right / (scale * NARROWING),
  }
}

export function pointOf(window: MapWindow, { latitude, longitude }: Place): Point {
  const scale = scaleOf(window)
  return {
    x: window.width / 2 + (longitude - window.longitude) * NARROWING * scale,
    y: window.height / 2 - (latitude - window.latitude) * scale,
  }
}

/** The region that the window shows from edge to edge. */
export function shownRegion(window: MapWindow): MapRegion {
  const scale = scaleOf(window)
  return {
    latitude: window.latitude,
    longitude: window.longitude,
    latitudeDelta: window.height / scale,
    longitudeDelta: window.width / (scale * NARROWING),
  }
}

const GULF = { west: 99.98, east: 100.92 }

const coastAt = (longitude: number) => 13.49 + 0.012 * Math.sin(longitude * 23)

/** Whether a place lies in the Gulf of Thailand, where there are no streets and no addresses. */
export const isSea = ({ latitude, longitude }: Place) =>
  longitude > GULF.west && longitude < GULF.east && latitude < coastAt(longitude)

/** The Chao Phraya from Pathum Thani to the sea. */
const river: [latitude: number, longitude: number][] = [
  [14.1, 100.54],
  [14.02, 100.535],
  [13.95, 100.52],
  [13.9, 100.49],
  [13.86, 100.478],
  [13.83, 100.492],
  [13.805, 100.515],
  [13.782, 100.502],
  [13.762, 100.488],
  [13.742, 100.491],
  [13.73, 100.51],
  [13.715, 100.512],
  [13.7, 100.492],
  [13.683, 100.512],
  [13.688, 100.542],
  [13.705, 100.566],
  [13.69, 100.585],
  [13.665, 100.556],
  [13.645, 100.545],
  [13.63, 100.575],
  [13.6, 100.592],
  [13.55, 100.585],
  [13.47, 100.595],
]
const RIVER_WIDTH = 0.0022

/**
 * A number from 0 to 1 that looks random, but is always the same for one crossing of the street
 * net. Another `salt` gives another number.
 */
function chance(column: number, row: number, salt: number) {
  let mixed = Math.imul(column, 374761393) ^ Math.imul(row, 668265263) ^ Math.imul(salt, 974634777)
  mixed = Math.imul(mixed ^ (mixed >>> 13), 1274126177)
  return ((mixed ^ (mixed >>> 16)) >>> 0) / 4294967296
}

interface Net {
  /** Distance between two streets, in degrees of latitude. */
  spacing: number
  /** Share of the streets that are left out. */
  gaps: number
  /**
   * Angle to the north, in radians. It differs so that the highways, roads and streets don't run
   * side by side.
   */
  turn: number
}

const nets = {
  highways: { spacing: 0.064, gaps: 0, turn: 0.4 },
  roads: { spacing: 0.0128, gaps: 0, turn: 0.22 },
  streets: { spacing: 0.0034, gaps: 0.18, turn: 0.12 },
  lanes: { spacing: 0.0008, gaps: 0.34, turn: 0.12 },
  houses: { spacing: 0.0002, gaps: 0.25, turn: 0.12 },
} satisfies Record<string, Net>

/** A net is left out when its streets would lie closer together than this, in points. */
const CLOSEST = 24

/** SVG paths for the layers of the map, from the ground up. An empty path has nothing to show. */
export function drawGround(window: MapWindow) {
  const scale = scaleOf(window)
  const toScreen = (latitude: number, longitude: number) => pointOf(window, { latitude, longitude })

  /** The crossings of a net in and around the window, by column and row. */
  function crossings({ spacing, turn }: Net) {
    const [cos, sin] = [Math.cos(turn), Math.sin(turn)]
    const across = window.longitude * NARROWING
    const middle = {
      column: (across * cos + window.latitude * sin) / spacing,
      row: (window.latitude * cos - across * sin) / spacing,
    }
    const reach = Math.hypot(window.width, window.height) / 2 / (spacing * scale) + 1
    const range = (centre: number) => {
      const first = Math.floor(centre - reach)
      return Array.from({ length: Math.ceil(2 * reach) + 2 }, (_, index) => first + index)
    }
    const at = (column: number, row: number) => {
      const east = (column + (chance(column, row, 1) - 0.5) * 0.55) * spacing
      const north = (row + (chance(column, row, 2) - 0.5) * 0.55) * spacing
      return toScreen(east * sin + north * cos, (east * cos - north * sin) / NARROWING)
    }
    return { columns: range(middle.column), rows: range(middle.row), at }
  }

  function eachCrossing(net: Net, draw: (column: number, row: number) => string) {
    if (net.spacing * scale < CLOSEST) return ''
    const { columns, rows } = crossings(net)
    return columns.flatMap((column) => rows.map((row) => draw(column, row))).join('')
  }

  function streets(net: Net) {
    const { at } = crossings(net)
    return eachCrossing(net, (column, row) => {
      const from = at(column, row)
      const east = chance(column, row, 3) < net.gaps ? '' : line([from, at(column + 1, row)])
      const north = chance(column, row, 4) < net.gaps ? '' : line([from, at(column, row + 1)])
      return east + north
    })
  }

  /** Fills some of the fields between the streets of a net. */
  function fields(net: Net, isFilled: (column: number, row: number) => boolean, inset: number) {
    const { at } = crossings(net)
    return eachCrossing(net, (column, row) => {
      if (!isFilled(column, row)) return ''
      const corners = [
        at(column, row),
        at(column + 1, row),
        at(column + 1, row + 1),
        at(column, row + 1),
      ]
      const centre = {
        x: corners.reduce((sum, { x }) => sum + x, 0) / 4,
        y: corners.reduce((sum, { y }) => sum + y, 0) / 4,
      }
      const shrunk = corners.map(({ x, y }) => ({
        x: x + (centre.x - x) * inset,
        y: y + (centre.y - y) * inset,
      }))
      return `${line(shrunk)}Z`
    })
  }

  const coast = Array.from({ length: 48 }, (_, index) => {
    const longitude = GULF.west + ((GULF.east - GULF.west) * index) / 47
    return toScreen(coastAt(longitude), longitude)
  })
  const seaBed = [toScreen(9, GULF.east), toScreen(9, GULF.west)]
  const thickness = (degrees: number, least: number, most: number) =>
    Math.min(most, Math.max(least, degrees * scale))

  return {
    parks: fields(nets.streets, (column, row) => chance(column, row, 5) < 0.07, 0.04),
    houses: fields(nets.houses, (column, row) => chance(column, row, 6) > nets.houses.gaps, 0.3),
    sea: `${line([...coast, ...seaBed])}Z`,
    canals: streets({ ...nets.roads, gaps: 0.8, turn: 0.5 }),
    river: curve(river.map(([latitude, longitude]) => toScreen(latitude, longitude))),
    lanes: streets(nets.lanes),
    streets: streets(nets.streets),
    roads: streets(nets.roads),
    highways: streets(nets.highways),
    widths: {
      canals: thickness(0.0003, 1.5, 40),
      river: thickness(RIVER_WIDTH, 3, 10_000),
      lanes: thickness(0.00006, 2, 22),
      streets: thickness(0.0001, 2.5, 34),
      roads: thickness(0.00018, 1, 48),
      highways: thickness(0.00026, 2, 64),
    },
  }
}

const written = ({ x, y }: Point) => `${Math.round(x * 10) / 10} ${Math.round(y * 10) / 10}`

const line = (points: Point[]) => `M${points.map(written).join('L')}`

/** A path without corners: it goes through the middles between the points. */
function curve(points: Point[]) {
  const bends = points.slice(1, -1).map((point, index) => {
    const next = points[index + 2]
    return `Q${written(point)} ${written({ x: (point.x + next.x) / 2, y: (point.y + next.y) / 2 })}`
  })
  return `M${written(points[0])}${bends.join('')}`
}
