import { factsOf } from '../../../core/routes'
import { useAppSelector } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { images } from '../pictures/images'
import { fonts, spacing } from '../tokens'
import { CautionBox, type CautionBoxProps } from './CautionBox'

export function BannerOutOfArea({ style, ...cautionBox }: CautionBoxProps) {
  const { outOfAreaTitle, outOfAreaDescription } = useStrings()
  const { is_not_in_area, email } = useAppSelector((state) => state.auths.authModel.data)
  const routeName = useAppSelector((state) => state.nav.routeName)
  if (!is_not_in_area || !email || !factsOf(routeName).isForShopping) return null

  return (
    <CautionBox
      type="WARNING"
      label={outOfAreaTitle}
      labelStyle={{ fontFamily: fonts.bold, fontSize: 12 }}
      description={outOfAreaDescription}
      descriptionStyle={{ fontSize: 12 }}
      imageSource={images.icon.pinOff}
      imageStyle={{ width: 24, height: 24, alignSelf: 'center' }}
      disablePadding
      disableBorderRadius
      {...cautionBox}
      style={[{ padding: spacing[3] }, style]}
    />
  )
}
