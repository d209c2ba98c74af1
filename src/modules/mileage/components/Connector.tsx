import { StyleSheet, View } from 'react-native'
import { Icon } from '@/components/media/Icon'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'

/** Leads from one line of a way to the next. */
export function Connector() {
  const { icon } = useOldThemedColors()
  return (
    <View style={styles.dots}>
      <Icon
        iconSet="MaterialCommunityIcons"
        name="dots-vertical"
        size={Base.sizes.icon_tiny}
        color={icon}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  dots: { width: Base.sizes.icon_small, alignItems: 'center' },
})
