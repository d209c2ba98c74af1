import { scale } from '@ldg/loomwright-shared'
import { type ReactNode, useEffect, useState } from 'react'
import {
  Animated,
  type ColorValue,
  Pressable,
  type StyleProp,
  Text,
  type TextStyle,
  type ViewStyle,
} from 'react-native'
import { circle } from '@/design-system/circle'
import { nativeDriver } from '@/design-system/nativeDriver'
import { decorative } from '../access/decorative'
import { Colors } from '../theme'
import {
  actionButtonItemStyles,
  alignItemsMap,
  SHADOW_SPACE,
  shadowStyle as standardShadow,
  TEXT_HEIGHT,
  WIDTH,
} from './actionButtonStyles'
import { Touchable } from './Touchable'

export type ActionButtonItemProps = {
  /** The inside of the circle. */
  children?: ReactNode
  /** Stands beside the circle; pressing it does the same. */
  title?: ReactNode
  onPress?: () => void
  /** False draws nothing. */
  active?: boolean
  size?: number
  parentSize?: number
  offsetX?: number
  spacing?: number
  spaceBetween?: number
  position?: 'left' | 'center' | 'right'
  verticalOrientation?: 'up' | 'down'
  buttonColor?: ColorValue
  /** Used when there is no `buttonColor`. */
  btnColor?: ColorValue
  hideShadow?: boolean
  hideLabelShadow?: boolean
  shadowStyle?: StyleProp<ViewStyle>
  textContainerStyle?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
  testID?: string
  accessibilityLabel?: string
}

/** How far an item travels as it appears. */
const TRAVEL = 40

/** One choice of an open `ActionButton`. */
export function ActionButtonItem({ active = true, ...props }: ActionButtonItemProps) {
  return active ? <Item {...props} /> : null
}

function Item({
  children,
  title,
  onPress,
  size = scale(56),
  parentSize = scale(56),
  offsetX = scale(30),
  spacing = scale(20),
  spaceBetween = scale(15),
  position = 'right',
  verticalOrientation,
  buttonColor,
  btnColor = Colors.OLD_DEFAULT_COLORS.primary,
  hideShadow = false,
  hideLabelShadow = hideShadow,
  shadowStyle,
  textContainerStyle,
  textStyle,
  testID,
  accessibilityLabel,
}: Omit<ActionButtonItemProps, 'active'>) {
  const [progress] = useState(() => new Animated.Value(0))
  useEffect(() => {
    Animated.timing(progress, { toValue: 1, duration: 200, useNativeDriver: nativeDriver }).start()
  }, [progress])
  const travel = verticalOrientation === 'down' ? -TRAVEL : TRAVEL
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [travel, 0] })

  // Lines the circle's centre up with that of the main button.
  const inset = (parentSize - size) / 2
  const labelPlace =
    position === 'center'
      ? { right: WIDTH / 2 + size / 2 + spaceBetween }
      : { [position]: offsetX + inset + size + spaceBetween }

  return (
    <Animated.View
      pointerEvents="box-none"
      style={{
        height: size + SHADOW_SPACE + spacing,
        paddingHorizontal: offsetX,
        marginBottom: -SHADOW_SPACE,
        alignItems: alignItemsMap[position],
        opacity: progress,
        transform: [{ translateY }],
      }}
    >
      <Touchable
        testID={testID}
        accessibilityLabel={accessibilityLabel ?? (typeof title === 'string' ? title : undefined)}
        onPress={onPress}
        style={[
          {
            ...circle(size),
            backgroundColor: buttonColor ?? btnColor,
          },
          position === 'left' && { marginLeft: inset },
          position === 'right' && { marginRight: inset },
          !hideShadow && [standardShadow, shadowStyle],
        ]}
      >
        {children}
      </Touchable>
      {!!title && (
        <Pressable
          // The circle says the same.
          {...decorative}
          accessible={false}
          tabIndex={-1}
          onPress={onPress}
          style={[
            actionButtonItemStyles.label,
            { top: Math.max(size / 2 - TEXT_HEIGHT / 2, 0) },
            labelPlace,
            !hideLabelShadow && standardShadow,
            textContainerStyle,
          ]}
        >
          {typeof title === 'string' ? (
            <Text allowFontScaling={false} style={[actionButtonItemStyles.text, textStyle]}>
              {title}
            </Text>
          ) : (
            title
          )}
        </Pressable>
      )}
    </Animated.View>
  )
}
