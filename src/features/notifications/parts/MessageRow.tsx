import { useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import Swipeable, { type SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import { formatUnixDateTime } from '../../../core/dates'
import type { NotificationMessage } from '../../../core/NotificationMessageService'
import { useLanguage, useStrings } from '../../../state/strings'
import { messageText } from '../inbox'

interface MessageRowProps {
  message: NotificationMessage
  onPress: () => void
  onDeletePress: () => void
}

/** The row that is swiped open. Only one row is open at a time. */
let openRow: SwipeableMethods | null = null

/** A message. Swiping it shows a delete button; screen readers offer the same as an action. */
export function MessageRow({ message, onPress, onDeletePress }: MessageRowProps) {
  const strings = useStrings()
  const language = useLanguage()
  const { is_read, created_date } = message
  const title = messageText(message, 'title', language)
  const row = useRef<SwipeableMethods>(null)
  // The list reuses this row for another message: close it then.
  useEffect(() => row.current?.reset(), [message._id])

  const swipedAt = useRef(0)
  const noteSwipe = () => {
    swipedAt.current = Date.now()
  }
  // Browsers report the end of a swipe as a press, too.
  const open = () => {
    if (Date.now() - swipedAt.current > 100) onPress()
  }
  return (
    <Swipeable
      ref={row}
      onSwipeableWillOpen={() => {
        noteSwipe()
        if (openRow !== row.current) openRow?.close()
        openRow = row.current
      }}
      onSwipeableWillClose={noteSwipe}
      renderRightActions={(_progress, _shift, { openRight, close }) => (
        // Opens the row when the delete button gets the keyboard focus, so that the button is
        // visible.
        <Touchable
          accessibilityLabel={`${strings.deletemsg}: ${title}`}
          onFocus={openRight}
          onBlur={close}
          onPress={onDeletePress}
          style={styles.delete}
        >
          <Typography variant="strong" style={styles.deleteText}>
            {strings.deletemsg}
          </Typography>
        </Touchable>
      )}
    >
      <Touchable
        onPress={open}
        accessibilityActions={[{ name: 'delete', label: strings.deletemsg }]}
        onAccessibilityAction={onDeletePress}
        style={[styles.row, is_read && styles.read]}
      >
        <View style={styles.texts}>
          <Typography variant="strong" numberOfLines={1} style={styles.title}>
            {title}
          </Typography>
          <Typography variant="body1" numberOfLines={2} style={styles.body}>
            {messageText(message, 'body', language)}
          </Typography>
        </View>
        <View style={styles.side}>
          <Typography variant="body1" style={styles.age}>
            {formatUnixDateTime(created_date, language)}
          </Typography>
          {!is_read && (
            <Typography variant="strong" style={styles.new}>
              New
            </Typography>
          )}
        </View>
      </Touchable>
    </Swipeable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: spacing[2],
    minHeight: 80,
    paddingVertical: spacing[3],
    paddingHorizontal: spacing[4],
    borderBottomWidth: 1,
    borderBottomColor: palette.separatedItem,
    backgroundColor: palette.white,
  },
  read: { backgroundColor: '#eee' },
  texts: { flex: 1 },
  title: { fontSize: 16, color: palette.gray[800] },
  body: { color: palette.gray[800] },
  side: { alignItems: 'flex-end', gap: spacing[1] },
  age: { fontSize: 12, color: palette.gray[600] },
  new: {
    paddingHorizontal: spacing[2],
    borderRadius: radii.sm,
    overflow: 'hidden',
    fontSize: 12,
    color: palette.white,
    backgroundColor: palette.danger,
  },
  delete: {
    width: 88,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.danger,
  },
  deleteText: { color: palette.white },
})
