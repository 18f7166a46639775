/*
 * Checks titles, gem titles and standing figures on a test stage. Before each test the stage, the
 * art, the cast and the tables are opened afresh, and single tests then put a small cast, a spy or
 * another manifest in their place. The figure tests follow one XxkUI through several calls and
 * look at its children, mostly at the still picture named mn_p. Where time matters the clock is
 * stepped by hand.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { special_title_type } from '#core/names/views'
import { fresh_page } from '#core/testing'
import { clock } from '#engine/clock'
import { Animation } from '#engine/motion/Animation'
import { animations } from '#engine/motion/animations'
import type { Cast } from '#engine/motion/cast'
import { resources } from '#engine/pictures/resources'
import { openStage, type TestStage } from '#engine/testing'
import { art } from '../../../content/art/art'
import { cast } from '../../../content/art/motion/cast'
import { open_content } from '../testing'
import { GemTitleUI } from './GemTitleUI'
import { TitleUI } from './TitleUI'
import { XxkUI } from './XxkUI'

let stage: TestStage

/** Animations of these names, each with these clips of a second. */
const named = (names: string, ...clips: string[]): Cast => {
  // No bones or slots are needed, because the tests look only at names, clips and visibility.
  const armature = { name: '', bones: [], slots: [], clips: clips.map((name) => ({ name, frames: 30, times: 0 })) }
  // Names must match as whole words: with "someone someone_di" there is nothing for "someone_up",
  // and a name outside the list gives null.
  return (name) => (names.split(' ').includes(name) ? { armature, sheet: '', size: 1 } : null)
}

beforeEach(async () => {
  // Spies of the test before go first, so that the art is opened and looked up with the real
  // methods.
  vi.restoreAllMocks()
  stage = await openStage()
  fresh_page()
  resources.open(art)
  animations.open(cast)
  await open_content()
})

const { none, shps, bgsg } = special_title_type

test.each([
  ['a title', [401, none, ''], 'title401_png', '新晴之主'],
  ['a title that names somebody', [407, none, '叶红缨'], 'title407_png', '天下第一伞 叶红缨'],
  ['no title', [0, none, ''], '', ''],
  ['a wound, whatever the title', [401, shps, '叶红缨'], 'title-1_png', '负伤休养'],
  ['a closed land', [0, bgsg, ''], 'title7500_png', '闭关锁国'],
] as const)('%s', (_, [title, special, name], sign, words) => {
  const ui = stage.stage.addChild(new TitleUI())
  ui.set_data(102)
  // The second call must replace whatever the first one left, which matters most in the row
  // without a title.
  ui.set_data(title, special, name)
  const { title_p, name_t, tp } = ui
  // The words may stand in either label or in both; trimming takes away the space that an empty
  // one leaves.
  expect([ui.visible, title_p.source, `${name_t.text} ${tp.text}`.trim()]).toEqual([!!words, sign, words])
})

test.each([
  [3, 'zpch_3_png', undefined],
  [6, '', 'mp2'],
  [12, 'zpch_12_png', 'mp1'],
])('the gem title of level %i', (level, picture, clip) => {
  animations.open(named('zpmpai cgchenghao', 'mp1', 'mp2'))
  const { zpch_p, tip_g } = stage.stage.addChild(new GemTitleUI(level))
  // Level 3 has no effect, so the group is empty and the clip undefined.
  const [effect] = tip_g.children as Animation[]
  expect([zpch_p.source, effect?.current]).toEqual([picture, clip])
})

const still = { no_dragon: true }
/**
 * XxkUI gives this name to still pictures alone, so a moving figure has no such child.
 */
const portrait = (ui: XxkUI) => ui.getChildByName('mn_p')

test('a figure is made anew only when somebody else, another skin or another state is to be seen', () => {
  const ui = stage.stage.addChild(new XxkUI())
  // The first two both come to "102||", since huapi goes before avatar. The others differ only in
  // their state, "11101||1" and "11101||3", so four looks make three pictures.
  const looks = [{ huapi: 102, avatar: 101 }, 102, { avatar: 11_101, zhuangtai: 1 }, { avatar: 11_101, zhuangtai: 3 }]
  const seen = looks.map((look) => {
    ui.change_data(look, still)
    return portrait(ui)
  })
  expect(seen[1]).toBe(seen[0])
  expect(new Set(seen).size).toBe(3)
  expect(ui.numChildren).toBe(1)
})

