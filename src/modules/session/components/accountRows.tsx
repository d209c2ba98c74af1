import { FONT_SIZE, ICONS, PALETTE, scale, useThemedColors } from '@ldg/loomwright-shared'
import type { ReactNode } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { chosen } from '@/components/access/chosen'
import { Button } from '@/components/buttons/Button'
import { CheckboxIcon } from '@/components/inputs/CheckboxIcon'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { ProfilePicture } from '@/components/media/ProfilePicture'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { Pressable, type PressableProps } from '@/design-system/components/Pressable'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { useAppSelector } from '@/store/hooks'
import { isExpired } from '../store/accounts'
import { getEmployeeId, selectChosenEmployeeId } from '../store/sessionSelectors'
import type { LoginAccount } from '../store/types'

const nameOf = ({ employee }: LoginAccount) => `${employee.firstName} ${employee.lastName}`.trim()

type AccountRowProps = {
  account: LoginAccount
  hasPicture?: boolean
  isActive?: boolean
  /** Stands at the right. */
  children?: ReactNode
  /** What a press on the whole row does; without it the row takes none. */
  press?: Pick<PressableProps, 'role' | 'aria-busy' | 'aria-checked' | 'disabled' | 'onPress'>
}

function AccountRow({
  account,
  hasPicture = true,
  isActive = false,
  children,
  press,
}: AccountRowProps) {
  const colors = useThemedColors()
  const translate = useTranslate()
  const { employee, company, isSuspended, sessionToken } = account

  const frame = [
    styles.row,
    { backgroundColor: colors.card.color_enabled, borderColor: colors.card.color_enabled },
    isActive && { backgroundColor: colors.card.color_active, borderColor: colors.primary },
    isSuspended && { borderColor: colors.row.warning },
  ]
  const content = (
    <>
      <View style={styles.content}>
        {hasPicture && (
          <ProfilePicture
            {...employee}
            sessionToken={sessionToken}
            backgroundColorDeterminantText={company.name}
          />
        )}
        <View style={styles.texts}>
          <Text style={[styles.company, { color: colors.text }]}>{company.name}</Text>
          <Text style={[styles.employee, { color: colors.subtext }]}>{nameOf(account)}</Text>
        </View>
        {children}
      </View>
      {isSuspended && (
        <View style={[styles.suspended, { backgroundColor: colors.row.warning }]}>
          <ICONS.LockIcon width={scale(20)} height={scale(20)} fill={colors.text} />
          <Text
            textKey={TEXT.ACCOUNT_LIST_SUSPENDED}
            style={[styles.suspendedText, { color: colors.text }]}
          />
        </View>
      )}
    </>
  )
  if (!press) return <View style={frame}>{content}</View>
  return (
    <Pressable
      {...press}
      aria-label={[
        company.name,
        nameOf(account),
        ...(isSuspended ? [translate('ACCOUNT_LIST_SUSPENDED')] : []),
      ].join(', ')}
      style={({ pressed }) => [frame, pressed && { backgroundColor: colors.card.color_active }]}
    >
      {content}
    </Pressable>
  )
}

type OfferedAccountRowProps = {
  account: LoginAccount
  hasPicture: boolean
  isBlocked: boolean
  onCheck: () => void
}

/** An account that can be ticked. One of a suspended company can only be unticked. */
export function OfferedAccountRow({
  account,
  hasPicture,
  isBlocked,
  onCheck,
}: OfferedAccountRowProps) {
  const colors = useThemedColors()
  const isOwn = useAppSelector(getEmployeeId) === account.employee.id
  const isChecked = account.selected ?? false
  const isClosed = isOwn || (account.isSuspended && !isChecked)

  return (
    <AccountRow
      account={account}
      hasPicture={hasPicture}
      press={{
        role: 'checkbox',
        'aria-checked': isChecked,
        disabled: isBlocked || isClosed,
        onPress: onCheck,
      }}
    >
      <View style={isClosed && styles.closed}>
        <CheckboxIcon checked={isChecked} color={isChecked ? colors.primary : colors.text} />
      </View>
    </AccountRow>
  )
}

type RemovableAccountRowProps = { account: LoginAccount; onRemove: () => void }

/** A stored account with the way to take it off the device. */
export function RemovableAccountRow({ account, onRemove }: RemovableAccountRowProps) {
  const translate = useTranslate()
  const isOwn = useAppSelector(getEmployeeId) === account.employee.id
  return (
    <AccountRow account={account}>
      <Button
        type="tertiary"
        uppercase
        titleKey={TEXT.BUTTON_REMOVE}
        accessibilityLabel={`${translate('BUTTON_REMOVE')} ${account.company.name}`}
        disabled={isOwn || account.isSuspended}
        onPress={onRemove}
        buttonColor={{ default: PALETTE.RED_100, active: PALETTE.RED_120 }}
        buttonTextStyle={styles.remove}
      />
    </AccountRow>
  )
}

type SwitchableAccountRowProps = {
  account: LoginAccount
  onSwitch: () => void
  /** The account has no tokens yet, or never got them. */
  onPressWhileLoading: () => void
}

/** A stored account that a press makes the active one. */
export function SwitchableAccountRow({
  account,
  onSwitch,
  onPressWhileLoading,
}: SwitchableAccountRowProps) {
  const colors = useThemedColors()
  const { warning } = useOldThemedColors()
  const isActive = useAppSelector(getEmployeeId) === account.employee.id
  const chosenId = useAppSelector(selectChosenEmployeeId)
  const isAsked = chosenId === account.employee.id
  const isLoading = !account.employeeExpirationDate || !account.sessionExpirationDate
  const isOver = !isLoading && isExpired(account)

  const indicator = () => {
    if (isLoading || isAsked) return <ActivityIndicator size="small" color={colors.primary} />
    if (isOver)
      return <Icon iconSet="MaterialIcons" name="warning" size={Base.sizes.icon} color={warning} />
    return (
      isActive && (
        <ICONS.CheckCircleIcon
          width={Base.sizes.icon}
          height={Base.sizes.icon}
          fill={colors.primary}
        />
      )
    )
  }
  return (
    <AccountRow
      account={account}
      isActive={isActive}
      press={{
        role: 'button',
        ...chosen(isActive),
        'aria-busy': isAsked,
        // One after the other: until this one has answered, only closing the sheet takes it back.
        disabled: account.isSuspended || isOver || chosenId !== undefined,
        onPress: isLoading ? onPressWhileLoading : onSwitch,
      }}
    >
      {indicator()}
    </AccountRow>
  )
}

const styles = StyleSheet.create({
  row: {
    marginHorizontal: Base.spacing.md,
    marginVertical: Base.spacing.xxs,
    borderRadius: Base.spacing.xs,
    borderWidth: 1,
    overflow: 'hidden',
  },
  content: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: scale(64),
    paddingHorizontal: Base.spacing.md,
    paddingVertical: Base.spacing.xs,
  },
  texts: { flex: 1, marginRight: Base.spacing.xs },
  company: { fontSize: Base.fonts.m },
  employee: { fontSize: Base.fonts.s, marginTop: 2 },
  closed: { opacity: 0.3 },
  remove: { fontSize: scale(12) },
  suspended: {
    width: '100%',
    minHeight: scale(36),
    flexDirection: 'row',
    alignItems: 'center',
    gap: Base.spacing.xs,
    paddingHorizontal: Base.spacing.md,
  },
  suspendedText: { flexShrink: 1, fontSize: FONT_SIZE.XXS },
})
