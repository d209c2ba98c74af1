import type { Position } from './position'

export const readPosition = (longestWait: number): Promise<Position> =>
  new Promise((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(
      ({ coords: { latitude, longitude } }) => resolve({ latitude, longitude }),
      reject,
      { enableHighAccuracy: true, maximumAge: 0, timeout: longestWait },
    ),
  )
