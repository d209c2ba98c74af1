import { scale } from '@ldg/loomwright-shared'
import { StyleSheet } from 'react-native'
import { Text } from '@/components/layout/Text'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { useTranslate } from '@/i18n/useTranslate'
import { useAppSelector } from '@/store/hooks'
import { PINCODE_ATTEMPTS, selectWrongPincodeCount } from '../store/loginSlice'

/** Says how many tries are left, also after a restart. Once there is none, the code was wrong. */
export function AttemptsLeft({ isAfterWrongCode }: { isAfterWrongCode: boolean }) {
  const translate = useTranslate()
  const { error } = useOldThemedColors()
  const wrongCount = useAppSelector(selectWrongPincodeCount)
  if (!wrongCount) return null

  const left = PINCODE_ATTEMPTS - wrongCount
  const parts = []
  if (isAfterWrongCode || left < 1) parts.push(translate('VALIDATION_EXCEPTION_WRONG_PIN'))
  if (left > 1) parts.push(translate('LABEL_YOU_HAVE'), left, translate('MORE_ATTEMPTS'))
  if (left === 1) parts.push(translate('PINCODE_LAST_ATTEMPT'))
  return (
    <Text role="alert" style={[styles.attempts, { color: error }]}>
      {parts.join(' ')}
    </Text>
  )
}

const styles = StyleSheet.create({ attempts: { fontSize: scale(14), textAlign: 'center' } })
