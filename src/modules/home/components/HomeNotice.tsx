import { FONT_WEIGHT } from '@ldg/loomwright-shared'
import { ScrollView, StyleSheet } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Base, Mixins } from '@/components/theme'
import { Picture } from '@/components/theme/Picture'
import type { PictureName } from '@/components/theme/pictures'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import type { TextEntry } from '@/i18n/texts'

type HomeNoticeProps = { picture: PictureName; title: TextEntry; text?: TextEntry }

/** Tells why there is nothing where the user expects something. */
export function HomeNotice({ picture, title, text }: HomeNoticeProps) {
  const colors = useOldThemedColors()
  return (
    <ScrollView contentContainerStyle={styles.notice}>
      <Picture name={picture} style={styles.picture} />
      <Text role="heading" textKey={title} style={[styles.title, { color: colors.text }]} />
      {text && <Text textKey={text} style={[styles.text, { color: colors.text_light }]} />}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  notice: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: Base.spacing.xl,
    paddingVertical: Base.spacing.md,
  },
  picture: { width: Mixins.scale(160), height: Mixins.scale(160) },
  title: {
    marginTop: Base.spacing.xl,
    fontSize: Base.fonts.l,
    fontWeight: FONT_WEIGHT.MEDIUM,
    textAlign: 'center',
  },
  text: {
    marginTop: Base.spacing.xs,
    maxWidth: Mixins.scale(320),
    fontSize: Base.fonts.s,
    lineHeight: Mixins.scale(21),
    textAlign: 'center',
  },
})
