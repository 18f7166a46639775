/*
 * Drives AVGView through a four-line script with simulated taps and compares what it shows, and
 * which notices it causes, with what is expected. Before each test the game, the script table, the
 * proxies and the listener are set up anew, so `heard` starts empty. `open` then brings up one
 * chapter and fills `view`, and has to run before `press` or `said` can reach any node.
 */
import { beforeEach, expect, test } from 'vitest'
import { facade, notice } from '#core/facade/facade'
import { register_proxy } from '#core/facade/proxies'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_AVG } from '#core/names/stage'
import { set_table } from '#core/tables/testing'
import { stand_in } from '#core/testing'
import { LayerManager } from '#core/views/LayerManager'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { tap } from '#engine/testing'
import { loaded, open_game, pass } from '#ui/base/testing'
import { open_content } from '#ui/testing'
import { AVGProxy } from '../state/AVGProxy'
import { AVGView } from './AVGView'
import type { Option } from './choices'

/**
 * `{8}` is shown as the player's name, here Lan. The answer `Breakfast>c` leads to the line of
 * type c, after which reading goes on with what is left of a.
 */
const LINES = [
  { type: 'a', uname: '', content: 'Rain.', avatar: 0, jump: '' },
  { type: 'a', uname: 'Mei', content: 'Crown or breakfast, {8}?', avatar: 904, jump: 'Crown>b|Breakfast>c' },
  { type: 'a', uname: 'Mei', content: 'Well.', avatar: 904, jump: '' },
  { type: 'c', uname: '{8}', content: 'Breakfast.', avatar: 1, jump: '' },
]

/** What the dialogue has said at its end. */
let heard: unknown[][]
let view: AVGView | undefined

/** A finger on its middle, whatever lies above. */
async function press(node: DisplayNode | null | undefined): Promise<void> {
  // A missing node is not tapped, yet the time still passes, so the failure appears in the next
  // comparison.
  const middle = node?.toStage(node.width / 2, node.height / 2)
  if (middle) tap(middle.x, middle.y)
  await pass(300)
}

/** Who says what, and the answers. */
function said(): unknown[] {
  if (!view) return []
  const { speaker_g, speaker_t, word_ui, opt_list } = view
  const { txt } = word_ui as unknown as { txt: { text: string } }
  return [
    speaker_g.visible && speaker_t.text,
    txt.text,
    (opt_list.data as readonly Option[]).map(({ textflow }) => textflow[0]?.text),
  ]
}

beforeEach(async () => {
  await open_game({ AVGView })
  await open_content('')
  set_table(
    'GUIDEJQ',
    LINES.map((line) => ({ scene: '', yuyin: '', auto: 0, skip: 1, command: '', ...line })),
  )
  register_proxy('AVGProxy', new AVGProxy())
  stand_in('GameProxy', { user_name: 'Lan' })
  heard = []
  facade.registerMediator({
    listNotificationInterests: () => [OZ_NOTICE.NEXT_GUIDE, OZ_NOTICE.AVG_END],
    handleNotification: ({ name, type }) => heard.push([name, type]),
  })
})

async function open(chapter: string): Promise<void> {
  // NEXT_GUIDE in `heard` proves that the success callback ran.
  const param = { type: OZ_AVG.GUIDE, api: { value: chapter }, success: () => notice(OZ_NOTICE.NEXT_GUIDE) }
  LayerManager.pre_pop({ name: 'AVGView', param })
  await loaded()
  view = LayerManager.popedView.get('AVGView') as AVGView | undefined
}

/**
 * The order counts: `tell_end` runs the callback before it sends AVG_END.
 */
const END = [
  [OZ_NOTICE.NEXT_GUIDE, undefined],
  [OZ_NOTICE.AVG_END, OZ_AVG.GUIDE],
]

test('a dialogue is read line by line, by taps on its box, arrow, name or scenery; an answer chooses what follows', async () => {
  await open('a')
  await press(view?.con_g)
  expect(said()).toEqual([false, 'Rain.', []])
  await press(view?.more_p)
  await pass(3000)
  expect(said()).toEqual(['Mei', 'Crown or breakfast, Lan?', ['Crown', 'Breakfast']])
  // While answers are offered, a tap on the box does not move on. Element 1, counted from 0, is
  // Breakfast.
  await press(view?.con_g)
  await press(view?.opt_list.element(1))
  await pass(3000)
  expect(said()).toEqual(['Lan', 'Breakfast.', []])
  await press(view?.speaker_g)
  await pass(3000)
  expect([said()[1], heard]).toEqual(['Well.', []])
  await press(view?.tap_r)
  expect([heard, LayerManager.popedView.size]).toEqual([END, 0])
})

// No row has the type `nothing`, so that chapter opens without a line.
test.each(['a', 'nothing'])(
  'leaving a dialogue ends it like reading it, also one without a line: %s',
  async (chapter) => {
    await open(chapter)
    await press(view?.ok_b)
    await pass(100)
    expect([heard, LayerManager.popedView.size]).toEqual([END, 0])
  },
)
