import type { Requests } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { add_runs, type Run } from './calendar'
import type { Handlers, Visit } from './define'
import { add_dots, type Dots } from './dots'
import { add_shown, type Shown } from './faces'
import { add_givers, type Gives } from './give'
import { add_login, type Login } from './logins'

/** What a file in ./handlers may export. */
interface HandlerFile {
  handlers?: Handlers
  gives?: Gives
  dots?: Dots
  runs?: readonly Run[]
  shown?: Shown
  login?: Login
}

type Handler = (ask: never, visit: Visit) => object

const failing =
  (why: string): Handler =>
  () => {
    throw new Error(why)
  }

/** One unfinished file must not stop the work on all others: what is wrong is told, and the rest is served. */
export async function gather(files: Record<string, () => Promise<HandlerFile>>) {
  const handlers = new Map<string, Handler>()
  const owners = new Map<string, string>()
  const faults: string[] = []

  function add(file: string, name: string, handler: Handler): void {
    const t = OZ_NETS[name as keyof Requests]
    const twice = owners.has(t) && `${name} has a handler in ${owners.get(t)} and one in ${file}`
    if (twice) faults.push(twice)
    owners.set(t, file)
    handlers.set(t, twice ? failing(twice) : handler)
  }

  // All are asked for at once, and taken in the order of their names.
  const loads = Object.values(files).map((load) => load())
  await Promise.allSettled(loads)
  for (const [index, file] of Object.keys(files).entries())
    try {
      const { handlers: own = {}, gives = {}, dots = {}, runs = [], shown, login } = (await loads[index]) ?? {}
      for (const [name, handler] of Object.entries(own)) add(file, name, handler)
      add_givers(gives)
      add_dots(dots)
      add_runs(runs)
      if (shown) add_shown(shown)
      if (login) add_login(login)
    } catch (error) {
      faults.push(`${file} is left out: ${error}`)
    }
  return { handlers, faults }
}

export const { handlers, faults } = await gather(
  import.meta.glob<HandlerFile>(['./handlers/*.ts', '!./handlers/*.test.ts']),
)
for (const fault of faults) console.warn(fault)

// What the files register cannot be taken back.
import.meta.hot?.accept(() => location.reload())