test('of pictures that arrive in another order the last one asked for is shown', async () => {
  const arrivals = new Map<string, () => void>()
  const here = new Set<string>()
  // Without a size show_picture has to wait for load, which is how a picture of the web behaves.
  vi.spyOn(resources, 'size').mockImplementation((key) => (here.has(key) ? { width: 400, height: 700 } : null))
  vi.spyOn(resources, 'load').mockImplementation(async (key) => {
    // Each load hangs until the test calls its arrive, so the test decides the order.
    await new Promise<void>((arrive) => arrivals.set(key, arrive))
    here.add(key)
    return null
  })
  const ui = stage.stage.addChild(new XxkUI())
  const first = 'https://example.com/1.png'
  const last = 'https://example.com/2.png'
  for (const key of [first, last]) ui.change_data(key, { breath: true })
  // The first picture comes last. By then it is no longer the current portrait, and show_picture
  // drops it.
  for (const key of [last, first]) arrivals.get(key)?.()
  // The steps after the awaits are still to run, hence the polling. x is (720 - 400) / 2 = 160.
  await expect.poll(() => portrait(ui)).toMatchObject({ source: last, x: 160, width: 400 })
  expect(ui.numChildren).toBe(1)
})

test('a still picture breathes as long as it is asked to, a moving figure never', async () => {
  const ui = stage.stage.addChild(new XxkUI())
  const moves = async (): Promise<boolean> => {
    // Lets waiting promise steps run before the clock moves.
    await null
    const heights = [0, 700, 700].map((ms) => {
      clock.step(ms)
      return portrait(ui)?.scaleY
    })
    // One value in all three samples means no breathing. A moving figure has no portrait, gives
    // undefined three times and so counts as not breathing too.
    return new Set(heights).size > 1
  }
  ui.change_data(101, { ...still, breath: true })
  const seen = [await moves()]
  ui.stop_tween()
  seen.push(await moves())
  ui.start_tween()
  // The same person again keeps her picture and resumes the tween she has.
  ui.change_data(101, { ...still, breath: true })
  seen.push(await moves())
  ui.change_data(101, still)
  seen.push(await moves())
  expect(seen).toEqual([true, false, true, false])
  // It takes somebody else to get a moving figure: no_dragon is not among the things change_data
  // compares, so 101 would keep her still picture.
  ui.change_data(102, { breath: true })
  expect([ui.isDragon, await moves()]).toEqual([true, false])
})

test('a moving figure stands between its backdrop and what lies before it', () => {
  animations.open(named('someone someone_di', 'idle'))
  // Only the front layer exists as a picture, so the backdrop falls back to the animation
  // someone_di.
  vi.spyOn(resources, 'has').mockImplementation((key) => key === 'someone_up_png')
  const ui = stage.stage.addChild(new XxkUI())
  ui.change_data('someone_png')
  expect(ui.children.map((layer) => layer instanceof Animation)).toEqual([true, true, false])
})

test("an owner's portrait is shown as it is, also of somebody who would move", () => {
  // An entry with a file makes show_figure choose the still picture, though no_dragon is not set.
  const files: typeof art.manifest.files = { a1102_png: ['/src/engine/pictures/wide.fixture.svg', 500, 900] }
  resources.open({ ...art, manifest: { ...art.manifest, files } })
  const ui = stage.stage.addChild(new XxkUI())
  ui.change_data('a1102_png')
  expect([ui.isDragon, portrait(ui)?.width]).toEqual([false, 500])
})

test('the foxes take turns every eight seconds', () => {
  animations.open(named('nanhu nvhu nvhu3', 'cxian', 'zding', 'xshi'))
  const ui = stage.stage.addChild(new XxkUI())
  ui.change_data(305)
  const shown = (): string[] => {
    // The foxes are grandchildren of the figure, inside the pair.
    const foxes = ui.children.flatMap((pair) => pair.children).filter((fox) => fox instanceof Animation && fox.visible)
    return foxes.map(({ name }) => name).sort()
  }
  // The steps add up to 1.5, 9.5 and 17.5 seconds, one moment in each of three turns of eight
  // seconds.
  const turns = [1500, 8000, 8000].map((ms) => {
    clock.step(ms)
    return shown()
  })
  expect(turns).toEqual([['nanhu'], ['nvhu', 'nvhu3'], ['nanhu']])
  ui.clear()
  expect(ui.numChildren).toBe(0)
})
