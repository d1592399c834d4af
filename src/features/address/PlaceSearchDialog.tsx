import {
  FlatList,
  Image,
  StyleSheet,
  TextInput,
  View,
  type StyleProp,
  type ViewStyle,
} from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'

import { Modal } from '../../components/Shared/dialogs/Modal'
import { Touchable } from '../../components/Shared/form/Touchable'
import { column } from '../../components/Shared/page/column'
import { ContentLoading } from '../../components/Shared/page/ContentLoading'
import { images } from '../../components/Shared/pictures/images'
import { Typography } from '../../components/Shared/text/Typography'
import { fonts, palette, radii, spacing } from '../../components/Shared/tokens'
import { useStrings } from '../../state/strings'

interface ListedPlace {
  key: string
  name?: string
  address?: string
  /** The address of a small icon for the kind of place. */
  icon?: string
  onPress: () => void
}

interface PlaceSearchDialogProps {
  isVisible: boolean
  placeholder: string
  text: string
  setText: (text: string) => void
  places: ListedPlace[]
  isSearching?: boolean
  onSubmit: () => void
  onClose: () => void
  onBlur?: () => void
}

/** A search field with the matching places below it, on the whole screen. */
export function PlaceSearchDialog({
  isVisible,
  placeholder,
  text,
  setText,
  places,
  isSearching = false,
  onSubmit,
  onClose,
  onBlur,
}: PlaceSearchDialogProps) {
  const strings = useStrings()
  return (
    <Modal visible={isVisible} animationType="fade" onRequestClose={onClose} testID="search-modal">
      <SafeAreaView style={styles.page}>
        <View style={styles.field}>
          <Touchable accessibilityLabel={strings.back} onPress={onClose} style={styles.button}>
            <Image source={images.icon.arrowLeft} accessible={false} style={styles.icon} />
          </Touchable>
          <TextInput
            accessibilityLabel={placeholder}
            placeholder={placeholder}
            placeholderTextColor={palette.placeholder}
            allowFontScaling={false}
            autoFocus
            autoCorrect={false}
            returnKeyType="search"
            submitBehavior="submit"
            value={text}
            onChangeText={setText}
            onSubmitEditing={onSubmit}
            onBlur={onBlur}
            style={styles.input}
          />
          <Touchable
            accessibilityLabel={strings.searchNormal}
            onPress={onSubmit}
            style={styles.button}
          >
            <Image source={images.icon.search} accessible={false} style={styles.icon} />
          </Touchable>
        </View>
        {isSearching && <ContentLoading style={styles.searching} />}
        <FlatList
          data={places}
          keyExtractor={({ key }) => key}
          keyboardShouldPersistTaps="handled"
          style={styles.list}
          renderItem={({ item: { name, address, icon, onPress } }) => (
            <Touchable onPress={onPress} style={styles.listed}>
              {icon && <Image source={{ uri: icon }} accessible={false} style={styles.kind} />}
              <View style={styles.texts}>
                <Typography variant="title3" style={styles.name}>
                  {name}
                </Typography>
                <Typography variant="body1" numberOfLines={2} style={styles.place}>
                  {address}
                </Typography>
              </View>
            </Touchable>
          )}
        />
      </SafeAreaView>
    </Modal>
  )
}

interface SearchBarButtonProps {
  label: string
  onPress: () => void
  style?: StyleProp<ViewStyle>
}

/** A button that looks like a search field and opens the search. */
export const SearchBarButton = ({ label, onPress, style }: SearchBarButtonProps) => (
  <View style={[styles.strip, style]}>
    <Touchable onPress={onPress} style={styles.bar}>
      <Image source={images.icon.search} accessible={false} style={styles.smallIcon} />
      <Typography variant="footnote" style={styles.barText}>
        {label}
      </Typography>
    </Touchable>
  </View>
)

const styles = StyleSheet.create({
  page: { flex: 1, padding: spacing[4], backgroundColor: palette.white },
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    ...column,
    minHeight: 48,
    borderWidth: 1,
    borderColor: palette.geyser,
    borderRadius: radii.lg,
  },
  button: { width: 44, height: 46, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 24, height: 24, resizeMode: 'contain' },
  input: {
    flex: 1,
    minWidth: 0,
    alignSelf: 'stretch',
    fontFamily: fonts.regular,
    fontSize: 16,
    color: palette.gray[800],
    outlineStyle: 'none' as 'solid',
  },
  searching: { flex: 0, height: 80 },
  list: { ...column, marginTop: spacing[2] },
  listed: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[3],
    minHeight: 56,
    paddingVertical: spacing[2],
    borderBottomWidth: 1,
    borderBottomColor: palette.separatedItem,
  },
  kind: { width: 18, height: 18 },
  texts: { flex: 1 },
  name: { color: palette.gray[800] },
  place: { color: palette.gray[500] },
  strip: {
    paddingHorizontal: spacing[4],
    paddingVertical: spacing[2],
    backgroundColor: palette.white,
  },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[2],
    width: '100%',
    minHeight: 50,
    paddingHorizontal: spacing[3],
    borderWidth: 2,
    borderColor: palette.lightGray,
    borderRadius: radii.lg,
  },
  smallIcon: { width: 16, height: 16, resizeMode: 'contain' },
  barText: { flex: 1, fontSize: 12, color: palette.gray[500] },
})
