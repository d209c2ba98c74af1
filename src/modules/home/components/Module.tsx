import { FONT_WEIGHT } from '@ldg/loomwright-shared'
import { ActivityIndicator, Animated, StyleSheet, useWindowDimensions, View } from 'react-native'
import { decorative } from '@/components/decorative'
import { Icon } from '@/components/Icon'
import { Text } from '@/components/Text'
import { Base, Mixins } from '@/components/theme'
import { Picture } from '@/components/theme/Picture'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { Touchable } from '@/components/Touchable'
import { useTranslate } from '@/i18n/useTranslate'
import { getState } from '@/store/handle'
import type { ModuleDescription } from '../modules'
import { openTab } from '../openTab'
import { useFade } from '../useFade'
import { useImages } from '../useImages'

type ModuleProps = {
  module: ModuleDescription
  /** What there is to report; the text from before while new numbers are on their way. */
  status?: string
  isLoading: boolean
  /** Fills its share of a home screen that has only one or two modules. */
  isLarge: boolean
}

/** The way into a module, and what waits there. */
export function Module({ isLarge, ...card }: ModuleProps) {
  return isLarge ? <LargeCard {...card} /> : <RowCard {...card} />
}

type CardProps = Omit<ModuleProps, 'isLarge'>

function useCard({ module, status, isLoading }: CardProps) {
  const translate = useTranslate()
  const { home } = useOldThemedColors()
  return {
    title: translate(module.title),
    background: home[module.color].background,
    button: {
      accessibilityLabel: translate(module.accessibilityLabel),
      accessibilityHint: isLoading ? undefined : status,
      onPress: () => openTab('HomeTab', module.route(getState())),
    },
  }
}

function RowCard(card: CardProps) {
  const { home, text_light: gray } = useOldThemedColors()
  const { title, background, button } = useCard(card)
  const { module, status, isLoading } = card
  // Where something always stands below the name, the name is in its place from the start.
  const hasLine = isLoading && !status ? Boolean(module.status?.none) : Boolean(status)
  const line = useFade(hasLine)
  const words = useFade(!isLoading)
  const { fontScale } = useWindowDimensions()
  const height = Animated.multiply(line, LINE_HEIGHT * fontScale)

  return (
    <Touchable {...button} style={[styles.row, { backgroundColor: background }]}>
      <ModulePicture picture={module.picture} size={Mixins.scale(48)} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={[styles.title, { color: home.text }]}>
          {title}
        </Text>
        <Animated.View style={{ height, opacity: words }}>
          <Text numberOfLines={1} style={[styles.status, { color: gray }]}>
            {status}
          </Text>
        </Animated.View>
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
        {card.isLoading ? (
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
  const margin = size / 12
  return (
    <Picture
      name={images[Drawing].module}
      style={{ width: size - 2 * margin, height: size - 2 * margin, margin }}
    />
  )
}

const LINE_HEIGHT = Mixins.scale(18)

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
  status: { fontSize: Base.fonts.xs, lineHeight: LINE_HEIGHT },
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
  largeStatus: { justifyContent: 'center', minHeight: LINE_HEIGHT },
  button: {
    paddingVertical: Base.spacing.sm,
    paddingHorizontal: Base.spacing.xl,
    borderRadius: Mixins.scale(24),
  },
})
