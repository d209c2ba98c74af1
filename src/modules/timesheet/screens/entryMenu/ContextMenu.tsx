import { Animated, Platform, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Touchable } from '@/components/buttons/Touchable'
import { useOnceGone } from '@/components/hooks/useOnceGone'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Backdrop } from '@/components/overlay/Backdrop'
import { edge } from '@/components/overlay/edge'
import { Overlay } from '@/components/overlay/Overlay'
import { Base, Colors, Mixins, type OldThemedColorSet } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT, type TextEntry } from '@/i18n/texts'
import {
  COPY_DATE,
  COPY_DAY,
  COPY_REST,
  COPY_WEEK,
  DELETE_ENTRY,
  type EntryMenuAction,
} from '../../constants'
import type { ShownEntry } from '../../store/records'

export type CopyAction = Exclude<EntryMenuAction, typeof DELETE_ENTRY>

type ContextMenuProps = {
  entry: ShownEntry
  isVisible: boolean
  copyEntry: (entry: ShownEntry, action: CopyAction) => void
  openCopyToDateModal: (entry: ShownEntry) => void
  deleteEntry: (entry: ShownEntry) => void
  closeContextMenu: () => void
}

const ITEMS: [EntryMenuAction, TextEntry][] = [
  [COPY_DAY, TEXT.COPY_DAY],
  [COPY_WEEK, TEXT.COPY_WEEK],
  [COPY_REST, TEXT.COPY_REST_OF_WEEK],
  [COPY_DATE, TEXT.COPY_TO_DATE],
  [DELETE_ENTRY, TEXT.DELETE_LOGGED_HOURS],
]

/** What can be done with an entry that was pressed for long. */
export function ContextMenu({
  entry,
  isVisible,
  copyEntry,
  openCopyToDateModal,
  deleteEntry,
  closeContextMenu,
}: ContextMenuProps) {
  const colors = useOldThemedColors()
  const { bottom } = useSafeAreaInsets()
  const styles = buildStyles(colors, bottom)
  const [later, handleHidden] = useOnceGone()

  const close = () => {
    later()
    closeContextMenu()
  }
  const choose = (action: EntryMenuAction) => {
    later(() => {
      if (action === DELETE_ENTRY) deleteEntry(entry)
      else if (action === COPY_DATE) openCopyToDateModal(entry)
      else copyEntry(entry, action)
    })
    closeContextMenu()
  }

  return (
    <Overlay
      isVisible={isVisible}
      onBack={close}
      onHidden={() => setTimeout(handleHidden)}
      duration={DURATION}
      label={entry.activity.name}
    >
      {progress => (
        <>
          {isVisible && <Backdrop progress={progress} onPress={close} />}
          <View pointerEvents="box-none" style={styles.screen}>
            <Animated.View style={[styles.menu, { opacity: progress }]}>
              {ITEMS.map(([action, textKey], index) => {
                const isDelete = action === DELETE_ENTRY
                return (
                  <Touchable
                    key={action}
                    onPress={() => choose(action)}
                    style={[styles.item, index < ITEMS.length - 1 && styles.notLast]}
                  >
                    <Icon
                      iconSet="MaterialCommunityIcons"
                      name={isDelete ? 'delete' : 'content-copy'}
                      size={Base.sizes.icon_small}
                      color={isDelete ? DELETE_COLOR : colors.icon_light}
                    />
                    <Text textKey={textKey} style={[styles.label, isDelete && styles.delete]} />
                  </Touchable>
                )
              })}
            </Animated.View>
          </View>
        </>
      )}
    </Overlay>
  )
}

const DURATION = 200
const DELETE_COLOR = Colors.OLD_PALETTE.RUST_500_RGBA

/** A card that floats above the screen's edge. */
const buildIosStyles = ({ border }: OldThemedColorSet, bottom: number) =>
  StyleSheet.create({
    menu: {
      marginBottom: bottom + Base.spacing.md,
      marginHorizontal: Base.spacing.lg,
      borderRadius: 12,
    },
    notLast: { borderBottomWidth: 1, borderBottomColor: border },
  })

/** A sheet that stands on the screen's edge. */
const buildAndroidStyles = (_: OldThemedColorSet, bottom: number) =>
  StyleSheet.create({
    menu: { paddingBottom: bottom, borderTopLeftRadius: 8, borderTopRightRadius: 8 },
    notLast: {},
  })

function buildStyles(colors: OldThemedColorSet, bottom: number) {
  const { background, text } = colors.contextMenu
  const platform = (Platform.OS === 'ios' ? buildIosStyles : buildAndroidStyles)(colors, bottom)
  return {
    ...platform,
    ...StyleSheet.create({
      screen: { flex: 1, justifyContent: 'flex-end' },
      menu: {
        ...platform.menu,
        ...edge(colors.border),
        overflow: 'hidden',
        backgroundColor: background,
      },
      item: {
        flexDirection: 'row',
        alignItems: 'center',
        columnGap: Base.spacing.md,
        padding: Base.spacing.md,
      },
      label: { flexShrink: 1, fontSize: Mixins.scale(16), color: text },
      delete: { color: DELETE_COLOR },
    }),
  }
}
