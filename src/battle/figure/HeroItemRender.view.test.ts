/*
 * Tests figures on a small field, with a clock that is stepped by hand: a test gives orders, lets
 * some ticks pass and looks at the nodes. Many of the numbers follow from the timing of the
 * figure, such as 5 ticks for a run or 2 for the first half of a flinch. Two fighters face each
 * other in most of it, number 1 at the left and number -1 at the right.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { hit_type, role_type } from '#core/battle/enums'
import { pace } from '#core/battle/pace'
import { clock } from '#engine/clock'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { animations } from '#engine/motion/animations'
import { running } from '#engine/motion/tween'
import { Picture } from '#engine/pictures/Picture'
import { resources } from '#engine/pictures/resources'
import { Label } from '#engine/text/Label'
import { MountUI } from '#ui/people/MountUI'
import { open_content } from '#ui/testing'
import { art } from '../../../content/art/art'
import { type BodyInfo, body_of } from '../common/bodies'
import { SACRIFICE } from '../sim/hit/die'
import type { OrderOf } from '../sim/orders'
import type { Figure } from '../sim/picture'
import { size_of, worn_by } from './looks'
import { FIGURE_EFFECTS } from './needs'
import { attack, fighter, hit, mark, open_ground, TestField } from './testing'

const MELEE = 128
const ARCHER = 123
const LEFT = { x: 100, y: 900 }
const RIGHT = { x: 600, y: 500 }
let field: TestField

beforeAll(() => open_content('CLOTH_SUIT_CONFIG'))
// A new field for each test, so that no figure or effect of one is counted in the next.
beforeEach(async () => {
  field = (await open_ground()).addChild(new TestField())
})

/**
 * Moves the clock by game ticks, so nothing here waits for real time.
 */
const pass = (ticks: number) => clock.step(pace.ms(ticks))
/**
 * Effects are known by their names on a layer; those of several layers come in one list.
 */
const names = (...layers: DisplayNode[]) => layers.flatMap(({ children }) => children.map(({ name }) => name))
const death = (more: Partial<OrderOf<'die'>> = {}): OrderOf<'die'> => ({
  kind: 'die',
  id: 1,
  type: 0,
  ef: '',
  teyin: 0,
  last: false,
  stays: false,
  ...more,
})
/**
 * The first is the one under test. The archer opposite has the negative id that makes her an
 * enemy.
 */
const pair = (mid = MELEE, more: Partial<Figure> = {}) =>
  [field.put(fighter(1, mid, more), LEFT), field.put(fighter(-1, ARCHER), RIGHT)] as const

test('every effect that a figure may play is drawn', () => {
  const worn = worn_by(
    fighter(1, MELEE, { looks: { cs: 'role1' }, auradi: 6, wings_jie: 13, buffs: [mark('wlzs', 1, 7)] }),
  )
  // Shows that the buff really reached the list; an empty one would pass the next line without
  // testing anything.
  expect(worn).toContain('wlm_huang')
  expect([...FIGURE_EFFECTS, ...worn, SACRIFICE.ef ?? ''].filter((name) => !animations.has(name))).toEqual([])
})

test('a costume fights in the clothes of its suit, with the weapon that it brings', () => {
  const body = (mid: number, weapon?: BodyInfo['weapon']) => body_of({ mid, roletype: role_type.skcloth, weapon })
  expect(body(1001)).toMatch(/^fighter1\?.*robe:sky/)
  expect(body(1001, { type: 3, level: 120 })).toMatch(/robe:sky.*\|prop:fineSpear/)
  // Without a suit to be found, the body falls back to plain armour.
  expect(body(0)).toBe('fighter1?robe:armour')
})

test('whatever her career, she fights in the suit, with the weapon and on the mount that her team sees', () => {
  const weapon = { type: 3, level: 120 }
  const skin_data = { type: role_type.skcloth, use_skin: 1001, weapon, mount_id: 1 }
  const [figure] = pair(MELEE, { skin_data })
  const { man_p } = figure
  const mount = () => man_p.children.find((part) => part instanceof MountUI)?.visible
  // Her own number is 128, yet the body is that of the suit 1001.
  expect(man_p.role?.source).toBe(body_of({ mid: 1001, roletype: role_type.skcloth, weapon }))
  expect(mount()).toBe(true)
  // No tick passes before the next line: the mount must vanish with the order, not at the end of
  // the fall.
  figure.play(death())
  expect(mount()).toBe(false)
})

