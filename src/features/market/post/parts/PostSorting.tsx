import type { ComponentProps } from 'react'
import { StyleSheet, View } from 'react-native'

import { spacing } from '../../../../components/Shared/tokens'
import { SortingPriceSelectField } from '../../../catalogue/SortingPriceSelectField'

type FieldProps = ComponentProps<typeof SortingPriceSelectField>

/** The order of a post's products, and the function that changes it. */
export interface SortingProps {
  sortValue: FieldProps['value']
  onChange: FieldProps['onChange']
}

/** The sorting field above the products of a post. */
export function PostSorting({
  sortValue,
  onChange,
  totalItem,
}: SortingProps & Pick<FieldProps, 'totalItem'>) {
  return (
    <View style={styles.row}>
      <SortingPriceSelectField
        displayTotalItem
        totalItem={totalItem}
        value={sortValue}
        onChange={onChange}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  row: { paddingHorizontal: spacing[4], paddingVertical: spacing[3] },
})
