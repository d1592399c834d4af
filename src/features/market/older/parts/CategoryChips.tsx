import { ScrollView, StyleSheet } from 'react-native'

import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../../components/Shared/tokens'
import { isSameId } from '../../../../core/serverValues'
import type { CountedCategory } from '../../../../state/marketPlace'
import { CategoryChip } from './CategoryChip'

interface CategoryChipsProps {
  categories: readonly CountedCategory[]
  /** A category with fewer products gets no chip. */
  leastCount: number
  /** 0 for all categories. */
  selected: number
  onSelect: (categoryId: number) => void
}

/**
 * Chips that narrow a list to one category. Pressing the selected chip shows all products again.
 */
export function CategoryChips({ categories, leastCount, selected, onSelect }: CategoryChipsProps) {
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.row}
      contentContainerStyle={styles.content}
    >
      {categories.length === 0 && <Typography style={styles.nothing}>Empty</Typography>}
      {categories
        .filter(({ count = 0 }) => count >= leastCount)
        .map(({ product_category_id: id, product_category_name }) => {
          const isSelected = isSameId(id, selected)
          return (
            <CategoryChip
              key={id}
              title={product_category_name}
              focus={isSelected}
              onPress={() => onSelect(isSelected ? 0 : id)}
            />
          )
        })}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  row: { flexGrow: 0, flexShrink: 0 },
  content: { gap: spacing[2], paddingHorizontal: spacing[4], paddingVertical: spacing[2] },
  nothing: { color: palette.gray[500] },
})
