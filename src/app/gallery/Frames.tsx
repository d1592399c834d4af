import { StyleSheet, View } from 'react-native'

import { Button } from '../../components/Shared/form/Button'
import { BannerCarousel } from '../../components/Shared/lists/BannerCarousel'
import { ContentLoading } from '../../components/Shared/page/ContentLoading'
import { ContentView } from '../../components/Shared/page/ContentView'
import { EmptyContent } from '../../components/Shared/page/EmptyContent'
import { ScreenHeader } from '../../components/Shared/page/ScreenHeader'
import { Shimmer } from '../../components/Shared/page/Shimmer'
import { Circle, Diamond, Quadrilateral, Square } from '../../components/Shared/page/Skeleton'
import { TopAppBar } from '../../components/Shared/page/TopAppBar'
import { TryAgain } from '../../components/Shared/page/TryAgain'
import { AppLogo } from '../../components/Shared/pictures/AppLogo'
import { Icon } from '../../components/Shared/pictures/Icon'
import { images } from '../../components/Shared/pictures/images'
import { SectionTitle } from '../../components/Shared/text/SectionTitle'
import { Typography, type TypographyVariant } from '../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../components/Shared/tokens'
import { useStrings } from '../../state/strings'
import { AsCustomer } from './AsCustomer'
import { Panel, State } from './Panel'

export function Headers() {
  const strings = useStrings()
  return (
    <Panel title="Headers" isWide>
      <ScreenHeader centerComponent={{ text: strings.confirmOrder }} />
      <ScreenHeader
        centerComponent={{ text: strings.messageBodyChangePasswordSuccess }}
        rightComponent={<Icon name="search" />}
      />
      <AsCustomer user={{ shop_name: 'ครัวบ้านริมคลอง', cn_balance: 1250 }}>
        <TopAppBar navigation={{ dispatch: () => {} }} />
      </AsCustomer>
      <View style={styles.inset}>
        <SectionTitle title={strings.orderAllYouNeedNow} showRightIcon />
        <SectionTitle title={strings.deliveryDate} showLeftIcon leftIcon="calendar" />
      </View>
    </Panel>
  )
}

export function ContentStates() {
  const strings = useStrings()
  return (
    <Panel title="Nothing there, something wrong, still loading">
      <View style={styles.state}>
        <TryAgain onPress={() => {}} />
      </View>
      <View style={styles.state}>
        <ContentView
          isEmpty
          emptyComponent={
            <EmptyContent label={strings.cartEmpty} picture={images.cart.empty}>
              <Button label={strings.navigateToMarket} />
            </EmptyContent>
          }
        />
      </View>
      <View style={styles.shortState}>
        <ContentLoading />
      </View>
    </Panel>
  )
}

export function Loaders() {
  return (
    <Panel title="Loaders">
      <View style={styles.row}>
        <Shimmer style={styles.pictureBlock} />
        <View style={styles.lines}>
          <Shimmer style={styles.line} />
          <Shimmer style={[styles.line, styles.shortLine]} />
        </View>
      </View>
      <View style={styles.loader}>
        <Circle active />
      </View>
      <View style={[styles.row, styles.figures]}>
        <Diamond active />
        <Quadrilateral active />
        <Square active />
      </View>
    </Panel>
  )
}

const variants: TypographyVariant[] = [
  'h3',
  'h2',
  'title',
  'h5',
  'h6',
  'h4',
  'body3',
  'body2',
  'body1',
]

/** Thai with marks above and below its letters, and an English word that has to wrap. */
export function Texts() {
  return (
    <Panel title="Typography">
      {variants.map((variant) => (
        <State key={variant} name={variant}>
          <Typography variant={variant}>ผู้ซื้อปู่กุ้ง ที่ตู้เย็น ฿1,234.50</Typography>
        </State>
      ))}
      <State name="in a narrow box">
        <Typography variant="h6" style={styles.narrow}>
          Buffalo-mozzarella internationalisation
        </Typography>
      </State>
    </Panel>
  )
}

const colors = [
  'primary',
  'deepSea',
  'secondary',
  'brandOrange',
  'maximunRed',
  'ocean',
  'feta',
  'offYellow',
  'fantasy',
  'iceCold',
] as const
const lightColors: readonly string[] = ['secondary', 'feta', 'offYellow', 'fantasy', 'iceCold']

export function Colors() {
  return (
    <Panel title="Colour and trays">
      <View style={styles.swatches}>
        {colors.map((name) => {
          const color = lightColors.includes(name) ? palette.gray[800] : palette.white
          return (
            <View key={name} style={[styles.swatch, { backgroundColor: palette[name] }]}>
              <Typography variant="body1" style={{ color }}>
                {name}
              </Typography>
            </View>
          )
        })}
      </View>
      <View style={styles.row}>
        <AppLogo style={styles.logo} />
        <AppLogo variant="short" />
      </View>
    </Panel>
  )
}

const banners = ['feta', 'offYellow', 'fantasy'] as const

export function Carousel({ width }: { width: number }) {
  return (
    <Panel title="Banner carousel" isWide>
      <BannerCarousel
        items={banners}
        sliderWidth={width}
        itemWidth={width - 32}
        renderItem={(name, index) => (
          <View style={[styles.banner, { backgroundColor: palette[name] }]}>
            <Typography variant="h2">{index + 1}</Typography>
          </View>
        )}
      />
    </Panel>
  )
}

const styles = StyleSheet.create({
  inset: { gap: spacing[3], paddingHorizontal: spacing[4], paddingTop: spacing[2] },
  state: { height: 400 },
  shortState: { height: 80 },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[3] },
  pictureBlock: { width: 72, height: 72, borderRadius: radii.md },
  lines: { flex: 1, gap: spacing[2] },
  line: { height: 14 },
  shortLine: { width: '60%' },
  loader: { height: 32 },
  figures: { height: 160, transform: [{ scale: 0.6 }] },
  narrow: { width: 120 },
  swatches: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing[2] },
  swatch: { width: '47%', padding: spacing[2], borderRadius: radii.md },
  logo: { width: 160, height: 30 },
  banner: {
    aspectRatio: 2.6,
    marginHorizontal: spacing[1],
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radii.lg,
  },
})
