/*
 * Supplies fixed records for lists, box bars and tracks, along with an alert that shows whatever
 * tabs it is given. Awards are cut from one short list of things and claims are plain requests, so
 * the same call gives the same record every time.
 */
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import type { AwardBox } from './BoxRender'
import { ClaimListAlert, type ClaimTab } from './ClaimListAlert'
import type { Claimable } from './ClaimRender'
import type { TrackStep } from './TrackRender'

// What pictures and tests of these views show.

const THINGS = ['2#0#50', '4#1001#3', '4#1059#12', '1#0#20000', '4#1002#1', '4#1003#5', '4#1004#8']
/**
 * Wraps round at the end of `THINGS`: `things(5, 3)` takes places 5, 6 and 0.
 */
const things = (from: number, count: number): string =>
  Array.from({ length: count }, (_, index) => THINGS[(from + index) % THINGS.length]).join('|')

export const claim = (ach_id: number) => ({ t: OZ_NETS.CS_UNIONTL_LQAC, ach_id })

/**
 * Not in claiming order: a claimed one stands first, and the one with 34 of 30 comes after the one
 * with 34 of 60. `ClaimListUI` has to sort them. The last has no `need` and therefore no bar.
 */
export const achievements: Claimable[] = [
  { text: '累计获得 10 颗星', now: 34, need: 10, done: true, award: things(0, 2), claim: claim(1) },
  { text: '累计获得 60 颗星', now: 34, need: 60, done: false, award: things(2, 6), claim: claim(2) },
  { text: '累计获得 30 颗星', now: 34, need: 30, done: false, award: things(1, 3), claim: claim(3) },
  {
    text: '竞技场排名进入前 100 名，并且保持到本赛季结算之时',
    note: '当前排名：212',
    reached: false,
    done: false,
    award: things(4, 2),
    claim: claim(4),
    // An empty function still counts as a way; a tap on it simply has no effect.
    way: () => {},
  },
]

/**
 * `as const` keeps each entry a tuple, so that `now` and `need` are numbers and not a union with
 * the texts. Only the last entry is claimed.
 */
export const tasks: Claimable[] = (
  [
    ['征战雁门关 5 次', 'sword', 5, 5],
    ['为侍君更衣一次', 'silk', 1, 1],
    ['竞技场挑战 3 次', 'banner', 1, 3],
    ['拜访好友 10 位', 'letter', 4, 10],
    ['花费 20 万银币', 'vase', 86_500, 200_000],
    ['南书房研习 2 次', 'brush', 0, 2],
    ['每日登录', 'gift', 1, 1],
  ] as const
).map(([text, form, now, need], id) => ({
  text,
  now,
  need,
  icon: `thing-${form}_png`,
  done: id === 6,
  award: things(id, 2),
  claim: claim(id),
  way: () => {},
}))

/**
 * `claimed` counts from the front: with 2, places 0 and 1 are done. Awards alternate between one
 * thing and two.
 */
export const boxes = (needs: number[], claimed: number): AwardBox[] =>
  needs.map((need, id) => ({ need, award: things(id, 1 + (id % 2)), done: id < claimed, claim: claim(id) }))

/** Levels 1 to 40, of which she has reached 25 and claimed 23. */
export const steps = (paid?: { bought: boolean }): TrackStep[] =>
  Array.from({ length: 40 }, (_, id) => ({
    mark: id + 1,
    reached: id < 25,
    claim: claim(id + 1),
    claim_all: claim(0),
    free: { award: things(id, paid ? 1 : 3), done: id < 23 },
    paid: paid && { ...paid, award: things(id + 2, 2), done: paid.bought && id < 23 },
  }))

export class SpecimenAlert extends ClaimListAlert<Claimable, ClaimTab[]> {
  protected readonly title: string = Lang.acty7541[2]
  /**
   * Reads `adata` at each call. Being a field, it exists only after the base constructor has
   * returned, so that constructor must not ask for tabs.
   */
  protected tabs = (): ClaimTab[] => this.adata
}
