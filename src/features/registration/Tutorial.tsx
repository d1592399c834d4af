import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, useState, type RefObject } from 'react'
import { Image, ScrollView, StatusBar, StyleSheet, View, useWindowDimensions } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'

import { Button } from '../../components/Shared/form/Button'
import { Touchable } from '../../components/Shared/form/Touchable'
import { useIsLowWindow } from '../../components/Shared/page/useIsLowWindow'
import { AppLogo } from '../../components/Shared/pictures/AppLogo'
import { images } from '../../components/Shared/pictures/images'
import { Typography } from '../../components/Shared/text/Typography'
import { fonts, palette, radii, spacing } from '../../components/Shared/tokens'
import type { ScreenProps } from '../../core/routes'
import { logNavigation } from '../../engagement/analytics'
import { usePageTurning } from '../../platform/pageTurning'
import { useLanguage, useStrings, type Language } from '../../state/strings'
import { useSwitchLanguage } from '../../state/useSwitchLanguage'
import { isTutorialSeen, rememberTutorial } from './tutorialSeen'

const introData = [
  { image: { th: images.intro.intro1_th, en: images.intro.intro1_en } },
  { image: { th: images.intro.intro2_th, en: images.intro.intro2_en } },
  { image: { th: images.intro.intro3_th, en: images.intro.intro3_en } },
  { image: { th: images.intro.intro4_th, en: images.intro.intro4_en } },
  { image: { th: images.intro.intro5_th, en: images.intro.intro5_en } },
]

/** Introduces the app in five slides, at the first start and again after `logOut`. */
export function Tutorial({ navigation }: ScreenProps<'Tutorial'>) {
  const strings = useStrings()
  const { width } = useWindowDimensions()
  const isFocused = useIsFocused()
  const slides = useRef<ScrollView>(null)
  const [slide, setSlide] = useState(0)
  const isLast = slide === introData.length - 1

  useEffect(() => {
    isTutorialSeen().then((isSeen) => isSeen && navigation.replace('Welcome'))
  }, [navigation])

  const show = (index: number) => slides.current?.scrollTo({ x: index * width, animated: true })
  usePageTurning(slides, isFocused, (step) => show(slide + step))

  // After the phone is turned, the scroll position no longer matches the slide.
  const stay = useEffectEvent(() => slides.current?.scrollTo({ x: slide * width, animated: false }))
  useEffect(() => stay(), [width])

  function finish() {
    void rememberTutorial()
    navigation.navigate('Welcome')
  }

  return (
    <SafeAreaView style={styles.page}>
      {isFocused && <StatusBar barStyle="dark-content" />}
      <View style={styles.header}>
        <AppLogo />
        <LanguageSwitch />
      </View>
      <Slides ref={slides} onSlideChange={setSlide} />
      <View style={styles.footer}>
        {isLast ? (
          <Button
            label={strings.orderAllYouNeedNow}
            isMain
            style={styles.button}
            onPress={finish}
          />
        ) : (
          <Dots current={slide} onPress={show} />
        )}
      </View>
    </SafeAreaView>
  )
}

const languages: { code: Language; label: string }[] = [
  { code: 'th', label: 'ไทย' },
  { code: 'en', label: 'Eng' },
]

function LanguageSwitch() {
  const current = useLanguage()
  const switchLanguage = useSwitchLanguage()

  function choose(language: Language) {
    logNavigation('ChangeLanguage')
    switchLanguage(language)
  }

  return (
    <View style={styles.languages}>
      {languages.map(({ code, label }, index) => (
        <View key={code} style={styles.languages}>
          {index > 0 && <Typography variant="body2">{' | '}</Typography>}
          <Touchable
            accessibilityState={{ selected: code === current }}
            hitSlop={{ top: 10, bottom: 10 }}
            onPress={() => choose(code)}
            style={styles.language}
          >
            <Typography variant="body2" style={code === current && styles.currentLanguage}>
              {label}
            </Typography>
          </Touchable>
        </View>
      ))}
    </View>
  )
}

