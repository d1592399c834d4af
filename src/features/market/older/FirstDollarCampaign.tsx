import { StyleSheet } from 'react-native'

import { ModalImageViewer } from '../../../components/Shared/dialogs/ModalImageViewer'
import { useDisclosure } from '../../../components/Shared/dialogs/useDisclosure'
import { Touchable } from '../../../components/Shared/form/Touchable'
import { column } from '../../../components/Shared/page/column'
import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { RemoteImage } from '../../../components/Shared/pictures/RemoteImage'
import { palette, spacing } from '../../../components/Shared/tokens'
import { WEB_ENDPOINT } from '../../../core/config'
import { imagesCDN } from '../../../core/imageAddresses'
import { handleOpenUrl } from '../../../core/openUrl'
import type { ScreenProps } from '../../../core/routes'
import { useIsSignedIn } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { SearchCartButtons } from '../../catalogue/SearchCartButtons'

/** In Thai in both languages, like the text on the pictures. */
const TITLE = 'ภารกิจพิชิตความคุ้ม'
const PROMOTION_PAGE = `${WEB_ENDPOINT}blog/morvella-promotion/`

const { firstDollar } = imagesCDN.campaign

/** The tasks (missions) that come with a customer's first order. */
export function FirstDollarCampaign({ navigation }: ScreenProps<'FirstDollarCampaign'>) {
  const strings = useStrings()
  const isSignedIn = useIsSignedIn()
  const viewer = useDisclosure()
  const pictures = [
    { uri: firstDollar.header, ratio: 960 / 244, name: TITLE, onPress: viewer.open },
    {
      uri: firstDollar.missionOne,
      ratio: 960 / 241,
      name: strings.market,
      onPress: () => navigation.navigate('Market'),
    },
    {
      uri: firstDollar.missionTwo,
      ratio: 960 / 272,
      name: strings.mySetting,
      // Guests have no settings yet.
      onPress: () => navigation.navigate(isSignedIn ? 'Setting' : 'Login'),
    },
    {
      uri: firstDollar.missionThree,
      ratio: 960 / 469,
      name: strings.seePromotion,
      onPress: () => void handleOpenUrl(PROMOTION_PAGE),
    },
  ]
  return (
    <ScreenContainer
      contentCenter
      style={styles.body}
      contentContainerStyle={styles.column}
      headerComponent={
        <ScreenHeader
          centerComponent={{ text: TITLE }}
          navigation={navigation}
          rightComponent={<SearchCartButtons navigation={navigation} />}
        />
      }
    >
      {pictures.map(({ uri, ratio, name, onPress }) => (
        <Touchable
          key={uri}
          accessibilityLabel={name}
          activeOpacity={0.8}
          onPress={onPress}
          onLongPress={viewer.toggle}
          style={[styles.picture, { aspectRatio: ratio }]}
        >
          <RemoteImage uri={uri} priority="normal" contentFit="fill" style={styles.fill} />
        </Touchable>
      ))}
      <ModalImageViewer
        isOpen={viewer.isOpen}
        onPressBack={viewer.toggle}
        options={{ imageUrls: [{ url: firstDollar.mission_banner }], onCancel: viewer.toggle }}
      />
    </ScreenContainer>
  )
}

const styles = StyleSheet.create({
  body: { backgroundColor: palette.white },
  column: {
    ...column,
    paddingHorizontal: spacing[3],
    paddingVertical: spacing[4],
  },
  picture: { width: '100%' },
  fill: { width: '100%', height: '100%' },
})
