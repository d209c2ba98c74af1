import { PALETTE, scale } from '@ldg/loomwright-shared'
import { useIsFocused } from '@react-navigation/native'
import { Image } from 'expo-image'
import { useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { getAuthorization } from '@/api/authorization'
import { getServerUrl } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { getFirstLetter } from '@/utils/texts'
import { decorative } from '../access/decorative'
import { Text } from '../layout/Text'
import { Base, Colors } from '../theme'
import { useOldThemedColors } from '../theme/useOldThemedColors'
import { Icon } from './Icon'

export type ProfilePictureProps = {
  firstName?: string
  lastName?: string
  /** 0 when there is no picture. */
  pictureId?: number
  /** Of the employee's record: a new picture gets a new address by it. */
  version?: number
  /** Of the account that the picture belongs to. */
  sessionToken?: string | null
  size?: 'tiny' | 'small'
  /** Its first character picks the circle's colour; the first name unless given. */
  backgroundColorDeterminantText?: string
  onPress?: () => void
  accessibilityLabel?: string
  accessibilityHint?: string
}

const diameters = { tiny: scale(scale(34)), small: scale(scale(40)) }

/** The round picture of an employee, or else the initials. */
export function ProfilePicture({
  firstName,
  lastName,
  size = 'small',
  backgroundColorDeterminantText = firstName,
  onPress,
  accessibilityLabel,
  accessibilityHint,
  ...picture
}: ProfilePictureProps) {
  const { icon } = useOldThemedColors()
  const { source, onError } = useSource(picture)
  const diameter = diameters[size]
  const initials = [firstName, lastName].map(name => getFirstLetter(name?.trim())).join('')

  const content = () => {
    if (source)
      return (
        <Image
          source={source}
          cachePolicy="memory-disk"
          onError={onError}
          style={StyleSheet.absoluteFill}
        />
      )
    if (initials) return <Text style={styles.initials}>{initials.toUpperCase()}</Text>
    return <Icon iconSet="MaterialCommunityIcons" name="account-circle" size={42} color={icon} />
  }

  const circle = (
    <View
      // The button or the name beside it says whose it is.
      {...decorative}
      style={[
        styles.circle,
        {
          width: diameter,
          height: diameter,
          borderRadius: diameter / 2,
          backgroundColor: Colors.getColorBasedOnInitial(backgroundColorDeterminantText),
        },
      ]}
    >
      {content()}
    </View>
  )
  if (!onPress) return circle
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      accessibilityHint={accessibilityHint}
      onPress={onPress}
      hitSlop={(48 - diameter) / 2}
    >
      {circle}
    </Pressable>
  )
}

/**
 * Where the picture is, and by whose right it is read. It stays while another screen lies above, which
 * would make it blink at every return; one that couldn't be read is tried again then.
 */
function useSource({
  pictureId,
  version,
  sessionToken,
}: Pick<ProfilePictureProps, 'pictureId' | 'version' | 'sessionToken'>) {
  const isFocused = useIsFocused()
  const serverUrl = useAppSelector(getServerUrl)
  const [source, setSource] = useState<{ uri: string; headers: Record<string, string> }>()
  const [hasFailed, setFailed] = useState(false)

  const query = version ? `?cache_break_param=${version}` : ''
  const wanted =
    pictureId && sessionToken
      ? {
          uri: `${serverUrl}/v2/document/${pictureId}/content${query}`,
          headers: { Authorization: getAuthorization('0', sessionToken) },
        }
      : undefined
  // Screens behind another one load nothing.
  if (isFocused && wanted?.uri !== source?.uri) {
    setSource(wanted)
    setFailed(false)
  }
  if (!isFocused && hasFailed) {
    setSource(undefined)
    setFailed(false)
  }
  return { source: hasFailed ? undefined : source, onError: () => setFailed(true) }
}

const styles = StyleSheet.create({
  circle: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    marginRight: Base.spacing.xs,
  },
  initials: { color: PALETTE.GREY_100, fontSize: Base.spacing.md },
})
