import type { Place } from '../../src/platform/map'
import { isSea } from '../../src/platform/mapGround'
import { languageOf, type BackEndApp, type Language, type Texts } from '../app'
import { districtsOf, provinces, subDistrictsOf } from '../areas'
import { areaPositions, landmarks } from '../seed/places'

interface MapArea extends Place {
  code: string
  /** Sub-district, district and province. */
  names: [Texts, Texts, Texts]
  postalCode: string
}

const SUB_DISTRICT_GAP = 0.009

/** Sub-districts whose place is not known lie in a spiral around the middle of their district. */
function positionOf(code: string, [latitude, longitude]: readonly number[], index: number) {
  const known = areaPositions[code]
  if (known) return { latitude: known[0], longitude: known[1] }
  const [distance, turn] = [SUB_DISTRICT_GAP * Math.sqrt(index), index * 2.4]
  return {
    latitude: latitude + distance * Math.sin(turn),
    longitude: longitude + distance * Math.cos(turn),
  }
}

/** Every sub-district of the districts that we can find on the map. */
async function readAreas(): Promise<MapArea[]> {
  const inProvinces = (await provinces()).map(async (province) => {
    const districts = (await districtsOf(province.code)).filter(({ code }) => areaPositions[code])
    const inDistricts = districts.map(async (district) =>
      (await subDistrictsOf(district.code)).map(({ code, name, postalCode }, index): MapArea => ({
        code,
        names: [name, district.name, province.name],
        postalCode,
        ...positionOf(code, areaPositions[district.code], index),
      })),
    )
    return (await Promise.all(inDistricts)).flat()
  })
  return (await Promise.all(inProvinces)).flat()
}

let read: Promise<MapArea[]> | undefined
const allAreas = () => (read ??= readAreas())

const distance = (a: Place, b: Place) =>
  Math.hypot(a.latitude - b.latitude, a.longitude - b.longitude)

const nearest = <Item extends Place>(items: Item[], position: Place) =>
  items.reduce((best, item) => (distance(item, position) < distance(best, position) ? item : best))

/**
 * In degrees, about thirty kilometres. A position farther away from every known area has no
 * address.
 */
const FARTHEST = 0.3

function areaText({ names, postalCode, code }: MapArea, language: Language) {
  const [subDistrict, district, province] = names.map((name) => name[language])
  if (language === 'en') return `${subDistrict}, ${district}, ${province} ${postalCode}`
  return code.startsWith('10')
    ? `แขวง${subDistrict} เขต${district} ${province} ${postalCode}`
    : `ตำบล${subDistrict} อำเภอ${district} จังหวัด${province} ${postalCode}`
}

/** The kinds of areas, as the maps write them before the names, with the type of each. */
const areaKinds = {
  capital: [
    { type: 'sublocality_level_2', th: 'แขวง', en: 'Khwaeng ' },
    { type: 'sublocality_level_1', th: 'เขต', en: 'Khet ' },
    { type: 'administrative_area_level_1', th: '', en: '' },
  ],
  country: [
    { type: 'locality', th: 'ตำบล', en: 'Tombon ' },
    { type: 'administrative_area_level_2', th: 'อำเภอ', en: 'Amphoe ' },
    { type: 'administrative_area_level_1', th: 'จังหวัด', en: 'Chang Wat ' },
  ],
}

function componentsAt(position: Place, { names, code }: MapArea, language: Language) {
  const kinds = areaKinds[code.startsWith('10') ? 'capital' : 'country']
  const areas = kinds.map(({ type, [language]: kind }, index) => ({
    long_name: `${kind}${names[index][language]}`.replace(/^Bangkok$/, 'Krung Thep Maha Nakhon'),
    types: [type, 'political'],
  }))
  return [{ long_name: String(houseAt(position)), types: ['street_number'] }, ...areas]
}

const houseAt = ({ longitude }: Place) => 1 + (Math.round(longitude * 10_000) % 180)

/** Makes up a house and a lane from the position, so that another position has another address. */
function addressAt(position: Place, area: MapArea, language: Language) {
  const house = houseAt(position)
  const lane = 1 + (Math.round(position.latitude * 1250) % 60)
  const name = area.names[0][language]
  return language === 'en'
    ? `${house} Soi ${name} ${lane}, ${areaText(area, language)}`
    : `${house} ซอย${name} ${lane} ${areaText(area, language)}`
}

const found = ({ latitude, longitude }: Place, formatted_address: string, name?: string) => ({
  formatted_address,
  geometry: { location: { lat: latitude, lng: longitude } },
  place_id: `${latitude},${longitude}`,
  reference: `${latitude},${longitude}`,
  ...(name && { name }),
})

type Found = ReturnType<typeof found>