test.each<[string, number, Partial<Figure>, number, boolean]>([
  ['a melee fighter runs up', MELEE, {}, -1, true],
  ['not to one of her own side', MELEE, {}, 2, false],
  ['not with swords about her', MELEE, { buffs: [mark('jianyi')] }, -1, false],
  ['an archer stays', ARCHER, {}, -1, false],
])('%s, the blow lands on its target, and she is home 18 ticks later', (_case, mid, more, target, runs) => {
  const [actor] = pair(mid, more)
  // Stands in the same spot as the enemy, so one expected x serves for a blow on either of them.
  field.put(fighter(2, ARCHER), RIGHT)
  // Nobody has the id -9, so each case also shows that a missing target is passed over.
  actor.attack(attack(1, 'slash', [target, -9]))
  // The run takes 5 ticks, so a runner has arrived. The step of one who stays is made on an inner
  // node and leaves x at 100.
  pass(8)
  expect(actor.x > 400).toBe(runs)
  expect(field.efs_g.getChildByName('zd_slash')?.x).toBe(RIGHT.x)
  pass(18)
  expect([actor.x, actor.y, actor.man_p.role?.current]).toEqual([LEFT.x, LEFT.y, 'idle'])
})

test('a mark is worn once and until its last buff ends; the frozen neither flinch nor dodge', () => {
  const [figure] = pair()
  // Both wear the same ice. The first to end is `freeze`, and `freeze2` must keep the ice through
  // the second round.
  const buffs = [mark('freeze', 1), mark('freeze2', 2)]
  for (const buff of buffs) figure.play({ kind: 'buff', id: 1, buff, rounds: 1 })
  for (const buff of buffs) {
    expect(names(figure.ef_g)).toEqual(['ice2'])
    figure.play(hit(1, -5))
    figure.play({ kind: 'word', id: 1, word: 'missed', about: '' })
    // By now a dodge would be at its farthest, 50 from the middle.
    pass(2)
    expect([figure.man_p.role?.playing, figure.tween_g.x]).toEqual([false, 0])
    figure.play({ kind: 'buff_end', id: 1, buff, reason: 1 })
  }
  // With the last buff gone the ice goes too, and the body moves again.
  expect([names(figure.ef_g), figure.man_p.role?.playing]).toEqual([[], true])
})

test('clearing a look brings back the one beneath it', () => {
  const [figure] = pair(MELEE, { looks: { change: 'egg' } })
  const bodies = (
    [
      ['bs', 'dragon'],
      ['ssww', 'ghost'],
      ['bs', ''],
      ['change', ''],
    ] as const
  ).map(([layer, key]) => {
    figure.play({ kind: 'figure', id: 1, op: 'look', layer, key })
    // The body is swapped after 4 ticks, behind the smoke, and is back in full after 8.
    pass(10)
    return figure.man_p.role?.source
  })
  // The ghost alters colours and not the body, so guard9 comes twice; then the egg shows from
  // beneath, and last her own body.
  expect(bodies).toEqual(['guard9', 'guard9', 'zd_egg', 'fighter128'])
})

test('a shower of numbers is shown whole, never one on another, and inside the stage', () => {
  // So near the edge that wide numbers would stick out on the left.
  const figure = field.put(fighter(1, MELEE), { x: 40, y: 900 })
  // The amounts run from -1001 to -1012 and no two are alike, so that their texts can be counted;
  // the 4th, 8th and 12th are baoji.
  for (let n = 1; n <= 12; n++) figure.play(hit(1, -1000 - n, n % 4 ? hit_type.damage : hit_type.baoji))
  const seen = new Set<string>()
  for (let tick = 0; tick < 50; tick++) {
    const labels = field.ef_g.children.flatMap(({ children }) => children).filter((node) => node instanceof Label)
    const heights = labels.map((label) => label.toStage(0, label.anchorY).y)
    for (const [place, label] of labels.entries()) {
      seen.add(label.text)
      expect(label.toStage(0, label.anchorY).x).toBeGreaterThan(0)
      // Compared with the label before it in the layers, each must lie more than 28 lower, so the
      // lines cannot touch.
      if (place) expect(Number(heights[place]) - Number(heights[place - 1])).toBeGreaterThan(28)
    }
    pass(1)
  }
  expect(seen.size).toBe(12)
})

