/*
 * Checks, against a service opened once for both tests, how long a trip is and what it costs, and
 * how places are found from a text or a position. Trips are asked for as employee 101, while
 * places are fetched with no token.
 */
import assert from 'node:assert/strict'
import { openService, test } from '../testing.ts'

const service = await openService()
const kari = await service.as(101)

const OSLO = { latitude: 59.9139, longitude: 10.7522 }

test('a trip gets its length and its tolls', async () => {
  const lookUp = async (latitude: number, vehicleType: string) =>
    (
      await kari.post('lookup/tripV2', {
        routePoints: [OSLO, { ...OSLO, latitude }],
        vehicleType,
      })
    ).value
  // A degree of latitude is 111 km, and a road longer by a third of that.
  const near = await lookUp(60.0139, 'CarDiesel')
  // 11.1 km times 1.3 is 14.5, short of the first station at 20 km, so `totalToll` has to be
  // missing altogether: strict equality fails on an extra key.
  assert.deepEqual(near, { distance: 14.5, tollStations: [] })
  // One degree gives 144.6 km, and (144.6 - 20) / 50 rounded up makes three stations.
  const { distance, totalToll, tollStations } = await lookUp(60.9139, 'TruckEuroV')
  assert.equal(distance, 144.6)
  assert.deepEqual(totalToll, { totalPrice: 3 * 78 })
  assert.deepEqual(
    tollStations.map((station: { distance: number }) => station.distance),
    [20, 70, 120],
  )
  assert.deepEqual(tollStations[0].prices, [{ price: 78, rushHoursToll: { price: 88 } }])
  assert.deepEqual((await lookUp(60.2, 'CarZeroEmission')).totalToll, { totalPrice: 16 })
})

test('places are found by what people write', async () => {
  const ask = async (path: string) => (await fetch(`${service.origin}/places/${path}`)).json()
  const [first] = await ask('suggest?text=troms')
  assert.equal(first.description, 'Tromsø, Norge')
  const found = await ask(`coordinates?address=${encodeURIComponent('Storgata 1, Tromsø')}`)
  assert.equal(found.id, first.id)
  const near = `latitude=${found.latitude + 0.1}&longitude=${found.longitude}`
  assert.deepEqual(await ask(`address?${near}`), { address: 'Tromsø, Norge' })
  // `ask` hands back only the parsed body, so this status is the one written in the JSON.
  assert.equal((await ask('coordinates?address=Atlantis')).status, 404)
  const { imagePath } = await ask(`image?text=${encodeURIComponent('Tromsø, Norge')}`)
  assert.equal((await fetch(imagePath)).headers.get('content-type'), 'image/png')
})
