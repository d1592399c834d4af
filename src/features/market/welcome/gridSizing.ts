import { Dimensions } from 'react-native'

interface WindowSize {
  width: number
}

const CATEGORY_TILE = 1

/** Tile widths of the grid lists, in points. */
export const GridSizing = {
  /** `kind` 1 is a category tile, any other value a product tile. */
  getWidth(kind: number) {
    const size = Dimensions.get('window')
    return kind === CATEGORY_TILE
      ? GridSizing.calWidthCategory(size)
      : GridSizing.calWidthProductItem(size)
  },
  /** One tile in a row on phones, two on wider windows. */
  calWidthCategory({ width }: WindowSize) {
    return width < 640 ? width - 25 : width / 2 - 25
  },
  calWidthProductItem({ width }: WindowSize) {
    return width < 400 ? width / 2 - 20 : 190
  },
}
