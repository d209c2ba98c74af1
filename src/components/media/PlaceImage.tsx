import { useEffect, useState } from 'react'
import {
  ActivityIndicator,
  Image,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native'
import { config } from '@/config'
import { TEXT } from '@/i18n/texts'
import { LdgPlaces } from '@/native/LdgPlaces'
import { useEntryText } from '../hooks/useEntryText'
import { Text } from '../layout/Text'
import { Colors, Mixins } from '../theme'
import { Picture } from '../theme/Picture'
import type { PictureName } from '../theme/pictures'

type PlaceImageProps = {
  location?: string
  /** Shown while there is no photo of the place. */
  imagePlaceholderName: PictureName
  /** Must give the size. */
  style?: StyleProp<ViewStyle>
}

type Photo = { path: string; attributions: string }

/** A photo of a place, with the line that names its maker. */
export function PlaceImage({ location, imagePlaceholderName, style }: PlaceImageProps) {
  const textOf = useEntryText()
  const [photo, setPhoto] = useState<Photo>()
  const [isDone, setDone] = useState(!config.GOOGLE_PLACES_API_KEY)

  useEffect(() => {
    if (!location || !config.GOOGLE_PLACES_API_KEY) return
    let isWanted = true
    LdgPlaces.loadImage(location)
      .then(({ imagePath, imageAttributions }) => {
        if (isWanted && imagePath && imageAttributions)
          setPhoto({ path: imagePath, attributions: imageAttributions })
      })
      // The placeholder does as well.
      .catch(() => undefined)
      .finally(() => {
        if (isWanted) setDone(true)
      })
    return () => {
      isWanted = false
    }
  }, [location])

  if (photo) {
    return (
      <View>
        <Image
          source={{ uri: photo.path }}
          accessibilityLabel={location}
          style={style as StyleProp<ImageStyle>}
        />
        <View style={styles.caption}>
          <Text numberOfLines={1} style={styles.attributions}>
            {`${textOf(TEXT.PHOTO)}: ${photo.attributions}`}
          </Text>
        </View>
      </View>
    )
  }
  if (location && !isDone) {
    return (
      <View style={[style, styles.loading]}>
        <ActivityIndicator size="large" color={Colors.OLD_DEFAULT_COLORS.travels.primary} />
      </View>
    )
  }
  return <Picture name={imagePlaceholderName} contentFit="cover" style={style} />
}

const styles = StyleSheet.create({
  loading: { alignItems: 'center', justifyContent: 'center' },
  caption: {
    position: 'absolute',
    top: Mixins.scale(72),
    right: 0,
    bottom: 0,
    left: 0,
    justifyContent: 'flex-end',
    paddingHorizontal: 16,
    paddingBottom: 6,
  },
  attributions: {
    fontSize: 10,
    letterSpacing: 0.25,
    color: 'rgba(255, 255, 255, 0.87)',
    // The photo may be light.
    textShadowColor: 'rgba(0, 0, 0, 0.6)',
    textShadowRadius: 3,
  },
})
