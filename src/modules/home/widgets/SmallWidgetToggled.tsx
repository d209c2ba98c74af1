import { Icon, PALETTE, useThemedColors } from '@ldg/loomwright-shared'
import { useEffect, useRef, useState } from 'react'
import { Animated, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { FittingText } from '@/design-system/components/FittingText'
import { nativeDriver } from '@/design-system/nativeDriver'
import type { TextKey } from '@/i18n/texts'
import { BaseWidget, type BaseWidgetProps } from './BaseWidget'
import { baseWidgetStyles, switchIconStyle } from './widgetStyles'

type Page = {
  title: TextKey
  content: string
  subtitle: string
  onPress: () => void
}

type SmallWidgetToggledProps = Omit<
  BaseWidgetProps,
  'title' | 'icon' | 'iconPress' | 'iconLabel' | 'onPress' | 'children'
> & { value: Page[] }

const FADE = 200

/** A small card that shows one of several figures; its icon turns to the next. */
export function SmallWidgetToggled({ value: pages, ...card }: SmallWidgetToggledProps) {
  const styles = baseWidgetStyles(useThemedColors())
  const [index, setIndex] = useState(0)
  const [opacity] = useState(() => new Animated.Value(1))
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(timer.current), [])

  const page = pages[index % pages.length]
  const next = pages[(index + 1) % pages.length]
  if (!page) return null

  const fadeTo = (toValue: number) =>
    Animated.timing(opacity, { toValue, duration: FADE, useNativeDriver: nativeDriver }).start()
  const turn = () => {
    fadeTo(0)
    clearTimeout(timer.current)
    timer.current = setTimeout(() => {
      setIndex(current => (current + 1) % pages.length)
      fadeTo(1)
    }, FADE)
  }

  return (
    <BaseWidget
      size="small"
      {...card}
      title={page.title}
      onPress={page.onPress}
      icon={<SwitchIcon />}
      iconPress={turn}
      iconLabel={next?.subtitle}
    >
      <Animated.View style={{ opacity }}>
        <FittingText style={styles.value}>{page.content}</FittingText>
        <Text style={styles.subtitle}>{page.subtitle}</Text>
      </Animated.View>
    </BaseWidget>
  )
}

function SwitchIcon() {
  return (
    <View style={switchIconStyle.backdrop}>
      <Icon iconType="Cached" size="SM" fill={PALETTE.GREY_100} />
    </View>
  )
}
