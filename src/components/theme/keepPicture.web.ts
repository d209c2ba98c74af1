import { whenIdle } from '@/platform/idle'
import type { PictureName } from './pictures'

/** As long as the page holds a picture, it doesn't ask for it again. */
const kept: HTMLImageElement[] = []

export async function keepPicture(name: PictureName) {
  await whenIdle()
  const picture = new Image()
  picture.src = `/pictures/${name}.svg`
  kept.push(picture)
}
