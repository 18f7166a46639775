import { expect, test } from 'vitest'
import { run } from '#battle/sim/road'
import { newBattle } from '#battle/sim/save'
import { shares_left } from '#battle/state/lives'
import type { LaunchRecord } from '#core/battle/record'
import { retrv } from '#core/facade/proxies'
import type { BrawlRival } from '#core/names/messages/arena'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { brawl_aid, brawl_duel } from '#pvp/state/brawl_rules'
import { act_run } from '../calendar'
import { give, item } from '../give'
import { ask, play } from '../playing'
import { two_roles } from '../two_roles'
import { handlers, kept, login } from './brawl'

const act_id = 500
const { brawl_salve } = OZ_ITEM

function come() {
  const { her, as } = two_roles('act500')
  const visit = as(her)
  const brawl = () => {
    const { brawl: told } = handlers.CS_KFLD_MAIN?.({}, visit) ?? {}
    if (!told) throw new Error('no brawl runs')
    return told
  }
  const run = act_run(visit, act_id)
  if (!run) throw new Error('no brawl runs')
  const begin = (to_id: number) => handlers.CS_KFLD_KS?.({ act_id, to_id }, visit).state
  const end = (to_id: number) => handlers.CS_KFLD_JS?.({ act_id, to_id, inputs: '[]' }, visit).state
  const feed = (seat: number, supplies: object) =>
    handlers.CS_KFLD_BJI?.({ act_id, seat, supply_id: JSON.stringify(supplies) }, visit).state
  return { visit, own: kept(run), brawl, begin, end, feed }
}

const weakest = (rivals: BrawlRival[]): number => rivals.toSorted((a, b) => a.zhanli - b.zhanli)[0]?.to_id ?? 0

test('only a duel that has begun is settled, once; wounds stay, and fallen heroes fight nobody', () => {
  const { own, brawl, begin, end } = come()
  const { rivals } = brawl()
  const first = weakest(rivals)
  const second = rivals.find(({ to_id }) => to_id !== first)?.to_id ?? 0
  expect([end(first), begin(first), end(second), end(first), end(first)]).toEqual([
    brawl_duel.bad,
    brawl_duel.done,
    brawl_duel.bad,
    brawl_duel.done,
    brawl_duel.bad,
  ])
  const { fighters, rivals: after, tasks } = brawl()
  const left = after.find(({ to_id }) => to_id === first)?.left ?? [0, 0]
  expect([fighters[1], fighters[2]].some((fighter) => !!fighter && fighter.hp < fighter.max)).toBe(true)
  expect([Math.min(...left) < 100, tasks[40]]).toEqual([true, 1])
  own.wounds.hp = { 1: 0, 2: 0 }
  expect(begin(second)).toBe(brawl_duel.fallen)
})

test('who leaves a duel finds it fought to its end', () => {
  const { visit, own, brawl, begin } = come()
  const [first = 0, second = 0] = brawl().rivals.map(({ to_id }) => to_id)
  begin(first)
  begin(second)
  expect(own.fought).toBe(1)
  login(visit)
  expect([own.fought, own.fight]).toEqual([2, undefined])
})

test('the page and the server see the same duel', () => {
  const page = play('act500')
  ask({ t: OZ_NETS.CS_ACTY_INFO }, { t: OZ_NETS.CS_KFLD_MAIN, act_id })
  const arena = retrv('JingJiProxy')
  const to_id = weakest(arena.brawl.rivals)
  ask({ t: OZ_NETS.CS_KFLD_KS, act_id, to_id })
  const record = page.bodies(OZ_NOTICE.POP_VIEW).find(({ name }) => name === 'FightView')?.param as LaunchRecord
  const battle = run(newBattle(record))
  ask({ t: OZ_NETS.CS_KFLD_JS, act_id, to_id, inputs: JSON.stringify(battle.inputs) })
  const { fighters, rivals } = arena.brawl
  const shares = shares_left(battle, 1).slice(0, 2)
  const lives = shares.map((share, at) => Math.round(((fighters[at + 1]?.max ?? 0) * share) / 100))
  expect([fighters[1]?.hp, fighters[2]?.hp]).toEqual(lives)
  const theirs = rivals.find((rival) => rival.to_id === to_id)?.left
  if (theirs) expect(theirs).toEqual(shares_left(battle, -1).slice(0, 2))
})

test('supplies are hers and known, and do not wake the fallen', () => {
  const { visit, own, brawl, feed } = come()
  brawl()
  own.wounds.hp = { 1: 100, 2: 0 }
  give(visit, item(brawl_salve, 2))
  expect([
    feed(1, { [brawl_salve]: 3 }),
    feed(1, { [brawl_salve]: -1 }),
    feed(1, { 901: 1 }),
    feed(2, { [brawl_salve]: 1 }),
  ]).toEqual([brawl_aid.too_few, brawl_aid.bad, brawl_aid.bad, brawl_aid.bad])
  const { hp: before = 0 } = brawl().fighters[1] ?? {}
  expect(feed(1, { [brawl_salve]: 2 })).toBe(brawl_aid.done)
  expect(brawl().fighters[1]?.hp).toBeGreaterThan(before)
})
