import { randomUUID } from 'node:crypto'
import { readdirSync } from 'node:fs'
import { setTimeout as wait } from 'node:timers/promises'
import { fastify } from 'fastify'
import type { FastifyReply, FastifyRequest } from 'fastify'
import { answerControl } from './control.ts'
import { isAnswer } from './kernel/answer.ts'
import type { Answer } from './kernel/answer.ts'
import { Call } from './kernel/call.ts'
import {
  Failure,
  notFound,
  notSignedIn,
  suspended,
  unreadable,
  usualCode,
} from './kernel/failure.ts'
import { isObject } from './kernel/members.ts'
import { Query } from './kernel/query.ts'
import { keepRequest } from './kernel/requests.ts'
import { findRoute, segmentsOf } from './kernel/routes.ts'
import { merge, takeRule } from './kernel/rules.ts'
import type { Rule } from './kernel/rules.ts'
import { sessionTokens } from './kernel/sessions.ts'
import { resetData, tableOf } from './kernel/table.ts'
import { dateTimeOf, now } from './kernel/time.ts'
import { readUpload } from './kernel/upload.ts'
import type { Upload } from './kernel/upload.ts'
import { companies } from './resources/company.ts'
import { employees } from './resources/employee.ts'
import { checkRights } from './rights.ts'

const LARGEST_BODY = 200 * 1024 * 1024

/** What was asked, as far as it could be read. */
interface Asked {
  method: string
  path: string
  origin: string
  headers: FastifyRequest['headers']
  query: Query
  body?: unknown
  upload?: Upload
  /** Why the path or the body could not be read. */
  fault?: Failure
}

function read(request: FastifyRequest): Asked {
  const [address = '', queryText = ''] = splitOnce(request.originalUrl, '?')
  const headers = request.headers
  const host = /^[\w.:[\]-]+$/.test(headers.host ?? '') ? headers.host : 'localhost'
  const asked: Asked = {
    method: request.method,
    path: address,
    origin: `http://${host}`,
    headers,
    query: new Query(queryText),
  }
  try {
    const segments = segmentsOf(address).map(decodeURIComponent)
    asked.path = segments[0] === 'v2' ? segments.slice(1).join('/') : `/${segments.join('/')}`
    Object.assign(asked, readBody(request.body, String(headers['content-type'] ?? '')))
  } catch (error) {
    asked.fault = error instanceof Failure ? error : unreadable(String(error))
  }
  return asked
}

const splitOnce = (text: string, mark: string) => {
  const place = text.indexOf(mark)
  return place < 0 ? [text] : [text.slice(0, place), text.slice(place + 1)]
}

