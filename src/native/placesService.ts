import { missReading } from '@/api/contact'
import { config } from '@/config'
import { inTime } from '@/platform/longestWait'

export type PlaceSuggestion = { id: string; description: string }

/** The id is there when the place is a known one. */
export type Coordinates = { id?: string; latitude: number; longitude: number }

export type PlaceImage = { imagePath?: string; imageAttributions?: string }

async function ask<T>(question: string, values: Record<string, string>): Promise<T> {
  const query = new URLSearchParams(values).toString()
  const asking = inTime(fetch(`${config.SERVER_URL}/places/${question}?${query}`))
  asking.catch(missReading)
  const answer = await asking
  if (!answer.ok) throw new Error(`The places service answered ${answer.status}`)
  return (await answer.json()) as T
}

const images = new Map<string, Promise<PlaceImage>>()

/** Places as the service knows them. */
export const placesService = {
  autocompleteFromText: (text: string) => ask<PlaceSuggestion[]>('suggest', { text }),

  getCoordinatesByAddress: (address: string, id?: string) =>
    ask<Coordinates>('coordinates', { address, ...(id && { id }) }),

  getAddressByCoordinates: async (latitude: number, longitude: number) => {
    const values = { latitude: String(latitude), longitude: String(longitude) }
    return (await ask<{ address: string }>('address', values)).address
  },

  /** A list of trips asks for the same towns again and again. */
  loadImage(text: string) {
    const known = images.get(text)
    if (known) return known
    const image = ask<PlaceImage>('image', { text })
    images.set(text, image)
    image.catch(() => images.delete(text))
    return image
  },

  clearCache: () => {
    images.clear()
    return Promise.resolve()
  },
}
