import { FlatList, StyleSheet, View } from 'react-native'

import { Touchable } from '../../../../components/Shared/form/Touchable'
import { Icon } from '../../../../components/Shared/pictures/Icon'
import { BaseText } from '../../../../components/Shared/text/BaseText'
import { fonts, palette, spacing } from '../../../../components/Shared/tokens'
import { useHiddenHeight } from '../../../../platform/keyboard'
import type { ProductSuggestion } from '../suggestions'

interface SearchSuggestionListProps {
  title?: string
  items: ProductSuggestion[]
  onItemPress: (suggestion: ProductSuggestion) => void
}

export function SearchSuggestionList({
  title = '',
  items,
  onItemPress,
}: SearchSuggestionListProps) {
  const hiddenHeight = useHiddenHeight()
  return (
    <FlatList
      data={items}
      keyExtractor={(_, index) => String(index)}
      renderItem={({ item }) => (
        <SearchSuggestionItem name={item.name} onPress={() => onItemPress(item)} />
      )}
      ListHeaderComponent={title === '' ? null : <SuggestionListHeader title={title} />}
      keyboardShouldPersistTaps="handled"
      // Room for the keyboard, which would cover the last suggestions.
      contentContainerStyle={{ paddingBottom: hiddenHeight }}
    />
  )
}

export function SuggestionListHeader({ title }: { title: string }) {
  return (
    <View style={styles.header}>
      <BaseText accessibilityRole="header" style={styles.title}>
        {title}
      </BaseText>
    </View>
  )
}

interface SearchSuggestionItemProps {
  name: string
  onPress: () => void
}

export function SearchSuggestionItem({ name, onPress }: SearchSuggestionItemProps) {
  return (
    <Touchable onPress={onPress} style={styles.item}>
      <Icon name="search" size={16} color={palette.gray[400]} />
      <BaseText numberOfLines={2} style={styles.name}>
        {name}
      </BaseText>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  header: {
    paddingHorizontal: spacing[4],
    paddingVertical: spacing[2],
    backgroundColor: palette.background,
  },
  title: { fontFamily: fonts.bold, fontSize: 12, color: palette.gray[500] },
  item: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[3],
    minHeight: 48,
    marginHorizontal: spacing[4],
    paddingVertical: spacing[2],
    borderBottomWidth: 1,
    borderBottomColor: palette.separatedItem,
  },
  name: { flex: 1, fontSize: 14, color: palette.gray[800] },
})
