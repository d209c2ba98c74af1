import { PALETTE } from '@ldg/loomwright-shared'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Base } from '@/components/theme'
import { Picture } from '@/components/theme/Picture'
import type { PictureName } from '@/components/theme/pictures'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { FittingText } from '@/design-system/components/FittingText'
import type { TextKey } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'

type InvoiceSummaryProps = {
  picture: PictureName
  /** Who gets the invoice, or has sent it. */
  name?: string
  amount: string
  /** As they are shown; empty for none. */
  date: string
  dueDate: string
  /** Under the amount. */
  status?: ReactNode
  /** The document itself, small, beside the dates. */
  thumbnail: ReactNode
}

/** An invoice at a glance, whichever way it goes. */
export function InvoiceSummary({
  picture,
  name,
  amount,
  date,
  dueDate,
  status,
  thumbnail,
}: InvoiceSummaryProps) {
  const { primary, surface } = useOldThemedColors()
  return (
    <>
      <View style={[styles.card, { backgroundColor: primary }]}>
        <Picture name={picture} style={styles.picture} />
        <View style={styles.facts}>
          <Text numberOfLines={2} style={styles.name}>
            {name}
          </Text>
          <FittingText style={styles.amount}>{amount}</FittingText>
          {status}
        </View>
      </View>
      <View style={[styles.strip, { backgroundColor: surface }]}>
        <View style={styles.dates}>
          <DateLine icon="calendar-range" label="DATE" date={date} />
          <DateLine icon="calendar-clock" label="LABEL_DUE_DATE" date={dueDate} />
        </View>
        {thumbnail}
      </View>
    </>
  )
}

type DateLineProps = { icon: string; label: TextKey; date: string }

function DateLine({ icon, label, date }: DateLineProps) {
  const translate = useTranslate()
  const colors = useOldThemedColors()
  return (
    <View style={styles.date}>
      <Icon
        iconSet="MaterialCommunityIcons"
        name={icon}
        size={Base.sizes.icon_small}
        color={colors.icon}
      />
      <Text style={{ color: colors.text }}>{`${translate(label)}: ${date}`}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', justifyContent: 'flex-end', minHeight: 120, overflow: 'hidden' },
  picture: { position: 'absolute', left: 0, bottom: 0, width: 130, height: 100 },
  facts: {
    width: '60%',
    alignItems: 'flex-end',
    padding: Base.spacing.md,
    rowGap: Base.spacing.xxs,
  },
  name: {
    color: PALETTE.WHITE,
    fontSize: Base.fonts.m,
    textAlign: 'right',
    // Browsers write the … of a name that is cut beyond its right edge.
    marginRight: -Base.spacing.md,
    paddingRight: Base.spacing.md,
  },
  amount: { color: PALETTE.WHITE, fontSize: Base.fonts.xl, fontWeight: '500' },
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: Base.spacing.md,
  },
  dates: { rowGap: Base.spacing.xs },
  date: { flexDirection: 'row', alignItems: 'center', columnGap: Base.spacing.xs },
})