test.each([
  ['a fall', death({ teyin: 5 })],
  ['a sacrifice', death(SACRIFICE)],
  ['leaving', { kind: 'leave', id: 1 } as const],
])('after %s in mid-attack nothing is left, whatever she is still told', (_case, order) => {
  const [figure] = pair(MELEE, { buffs: [mark('vertigo')] })
  figure.attack(attack(1, 'slash', [-1], 'ult'))
  // She is still on her way, for the run takes 5 ticks.
  pass(3)
  figure.play(order)
  // These 40 ticks cover the time in which she lies there as well as the time after she has gone,
  // 14 + 8 ticks into a fall.
  for (let tick = 0; tick < 40; tick += 4) {
    figure.attack(attack(1, 'slash', [-1]))
    figure.play(hit(1, -5))
    pass(4)
  }
  pass(60)
  // The one child left in efs_g is the archer's bars.
  expect([figure.parent, field.efs_g.numChildren, field.ef_g.numChildren, running.size]).toEqual([null, 1, 0, 0])
})

test('standing anew ends whatever was under way, even a death', () => {
  const [figure] = pair()
  figure.attack(attack(1, 'slash', [-1], 'ult'))
  figure.play(hit(1, -5))
  // Leaves her swollen, away from home and just struck, so that stand has something of each to
  // undo.
  pass(2)
  figure.play(death())
  figure.stand(field, fighter(1, MELEE), figure.home)
  // Longer than the 22 ticks that a fall needs to remove her: a death left pending would show
  // here.
  pass(60)
  const { parent, x, alpha, man_g, man_p } = figure
  expect([!!parent, x, alpha, man_g.scaleY, man_p.paint, man_p.role?.current]).toEqual([true, LEFT.x, 1, 1, 0, 'idle'])
})

test("an owner's picture of a hero takes her place, looks at the enemy, and lies on the ground once she has fallen", () => {
  const key = `role${MELEE}_png`
  const files: typeof art.manifest.files = { [key]: ['/src/engine/pictures/wide.fixture.svg', 300, 460] }
  // The manifest is replaced by one that holds this single picture, 300 wide and 460 high.
  resources.open({ ...art, manifest: { ...art.manifest, files } })
  const [{ man_p }] = pair()
  const body = man_p.children.find((part) => part instanceof Picture)
  /** Where its upper left and its lower right corner are. */
  const corners = (): number[] => {
    // Where something is on the stage is asked after all is in its place.
    man_p.toStage(0, 0)
    const { boxWidth = 0, boxHeight = 0 } = body ?? {}
    const points = [body?.toParent({ x: 0, y: 0 }), body?.toParent({ x: boxWidth, y: boxHeight })]
    return points.flatMap((point) => (point ? [Math.round(point.x), Math.round(point.y)] : []))
  }
  // At a height of 250 it is 300 * 250 / 460 = 163 wide, from 18 to 182 about the middle at 100.
  // The left corner has the larger x, so the picture is mirrored.
  expect([man_p.role, body?.source, corners()]).toEqual([null, key, [182, 0, 18, 250]])
  man_p.lie()
  // Turned on its side it is 250 long, from -25 to 225, and 163 high, from 87 down to the ground
  // at 250.
  expect(corners()).toEqual([-25, 87, 225, 250])
})

// The last case asks for an enormous size and gets 2.5, which is the ceiling.
test.each<[Partial<Figure>, number]>([
  [{ roletype: role_type.boss }, 1.25],
  [{ roletype: role_type.boss, boss_size: 2, size: 0.1 }, 2.2],
  [{ boss_size: 1e9 }, 2.5],
])('%o is %f times a person', (more, size) => {
  expect(size_of(fighter(1, MELEE, more))).toBeCloseTo(size)
})
