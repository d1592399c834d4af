import { palette } from '../tokens'

/** How grave a message is; notices all over the app share these words. */
export const CAUTION_TYPES = {
  PRIMARY: 'PRIMARY',
  SUCCESS: 'SUCCESS',
  INFO: 'INFO',
  WARNING: 'WARNING',
  ERROR: 'ERROR',
  NORMAL: 'NORMAL',
  TRIDARY: 'TRIDARY',
} as const
export type CautionType = keyof typeof CAUTION_TYPES

/** The text and the ground of notices of a kind. */
export const cautionColors: Record<CautionType, { label: string; background: string }> = {
  PRIMARY: { label: palette.primary, background: palette.primaryBackground },
  SUCCESS: { label: palette.success, background: palette.successBackground },
  INFO: { label: palette.info, background: palette.infoBackground },
  WARNING: { label: palette.warning, background: palette.warningBackground },
  ERROR: { label: palette.error, background: palette.errorBackground },
  NORMAL: { label: palette.normal, background: palette.normalBackground },
  TRIDARY: { label: palette.tridary, background: palette.tridaryBackground },
}

const noticeStyle = ({ label, background }: { label: string; background: string }) => ({
  container: { backgroundColor: background },
  label: { color: label },
  icon: { tintColor: label },
})

/** The styles of a notice by its kind. */
export const getColorObject = () => ({
  success: noticeStyle(cautionColors.SUCCESS),
  info: noticeStyle(cautionColors.INFO),
  warning: noticeStyle(cautionColors.WARNING),
  error: noticeStyle(cautionColors.ERROR),
})

export const getLabelColorByType = (type: CautionType) => cautionColors[type].label
export const getBackgroundColorByType = (type: CautionType) => cautionColors[type].background
