/*
 * Builds whole HTML pages as answers, escaping the values put into them. Markup comes from the
 * `html` tag, which sends each value through `write` and wraps the joined text in `Html`, so
 * templates can be nested without being escaped twice. `notice` fills a section this way and hands
 * it to `page`, which sets it in the document with `STYLE` and passes the finished string to
 * `answer`. The page's own `content-type` replaces one of the same name in `headers`.
 */
import { answer } from './answer.ts'
import { asText } from './members.ts'

/** Text that is HTML already. */
class Html {
  readonly text: string

  constructor(text: string) {
    this.text = text
  }
}

/**
 * The single quote is not among them, so a value inside an attribute needs double quotes around
 * it.
 */
const SIGNS: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' }

function write(value: unknown): string {
  // This has to come first: `asText` gives nothing for objects, so nested markup would vanish
  // below. A plain object with a `text` member satisfies the type but not this check.
  if (value instanceof Html) return value.text
  // Joined without a separator, since an array turned straight into text would put commas between
  // the paragraphs of `notice`.
  if (Array.isArray(value)) return value.map(write).join('')
  // Lets a template say `condition && html`: false leaves no trace, while 0 is still written as
  // "0". Null and undefined end up empty through `asText`.
  if (value === false) return ''
  return asText(value).replace(/[&<>"]/g, sign => SIGNS[sign] ?? sign)
}

/** HTML in which every value put in is text, unless it was written by `html` itself. */
export const html = (parts: TemplateStringsArray, ...values: unknown[]) =>
  new Html(String.raw({ raw: parts }, ...values.map(write)))

/**
 * Wrapped in `Html` because browsers don't decode entities inside a style element, so an escaped
 * sign would spoil its rule. The dark scheme swaps the variables alone; a colour written directly
 * into a rule would stay the same in both. The negative margins of `ul` undo the 20px padding of
 * `section`, so the two must change together.
 */
const STYLE = new Html(`
  :root { color-scheme: light dark; --ink: #12263a; --soft: #566878; --line: #d5dde4;
    --paper: #fff; --ground: #f1f5f8; --mark: #0a5ad0; --on-mark: #fff; --fault: #b3261e }
  @media (prefers-color-scheme: dark) { :root { --ink: #eef3f7; --soft: #a9b8c5; --line: #33475a;
    --paper: #17293a; --ground: #0d1a27; --mark: #8ab8ff; --on-mark: #0d1a27; --fault: #ffb4ab } }
  * { box-sizing: border-box }
  body { margin: 0; background: var(--ground); color: var(--ink);
    font: 16px/1.5 system-ui, -apple-system, 'Segoe UI', Roboto, sans-serif }
  main { max-width: 440px; margin: 0 auto; padding: 24px 16px 40px }
  .brand { font-weight: 700; letter-spacing: .02em; color: var(--mark); margin: 0 0 16px }
  section { background: var(--paper); border: 1px solid var(--line); border-radius: 12px;
    padding: 20px; margin-bottom: 16px }
  h1 { font-size: 24px; line-height: 1.25; margin: 0 0 8px; overflow-wrap: anywhere }
  h2 { font-size: 16px; margin: 0 0 4px }
  p { margin: 0 0 12px } p:last-child { margin: 0 }
  .soft { color: var(--soft); font-size: 14px }
  .fault { color: var(--fault); font-weight: 600 }
  label { display: block; font-weight: 600; margin: 16px 0 4px }
  input { width: 100%; min-height: 48px; padding: 0 12px; font: inherit; color: inherit;
    background: var(--paper); border: 1px solid var(--soft); border-radius: 8px }
  button { width: 100%; min-height: 48px; padding: 8px 16px; font: inherit; font-weight: 600;
    border-radius: 8px; border: 1px solid var(--mark); color: var(--mark); background: none;
    cursor: pointer }
  .first { background: var(--mark); color: var(--on-mark); margin: 20px 0 8px }
  :focus-visible { outline: 3px solid var(--mark); outline-offset: 2px }
  ul { list-style: none; margin: 12px -20px -20px; padding: 0 }
  li { border-top: 1px solid var(--line) }
  li button { border: 0; border-radius: 0; text-align: left; color: inherit; padding: 10px 20px }
  li button:hover { background: var(--ground) }
  li:last-child button { border-radius: 0 0 12px 12px }
  li span { display: block; font-weight: 400; color: var(--soft); font-size: 14px }
  dl { margin: 16px 0 0 } dt { color: var(--soft); font-size: 14px }
  dd { margin: 0 0 12px; overflow-wrap: anywhere } dd:last-child { margin: 0 }
`)

/** A page for a person, on a phone first. */
export const page = (title: string, content: Html, { status = 200, headers = {} } = {}) =>
  answer({
    status,
    headers: { ...headers, 'content-type': 'text/html; charset=utf-8' },
    body: html`<!doctype html>
      <html lang="nb">
        <head>
          <meta charset="utf-8" />
          <meta name="viewport" content="width=device-width, initial-scale=1" />
          <link rel="icon" href="data:," />
          <title>${title}</title>
          <style>
            ${STYLE}
          </style>
        </head>
        <body>
          <main>${content}</main>
        </body>
      </html>`.text,
  })

/** A page with a heading and a few sentences. */
export const notice = (title: string, sentences: string[], options?: { status?: number }) =>
  page(
    title,
    html`<section>
      <h1>${title}</h1>
      ${sentences.map(sentence => html`<p>${sentence}</p>`)}
    </section>`,
    options,
  )
