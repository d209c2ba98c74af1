import { StyleSheet } from 'react-native'
import { FONT_SIZE, FONT_WEIGHT, scale, SPACING } from '../sizes'

/** What the steps of both flows share. */
export const flowStyles = StyleSheet.create({
  content: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: SPACING.XL,
  },
  circle: {
    width: scale(68),
    height: scale(68),
    borderRadius: scale(34),
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: { fontSize: FONT_SIZE.XL, fontWeight: FONT_WEIGHT.MEDIUM, textAlign: 'center' },
  text: { marginTop: SPACING.MD, fontSize: FONT_SIZE.MD, textAlign: 'center' },
  buttons: { flexDirection: 'row', marginBottom: SPACING.MD },
  leftButton: { flex: 1, marginLeft: SPACING.SM },
  rightButton: { flex: 1, marginHorizontal: SPACING.SM },
})
