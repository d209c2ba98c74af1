import { StyleSheet } from 'react-native'

/** The flex styles that screens share. */
export default StyleSheet.create({
  flexOne: { flex: 1 },
  flexGrowOne: { flexGrow: 1 },
  flexGrowZero: { flexGrow: 0 },
  flexShrinkOne: { flexShrink: 1 },
  flexShrinkZero: { flexShrink: 0 },
  flexDirectionRow: { flexDirection: 'row' },
  flexDirectionColumn: { flexDirection: 'column' },
  justifyContentCenter: { justifyContent: 'center' },
  alignSelfCenter: { alignSelf: 'center' },
  alignSelfFlexStart: { alignSelf: 'flex-start' },
})
