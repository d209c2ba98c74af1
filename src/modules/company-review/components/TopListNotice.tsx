import {
  COLORED_ICONS,
  FONT_SIZE,
  FONT_WEIGHT,
  scale,
  SPACING,
  Text,
  useThemedColors,
} from '@ldg/loomwright-shared'
import { ScrollView, StyleSheet } from 'react-native'
import type { TextKey } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'

type TopListNoticeProps = {
  picture: 'NoAccessIcon' | 'EmptyIcon'
  title: TextKey
  text: string
}

function TopListNotice({ picture, title, text }: TopListNoticeProps) {
  const { companyReview } = useThemedColors()
  const translate = useTranslate()
  const Picture = COLORED_ICONS[picture]
  return (
    <ScrollView contentContainerStyle={styles.notice}>
      <Picture width={scale(128)} height={scale(140)} />
      <Text role="heading" style={[styles.title, { color: companyReview.primary_text }]}>
        {translate(title)}
      </Text>
      <Text style={[styles.text, { color: companyReview.sub_text }]}>{text}</Text>
    </ScrollView>
  )
}

export function TopListNoAccess({ titleKey }: { titleKey: TextKey }) {
  const translate = useTranslate()
  const module = translate(titleKey).toLowerCase()
  return (
    <TopListNotice
      picture="NoAccessIcon"
      title="NO_ACCESS"
      text={translate('NO_ACCESS_DESCRIPTION', { module })}
    />
  )
}

export function TopListEmptyScreen({ titleKey }: { titleKey: TextKey }) {
  const translate = useTranslate()
  const details = translate(titleKey).toLowerCase()
  return (
    <TopListNotice
      picture="EmptyIcon"
      title="EMPTY_STATE_TITLE"
      text={translate('EMPTY_STATE_CR_DRILLDOWN', { details })}
    />
  )
}

const styles = StyleSheet.create({
  notice: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: SPACING.MD,
  },
  title: { fontSize: FONT_SIZE.XL, fontWeight: FONT_WEIGHT.MEDIUM, textAlign: 'center' },
  text: { marginTop: SPACING.XS, fontSize: FONT_SIZE.MD, textAlign: 'center' },
})
