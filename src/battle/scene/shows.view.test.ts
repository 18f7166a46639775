/*
 * Plays orders into a real `FightScene` and reads back the words it shows as the clock is stepped
 * by hand. `watch` drives the time and `words` does the reading, so the tests speak of what can be
 * seen and not of how the scene holds it. Where a test ignores the result of `watch`, it only lets
 * ticks pass.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { skill_type } from '#core/battle/enums'
import { pace } from '#core/battle/pace'
import { clock } from '#engine/clock'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { running } from '#engine/motion/tween'
import { Label } from '#engine/text/Label'
import { open_content } from '#ui/testing'
import { attack, fighter, open_ground } from '../figure/testing'
import type { Banner, Contest, Order } from '../sim/orders'
import { emptyPicture } from '../sim/picture'
import { contest_ticks } from '../state/script'
import { FightScene } from './FightScene'

let scene: FightScene

beforeAll(() => open_content())
beforeEach(async () => {
  scene = (await open_ground()).addChild(new FightScene())
  scene.open('scene-camp_jpg')
})

/**
 * A hidden or fully transparent node silences everything beneath it. The words come in the order
 * of the display tree, which need not be the order on the screen.
 */
function words(node: DisplayNode): string[] {
  if (!node.visible || !node.alpha) return []
  return node instanceof Label ? [node.text].filter(Boolean) : node.children.flatMap(words)
}

/** What `look` sees in so many ticks, each when it has changed. */
function watch(ticks: number, look: () => string | undefined): string[] {
  // Blank looks are skipped and do not count as a change: "a", nothing, "a" is recorded once,
  // while "a", "b", "a" gives three entries. The tick is measured anew on each step, so it follows
  // a change of `pace.speed`.
  const seen: string[] = []
  for (let tick = 0; tick < ticks; tick++) {
    clock.step(pace.ms(1))
    const now = look()
    if (now && now !== seen.at(-1)) seen.push(now)
  }
  return seen
}

const banner = (skill_name: string, more: Partial<Banner> = {}): Order => ({
  kind: 'banner',
  banner: { hero_id: 1, skill_name, ...more },
})
const newest = () => scene.banners.children.slice(-1).flatMap(words)[0]

test('a side’s banners come in turn, fruits last, and none is lost', () => {
  const others = ['一', '二', '三', '四'].map((name) => banner(name))
  for (const order of [banner('果', { type: 'fruit' }), banner('无', { skill_type: skill_type.zdcm }), ...others])
    scene.play(order)
  // The fruit was played first yet comes last, and the `zdcm` banner is expected to show no words
  // at all.
  expect(watch(100, newest)).toEqual(['一', '二', '三', '四', '果'])
  expect(scene.banners.numChildren).toBe(0)
})

test('at the highest speed a lone banner can still be read, and the other side does not wait for it', () => {
  pace.speed = 3
  scene.play(banner('一'))
  scene.play(banner('敌', { hero_id: -1 }))
  watch(50, newest)
  // Both are still there after 50 ticks, so neither side's banner had to leave before the other's
  // could come.
  expect(scene.banners.children.map((each) => words(each)[0])).toEqual(['一', '敌'])
})

/**
 * With no name given, a side is called 我方 or 敌方. The winner's 胜 follows its own level, a draw
 * gives 平 to both, and a side that stands alone gets no verdict even as the winner.
 */
const side = { level: 3 }
test.each<[Contest['sides'], Contest['winner'], string[]]>([
  [{ 1: side, 2: side }, 1, ['敌方', '3级', '我方', '3级', '胜']],
  [{ 1: side, 2: side }, 2, ['敌方', '3级', '胜', '我方', '3级']],
  [{ 1: side, 2: side }, 0, ['敌方', '3级', '平', '我方', '3级', '平']],
  [{ 1: side }, 1, ['我方', '3级']],
])('a contest of %j won by %i', (sides, winner, shown) => {
  const contest: Contest = { name: 'fchao', sides, winner }
  scene.play({ kind: 'contest', contest })
  expect(watch(contest_ticks([contest]) - 10, () => words(scene.ef_g).join()).at(-1)).toBe(
    [...shown, '蜂巢对决'].join(),
  )
  // These 11 ticks end one past the contest's length, by which time it must have cleared its
  // layer; the words above were read 10 ticks before that length.
  watch(11, newest)
  expect(scene.ef_g.numChildren).toBe(0)
})