/** The texts of the slides, in the order of the slides. */
function useIntroTexts() {
  const strings = useStrings()
  return [
    { title: strings.introMessage1, line: strings.introSubMessage1 },
    { title: strings.introMessage2, line: strings.introSubMessage2 },
    { title: strings.introMessage3, line: strings.introSubMessage3 },
    { title: strings.introMessage4, line: strings.introSubMessage4 },
    { title: strings.introMessage5, line: strings.introSubMessage5 },
  ]
}

interface SlidesProps {
  ref: RefObject<ScrollView | null>
  onSlideChange: (slide: number) => void
}

function Slides({ ref, onSlideChange }: SlidesProps) {
  const texts = useIntroTexts()
  const language = useLanguage()
  const { width, height } = useWindowDimensions()
  // In landscape, a phone has no room for the texts below the picture.
  const isLow = useIsLowWindow()
  const pictureSize = isLow
    ? height - HEADER_HEIGHT - FOOTER_HEIGHT
    : Math.min(width - 2 * spacing[2], height * 0.48)
  const isNarrow = isLow || width <= 375

  return (
    <ScrollView
      ref={ref}
      horizontal
      pagingEnabled
      tabIndex={0}
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={32}
      contentContainerStyle={styles.slides}
      onScroll={({ nativeEvent }) => onSlideChange(Math.round(nativeEvent.contentOffset.x / width))}
    >
      {introData.map(({ image }, index) => (
        <View key={index} style={[styles.slide, isLow && styles.lowSlide, { width }]}>
          <Image
            source={image[language]}
            style={{ width: pictureSize, height: pictureSize }}
            resizeMode="contain"
            accessible={false}
          />
          <View style={isLow ? styles.textsBeside : styles.texts}>
            <Typography
              variant="h3"
              align="center"
              style={[styles.title, isNarrow && styles.narrowTitle]}
            >
              {texts[index].title}
            </Typography>
            <Typography variant={isNarrow ? 'body3' : 'body'} align="center" style={styles.line}>
              {texts[index].line}
            </Typography>
          </View>
        </View>
      ))}
    </ScrollView>
  )
}

interface DotsProps {
  current: number
  onPress: (slide: number) => void
}

function Dots({ current, onPress }: DotsProps) {
  const texts = useIntroTexts()
  return (
    <View accessibilityRole="tablist" style={styles.dots}>
      {texts.map(({ title }, index) => (
        <Touchable
          key={index}
          accessibilityRole="tab"
          accessibilityLabel={title}
          aria-selected={index === current}
          onPress={() => onPress(index)}
          style={styles.dotTarget}
        >
          <View style={[styles.dot, index !== current && styles.otherDot]} />
        </Touchable>
      ))}
    </View>
  )
}

const HEADER_HEIGHT = 56
const FOOTER_HEIGHT = 100

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: HEADER_HEIGHT,
    paddingHorizontal: spacing[4],
  },
  languages: { flexDirection: 'row', alignItems: 'center' },
  language: { minWidth: 44, minHeight: 24, alignItems: 'center', justifyContent: 'center' },
  currentLanguage: { color: palette.primary, fontFamily: fonts.bold },
  slides: { minHeight: '100%' },
  slide: { minHeight: '100%', alignItems: 'center', justifyContent: 'center' },
  lowSlide: { flexDirection: 'row', gap: spacing[6] },
  textsBeside: { maxWidth: '50%' },
  // High enough for a title of two lines, so that all pictures are at the same height.
  texts: { minHeight: 140, marginTop: spacing[6], paddingHorizontal: spacing[6] },
  title: { color: palette.gray[800] },
  narrowTitle: { fontSize: 24 },
  line: { marginTop: spacing[2], fontSize: 18, color: palette.gray[500] },
  footer: {
    minHeight: FOOTER_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: spacing[4],
  },
  button: { width: '100%', maxWidth: 400 },
  dots: { flexDirection: 'row' },
  dotTarget: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  dot: { width: 10, height: 10, borderRadius: radii.full, backgroundColor: palette.primary },
  otherDot: { opacity: 0.4, transform: [{ scale: 0.6 }] },
})