function readBody(body: unknown, type: string): Pick<Asked, 'body' | 'upload'> {
  if (!Buffer.isBuffer(body) || body.length === 0) return {}
  if (/^multipart\//i.test(type)) return { upload: readUpload(body, type) }
  const text = body.toString()
  // Command-line tools call a JSON body a form, too.
  const isForm = /^application\/x-www-form-urlencoded/i.test(type) && !/^\s*[[{]/.test(text)
  return { body: isForm ? Object.fromEntries(new URLSearchParams(text)) : JSON.parse(text) }
}

/** The body as the list of requests shows it. */
const shownBody = ({ body, upload }: Asked) =>
  upload
    ? {
        files: upload.files.map(({ name, type, bytes }) => ({ name, type, size: bytes.length })),
        ...upload.texts,
      }
    : body

/** The header holds the Base64 of "0:" and the token. */
const tokenIn = (header: string | undefined) =>
  Buffer.from(header ?? '', 'base64')
    .toString()
    .replace(/^[^:]*:/, '')

function signedIn(token: string) {
  const me = employees.get(sessionTokens.employeeOf(token))
  const company = companies.get(me?.company)
  if (!me || !company) throw notSignedIn()
  if (company.isSuspended) throw suspended()
  return { me, company }
}

type Found = ReturnType<typeof findRoute>

async function carryOut(asked: Asked, found: Found): Promise<Answer> {
  if (!found) {
    if (asked.fault) throw asked.fault
    console.warn(`Nothing answers ${asked.method} ${asked.path}`)
    throw notFound(asked.path)
  }
  const { route, params } = found
  const token = tokenIn(asked.headers.authorization)
  const who = route.isOpen ? undefined : signedIn(token)
  if (asked.fault) throw asked.fault
  const isRest = !route.path.startsWith('/')
  if (who && isRest) {
    checkRights(who.me, { method: asked.method, path: route.path, params }, asked.query, asked.body)
  }
  const call = new Call({ ...asked, params, token, signedIn: who })
  const result = await route.handle(call)
  if (isAnswer(result)) return result
  if (result === undefined) return { status: 204 }
  if (!isRest) return { body: result }
  const body = call.envelope(result)
  if (asked.method === 'POST') addAddress(result, body.value, `${call.origin}/v2/${call.path}`)
  return { status: asked.method === 'POST' ? 201 : 200, body }
}

/** A created record tells where it can be found. */
function addAddress(created: unknown, shown: unknown, path: string) {
  if (isObject(created) && tableOf(created) && isObject(shown)) {
    shown.url = `${path}/${String(created.id)}`
  }
}

function failed(error: unknown): Answer {
  const isKnown = error instanceof Failure
  if (!isKnown) console.error(error)
  const failure = isKnown ? error : new Failure(500, 'Noe gikk galt.')
  return { status: failure.status, body: failureBody(failure) }
}

export const failureBody = ({ status, code, message, developerMessage, sentences }: Failure) => ({
  status,
  code,
  message,
  developerMessage,
  requestId: randomUUID(),
  validationMessages: sentences.map(sentence => ({ message: sentence })),
})

async function answer(request: FastifyRequest, reply: FastifyReply) {
  const asked = read(request)
  if (asked.path.startsWith('/control/')) {
    return send(reply, await answerControl(asked).catch(failed))
  }
  const kept = keepRequest({
    time: dateTimeOf(now()),
    method: asked.method,
    path: asked.path,
    query: asked.query.all(),
    headers: asked.headers,
    body: shownBody(asked),
  })
  const found = findRoute(asked.method, asked.path)
  const rule = takeRule(asked.method, asked.path, found?.route.path, asked.query)
  if (rule?.delay) await wait(rule.delay)
  const hangUp = () => {
    request.raw.socket.destroy()
    return reply.hijack()
  }
  if (rule?.drop) return hangUp()
  const isSet = rule && (rule.status !== undefined || rule.body !== undefined)
  const made = isSet ? setAnswer(rule, asked, found) : await carryOut(asked, found).catch(failed)
  if (rule?.merge !== undefined && !isSet && isJson(made)) made.body = merge(made.body, rule.merge)
  kept.status = made.status ?? 200
  return rule?.loseAnswer ? hangUp() : send(reply, made)
}

/** The answer that a rule wants, without carrying anything out. */
function setAnswer({ status = 200, body }: Rule, asked: Asked, found: Found): Answer {
  if (status < 400) return { status, body }
  const instead = found?.route.whenRefused?.(
    new Call({ ...asked, params: found.params, token: '' }),
  )
  if (isAnswer(instead)) return instead
  return { status, body: body ?? failureBody(new Failure(status, '', { code: usualCode(status) })) }
}

const isJson = ({ body }: Answer) => typeof body !== 'string' && !(body instanceof Uint8Array)

function send(reply: FastifyReply, { status = 200, headers, body }: Answer) {
  reply.code(status).headers({ ...headers })
  if (body === undefined) return reply.send()
  if (!isJson({ body })) return reply.send(body)
  return reply.type('application/json; charset=utf-8').send(JSON.stringify(body))
}

/** Every file among the resources answers for its own part of the service. */
async function loadResources() {
  const folder = new URL('resources/', import.meta.url)
  const files = readdirSync(folder).filter(file => /(?<!\.test)\.ts$/.test(file))
  for (const file of files.sort()) await import(new URL(file, folder).href)
}

export async function createServer() {
  await loadResources()
  resetData()
  const server = fastify({
    bodyLimit: LARGEST_BODY,
    forceCloseConnections: true,
    // Paths are read here alone: a router of the framework's kind knows no "travelExpense/:deliver".
    rewriteUrl: () => '/',
  })
  server.removeAllContentTypeParsers()
  server.addContentTypeParser('*', { parseAs: 'buffer' }, (_request, body, done) => {
    done(null, body)
  })
  server.addHook('onRequest', async (request, reply) => {
    const { origin, 'access-control-request-headers': asked } = request.headers
    reply.headers({
      // A browser silently repeats what is dropped on a connection that it has used before.
      connection: 'close',
      'cache-control': 'no-store',
      vary: 'Origin',
      'access-control-allow-origin': origin ?? '*',
      'access-control-allow-credentials': 'true',
    })
    if (request.method !== 'OPTIONS') return
    reply.headers({
      'access-control-allow-methods': 'GET, POST, PUT, PATCH, DELETE',
      'access-control-allow-headers': asked ?? '',
    })
    return reply.code(204).send()
  })
  server.setErrorHandler((error: { statusCode?: number; message: string }, _request, reply) =>
    send(reply, failed((error.statusCode ?? 500) < 500 ? unreadable(error.message) : error)),
  )
  server.all('/', answer)
  return server
}
