import { FONT_SIZE, FONT_WEIGHT, scale, SPACING } from '@ldg/loomwright-shared'
import { FlatList, StyleSheet, View } from 'react-native'
import { Touchable } from '@/components/buttons/Touchable'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { openAddress } from '@/navigation/openAddress'
import licenseList from '../licenseList.json'
import { type LicenseList as List, toLicenseRows } from '../licenseRows'

// The build fills the list in, from the packages that went into it.
const rows = toLicenseRows(licenseList as List)

/** Every package that the app is built with; a press opens its licence. */
export const LicenseList = () => (
  <FlatList
    data={rows}
    keyExtractor={(_, index) => String(index)}
    renderItem={({ item }) => <LicenseRow {...item} />}
  />
)

function LicenseRow({ name, version, licenseSpecs }: (typeof rows)[number]) {
  const { surface, text, text_light: gray, border, icon } = useOldThemedColors()
  const { licenseUrl } = licenseSpecs
  return (
    <Touchable
      accessibilityRole={licenseUrl ? 'link' : undefined}
      disabled={!licenseUrl}
      onPress={licenseUrl ? () => void openAddress(licenseUrl) : undefined}
      style={[styles.row, { backgroundColor: surface, borderBottomColor: border }]}
    >
      <View style={styles.texts}>
        <Text style={[styles.name, { color: text }]}>{name}</Text>
        {!!version && <Text style={{ color: gray }}>{version}</Text>}
      </View>
      {licenseUrl && <Icon iconSet="MaterialCommunityIcons" name="launch" size={20} color={icon} />}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: scale(56),
    paddingVertical: SPACING.XS,
    paddingHorizontal: SPACING.MD,
    borderBottomWidth: 0.5,
  },
  texts: { flex: 1, marginRight: SPACING.XS },
  name: { fontSize: FONT_SIZE.XS, fontWeight: FONT_WEIGHT.MEDIUM },
})
