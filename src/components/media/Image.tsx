import { Image as PlatformImage, type ImageContentFit } from 'expo-image'
import { useState } from 'react'
import {
  ActivityIndicator,
  Animated,
  type ImageStyle,
  PanResponder,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native'
import { TEXT } from '@/i18n/texts'
import { logUrlError } from '@/utils/logger'
import { decorative } from '../access/decorative'
import { useEntryText } from '../hooks/useEntryText'
import { Base } from '../theme'
import { useOldThemedColors } from '../theme/useOldThemedColors'
import { Icon } from './Icon'
import { atRest, liftFingers, moveFingers, type Size } from './pictureZoom'

type ImageProps = {
  source: { uri?: string; headers?: Record<string, string> }
  /** Holds the picture's other settings too, such as `resizeMode`. */
  style?: StyleProp<ImageStyle>
  /** Two fingers enlarge the picture, one moves it. */
  isZoomEnabled?: boolean
  minZoom?: number
  maxZoom?: number
}

/**
 * A picture of the service. One that can't be loaded isn't tried again: another picture needs an
 * element with another key.
 */
export function Image({
  source,
  style,
  isZoomEnabled = false,
  minZoom = 1,
  maxZoom = 5,
}: ImageProps) {
  const colors = useOldThemedColors()
  const textOf = useEntryText()
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading')
  const [opacity] = useState(() => new Animated.Value(0))
  const [gesture] = useState(() => followFingers(minZoom, maxZoom))
  const { resizeMode, ...boxStyle } = StyleSheet.flatten(style) ?? {}
  const box = boxStyle as ViewStyle

  if (state === 'failed') {
    return (
      <View style={[styles.middle, { backgroundColor: colors.surface_gray }, box]}>
        <Icon
          iconSet="MaterialCommunityIcons"
          name="image-off-outline"
          size={Base.sizes.icon_extra_large}
          color={colors.icon}
        />
      </View>
    )
  }
  return (
    <View
      {...(isZoomEnabled && gesture.panHandlers)}
      onLayout={event => gesture.measure(event.nativeEvent.layout)}
      style={[box, styles.box, isZoomEnabled && styles.zoomed]}
    >
      <Animated.View
        // The fingers' places count from the box, which stays as it is.
        pointerEvents="none"
        style={[styles.fill, { opacity, transform: gesture.transform }]}
      >
        <PlatformImage
          source={source}
          // What needs a token to be read is not left on the device.
          cachePolicy={source.headers ? 'memory' : 'disk'}
          contentFit={fits[resizeMode ?? 'cover']}
          accessibilityLabel={textOf(TEXT.PHOTO)}
          style={styles.fill}
          onLoad={() => {
            setState('loaded')
            Animated.timing(opacity, {
              toValue: 1,
              duration: 1000,
              useNativeDriver: false,
            }).start()
          }}
          onError={({ error }) => {
            setState('failed')
            logUrlError(error)
          }}
        />
      </Animated.View>
      {state === 'loading' && (
        <View
          style={[StyleSheet.absoluteFill, styles.middle, { backgroundColor: colors.surface_gray }]}
        >
          <ActivityIndicator {...decorative} size={32} />
        </View>
      )}
    </View>
  )
}

const fits: Record<NonNullable<ImageStyle['resizeMode']>, ImageContentFit> = {
  cover: 'cover',
  contain: 'contain',
  stretch: 'fill',
  center: 'scale-down',
  repeat: 'cover',
  none: 'none',
}

/** Follows the fingers on one picture for as long as it stands. */
function followFingers(minZoom: number, maxZoom: number) {
  let picture = atRest
  let box = { width: 0, height: 0 }
  const offset = new Animated.ValueXY()
  const scale = new Animated.Value(atRest.zoom)

  const lift = () => {
    picture = liftFingers(picture)
  }

  const { panHandlers } = PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onMoveShouldSetPanResponder: () => true,
    onPanResponderTerminationRequest: () => false,
    onPanResponderMove: ({ nativeEvent }, { dx, dy }) => {
      const fingers = Array.from(nativeEvent.touches, ({ locationX, locationY }) => ({
        x: locationX,
        y: locationY,
      }))
      const { zoom } = picture
      picture = moveFingers(picture, { fingers, moved: { x: dx, y: dy }, box, minZoom, maxZoom })
      Animated.spring(offset, { toValue: picture.offset, useNativeDriver: false }).start()
      if (picture.zoom !== zoom) {
        Animated.spring(scale, { toValue: picture.zoom, useNativeDriver: false }).start()
      }
    },
    onPanResponderRelease: lift,
    onPanResponderTerminate: lift,
  })

  return {
    panHandlers,
    measure: (layout: Size) => {
      box = layout
    },
    transform: [...offset.getTranslateTransform(), { scale }],
  }
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  // A browser would scroll or enlarge the page.
  zoomed: { touchAction: 'none' } as ViewStyle,
  fill: { width: '100%', height: '100%' },
  middle: { alignItems: 'center', justifyContent: 'center' },
})
