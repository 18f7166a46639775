/*
 * Opens pages in the lab, runs scripts on their `bench` object and turns the numbers that come
 * back into figures. Some functions measure two subjects against each other, in two tabs at once
 * or in one tab by turns; the rest take a single subject through `each`, or let the page do its
 * own timing. All of them go through `own`, because the scripts need a page that has finished
 * opening.
 */
import type { bench_cells } from '#ui/cells/bench'
import { at_once, type Figure, in_turn, median } from './Figure'
import type { Lab } from './Lab'
import type { Tab } from './Tab'

const ROUNDS = 15
const FRAMES = 30

/** The page with the client's code, ready for what `pages/own.ts` offers. */
export async function own(lab: Lab): Promise<Tab> {
  const tab = await lab.tab('own')
  // The page sets `ready` last, after its content and the forbidden words. `bench` exists earlier,
  // so its mere presence would not be enough to wait for.
  await tab.page.waitForFunction('globalThis.ready')
  return tab
}

export async function frame(lab: Lab): Promise<Figure> {
  const client = await own(lab)
  const bare = await lab.tab('bare')
  // Both pages offer `open_cells` and `frames` under the same name, so one script serves both. The
  // cells are opened once, before the rounds, and stay out of the measured time.
  for (const { page } of [client, bare]) await page.evaluate('bench.open_cells()')
  const draw = (tab: Tab) => () => tab.cpu(`bench.frames(${FRAMES})`, FRAMES)
  const [value, beside] = await at_once(ROUNDS, draw(client), draw(bare))
  return { what: 'a frame with 1,000 pictures and 200 texts, 300 of them moving', value, beside, unit: 'ms', most: 1.3 }
}

export async function list(lab: Lab): Promise<Figure> {
  const tab = await own(lab)
  // Both lengths share one tab and each opening replaces the other's list, so they must go in
  // turn. Opening stays outside `cpu`. The last of 30 frames stands at 29 * 35 = 1,015, far from
  // the end of even 100 rows of 70.
  const scroll = (rows: number) => async () => {
    await tab.page.evaluate(`bench.open_list(${rows})`)
    return tab.cpu(`bench.scroll(${FRAMES})`, FRAMES)
  }
  const [value, beside] = await in_turn(ROUNDS, scroll(5000), scroll(100))
  return { what: 'a frame of scrolling through 5,000 rows', value, beside, name: '100 rows', unit: 'ms', most: 1.2 }
}

export async function grey(lab: Lab): Promise<Figure> {
  const { page } = await own(lab)
  const [greyed, plain] = await page.evaluate<[number, number]>(
    'bench.draws(true).then(async (greyed) => [greyed, await bench.draws(false)])',
  )
  // The difference is the figure: 14 calls greyed and 11 plain would give 3.
  return { what: '300 greyed cells, more than ungreyed', value: greyed - plain, unit: 'draw calls', most: 5 }
}

export async function* cells(lab: Lab): AsyncGenerator<Figure> {
  const { page } = await own(lab)
  const { cells, bare, frame } = await page.evaluate<ReturnType<typeof bench_cells>>('bench.cells()')
  yield { what: 'opening a grid of 200 item cells', value: cells, beside: bare, unit: 'ms', most: 1.5 }
  yield { what: 'a frame of scrolling through them', value: frame, unit: 'ms', most: 16 }
}

export async function clothes(lab: Lab): Promise<Figure> {
  const { page } = await own(lab)
  const [value, beside] = await page.evaluate<[number, number]>('bench.try_on()')
  return { what: 'from a tap to the figure in new clothes', value, beside, name: 'a hero', unit: 'ms', most: 1.5 }
}

/** The processor's ms for one of so many calls. */
async function each(lab: Lab, script: string, times: number): Promise<number> {
  const tab = await own(lab)
  const all: number[] = []
  // The rounds run one after the other in the same tab, and the median keeps a single slow round
  // from shifting the result.
  for (let round = 0; round < ROUNDS; round++) all.push(await tab.cpu(script, times))
  return median(all)
}

/**
 * The count in the script and the one handed to `each` must agree, or the time for one call comes
 * out wrong.
 */
export const notice = async (lab: Lab): Promise<Figure> => ({
  what: 'a notice to 300 mediators',
  value: await each(lab, 'bench.send_notices(1000)', 1000),
  unit: 'ms',
  most: 0.1,
})

export const scene = async (lab: Lab): Promise<Figure> => ({
  what: 'a change between two small scenes',
  value: await each(lab, 'bench.change_scenes(10)', 10),
  unit: 'ms',
  most: 16,
})

export const pack = async (lab: Lab): Promise<Figure> => ({
  what: 'a megabyte of text packed and unpacked',
  value: await each(lab, 'bench.pack()', 1),
  unit: 'ms',
  most: 500,
})

export const check = async (lab: Lab): Promise<Figure> => ({
  what: 'a message of 300 characters against 20,000 forbidden words',
  value: await each(lab, 'bench.check(100)', 100),
  unit: 'ms',
  most: 1,
})
