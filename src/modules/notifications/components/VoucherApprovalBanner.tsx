import { FONT_WEIGHT, scale } from '@ldg/loomwright-shared'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { Touchable } from '@/components/buttons/Touchable'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { useTranslate } from '@/i18n/useTranslate'
import { requestSupplierInvoicesCount } from '@/modules/approvals/store/requestSupplierInvoicesCount'
import { selectHasApprovalModuleAccess } from '@/modules/session/store/permissionsReducer'
import { openAbove } from '@/navigation/openAbove'
import { useAppDispatch, useAppSelector } from '@/store/hooks'

const VOUCHERS = {
  screen: 'Approvals',
  params: { screen: 'VoucherApprovals', params: { screen: 'VoucherApprovalList' } },
}

/** Leads those to their invoices for approval who have no card for them on the home screen. */
export function VoucherApprovalBanner() {
  const dispatch = useAppDispatch()
  const translate = useTranslate()
  const { notifications, primary, title } = useOldThemedColors()
  const { row_background: backgroundColor, icon_background } = notifications.unread
  const hasModule = useAppSelector(selectHasApprovalModuleAccess)
  const count = useAppSelector(state => state.supplierInvoiceApproval.supplierInvoicesCount) ?? 0

  useEffect(() => void dispatch(requestSupplierInvoicesCount()), [dispatch])
  if (hasModule || count === 0) return null

  return (
    <Touchable onPress={() => openAbove(VOUCHERS)} style={[styles.banner, { backgroundColor }]}>
      <View style={[styles.badge, { backgroundColor: icon_background }]}>
        <Icon iconSet="MaterialIcons" name="receipt" size={Base.sizes.icon} color={primary} />
      </View>
      <Text style={[styles.text, { color: title }]}>
        {`${count} ${translate('LABEL_VOUCHERS_FOR_APPROVAL')}`}
      </Text>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: Base.spacing.md,
    marginVertical: Base.spacing.xxs,
    paddingHorizontal: Base.spacing.sm,
    paddingVertical: Base.spacing.md,
    borderRadius: Base.spacing.xxs,
  },
  badge: {
    width: scale(48),
    height: scale(48),
    marginRight: Base.spacing.md,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scale(44),
  },
  text: { flex: 1, fontSize: scale(14), fontWeight: FONT_WEIGHT.MEDIUM },
})
