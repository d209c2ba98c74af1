import { FONT_WEIGHT } from '@ldg/loomwright-shared'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { decorative } from '@/components/access/decorative'
import { Touchable } from '@/components/buttons/Touchable'
import { Motion } from '@/components/layout/Motion'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Base, Mixins } from '@/components/theme'
import { Picture } from '@/components/theme/Picture'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { useTranslate } from '@/i18n/useTranslate'
import { openTab } from '@/navigation/openTab'
import { getState } from '@/store/handle'
import type { ModuleDescription } from '../modules'
import { useImages } from '../useImages'

type ModuleProps = {
  module: ModuleDescription
  /** What there is to report. */
  status?: string
  /** Whether the modules' numbers are on their way. */
  isLoading: boolean
  /** Fills its share of a home screen that has only one or two modules. */
  isLarge: boolean
}

/** The way into a module, and what waits there. */
export function Module({ isLarge, ...card }: ModuleProps) {
  return isLarge ? <LargeCard {...card} /> : <RowCard {...card} />
}

type CardProps = Omit<ModuleProps, 'isLarge'>

function useCard({ module, status }: CardProps) {
  const translate = useTranslate()
  const { home } = useOldThemedColors()
  return {
    title: translate(module.title),
    background: home[module.color].background,
    button: {
      accessibilityLabel: translate(module.accessibilityLabel),
      accessibilityHint: status,
      onPress: () => openTab('HomeTab', module.route(getState())),
    },
  }
}

const NO_BREAK_SPACE = '\u00A0'

function RowCard(card: CardProps) {
  const { home, text_light: gray } = useOldThemedColors()
  const { title, background, button } = useCard(card)
  const { module, status = NO_BREAK_SPACE } = card
  return (
    <Touchable {...button} style={[styles.row, { backgroundColor: background }]}>
      <ModulePicture picture={module.picture} size={Mixins.scale(48)} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={[styles.title, { color: home.text }]}>
          {title}
        </Text>
        {module.status && (
          // There even with nothing to report, so that the name never moves.
          <Motion key={status} kind="fadeIn" style={styles.line}>
            <Text numberOfLines={1} style={[styles.status, { color: gray }]}>
              {status}
            </Text>
          </Motion>
        )}
      </View>
      <Icon
        iconSet="MaterialIcons"
        name="keyboard-arrow-right"
        size={Base.sizes.icon}
        color={home.icon}
      />
    </Touchable>
  )
}

function LargeCard(card: CardProps) {
  const colors = useOldThemedColors()
  const { title, background, button } = useCard(card)
  return (
    <View style={[styles.large, { backgroundColor: background }]}>
      <ModulePicture picture={card.module.picture} size={Mixins.scale(68)} />
      <View style={styles.largeStatus}>
        {card.isLoading && card.module.status ? (
          <ActivityIndicator {...decorative} size="small" color={colors.home.icon} />
        ) : (
          <Text style={[styles.status, { color: colors.text_light }]}>{card.status}</Text>
        )}
      </View>
      <Touchable {...button} style={[styles.button, { backgroundColor: colors.icon_background }]}>
        <Text style={[styles.title, { color: colors.text }]}>{title}</Text>
      </Touchable>
    </View>
  )
}

function ModulePicture({
  picture: Drawing,
  size,
}: Pick<ModuleDescription, 'picture'> & { size: number }) {
  const images = useImages()
  if (typeof Drawing !== 'string') return <Drawing width={size} height={size} />
  // The pictures reach closer to their edges than the drawings do.
  const margin = Mixins.scale(4)
  return (
    <Picture
      name={images[Drawing].module}
      style={{ width: size - 2 * margin, height: size - 2 * margin, margin }}
    />
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: Mixins.scale(72),
    paddingLeft: Base.spacing.sm,
    paddingRight: Base.spacing.xs,
    borderRadius: Mixins.scale(12),
  },
  texts: { flex: 1, marginHorizontal: Base.spacing.sm },
  title: { fontSize: Base.fonts.m, fontWeight: FONT_WEIGHT.MEDIUM },
  // Counts for half of its height: the name looks well placed both above words and alone.
  line: { marginBottom: Mixins.scale(-9) },
  status: { fontSize: Base.fonts.xs, lineHeight: Mixins.scale(18) },
  large: {
    flexGrow: 1,
    flexBasis: 0,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Base.spacing.xs,
    minHeight: Mixins.scale(200),
    paddingVertical: Base.spacing.md,
    borderRadius: Mixins.scale(12),
  },
  // As high as the spinner, which the status takes the place of.
  largeStatus: { justifyContent: 'center', minHeight: Mixins.scale(24) },
  button: {
    paddingVertical: Base.spacing.sm,
    paddingHorizontal: Base.spacing.xl,
    borderRadius: Mixins.scale(24),
  },
})
