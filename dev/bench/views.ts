import { availableParallelism } from 'node:os'
import { basename } from 'node:path'
import type { bench_cells } from '#ui/cells/bench'
import { serveStudio } from '../gallery/server'
import type { Figure } from './Figure'
import type { Lab } from './Lab'
import type { Tab } from './Tab'

/** The machine needs the rest for pictures. */
const TABS = Math.max(2, availableParallelism() - 2)
const ROUNDS = 3
const NAMED = 5
/** In item grids. A view that needs no more makes neither figure: it is not opened again to find its quickest time. */
const QUICK = 3
/** In item grids. A slower one is named at once. */
const SLOW = 10

interface Opening {
  name: string
  ms: number
}

/** The processor's ms for each state of the file, the quickest of a few times after the first. `grid` is what the item grid needs. */
async function open_states(tab: Tab, path: string, grid: number): Promise<Opening[]> {
  const openings: Opening[] = []
  for (const state of await tab.page.evaluate<string[]>(`gallery.states_of('${path}')`)) {
    const name = `${basename(path, '.states.ts')} ${state}`
    let ms = Number.POSITIVE_INFINITY
    try {
      const begin = () => tab.page.evaluate(`gallery.begin('${path}', '${state}')`)
      // The first state of a page fetches the whole game. Where that takes too long, it is there the second time.
      await begin().catch(begin)
      for (let round = 0; round < ROUNDS && ms > QUICK * grid; round++) {
        ms = Math.min(ms, await tab.cpu('gallery.open()', 1))
        await tab.page.evaluate('gallery.close()')
      }
      await tab.page.evaluate('gallery.end()')
      openings.push({ name, ms })
      if (ms > SLOW * grid) console.log(`          ${name} needs ${(ms / grid).toFixed(1)} item grids`)
    } catch (error) {
      console.error(`${name} is left out: ${error}`)
    }
  }
  return openings
}

/** The ms of an item grid while all pages work, as they do when they open views: each slows the others down. */
async function grid_among(tabs: readonly Tab[]): Promise<number> {
  const open_grid = ({ page }: Tab) => page.evaluate<ReturnType<typeof bench_cells>>('bench.cells()')
  const grids = await Promise.all(tabs.map(open_grid))
  const times = grids.map(({ cells }) => cells).sort((one, other) => one - other)
  return times[Math.floor(times.length / 2)] ?? 0
}

/** All states of the gallery, with code and pictures at hand, beside a grid of item cells. */
export async function* views(lab: Lab): AsyncGenerator<Figure> {
  // What was built for other figures has left this process in production mode, where features come in another way.
  process.env.NODE_ENV = 'development'
  const studio = await serveStudio(false)
  const enter = async (): Promise<Tab> => {
    const tab = await lab.visit(`${studio.resolvedUrls?.local[0]}dev/bench/pages/own.html`)
    await tab.page.waitForFunction('globalThis.ready')
    await tab.page.evaluate(`import('/dev/bench/pages/views.ts').then((views) => { globalThis.gallery = views })`)
    return tab
  }
  const first = await enter()
  const paths = await first.page.evaluate<string[]>('gallery.paths()')
  const tabs = [first, ...(await Promise.all(Array.from({ length: TABS - 1 }, enter)))]
  const cells = await grid_among(tabs)
  const openings: Opening[] = []
  const work = async (tab: Tab) => {
    for (let path = paths.pop(); path; path = paths.pop()) openings.push(...(await open_states(tab, path, cells)))
    await tab.close()
  }
  await Promise.all(tabs.map(work))
  await studio.close()

  openings.sort((one, other) => other.ms - one.ms)
  const times = openings.map(({ ms }) => ms)
  const slowest = openings.slice(0, NAMED).map(({ name, ms }) => `${name} ${(ms / cells).toFixed(1)}`)
  const grid = { beside: cells, name: '200 item cells', unit: 'ms' } as const
  yield { what: '95 of 100 views open', value: times[Math.floor(times.length / 20)] ?? 0, ...grid, most: 5 }
  yield { what: `the slowest view (${slowest.join(', ')})`, value: times[0] ?? 0, ...grid, most: 15 }
}
