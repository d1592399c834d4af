import { NavigationContainer, NavigationIndependentTree } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { useState, type ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'

import type { DropdownNotice } from '../../components/Shared/dialogs/DropdownAlert'
import { Button } from '../../components/Shared/form/Button'
import { RefreshControl } from '../../components/Shared/lists/RefreshControl'
import { ScreenContainer } from '../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../components/Shared/page/ScreenHeader'
import { palette, spacing } from '../../components/Shared/tokens'
import { useStrings } from '../../state/strings'
import { useSwitchLanguage } from '../../state/useSwitchLanguage'
import { Buttons, CheckBoxes, Inputs } from './Controls'
import { DialogButtons, DropdownButton, OpenDialog, type DialogName } from './Dialogs'
import { Carousel, Colors, ContentStates, Headers, Loaders, Texts } from './Frames'
import { closeGallery } from './galleryStore'
import { MenuRows } from './MenuRows'
import { Banners, CautionBoxes, StatusLabels, ToastLooks } from './Notices'
import { OlderBasket } from './OlderBasket'
import { Page, PageButtons, pages } from './Pages'
import { Posts } from './Posts'
import { Prices } from './Prices'
import { ProductCards } from './ProductCards'
import { Rewards } from './Rewards'

const Stack = createNativeStackNavigator()

/** Every shared component in its states: how we look at the design while we change it. */
export function Gallery() {
  return (
    <NavigationIndependentTree>
      <NavigationContainer documentTitle={{ enabled: false }}>
        <Stack.Navigator>
          <Stack.Screen name="Gallery" component={GalleryScreen} options={{ headerShown: false }} />
          {Object.keys(pages).map((name) => (
            <Stack.Screen key={name} name={name}>
              {() => <Page name={name as keyof typeof pages} />}
            </Stack.Screen>
          ))}
        </Stack.Navigator>
      </NavigationContainer>
    </NavigationIndependentTree>
  )
}

function GalleryScreen() {
  const [dialog, setDialog] = useState<DialogName>()
  const [notice, setNotice] = useState<DropdownNotice>()
  const [isRefreshing, setIsRefreshing] = useState(false)
  const { columnCount, columnWidth } = useColumns()

  function refresh() {
    setIsRefreshing(true)
    setTimeout(() => setIsRefreshing(false), 1000)
  }

  const panels: ReactNode[] = [
    <Buttons key="buttons" />,
    <Banners key="banners" />,
    <Headers key="headers" />,
    <Inputs key="inputs" />,
    <CautionBoxes key="cautionBoxes" />,
    <ContentStates key="contentStates" />,
    <CheckBoxes key="checkBoxes" />,
    <ToastLooks key="toasts" />,
    <DialogButtons key="dialogs" onOpen={setDialog} />,
    <Colors key="colors" />,
    <StatusLabels key="statusLabels" />,
    <DropdownButton key="dropdown" onNotice={setNotice} />,
    <Texts key="texts" />,
    <ProductCards key="productCards" />,
    <Carousel key="carousel" width={columnWidth} />,
    <Prices key="prices" />,
    <Posts key="posts" />,
    <Loaders key="loaders" />,
    <OlderBasket key="olderBasket" />,
    <Rewards key="rewards" />,
    <MenuRows key="menuRows" />,
    <PageButtons key="pages" />,
  ]

  return (
    <View style={styles.ground}>
      <ScreenContainer
        headerComponent={<GalleryHeader />}
        refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
        contentContainerStyle={styles.columns}
      >
        {Array.from({ length: columnCount }, (_, column) => (
          <View key={column} style={[styles.column, { width: columnWidth }]}>
            {panels.filter((_panel, index) => index % columnCount === column)}
          </View>
        ))}
      </ScreenContainer>
      <OpenDialog dialog={dialog} notice={notice} onClose={() => setDialog(undefined)} />
    </View>
  )
}

function useColumns() {
  const { width } = useWindowDimensions()
  const columnCount = width >= 900 ? 3 : 1
  return { columnCount, columnWidth: (width - spacing[4] * (columnCount + 1)) / columnCount }
}

function GalleryHeader() {
  const strings = useStrings()
  const switchLanguage = useSwitchLanguage()
  const other = strings.code === 'th' ? 'en' : 'th'
  return (
    <ScreenHeader
      centerComponent={{ text: 'Gallery' }}
      onLeftComponentPress={closeGallery}
      rightComponent={
        <Button
          label={other.toUpperCase()}
          variant="gray"
          style={styles.language}
          onPress={() => switchLanguage(other)}
        />
      }
    />
  )
}

const styles = StyleSheet.create({
  ground: { flex: 1, backgroundColor: palette.background },
  columns: { flexDirection: 'row', gap: spacing[4], padding: spacing[4] },
  column: { gap: spacing[4] },
  language: { width: 56, minHeight: 44 },
})
