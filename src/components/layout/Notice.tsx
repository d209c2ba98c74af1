import { FONT_WEIGHT } from '@ldg/loomwright-shared'
import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { Pressable } from '@/design-system/components/Pressable'
import type { TextEntry } from '@/i18n/texts'
import { Base, Mixins } from '../theme'
import { Picture } from '../theme/Picture'
import type { PictureName } from '../theme/pictures'
import { useOldThemedColors } from '../theme/useOldThemedColors'
import { PullToRefresh } from './PullToRefresh'
import { Text } from './Text'

type NoticeProps = {
  picture: PictureName
  title: TextEntry
  text?: TextEntry
  /** Reads anew what should stand here. */
  onRefresh?: () => void
}

/** Tells why there is nothing where the user expects something: no rows, no match, no access. */
export function Notice({ picture, title, text, onRefresh }: NoticeProps) {
  const { text_light: color } = useOldThemedColors()
  return (
    <ScrollView
      contentContainerStyle={styles.page}
      refreshControl={onRefresh && <PullToRefresh refreshing={false} onRefresh={onRefresh} />}
    >
      <Content onPress={onRefresh}>
        <Picture name={picture} style={styles.picture} />
        <Text
          role={onRefresh ? undefined : 'heading'}
          textKey={title}
          style={[styles.title, { color }]}
        />
        {text && <Text textKey={text} style={[styles.text, { color }]} />}
      </Content>
    </ScrollView>
  )
}

type ContentProps = { onPress?: () => void; children: ReactNode }

/** A mouse, a keyboard and a screen reader can't pull: they press. */
function Content({ onPress, children }: ContentProps) {
  if (!onPress) return <View style={styles.content}>{children}</View>
  return (
    <Pressable role="button" onPress={onPress} style={styles.content}>
      {children}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  // The text can tell to press the floating button, and mustn't lie under it.
  page: { flexGrow: 1, paddingBottom: 100 },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: Base.spacing.xl,
    paddingVertical: Base.spacing.md,
  },
  picture: {
    width: '70%',
    flexGrow: 1,
    flexBasis: Mixins.scale(160),
    maxHeight: Mixins.scale(280),
  },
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
