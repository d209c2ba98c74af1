import { Header } from '@ldg/loomwright-shared'
import { type NavigationProp, useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { Touchable } from '@/components/buttons/Touchable'
import { Icon } from '@/components/media/Icon'
import { Base, Mixins } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { useTranslate } from '@/i18n/useTranslate'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { BarGraph } from '../components/plant/BarGraph'
import { Plant } from '../components/plant/Plant'
import { Streak } from '../components/plant/Streak'
import { ACTIONS } from '../store/actions'

/** The plant that grows with each day whose hours are logged the same day. */
export function PlantScreen() {
  const dispatch = useAppDispatch()
  const translate = useTranslate()
  const navigation = useNavigation<NavigationProp<{ PlantInfo: undefined }>>()
  const colors = useOldThemedColors()
  const { newScore, oldScore, isPlantFullGrown } = useAppSelector(({ plant }) => plant)
  useEffect(() => {
    dispatch(ACTIONS.bootstrapStreak())
  }, [dispatch])

  return (
    <View style={[styles.screen, { backgroundColor: colors.plant.background }]}>
      <Header
        title={translate('PLANT_TITLE')}
        backgroundColor={colors.plant.background}
        rightComponent={
          <Touchable
            accessibilityLabel={translate('PLANT_INFO_HEADER')}
            hitSlop={Base.spacing.sm}
            onPress={() => navigation.navigate('PlantInfo')}
          >
            <Icon
              iconSet="MaterialIcons"
              name="info-outline"
              size={Mixins.scale(24)}
              color={colors.icon}
            />
          </Touchable>
        }
      />
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <Plant newScore={newScore} oldScore={oldScore} isPlantFullGrown={isPlantFullGrown} />
        <BarGraph />
        <Streak />
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { rowGap: Base.spacing.md, paddingBottom: Base.spacing.xl },
})
