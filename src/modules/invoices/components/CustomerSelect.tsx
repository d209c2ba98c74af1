import { useState } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { SearchableSelect } from '@/components/inputs/SearchableSelect'
import { useTranslate } from '@/i18n/useTranslate'
import { CUSTOMER_FIELDS } from '../store/customerApi'
import type { Customer } from '../store/records'
import { CreateCustomerModal } from './CreateCustomerModal'
import { useCustomers } from './useCustomers'

type CustomerSelectProps = {
  customer?: Customer
  /** Told nothing when no customer is wanted. */
  onSelect: (customer?: Customer) => void
  isReadOnly?: boolean
  style?: StyleProp<ViewStyle>
}

/** The customer field of every form. Who isn't a customer yet becomes one here. */
export function CustomerSelect({ customer, onSelect, isReadOnly, style }: CustomerSelectProps) {
  const translate = useTranslate()
  const customers = useCustomers({ fields: CUSTOMER_FIELDS })
  const [isCreating, setCreating] = useState(false)
  return (
    <>
      <SearchableSelect
        label={translate('CUSTOMER')}
        value={customer}
        options={customers.customerList}
        keyExtractor={({ id }) => String(id)}
        valueExtractor={({ id }) => id}
        labelExtractor={({ name }) => name}
        renderNoSelection
        searchedTextShouldBeInLabel={false}
        onUserSearch={customers.handleSearch}
        onEndReached={customers.loadNextPage}
        onRetry={customers.hasFailed ? customers.loadNextPage : undefined}
        fetching={customers.isLoading || customers.isFetching}
        // A first page that couldn't be read is asked for again.
        onSelectOpen={customers.customerList.length ? undefined : customers.loadNextPage}
        onCreate={() => setCreating(true)}
        onSelect={onSelect}
        isReadOnly={isReadOnly}
        containerStyle={style}
      />
      <CreateCustomerModal
        visible={isCreating}
        isFromProjectModule
        onClose={() => setCreating(false)}
        onSave={onSelect}
      />
    </>
  )
}
