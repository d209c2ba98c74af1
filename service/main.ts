import { fork } from 'node:child_process'
import { once } from 'node:events'
import { fileURLToPath } from 'node:url'

export interface RunningService {
  /** "http://localhost:" and the port. */
  origin: string
  close: () => Promise<void>
}

/** Starts a service with data of its own, in a process of its own; port 0 takes a free one. */
export async function startService(port = 0): Promise<RunningService> {
  const service = fork(fileURLToPath(import.meta.url), {
    env: { ...process.env, PORT: String(port) },
    execArgv: [],
    stdio: 'inherit',
  })
  const ended = once(service, 'exit')
  const told = await Promise.race([once(service, 'message'), ended.then(() => undefined)])
  if (!told) throw new Error(`The service did not start on port ${port}.`)
  return {
    origin: String(told[0]),
    close: async () => {
      service.kill()
      await ended
    },
  }
}

async function listen(port: number) {
  const { createServer } = await import('./server.ts')
  const server = await createServer()
  // Unless somebody wishes more, the loopback address alone, in both of its spellings.
  await server.listen({ port, host: process.env.SERVICE_HOST || 'localhost' })
  const address = server.server.address()
  return `http://localhost:${typeof address === 'object' ? address?.port : port}`
}

if (import.meta.main) {
  const port = Number(process.env.PORT || 4010)
  try {
    const origin = await listen(port)
    if (process.send) {
      // Whoever started this process hears where it listens, and takes it with him.
      process.send(origin)
      process.once('disconnect', () => process.exit())
    } else {
      console.log(`The local service answers at ${origin}`)
    }
  } catch (error) {
    const isTaken = error instanceof Error && 'code' in error && error.code === 'EADDRINUSE'
    console.error(
      isTaken ? `Port ${port} is taken. Choose another: PORT=${port + 1} npm run service` : error,
    )
    process.exit(1)
  }
}
