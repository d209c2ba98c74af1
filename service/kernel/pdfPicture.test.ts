import assert from 'node:assert/strict'
import { deflateSync, inflateSync } from 'node:zlib'
import { test } from '../testing.ts'
import { readPicture } from './pdfPicture.ts'

function chunk(type: string, data: Uint8Array) {
  const length = Buffer.alloc(4)
  length.writeUInt32BE(data.length)
  return Buffer.concat([length, Buffer.from(type), data, Buffer.alloc(4)])
}

test('a picture that can be seen through lies on white, however its rows were packed', async () => {
  // The same two dots in each row, told as a difference from other ones: from none, from the one
  // above, from the one before, from the middle of both, and from the nearest neighbour.
  const rows = [
    [0, 200, 100, 50, 255, 0, 0, 0, 128],
    [2, 0, 0, 0, 0, 0, 0, 0, 0],
    [1, 200, 100, 50, 255, 56, 156, 206, 129],
    [3, 100, 50, 25, 128, 156, 206, 231, 193],
    [4, 0, 0, 0, 0, 0, 0, 0, 0],
  ]
  const png = Buffer.concat([
    Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'),
    chunk('IHDR', Buffer.from([0, 0, 0, 2, 0, 0, 0, rows.length, 8, 6, 0, 0, 0])),
    chunk('IDAT', deflateSync(Buffer.from(rows.flat()))),
  ])
  const picture = readPicture(png)
  assert.ok(picture)
  const row = [200, 100, 50, 127, 127, 127]
  assert.deepEqual([...inflateSync(picture.data)], Array(rows.length).fill(row).flat())
  assert.equal(readPicture(png.subarray(0, -20)), undefined, 'one that breaks off is none')
})
