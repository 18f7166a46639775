/*
 * Calls the handlers for growing people directly, with a new player, and checks their answers as
 * well as what they leave in the bag, the purse and the child's record. with_child() builds what
 * the cases share: a visit, a child fit for everything, and the fields that address her. The
 * tables must be loaded before it runs, since it fills the bag from them. Where luck decides,
 * chance is seeded just before the call.
 */
import { beforeAll, expect, test } from 'vitest'
import { chance } from '#core/chance'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { hz_zt, scdj } from '#core/names/palace'
import type { ChildRecord } from '#palace/state/records'
import { luggage_for, written } from '#palace/state/trips'
import { deeds } from '../deeds'
import type { Handlers, Visit } from '../define'
import { add_child, household } from '../household'
import { wed } from '../marriages'
import { newcomer } from '../newcomer'
import { residents } from '../others'
import { load_tables } from '../playing'
import { rows } from '../rows'
import { handlers as attendants } from './attendants'
import { bag } from './bag'
import { handlers as market } from './market_children'
import { handlers as garden } from './palace_garden'
import { handlers as gifts } from './palace_gifts'
import { handlers as growing } from './palace_growing'
import { handlers as moving } from './palace_moving'
import { handlers as retreat } from './palace_retreat'
import { handlers as shine } from './palace_shine'
import { handlers as treasures } from './palace_treasures'
import { handlers as trips } from './palace_trips'
import { purse } from './purse'
import '../handler_files'

beforeAll(load_tables)

const KITE = 46004
/**
 * Seeds under which the journey below goes well or badly. They hold only as long as the journey
 * draws from chance in the same order, so a change to its draws may call for new ones.
 */
const LUCKY = 7
const UNLUCKY = 36

/** Titled, of the first generation, and charming enough for everything. */
function with_child(fields: Partial<ChildRecord> = {}): {
  visit: Visit
  child: ChildRecord
  about: { type: number; id: string }
} {
  const visit = newcomer('top1')
  const grown = { zhuangtai: hz_zt.adult, name: '无忧', fenghao: '安乐', avatar: '11101', daishu: '_1', meili: 125 }
  // The given fields come last and win over the defaults, so a case can take away the title or set
  // another age.
  const child = add_child(household(visit.player), {
    ...grown,
    skill: [1],
    skill_level: [2],
    strengthen_level: 20,
    ...fields,
  })
  // The bag and the purse are filled so that a refusal in these tests doesn't come from want of
  // goods or money.
  for (const { id } of rows('EQUIP')) bag(visit.player)[id] = 500
  Object.assign(purse(visit.player), { [itemtype.YINBI]: 1_000_000, [itemtype.YBAO]: 1000 })
  // The treasure begins with nobody: type and zinv_id are both 0.
  household(visit.player).treasures[KITE] = { noble: KITE, level: 1, star: 0, type: 0, zinv_id: 0 }
  return { visit, child, about: { type: 1, id: child.id } }
}

/**
 * One table of handlers, so that the cases below can name each by its message.
 */
const all: Handlers = {
  ...growing,
  ...shine,
  ...treasures,
  ...trips,
  ...gifts,
  ...retreat,
  ...garden,
  ...market,
  ...moving,
  ...attendants,
}

test.each<[keyof Handlers, object]>([
  ['CS_ZNFZ_UP', { level: 21 }],
  ['CS_JNXX_LVUP', { skill_id: 1 }],
  ['CS_JNXX_RESET', { skill_id: 1 }],
  ['CS_MEILI_MIBAO', {}],
  ['CS_MEILI_MIBAO_UP', {}],
  ['CS_XM_XILIAN', { succinct_type: 1 }],
  ['CS_ZNSY_STATE', { avatar: 11191 }],
  ['CS_YOUXUE_DEST', {}],
  ['CS_YOUXUE', { nation: '1' }],
  ['CS_BAOJU_SC', { noble_id: KITE, type: 2 }],
  ['CS_FZ_SCDJ', { id: 0, item_id: scdj.jplj, num: 1 }],
  ['CS_GONGYUAN_ANZHI', {}],
  ['CS_YHYUAN_PQ', { building: 1 }],
  ['CS_HS_GUA_ZN', { price: 100 }],
  ['CS_YXD_YIXI', { type: 0, palace_id: 1 }],
  ['CS_SHICONG_PAIQIAN', { hero_id: 128, flag: 0 }],
])('%s refuses a small child, and one without a title', (name, fields) => {
  // Each handler has to refuse all three: a child who is still growing, a baby, and an adult whose
  // title is empty.
  for (const young of [{ zhuangtai: hz_zt.child, res_time: 9 }, { zhuangtai: hz_zt.baby }, { fenghao: '' }]) {
    const { visit, child, about } = with_child(young)
    // A deep copy is needed because handlers change records in place. Without it, before and after
    // would be the same objects and would always be equal.
    const kept = () => structuredClone([household(visit.player).children, bag(visit.player), purse(visit.player)])
    const before = kept()
    // The child is named under several fields at once, since the handlers don't agree on one. The
    // row's own fields come last and may replace them, as CS_FZ_SCDJ does with an id of 0 to leave
    // only mid.
    const ask = { ...about, zinv_id: about.id, ids: about.id, mid: OZ_COMMON.SC_MID_BASE + Number(child.id), ...fields }
    all[name]?.(ask as never, visit)
    expect(kept()).toEqual(before)
  }
})

