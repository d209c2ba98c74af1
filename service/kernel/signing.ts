import { link, mkdir, readFile, rm, writeFile } from 'node:fs/promises'
import { fileURLToPath } from 'node:url'
import { SignJWT, exportJWK, generateKeyPair, importJWK, jwtVerify } from 'jose'
import type { JWK, JWTPayload } from 'jose'
import { newToken } from './sessions.ts'
import { now } from './time.ts'

// One key for all services of this checkout, so that each takes what another has signed. It is made
// on first use and never part of the repository.
const FOLDER = fileURLToPath(new URL('../../node_modules/.cache/ledgora-service/', import.meta.url))
const FILE = `${FOLDER}signing-key.json`
const ALGORITHM = 'RS256'

async function makeKey() {
  const { privateKey } = await generateKeyPair(ALGORITHM, { extractable: true })
  const draft = `${FOLDER}${newToken()}`
  await mkdir(FOLDER, { recursive: true })
  await writeFile(draft, JSON.stringify(await exportJWK(privateKey)), { mode: 0o600 })
  // Of two services that start together, the first one's key holds.
  await link(draft, FILE).catch(() => undefined)
  await rm(draft)
  return readFile(FILE, 'utf8')
}

async function readKeys() {
  const secret = JSON.parse(await readFile(FILE, 'utf8').catch(makeKey)) as JWK
  const open: JWK = {
    kty: secret.kty,
    n: secret.n,
    e: secret.e,
    alg: ALGORITHM,
    use: 'sig',
    kid: '1',
  }
  return {
    open,
    signing: await importJWK(secret, ALGORITHM),
    checking: await importJWK(open, ALGORITHM),
  }
}

let keys: ReturnType<typeof readKeys> | undefined
const theKeys = () => (keys ??= readKeys())

/** The public half, for whoever wants to check a signature. */
export const publicKey = async () => (await theKeys()).open

export async function sign(claims: JWTPayload, seconds: number) {
  const time = Math.floor(now().getTime() / 1000)
  return new SignJWT({ ...claims, iat: time, exp: time + seconds })
    .setProtectedHeader({ alg: ALGORITHM, kid: '1' })
    .sign((await theKeys()).signing)
}

/** The claims of a token that was signed here and still holds. */
export async function readSigned(token: string): Promise<JWTPayload | undefined> {
  const { checking } = await theKeys()
  return jwtVerify(token, checking, { algorithms: [ALGORITHM], currentDate: now() }).then(
    ({ payload }) => payload,
    () => undefined,
  )
}
