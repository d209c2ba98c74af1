/*
 * Draws a ring with the per cent in its middle, and below it a sentence and the number of trees.
 * The ring and the figure follow the running count that the parent passes in, while the sentence
 * follows the final value. The trees come straight from the store.
 */
import { SPACING } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Colors, Mixins } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { useTranslate } from '@/i18n/useTranslate'
import { useAppSelector } from '@/store/hooks'
import { Ring } from './Ring'

type ProgressProps = {
  /** The per cent shown, on their way to the new ones. */
  progress: number
  /**
   * Chooses the sentence at once: with 100 here it tells of success while the figure is still
   * counting up.
   */
  newProgress: number
}

/** How much of the plant has grown, and how many trees it has become. */
export function Progress({ progress, newProgress }: ProgressProps) {
  const translate = useTranslate()
  const colors = useOldThemedColors()
  const isKnown = useAppSelector(({ plant }) => plant.isKnown)
  // Added up inside the selector, so the component gets a plain number and renders again when the
  // sum changes, not when a tree moves from one count to the other.
  const trees = useAppSelector(({ plant }) => plant.newTrees + plant.plantedTrees)
  const text = [styles.text, { color: colors.text }]
  // Until the store knows the plant, a dash stands in place of a misleading 0 %. In the sentence,
  // the first space before a per cent sign becomes a non-breaking one, so the sign can't wrap onto
  // a line of its own.
  return (
    <View style={styles.column}>
      <View>
        <Ring
          size={SIZE}
          thickness={SIZE / 2 - INNER_RADIUS}
          value={progress / 100}
          color={Colors.OLD_PALETTE.GREEN_300}
          trackColor={colors.plant.background}
          duration={1000}
        />
        <View style={styles.middle}>
          <Text style={[styles.percentage, { color: colors.text }]}>
            {isKnown ? `${Math.floor(progress)} %` : '–'}
          </Text>
        </View>
      </View>
      <Text style={text}>
        {translate(
          newProgress === 100 ? 'PLANT_PROGRESS_TEXT_SUCCESS' : 'PLANT_PROGRESS_TEXT',
        ).replace(' %', '\u00A0%')}
      </Text>
      {trees > 0 && (
        <Text style={text}>
          {translate('PLANT_PROGRESS_TOTAL_TREES')}
          {trees} {translate(trees > 1 ? 'TREES' : 'TREE')}
        </Text>
      )}
    </View>
  )
}

const SIZE = 250
/**
 * Leaves a ring 40 thick: half of 250 is 125, less 85.
 */
const INNER_RADIUS = 85

const styles = StyleSheet.create({
  column: { alignItems: 'center', rowGap: SPACING.MD },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  percentage: { fontSize: Mixins.scale(30), fontWeight: '300' },
  text: { fontSize: Mixins.scale(14), lineHeight: Mixins.scale(20), textAlign: 'center' },
})
