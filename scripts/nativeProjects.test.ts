import { execFileSync } from 'node:child_process'
import { cpSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'

const manifest = 'android/app/src/main/AndroidManifest.xml'
const androidTexts = 'android/app/src/main/res/values/strings.xml'
const androidBuild = 'android/app/build.gradle'
const mainActivity = 'android/app/src/main/java/com/morvella/restaurant/app/MainActivity.kt'
const info = 'ios/Morvella/Info.plist'
const pods = 'ios/Podfile.properties.json'
const appDelegate = 'ios/Morvella/AppDelegate.swift'
const xcodeProject = 'ios/Morvella.xcodeproj/project.pbxproj'
const entitlements = 'ios/Morvella/Morvella.entitlements'

/** What the app does on phones, and the native setting without which that fails or ends the app. */
const needs: [call: string, file: string, setting: string | RegExp][] = [
  ['starting after a build with Xcode 27', info, '<key>UIApplicationSceneManifest</key>'],
  ['linking code that can read movements', info, '<key>NSMotionUsageDescription</key>'],
  ['showing a notification', manifest, '"android.permission.POST_NOTIFICATIONS"'],
  ['registering for pushes', entitlements, '<key>aps-environment</key>'],
  ['finding the kitchen', manifest, '"android.permission.ACCESS_FINE_LOCATION"'],
  ['finding the kitchen', info, '<key>NSLocationWhenInUseUsageDescription</key>'],
  ['photographing after a change of the font size', mainActivity, /onHostDestroy\(\)\s+super/],
  ['staying open when the phone changes its language', manifest, /Changes="[\w|]+\|locale/],
  ['closing a dialog below the photo library', pods, '"ios.buildReactNativeFromSource": "true"'],
  ['photographing a document', info, '<key>NSCameraUsageDescription</key>'],
  ['recording a voice message', info, '<key>NSMicrophoneUsageDescription</key>'],
  ['choosing a photo', info, '<key>NSPhotoLibraryUsageDescription</key>'],
  ['saving a payment code', info, '<key>NSPhotoLibraryAddUsageDescription</key>'],
  ['asking for tracking', info, '<key>NSUserTrackingUsageDescription</key>'],
  ['typing above the keyboard', manifest, 'android:windowSoftInputMode="adjustResize"'],
  ['opening a link of the app', manifest, '<data android:scheme="morvella"/>'],
  ['opening a link of the app', info, '<string>morvella</string>'],
  ['taking a photo in the chat', androidTexts, 'name="freshchat_file_provider_authority"'],
  ['chatting in Thai', xcodeProject, 'MVLFCLocalization.bundle in Resources'],
  ['reporting to Facebook', manifest, '"com.facebook.sdk.AutoInitEnabled" android:value="true"'],
  [
    'keeping ids of one phone',
    manifest,
    /Content="@xml\/no_backup".+Rules="@xml\/no_data_extraction"/,
  ],
  ['keeping ids of one phone', appDelegate, 'isExcludedFromBackup = true'],
  ['publishing an update', androidBuild, 'versionCode 7'],
  ['publishing an update', info, '<key>CFBundleVersion</key><string>7</string>'],
]

let project: string

beforeAll(() => {
  project = mkdtempSync(join(tmpdir(), 'native-projects-'))
  // `expo prebuild` also rewrites package.json, so it gets a copy.
  cpSync('package.json', join(project, 'package.json'))
  for (const name of ['app.config.ts', 'assets', 'config', 'node_modules', 'plugins']) {
    symlinkSync(resolve(name), join(project, name))
  }
  execFileSync('node', [resolve('node_modules/expo/bin/cli'), 'prebuild', '--no-install'], {
    cwd: project,
    env: { ...process.env, CI: '1', BUILD_NUMBER: '7', EXPO_PUBLIC_FACEBOOK_APP_ID: '1' },
    stdio: 'pipe',
  })
})

afterAll(() => rmSync(project, { recursive: true, force: true }))

it.each(needs)('%s has its setting in %s', (_, file, setting) => {
  const written = readFileSync(join(project, file), 'utf8')
    .replace(/<[^<>]*tools:node="remove"[^<>]*>/g, '')
    .replace(/>\s+</g, '><')
  expect(written).toMatch(setting)
})

it('tells iPhones in Thai, too, why the app asks', () => {
  const questions = (file: string) =>
    readFileSync(join(project, file), 'utf8')
      .match(/\w+UsageDescription/g)
      ?.sort()
  const thai = 'ios/Morvella/Supporting/th.lproj/InfoPlist.strings'
  expect(questions(thai)).toEqual(questions(info))
})

it('has every text of the chat on iPhones in both languages', () => {
  const names = (language: string) =>
    readFileSync(
      `assets/chat/MVLFCLocalization.bundle/${language}.lproj/FCLocalizable.strings`,
      'utf8',
    )
      .match(/^"\w+" = ".+";$/gm)
      ?.map((line) => line.split(' ')[0])
  expect(names('th')).toEqual(names('en'))
})
