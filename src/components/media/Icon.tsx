import { type ColorValue, type StyleProp, Text, type TextStyle } from 'react-native'
import { decorative } from '../access/decorative'
import { type IconSet, isIconSet, useIconFont } from '../icons/iconFonts'

export type { IconSet }

export type IconProps = {
  iconSet: IconSet
  /** The glyph's name in the published font. */
  name: string
  size?: number
  color?: ColorValue
  style?: StyleProp<TextStyle>
  testID?: string
}

/** One glyph of an icon font. */
export function Icon(props: IconProps) {
  if (!isIconSet(props.iconSet)) {
    console.error('Wrong icon set:', props.iconSet)
    return null
  }
  return <Glyph {...props} />
}

export default Icon

function Glyph({ iconSet, name, size = 12, color, style, testID }: IconProps) {
  const font = useIconFont(iconSet)
  const code = font?.glyphs[name]
  if (font && code === undefined) console.error(`${iconSet} has no glyph "${name}"`)

  return (
    <Text
      {...decorative}
      testID={testID}
      allowFontScaling={false}
      selectable={false}
      style={[
        { fontSize: size, color },
        style,
        // Keeps the glyph's place while its font is on the way.
        font
          ? { fontFamily: font.family, fontWeight: 'normal', fontStyle: 'normal' }
          : { width: size, height: size },
      ]}
    >
      {code !== undefined && String.fromCodePoint(Number(code))}
    </Text>
  )
}
