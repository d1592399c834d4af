import { ScrollView, StyleSheet } from 'react-native'

import { Touchable } from '../../../../components/Shared/form/Touchable'
import { RemoteImage } from '../../../../components/Shared/pictures/RemoteImage'
import { palette, radii, shadows, spacing } from '../../../../components/Shared/tokens'
import { listOf } from '../../../../core/lists'
import { useAppSelector } from '../../../../state/store'

/** A row of campaign logos. Pressing one shows its products in the list below. */
export function BrandStrip({ onSelect }: { onSelect: (campaignId: number) => void }) {
  const { data } = useAppSelector(({ marketPlace }) => marketPlace.getAllCampaignModel) ?? {}
  const campaigns = listOf(data?.campaign_category)
  if (campaigns.length === 0) return null
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.content}
    >
      {campaigns.map(({ campaign_id, campaign_name, image_url }) => (
        <Touchable
          key={campaign_id}
          accessibilityLabel={campaign_name}
          onPress={() => onSelect(campaign_id)}
          style={styles.card}
        >
          <RemoteImage uri={image_url} style={styles.picture} />
        </Touchable>
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  strip: { minHeight: 96, flexGrow: 0, flexShrink: 0 },
  content: { gap: spacing[2], paddingHorizontal: spacing[4], paddingVertical: spacing[3] },
  card: { borderRadius: radii.lg, backgroundColor: palette.white, ...shadows[3] },
  picture: { width: 64, height: 64, borderRadius: radii.lg },
})