const answer = (results: Found[]) => ({
  results,
  status: results.length > 0 ? 'OK' : 'ZERO_RESULTS',
})

async function reverse(position: Place, language: Language) {
  const area = nearest(await allAreas(), position)
  if (isSea(position) || distance(area, position) > FARTHEST) return []
  const address_components = componentsAt(position, area, language)
  return [{ ...found(position, addressAt(position, area, language)), address_components }]
}

const plain = (text: string) => text.toLowerCase().replace(/[\s.,:'-]+/g, '')

/** A number from 0 to 1, always the same one for the same text. */
const shareOf = (text: string) =>
  [...text].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 9973, 7) / 9973

/** How well an area matches a written address: the length of its names that occur there. */
function score({ names }: MapArea, words: string) {
  const matched = names.map(({ th, en }) =>
    [th, en].map(plain).find((name) => words.includes(name)),
  )
  // A province alone is no address. Many districts share the name of a sub-district, which then
  // counts once.
  const [subDistrict, district] = matched
  return subDistrict || district ? [...new Set(matched)].join('').length : 0
}

/**
 * Finds the area of a written address. The exact spot in that area is made up, but stays the same
 * for the same text.
 */
async function forward(text: string, language: Language): Promise<Found[]> {
  const words = plain(text)
  const scored = (await allAreas()).map((area) => ({ area, score: score(area, words) }))
  const best = scored.reduce((high, each) => (each.score > high.score ? each : high))
  if (best.score === 0) return []
  const { area } = best
  const beside = (middle: number, share: number) =>
    Number((middle + (share - 0.5) * 0.004).toFixed(6))
  const spot = {
    latitude: beside(area.latitude, shareOf(words)),
    longitude: beside(area.longitude, shareOf(`${words}!`)),
  }
  return [found(spot, addressAt(spot, area, language))]
}

/** Landmarks whose name holds the words, then areas. */
async function places(query: string, language: Language): Promise<Found[]> {
  const words = plain(query)
  if (words === '') return []
  const areas = await allAreas()
  const matches = ({ th, en }: Texts) => plain(th).includes(words) || plain(en).includes(words)
  const known = landmarks
    .filter(({ name }) => matches(name))
    .map(({ name, position: [latitude, longitude] }) => {
      const area = nearest(areas, { latitude, longitude })
      const address = `${name[language]}, ${areaText(area, language)}`
      return found({ latitude, longitude }, address, name[language])
    })
  const named = areas
    .filter(({ names }) => matches(names[0]) || matches(names[1]))
    .map((area) => found(area, areaText(area, language), area.names[0][language]))
  const all = [...known, ...named].slice(0, 10)
  return all.length > 0 ? all : forward(query, language)
}

function positionFrom(text: string): Place | undefined {
  const [, latitude, longitude] = /^\s*(-?[\d.]+)\s*,\s*(-?[\d.]+)\s*$/.exec(text) ?? []
  return latitude ? { latitude: Number(latitude), longitude: Number(longitude) } : undefined
}

/** The maps that the app asks: addresses for positions, positions for addresses, and places. */
export function mapRoutes(app: BackEndApp) {
  app.get('/maps/api/geocode/json', async (c) => {
    const text = c.req.query('address') ?? c.req.query('latlng') ?? ''
    const position = positionFrom(text)
    const language = languageOf(c)
    return c.json(answer(await (position ? reverse(position, language) : forward(text, language))))
  })

  app.get('/maps/api/place/textsearch/json', async (c) =>
    c.json(answer(await places(c.req.query('query') ?? '', languageOf(c)))),
  )

  app.get('/maps/api/place/nearbysearch/json', async (c) => {
    const position = positionFrom(c.req.query('location') ?? '')
    const radius = (Number(c.req.query('radius')) || 1500) / 111_000
    const language = languageOf(c)
    const near = landmarks.filter(
      ({ position: [latitude, longitude] }) =>
        position && distance(position, { latitude, longitude }) < radius,
    )
    const results = near.map(async ({ name }) => (await places(name[language], language))[0])
    return c.json(answer(await Promise.all(results)))
  })

  app.get('/maps/api/place/autocomplete/json', async (c) => {
    const found = await places(c.req.query('input') ?? '', languageOf(c))
    const predictions = found.slice(0, 5).map(({ formatted_address, name, place_id }) => {
      const main = name ?? formatted_address
      const secondary = formatted_address.replace(`${main}, `, '')
      return {
        place_id,
        description: formatted_address,
        structured_formatting: { main_text: main, secondary_text: secondary },
      }
    })
    return c.json({ predictions, status: predictions.length > 0 ? 'OK' : 'ZERO_RESULTS' })
  })
}
