import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Button } from '../../../components/Shared/form/Button'
import { EmptyContent } from '../../../components/Shared/page/EmptyContent'
import { Icon } from '../../../components/Shared/pictures/Icon'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'

interface BasketEmptyStateProps {
  title?: string
  onButtonPress: () => void
  style?: StyleProp<ViewStyle>
}

export function BasketEmptyState({ title, onButtonPress, style }: BasketEmptyStateProps) {
  const { orderIsEmpty, addProduct } = useStrings()
  return (
    <EmptyContent
      isWholeScreen
      picture={images.cart.empty}
      label={title || orderIsEmpty}
      style={style}
    >
      <Button
        isMain
        label={addProduct}
        renderContent={() => (
          <View style={styles.content}>
            <Icon name="plus" size={20} color={palette.white} />
            <Typography variant="strong" style={styles.label}>
              {addProduct}
            </Typography>
          </View>
        )}
        onPress={onButtonPress}
      />
    </EmptyContent>
  )
}

const styles = StyleSheet.create({
  content: { flexDirection: 'row', alignItems: 'center', gap: spacing[2] },
  label: { fontSize: 16, color: palette.white },
})