test('a side without a name is hers or the other by who she is, not by where it stands', () => {
  scene.open('scene-camp_jpg', { own: 2 })
  const contest: Contest = { name: 'fchao', sides: { 1: side, 2: side }, winner: 1 }
  scene.play({ kind: 'contest', contest })
  // Side 2 is still read first, as in the table above, but is now 我方, and the victory of side 1
  // goes to 敌方.
  const seen = watch(contest_ticks([contest]) - 10, () => words(scene.ef_g).join())
  expect(seen.at(-1)).toBe('我方,3级,敌方,3级,胜,蜂巢对决')
})

test('contests that are held together stand in lines, each with its winner', () => {
  const sides = { 1: side, 2: { level: 5 } }
  const contest: Contest = { name: 'fchao', sides, winner: 2 }
  const others: Contest[] = [{ name: 'wgdq1', sides: { 1: side }, winner: 1 }]
  scene.play({ kind: 'contest', contest, others })
  const seen = watch(contest_ticks([contest, ...others]) - 6, () => words(scene.ef_g).join())
  // The first contest gives its winner, side 2, the 胜; the second has one side only and so no
  // verdict. Both share one span, which `contest_ticks` works out from the whole list.
  expect(seen.at(-1)).toBe('5级,胜,3级,蜂巢对决,3级,丹青对决')
  watch(7, newest)
  expect(scene.ef_g.numChildren).toBe(0)
})

test('counts that wait behind another are told once, with all that was paid', () => {
  scene.sync({ ...emptyPicture(), figures: { 1: fighter(1, 128) } })
  const charge = (key: string, count: number) =>
    scene.play({ kind: 'figure', id: 1, op: 'charge', key, count, needs: 4 })
  charge('guard', 1)
  for (const count of [3, 4, 0, 1]) charge('jq:1', count)
  // The first 1/4 is the guard's. The four `jq:1` counts waiting behind it become one message with
  // the last count, 1, and the 4 paid in the fall from 4 to 0; told singly, they would also show
  // 3/4 and 4/4.
  expect(watch(150, () => words(scene.efs_g).join(' '))).toEqual(['1/4', '1/4 −4'])
})

test('the camera is back for the blow, also when the speed rose during the cut-in', () => {
  scene.sync({ ...emptyPicture(), figures: { 1: fighter(1, 128) } })
  const skill = { hero_id: 1, skill_id: 12801, skill_type: skill_type.skill }
  scene.play({ kind: 'cutin', cutin: { ...skill, view: 'FightHeroBig', units: [], close_up: true } })
  watch(30, newest)
  expect(scene.fight_g.scaleX).toBeGreaterThan(1)
  pace.speed = 3
  // The cut-in began at the old speed, but these 24 ticks are measured at the new one, so a camera
  // still timed by the old speed could be late for the blow.
  watch(24, newest)
  scene.play(attack(1, 'slash', []))
  watch(8, newest)
  expect(scene.fight_g).toMatchObject({ x: 0, y: 0, scaleX: 1 })
})

test('after a skip nothing of the shows goes on', () => {
  for (const name of ['一', '二', '三']) scene.play(banner(name, { type: 'way' }))
  scene.play({ kind: 'contest', contest: { name: 'star', sides: { 1: side, 2: side }, winner: 1 } })
  watch(8, newest)
  scene.sync(emptyPicture())
  // 400 ticks are ample for banners left in the queue to appear, as five of them pass within 100
  // in the first test.
  expect(watch(400, () => words(scene).join())).toEqual([])
  // Formations come again by a tween that waits, so an empty layer alone would not show that they
  // have ended; no tween may be left running either.
  expect([scene.formations.numChildren, running.size]).toEqual([0, 0])
})
