import { useThemedColors } from '@ldg/loomwright-shared'
import { StyleSheet } from 'react-native'
import { Text } from '@/components/layout/Text'
import { InteractiveCard } from '@/components/rows/InteractiveCard'
import { Base } from '@/components/theme'
import type { TextKey } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { formatPhoneNumber, getPhoneNumberUri } from '@/modules/invoices/phoneNumbers'
import { openAddress } from '@/navigation/openAddress'
import { getMapsUri } from '@/platform/maps'
import { trackClick } from '@/utils/analytics'
import { getPhoneNumber, getPlace } from '../projectContact'
import type { ProjectDetails } from '../store/records'

type ProjectInfoCardProps = {
  project: ProjectDetails
  /** Adds an edit icon. */
  onEditPress?: () => void
}

/** Whom to call about the project, and where to drive. */
export function ProjectInfoCard({ project, onEditPress }: ProjectInfoCardProps) {
  const translate = useTranslate()
  const { name, projectManager: manager, customer, isInternal } = project
  const phoneNumber = getPhoneNumber(project)
  const { line, postalCode, city } = getPlace(project)

  const mapsUri = getMapsUri([line, postalCode, city].join(' '))

  const open = (action: string, uri: string) => {
    trackClick({ label: action, action })
    void openAddress(uri)
  }

  return (
    <InteractiveCard style={styles.card}>
      <InteractiveCard.Title title={name} onEditPress={onEditPress} />
      {manager && (
        <Item
          labelKey="PROJECT_MANAGER"
          value={[manager.firstName, manager.lastName].filter(Boolean).join(' ')}
        />
      )}
      {customer?.name && <Item labelKey="CUSTOMER" value={customer.name} numberOfLines={2} />}
      {line && (
        <Item
          labelKey="ADDRESS"
          value={[line, city].filter(Boolean).join(', ')}
          numberOfLines={2}
          onPress={mapsUri ? () => open('open_maps', mapsUri) : undefined}
        />
      )}
      {phoneNumber && (
        <Item
          labelKey="PHONE_NUMBER"
          value={formatPhoneNumber(phoneNumber)}
          onPress={() => open('make_phone_call', getPhoneNumberUri(phoneNumber))}
        />
      )}
      <Item labelKey="PROJECT_TYPE" value={translate(isInternal ? 'INTERNAL' : 'EXTERNAL')} />
    </InteractiveCard>
  )
}

type ItemProps = { labelKey: TextKey; value: string; numberOfLines?: number; onPress?: () => void }

function Item({ labelKey, value, numberOfLines = 1, onPress }: ItemProps) {
  const translate = useTranslate()
  const { text, subtext, primary } = useThemedColors()
  return (
    <InteractiveCard.Item onPress={onPress}>
      <Text numberOfLines={numberOfLines} style={[styles.item, { color: subtext }]}>
        {`${translate(labelKey)}: `}
        <Text style={[styles.item, { color: onPress ? primary : text }]}>{value}</Text>
      </Text>
    </InteractiveCard.Item>
  )
}

const styles = StyleSheet.create({
  card: { marginHorizontal: Base.spacing.md, marginVertical: Base.spacing.xs },
  item: { fontSize: Base.fonts.s },
})
