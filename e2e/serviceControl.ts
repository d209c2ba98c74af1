type Rule = {
  path: string
  method?: string
  query?: Record<string, string>
  status?: number
  body?: unknown
  merge?: unknown
  delay?: number
  drop?: boolean
  /** The request is carried out, but its answer never arrives. */
  loseAnswer?: boolean
  times?: number
}

export type Received = {
  n: number
  method: string
  path: string
  query: Record<string, string>
  body: unknown
  status: number
}

/** The local service's back door: refuse, delay or drop requests, and look at what it holds. */
export function serviceControl(origin: string) {
  const ask = async (method: string, path: string, body?: unknown) => {
    const answer = await fetch(`${origin}/control/${path}`, {
      method,
      ...(body !== undefined && {
        body: JSON.stringify(body),
        headers: { 'Content-Type': 'application/json' },
      }),
    })
    if (!answer.ok) throw new Error(`${method} control/${path}: ${answer.status}`)
    const text = await answer.text()
    return text ? JSON.parse(text) : undefined
  }
  return {
    reset: (now?: string) => ask('POST', 'reset', { now }),
    /** The next request that fits is answered this way. */
    rule: (rule: Rule) => ask('POST', 'rules', rule),
    clearRules: () => ask('DELETE', 'rules'),
    requests: (): Promise<Received[]> => ask('GET', 'requests'),
    forgetRequests: () => ask('DELETE', 'requests'),
    /** `records('entry?employee=101')` reads a table past all rights. */
    records: (table: string) => ask('GET', `records/${table}`),
    add: (table: string, record: unknown) => ask('POST', `records/${table}`, record),
    change: (table: string, record: unknown) => ask('PATCH', `records/${table}`, record),
    remove: (table: string) => ask('DELETE', `records/${table}`),
    /** Sends a push message to the devices of an employee. */
    push: async (employeeId: number, category: string, type: string) => {
      const devices: { hookTokenId: string }[] = await ask(
        'GET',
        `records/device?employeeId=${employeeId}`,
      )
      for (const { hookTokenId } of devices)
        await fetch(`${origin}/functions/notifyEmployee?hookTokenId=${hookTokenId}`, {
          method: 'POST',
          headers: { 'Content-Type': 'application/json' },
          body: JSON.stringify({
            title: type,
            body: category,
            notificationCategory: category,
            notificationType: type,
          }),
        })
    },
  }
}

export type ServiceControl = ReturnType<typeof serviceControl>
