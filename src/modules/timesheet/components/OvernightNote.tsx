import { useEffect, useState } from 'react'
import { Animated } from 'react-native'
import { Text } from '@/components/layout/Text'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { nativeDriver } from '@/design-system/nativeDriver'
import { TEXT } from '@/i18n/texts'
import { useAppSelector } from '@/store/hooks'
import { isDeductLunchBreakSelector } from '../store/timesheetSelectors'
import { buildModalStyles } from './modalStyles'

/** Tells that the hours run into the next day. */
export function OvernightNote() {
  const styles = buildModalStyles(useOldThemedColors())
  const hasLunchBreak = useAppSelector(isDeductLunchBreakSelector)
  const [opacity] = useState(() => new Animated.Value(0))
  useEffect(() => {
    Animated.timing(opacity, { toValue: 1, duration: 1000, useNativeDriver: nativeDriver }).start()
  }, [opacity])
  return (
    <Animated.View style={[styles.overnight, { opacity }]}>
      <Text
        textKey={
          hasLunchBreak ? TEXT.LOGGING_HOURS_OVERNIGHT_LUNCH_BREAK : TEXT.LOGGING_HOURS_OVERNIGHT
        }
        style={styles.overnightText}
      />
    </Animated.View>
  )
}
