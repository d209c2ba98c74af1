import { useEffect, useSyncExternalStore } from 'react'
import { observable } from '@/design-system/observable'
import { logger } from '@/utils/logger'

// A font with its list of glyphs is large, so it comes when the first of its icons is drawn.
const sources = {
  MaterialCommunityIcons: () => import('@expo/vector-icons/MaterialCommunityIcons'),
  MaterialIcons: () => import('@expo/vector-icons/MaterialIcons'),
  FontAwesome: () => import('@expo/vector-icons/FontAwesome'),
  SimpleLineIcons: () => import('@expo/vector-icons/SimpleLineIcons'),
  Ionicons: () => import('@expo/vector-icons/Ionicons'),
  Feather: () => import('@expo/vector-icons/Feather'),
  LdgIcons: () => import('./ldgIcons'),
}

export type IconSet = keyof typeof sources

type IconFont = { family: string; glyphs: Record<string, number | string> }

const fonts = observable<Partial<Record<IconSet, IconFont>>>({})
const loading = new Map<IconSet, Promise<void>>()

export const isIconSet = (iconSet: string): iconSet is IconSet => Object.hasOwn(sources, iconSet)

async function load(iconSet: IconSet) {
  try {
    const { default: font } = await sources[iconSet]()
    await font.loadFont()
    const loaded = { family: font.getFontFamily(), glyphs: font.getRawGlyphMap() }
    fonts.set({ ...fonts.get(), [iconSet]: loaded })
  } catch (failure) {
    // The next icon of this font tries again.
    loading.delete(iconSet)
    logger.log.warning(failure)
  }
}

/** Fetches a font ahead of its first icon. */
export function loadIconFont(iconSet: IconSet) {
  const started = loading.get(iconSet) ?? load(iconSet)
  loading.set(iconSet, started)
  return started
}

/** The font, once it is there. */
export function useIconFont(iconSet: IconSet) {
  const font = useSyncExternalStore(fonts.subscribe, () => fonts.get()[iconSet])
  useEffect(() => {
    void loadIconFont(iconSet)
  }, [iconSet])
  return font
}
