/** A rebirth gives back no more than what was paid. */
import { expect, test } from 'vitest'
import { itemtype } from '#core/names/items'
import { hero_group } from '#hero/state/rebirths'
import { give } from './give'
import { bag } from './handlers/bag'
import { heroes } from './handlers/heroes'
import { purse } from './handlers/purse'
import { handlers as rebirth } from './handlers/rebirth'
import { handlers as training } from './handlers/training'
import { play } from './playing'
import { profile } from './profile'
import { rows } from './rows'

/**
 * Gives her ample means and a known hero, so that no step of a test fails for want of material.
 * The visit is made by hand, with `say` and `add` doing nothing.
 */
function rich() {
  const page = play('m1')
  const { world } = page.server
  const [player] = world.players
  if (!player) throw new Error('nobody plays')
  const visit = { world, player, account: world.account('m1'), now: 0, say() {}, add() {} }
  give(visit, `${itemtype.HERO}#108#1`)
  Object.assign(profile(player), { user_lv: 60, user_vip: 15 })
  for (const { id } of rows('EQUIP')) bag(player)[id] = 10_000
  Object.assign(purse(player), { [itemtype.YINBI]: 1e9, [itemtype.YBAO]: 1e6 })
  const hero = heroes(player).find(({ mid }) => mid === 108)
  if (!hero) throw new Error('no hero')
  return { visit, hero }
}
/**
 * Copies the bag, so that a count taken earlier keeps its numbers while the bag changes.
 */
const count = ({ visit }: ReturnType<typeof rich>) => ({
  ...bag(visit.player),
  silver: purse(visit.player)[itemtype.YINBI] ?? 0,
})
/**
 * An id without a row is shown as it is, which is how "silver" comes through.
 */
const name = (id: string) => rows('EQUIP').find((row) => row.id === Number(id))?.name ?? id
/**
 * Lists only what has grown: 10,000 before and 10,003 after gives "+3".
 */
const gained = (before: Record<string, number>, after: Record<string, number>) =>
  Object.entries(after).flatMap(([id, num]) =>
    num > (before[id] ?? 0) ? `${name(id)}(${id}) +${num - (before[id] ?? 0)}` : [],
  )

// The first rebirth comes before the count, so that what it returns cannot pass for a gain of the
// second.
test('a rebirth of the equipment gives back no piece more than was put on', () => {
  const her = rich()
  const { visit, hero } = her
  training.CS_HERO_UPLV?.({ id: hero.id, level: 60 } as never, visit)
  const reborn = () => rebirth.CS_USE_TURN_DATA?.({ mid: hero.mid, type: String(hero_group.equipment) } as never, visit)
  reborn()
  const before = count(her)
  training.CS_ZB_YJJJ?.({ id: hero.id } as never, visit)
  reborn()
  expect(gained(before, count(her))).toEqual([])
})
