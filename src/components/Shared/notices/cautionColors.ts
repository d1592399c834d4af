import { palette } from '../tokens'

/** How serious a message is. Notices all over the app use these types. */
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

/** The colours of the text and the background for each type of notice. */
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
