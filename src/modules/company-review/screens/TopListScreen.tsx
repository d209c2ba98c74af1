import {
  FONT_SIZE,
  FONT_WEIGHT,
  Header,
  Icon,
  PALETTE,
  scale,
  SPACING,
  Text,
  useThemedColors,
} from '@ldg/loomwright-shared'
import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { SingleSelect } from '@/components/inputs/SingleSelect'
import { FailedState } from '@/components/layout/FailedState'
import { FallbackLoader } from '@/components/media/FallbackLoader'
import { circle } from '@/design-system/circle'
import { useTranslate } from '@/i18n/useTranslate'
import { selectPermissions } from '@/modules/session/store/permissionsReducer'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { Row } from '@/modules/travels-and-expenses/components/Row'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { trackClick } from '@/utils/analytics'
import { TopListEmptyScreen, TopListNoAccess } from '../components/TopListNotice'
import { formatRevenues } from '../formats'
import { type TopListTab, useTopListItems } from './useTopListItems'
import { useTopListPeriod } from './useTopListPeriod'

/** With whom and with what the company has earned the most. */
export function TopListScreen() {
  const dispatch = useAppDispatch()
  const translate = useTranslate()
  const { background } = useThemedColors()
  const permissions = useAppSelector(selectPermissions)
  const tabs = useTopListItems()
  const [selectedId, setSelectedId] = useState(tabs[0]?.id)
  const tab = tabs.find(({ id }) => id === selectedId) ?? tabs[0]!
  const { isLoading } = useAppSelector(tab.selectList)
  const { name, startDate, endDate } = useTopListPeriod()

  const read = ({ request }: TopListTab) => void dispatch(request({ startDate, endDate }))
  const readable = tabs.filter(({ right }) => permissions[right])
  const readAll = useEffectEvent(() => readable.forEach(read))
  // Before anything is seen: the lists may be those of another period.
  useLayoutEffect(() => readAll(), [startDate, endDate, readable.length])

  useEffect(() => trackClick({ label: 'top_list', action: tab.type }), [tab.type])

  return (
    <View style={[styles.screen, { backgroundColor: background }]}>
      <Header title={`${translate('TOPLIST')} ${name}`} />
      {isLoading ? (
        <FallbackLoader />
      ) : (
        <>
          {tabs.length > 1 && (
            <SingleSelect
              data={tabs}
              selected={tab}
              compareFunction={(one, other) => one.id === other.id}
              labelExtractor={({ textKey }) => translate(textKey)}
              onSelect={({ id }) => setSelectedId(id)}
              style={styles.chips}
            />
          )}
          {permissions[tab.right] ? (
            // Every list begins at its top.
            <TopList key={tab.id} tab={tab} onRefresh={() => read(tab)} />
          ) : (
            <TopListNoAccess titleKey={tab.titleKey} />
          )}
        </>
      )}
    </View>
  )
}

const FIRST_PLACES = ['FirstPlaceIcon', 'SecondPlaceIcon', 'ThirdPlaceIcon'] as const

function TopList({ tab, onRefresh }: { tab: TopListTab; onRefresh: () => void }) {
  const translate = useTranslate()
  const colors = useThemedColors()
  const language = useAppSelector(getLanguage)
  const { data, hasFailed } = useAppSelector(tab.selectList)
  if (hasFailed) return <FailedState onRefresh={onRefresh} />
  if (!data.length) return <TopListEmptyScreen titleKey={tab.emptyStateKey} />

  return (
    <>
      <Text role="heading" style={[styles.title, { color: colors.text }]}>
        {translate(tab.titleKey)}
      </Text>
      <FlatList
        testID="topList"
        data={data}
        keyExtractor={(_, index) => String(index)}
        renderItem={({ item, index }) => (
          <Row
            testId="topListItem"
            avatar={
              <View style={[styles.avatar, { backgroundColor: colors.icon_background }]}>
                <Icon iconType={FIRST_PLACES[index] ?? tab.icon} fill={PALETTE.GREY_100} />
              </View>
            }
            title={item.name}
            numberOfLines={2}
            total={formatRevenues(item.value, language)}
            style={styles.row}
          />
        )}
      />
    </>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  chips: { marginVertical: SPACING.MD },
  title: {
    marginHorizontal: SPACING.MD,
    marginBottom: SPACING.MD,
    fontSize: FONT_SIZE.LG,
    fontWeight: FONT_WEIGHT.MEDIUM,
  },
  avatar: circle(scale(40)),
  row: { height: 4 * SPACING.MD, marginHorizontal: SPACING.MD, marginBottom: SPACING.XS },
})
