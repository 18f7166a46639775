/*
 * Lists the states in which the brawl's views can be shown, each as a member, a view and what is
 * tapped there. Most go through the helper brawl, which prepares the standing and gets past the
 * zone popup first.
 */
import { OZ_ITEM } from '#core/names/named-items'
import { in_brawl } from '#dev/member/brawl'
import { member } from '#dev/member/member'
import { unhurt } from '#dev/server/wounded'
import type { States } from '#engine/skin/States'

const { brawl_salve, brawl_tea, brawl_whetstone, brawl_core, mytp } = OZ_ITEM
const THINGS = [brawl_salve, brawl_tea, brawl_whetstone, brawl_core, mytp]
/**
 * One hero is wounded and the other has fallen, so feeding and reviving are both on show.
 */
const HURT = { wounds: { ...unhurt(), hp: { 1: 4000, 2: 0 } }, anger: [300, 0] as [number, number], points: 1280 }

/** The list of servers can be left after a while. */
const ZONE = 3500

/**
 * Extra taps run in order after the zone popup is confirmed; with none, the scene itself is the
 * state.
 */
const brawl = (standing: Parameters<typeof in_brawl>[0], ...taps: string[]) =>
  member('ActyKFLDScreen', {
    who: 'act500',
    prepare: in_brawl(standing, THINGS),
    async walk(game) {
      await game.settle(ZONE)
      await game.tap('Acty500Server.ok_b', ...taps)
    },
  })

export const states: States = {
  zone: member('ActyKFLDScreen', { who: 'act500' }),
  fresh: brawl({}),
  hurt: brawl(HURT),
  supplies: brawl(HURT, '补给'),
  puppet: brawl({}, '傀儡'),
  summoned: brawl({ puppet: 3 }, '已召唤'),
  items: brawl({ items: [2, 0, 0] }, '道具'),
  tasks: brawl({ fought: 9, won: 4 }, '任务'),
  shop: brawl({}, '商店'),
  hall: member('Acty500RankEnterAlert', { who: 'act500' }),
  ranking: member('Acty500RankAlert', { who: 'act500' }),
}