// State 4 is success and 2 a refusal. The child starts at level 20, so a wish for 20, for 41 or
// for 20.5 must leave her there.
test.each([
  ['one level', 21, {}, 4, '5_1'],
  ['a new grade with a new attribute', 21, { sideAttribute: '5_3' }, 4, undefined],
  ['no level', 20, {}, 2, ''],
  ['beyond the top', 41, {}, 2, ''],
  ['half a level', 20.5, {}, 2, ''],
])('strengthening by %s', (_, level, fields: { sideAttribute?: string }, state, side) => {
  const { visit, child, about } = with_child({
    ...fields,
    ...(side === '5_1' && { strengthen_level: 20, sideAttribute: '' }),
  })
  expect(growing.CS_ZNFZ_UP?.({ ...about, zinv_id: about.id, level }, visit)).toMatchObject({ state })
  // The deed counts levels gained, not requests: from 20 to 21 adds 1 to lingxi, and a refusal
  // adds 0.
  expect([child.strengthen_level, deeds(visit.player, 'lingxi')]).toEqual(state === 4 ? [level, level - 20] : [20, 0])
  // Side attributes are joined by a bar. A child without any ends with one, and a child who had
  // 5_3 ends with two.
  if (state === 4) expect(child.sideAttribute.split('|')).toHaveLength(fields.sideAttribute ? 2 : 1)
})

test.each([
  ['succeeds', LUCKY, 14, 1, [3, 1]],
  ['fails: the goods come home', UNLUCKY, 15, 0, [3, 0]],
])('a journey that %s', (_, seed, state, gained, spent) => {
  const { visit, child, about } = with_child()
  // The journey has to name a nation, so the destination is asked for first and its answer is
  // passed on.
  const { nation = '' } = trips.CS_YOUXUE_DEST?.(about, visit) ?? {}
  const packed = luggage_for(Number(nation))
    .filter(({ kind }) => kind > 3)
    .slice(0, 2)
  const left = () => packed.map(({ id }) => bag(visit.player)[id] ?? 0)
  const before = left()
  // Seeded only now, so that nothing drawn during the preparations can shift the outcome.
  chance.seed(seed)
  expect(trips.CS_YOUXUE?.({ ...about, nation, ...written(packed) }, visit)).toMatchObject({ state, nation })
  expect(child.blood_potential).toBe(gained)
  // Three of the first thing are gone either way. The one piece of the second is spent on success
  // and is back in the bag after a failure.
  expect(left().map((num, place) => (before[place] ?? 0) - num)).toEqual(spent)
})

test.each([
  ['five things', (all: string) => ({ travelCost: Array(5).fill(all).join('|') })],
  ['fewer than one packing takes', () => ({ travelBookCost: '4_79111_1' })],
  ['a thing of another kind', () => ({ soulCost: '4_79111_2' })],
  ['what nobody packs', () => ({ travelCost: '4_901_1' })],
])('luggage is refused: %s', (_, sent) => {
  const { visit, about } = with_child()
  const { nation = '' } = trips.CS_YOUXUE_DEST?.(about, visit) ?? {}
  const [goods] = luggage_for(Number(nation)).filter(({ kind }) => kind === 5)
  // Starts from an empty packing and lets the row replace one field. The text handed to the row
  // describes a thing that may be packed, in just the number needed, so the first row fails only
  // by repeating it five times.
  const ask = { ...about, nation, ...written([]), ...sent(`4_${goods?.id}_${goods?.need}`) }
  // toEqual and not toMatchObject: the refusal may carry nothing besides its state.
  expect(trips.CS_YOUXUE?.(ask, visit)).toEqual({ state: 12 })
})

test('a reset gives back all that a portrait has cost', () => {
  const { visit, child, about } = with_child()
  const own = bag(visit.player)
  const before = [own[49001], own[OZ_ITEM.syxc]]
  // Takes the portrait, raises its star twice and its talent star once. That leaves the stars at 3
  // and 1 and costs 3 of item 49001.
  for (const name of ['CS_ZNSY_STATE', 'CS_ZNSY_STAR', 'CS_ZNSY_STAR', 'CS_ZNSY_TSTAR'] as const)
    shine[name]?.({ ...about, avatar: 11191 }, visit)
  expect([child.shine_star, child.shine_talent_star, own[49001]]).toEqual([3, 1, (before[0] ?? 0) - 3])
  expect(shine.CS_ZNSY_RESET?.(about, visit)).toMatchObject({ state: 1 })
  // Both goods must be back at exactly the numbers noted before the first step.
  expect([child.shine_avatar, own[49001], own[OZ_ITEM.syxc]]).toEqual(['', ...before])
})

test('a treasure that a child is given while she is proposed stays in the palace when she marries', () => {
  const { visit, child, about } = with_child()
  expect(treasures.CS_BAOJU_SC?.({ noble_id: KITE, type: 2, zinv_id: about.id }, visit)).toMatchObject({ state: 6 })
  const [family] = residents(visit.world)
  if (family) wed(visit, child, family, 0)
  // The treasure itself is still in the household, and again bound to nobody.
  expect(household(visit.player).treasures[KITE]).toMatchObject({ type: 0, zinv_id: 0 })
})
