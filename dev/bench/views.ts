import { availableParallelism } from 'node:os'
import { basename } from 'node:path'
import { serveStudio } from '../gallery/server'
import { type Figure, median } from './Figure'
import type { Lab } from './Lab'
import type { Tab } from './Tab'

/** The machine needs the rest for pictures. */
const TABS = Math.max(2, availableParallelism() - 2)
const ROUNDS = 3
const GRID_ROUNDS = 41
const NAMED = 5
/** ms between two item grids. */
const GRID_APART = 5000
/** In item grids. A view that needs no more makes neither figure: it is not opened again to find its quickest time. */
const QUICK = 3
/** In item grids. A slower one is named at once. */
const SLOW = 10

interface Opening {
  name: string
  ms: number
}

/** The processor's ms for the quickest of so many openings, or for the first that takes no more than `enough`. */
async function quickest(tab: Tab, rounds: number, enough = 0): Promise<number> {
  let ms = Number.POSITIVE_INFINITY
  for (let round = 0; round < rounds && ms > enough; round++) {
    ms = Math.min(ms, await tab.cpu('gallery.open()', 1))
    await tab.page.evaluate('gallery.close()')
  }
  return ms
}

/** The processor's ms for each state of the file, the quickest of a few times after the first. `grid` is what the item grid needs. */
async function open_states(tab: Tab, path: string, grid: number): Promise<Opening[]> {
  const openings: Opening[] = []
  for (const state of await tab.page.evaluate<string[]>(`gallery.states_of('${path}')`)) {
    const name = `${basename(path, '.states.ts')} ${state}`
    try {
      const begin = () => tab.page.evaluate(`gallery.begin('${path}', '${state}')`)
      // The first state of a page fetches the whole game. Where that takes too long, it is there the second time.
      await begin().catch(begin)
      const ms = await quickest(tab, ROUNDS, QUICK * grid)
      await tab.page.evaluate('gallery.end()')
      openings.push({ name, ms })
      if (ms > SLOW * grid) console.log(`          ${name} needs ${(ms / grid).toFixed(1)} item grids`)
    } catch (error) {
      console.error(`${name} is left out: ${error}`)
    }
  }
  return openings
}

/** The processor's ms for an item grid. */
async function open_grid(tab: Tab): Promise<number> {
  await tab.page.evaluate('gallery.begin_grid()')
  return quickest(tab, GRID_ROUNDS)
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
  const beside = await enter()
  const paths = await beside.page.evaluate<string[]>('gallery.paths()')
  const grids = [await open_grid(beside)]
  // Pages slow each other down, and the machine is busier at times: the grid is opened again and again meanwhile.
  const open_grids = async () => {
    while (paths.length) {
      await beside.page.waitForTimeout(GRID_APART)
      grids.push(await open_grid(beside))
    }
    await beside.close()
  }
  const openings: Opening[] = []
  const work = async (tab: Tab) => {
    for (let path = paths.pop(); path; path = paths.pop())
      openings.push(...(await open_states(tab, path, median(grids))))
    await tab.close()
  }
  const tabs = await Promise.all(Array.from({ length: TABS }, enter))
  await Promise.all([open_grids(), ...tabs.map(work)])
  await studio.close()

  const cells = median(grids)
  openings.sort((one, other) => other.ms - one.ms)
  const times = openings.map(({ ms }) => ms)
  const slowest = openings.slice(0, NAMED).map(({ name, ms }) => `${name} ${(ms / cells).toFixed(1)}`)
  const grid = { beside: cells, name: '200 item cells', unit: 'ms' } as const
  yield { what: '95 of 100 views open', value: times[Math.floor(times.length / 20)] ?? 0, ...grid, most: 5 }
  yield { what: `the slowest view (${slowest.join(', ')})`, value: times[0] ?? 0, ...grid, most: 15 }
}
