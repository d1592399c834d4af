import { Image, StyleSheet, Text, View } from 'react-native'

import { LongList } from '../../../src/components/Shared/lists/LongList'

const rows = Array.from({ length: 2000 }, (_, index) => index)

/** A long list with the simplest rows, to compare the scrolling of our lists with. */
export const BareList = ({ picture }: { picture: string }) => (
  <LongList
    testID="bare-list"
    data={rows}
    keyExtractor={String}
    renderItem={({ item }) => (
      <View style={styles.row}>
        <Image source={{ uri: picture }} style={styles.picture} />
        <View>
          <Text>{`Row ${item}`}</Text>
          <Text>Its second line</Text>
        </View>
      </View>
    )}
  />
)

const styles = StyleSheet.create({
  // Two of these rows are as high as a row of products.
  row: { flexDirection: 'row', height: 150, gap: 8 },
  picture: { width: 120, height: 120 },
})
