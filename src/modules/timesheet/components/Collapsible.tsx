import { FONT_SIZE, FONT_WEIGHT, scale, SPACING, useThemedColors } from '@ldg/loomwright-shared'
import { type ReactNode, type Ref, useImperativeHandle, useState } from 'react'
import { type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Touchable } from '@/components/buttons/Touchable'
import { Fold } from '@/components/layout/Fold'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Base } from '@/components/theme'
import { TEXT, type TextKey } from '@/i18n/texts'

type CollapsibleHandle = { collapse: () => void }

export type CollapsibleProps = {
  /** The section follows every change of it. */
  isCollapsed?: boolean
  showTextKey: TextKey
  hideTextKey: TextKey
  /** In place of the text. */
  headerComponent?: ReactNode
  primaryColor: ColorValue
  containerStyle?: StyleProp<ViewStyle>
  onCollapsedToggle?: () => void
  children: ReactNode
  ref?: Ref<CollapsibleHandle>
}

/** A section that folds away under its header. */
export function Collapsible({
  isCollapsed = true,
  showTextKey,
  hideTextKey,
  headerComponent,
  primaryColor,
  containerStyle,
  onCollapsedToggle,
  children,
  ref,
}: CollapsibleProps) {
  const { background, text } = useThemedColors()
  const [collapsed, setCollapsed] = useState(isCollapsed)
  const [wished, setWished] = useState(isCollapsed)
  if (wished !== isCollapsed) {
    setWished(isCollapsed)
    setCollapsed(isCollapsed)
  }
  useImperativeHandle(ref, () => ({ collapse: () => setCollapsed(true) }))

  return (
    <View style={[styles.section, { backgroundColor: background }, containerStyle]}>
      <Touchable
        testID="Touchable"
        aria-expanded={!collapsed}
        onPress={() => {
          setCollapsed(!collapsed)
          onCollapsedToggle?.()
        }}
        style={[styles.header, !collapsed && styles.aboveContent]}
      >
        {headerComponent ? (
          <View style={styles.free}>{headerComponent}</View>
        ) : (
          <Text
            textKey={TEXT[collapsed ? showTextKey : hideTextKey]}
            style={[styles.free, styles.title, { color: text }]}
          />
        )}
        <View style={styles.chevron}>
          <Icon
            iconSet="MaterialCommunityIcons"
            name={collapsed ? 'chevron-down' : 'chevron-up'}
            size={Base.sizes.icon}
            color={primaryColor}
          />
        </View>
      </Touchable>
      <Fold isOpen={!collapsed}>{children}</Fold>
    </View>
  )
}

const styles = StyleSheet.create({
  section: { paddingVertical: SPACING.SM },
  header: { flexDirection: 'row', alignItems: 'center' },
  aboveContent: { marginBottom: scale(10) },
  free: { flex: 1 },
  title: { marginLeft: SPACING.MD, fontSize: FONT_SIZE.MD, fontWeight: FONT_WEIGHT.MEDIUM },
  chevron: {
    width: SPACING.XL,
    height: SPACING.XL,
    marginLeft: SPACING.LG,
    marginRight: SPACING.SM,
    alignItems: 'center',
    justifyContent: 'center',
  },
})
