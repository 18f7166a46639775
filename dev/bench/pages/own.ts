/** The client's own code, with a handle for each figure. */
import { Binary } from '#core/chat/Binary'
import { ApiTool } from '#core/tables/ApiTool'
import { words } from '#core/tools/words'
import { resources } from '#engine/pictures/resources'
import { openStage } from '#engine/testing'
import { change_scenes, send_notices } from '#ui/base/measures'
import { bench_cells } from '#ui/cells/bench'
import { open_content } from '#ui/testing'
import { art } from '../../../content/art/art'
import * as scenes from './scenes'

/** About a megabyte, as reports of battles are. */
const REPORT = JSON.stringify(
  Array.from({ length: 14_000 }, (_, id) => ({ id, name: `柳如烟${id}`, hurt: id * 37, skills: [id % 7] })),
)
/**
 * The sentence has 17 characters, so 20 copies make 340, which are cut to 300.
 */
const MESSAGE = '今夜月色甚好，不如同往御花园一游？'.repeat(20).slice(0, 300)

/** 20,000 forbidden words, which begin with 300 characters: those of the message, and others. */
function forbid_words(): void {
  // The message has 17 different characters, so n % 300 from 0 to 16 picks one of them and the
  // other 283 values fall back to the code point: n = 317 gives 0x4e11. The second character
  // differs for every n, so no word comes twice.
  const first = (n: number) => [...new Set(MESSAGE)][n % 300] ?? String.fromCharCode(0x4e00 + (n % 300))
  const list = Array.from({ length: 20_000 }, (_, n) => `${first(n)}${String.fromCharCode(0x4e00 + n)}禁`)
  ApiTool.add_json(list.join(','), 'MGZ')
}

Object.assign(globalThis, {
  bench: {
    ...scenes,
    send_notices,
    change_scenes,
    try_on: async () => (await import('./clothes')).try_on(),
    // This module and those below make their `Game` while they load, so they are imported only
    // when asked for. The caller gets the module with its functions.
    fight: () => import('./fight'),
    hall: () => import('./hall'),
    bag: () => import('./bag'),
    gems: () => import('./gems'),
    chat: () => import('./chat'),
    villa: () => import('./villa'),
    account: () => import('./account'),
    async cells() {
      await openStage()
      return bench_cells(() => performance.now())
    },
    // The time covers both directions and the comparison. A mismatch throws, so no figure comes
    // from broken packing.
    pack: () => Binary.lzw_decompress(Binary.lzw_compress(REPORT)) === REPORT || fail('Packed text comes back changed'),
    check(times: number) {
      for (let time = 0; time < times; time++) words.check(MESSAGE)
    },
  },
})

function fail(message: string): never {
  throw new Error(message)
}

/**
 * `ready` must stay the last step: if one before it fails, it is never set and whoever waits for
 * it does not begin.
 */
async function open(): Promise<void> {
  await openStage()
  resources.open(art)
  await open_content()
  forbid_words()
  Object.assign(globalThis, { ready: true })
}
void open()
