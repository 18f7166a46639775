/** The brawl as her screens know it, by what the server tells of it. What both of her heroes have comes joined by "|". */
import type { Told } from '#core/names/messages'
import type { SentDuellist, SentDuelRival } from '#core/names/messages/arena'
import type { Counts, Num } from '#core/names/messages/fields'
import { ApiTool } from '#core/tables/ApiTool'
import { BRAWL_ITEMS, brawl_task, item_use } from '../brawl_rules'

type Pair = readonly [number, number]

export interface Brawl {
  /** With which both of her heroes fight. */
  zhanli: number
  /** What each has left, in percent, and the energy that he brings into the next duel. */
  left: Pair
  anger: Pair
  /** Supplies that have strengthened them. */
  fed: Counts
  /** Revivals of today. */
  revived: number
  /** Points. */
  num: number
  /** Duels. */
  won: number
  /** Summoned for the next duel, 0: none. */
  puppet: number
  /** What she brings, by slot. */
  items: readonly item_use[]
  rivals: readonly BrawlRival[]
  /** How far she is with its tasks, by their kinds, and those that she has claimed. */
  tasks: Readonly<Record<number, number>>
  claimed: readonly number[]
  /** She fights for a guild, too. */
  in_guild: boolean
}

/** An opponent with the same two heroes. */
export interface BrawlRival extends Omit<SentDuelRival, 'state' | 'anger' | 'frame_id'> {
  /** What both have left together, in percent. */
  state: number
  left: Pair
  anger: Pair
  /** Stars of the keepsakes, by their ids. */
  keepsakes: Readonly<Record<number, number>>
}

export const NOTHING: Brawl = {
  zhanli: 0,
  left: [0, 0],
  anger: [0, 0],
  fed: {},
  revived: 0,
  num: 0,
  won: 0,
  puppet: 0,
  items: BRAWL_ITEMS.map(() => item_use.never),
  rivals: [],
  tasks: {},
  claimed: [],
  in_guild: false,
}

/** Who is missing has -1. */
function pair(text: Num | undefined): Pair {
  const [first = 0, second = 0] = String(text ?? '')
    .split('|')
    .map((share) => Math.max(0, Number(share) || 0))
  return [first, second]
}

function own_of(own: SentDuellist) {
  return {
    zhanli: own.zhanli,
    left: pair(own.hp),
    anger: pair(own.anger),
    revived: own.revive_num ?? 0,
    num: own.num ?? 0,
    puppet: own.yukui_id ?? 0,
    items: BRAWL_ITEMS.map(({ field }) => own[field] ?? item_use.never),
  }
}

const hurt = (rival: BrawlRival, left: Pair, anger: Pair): BrawlRival => ({
  ...rival,
  left,
  anger,
  state: left[0] + left[1],
})

function rival_of(sent: SentDuelRival): BrawlRival {
  const worn = (sent.combatData?.query ?? []).map(({ hero_info }) => [
    ApiTool.getAPINode('KEEPSAKE', { hero: hero_info.did })?.id,
    hero_info.keepsake_star,
  ])
  const stars = Object.fromEntries(worn.filter(([id]) => id))
  return hurt({ ...sent, state: 0, left: [0, 0], anger: [0, 0], keepsakes: stars }, pair(sent.state), pair(sent.anger))
}

export function entered(brawl: Brawl, reply: Told<'SC_DX_MAIN'>): Brawl {
  const { personData: own, pvp_inf = [], change_num = 0, task_note_data = [], task_award_data = [] } = reply
  if (!own) return brawl
  return {
    ...own_of(own),
    fed: Object.fromEntries((reply.all_item ?? []).map(({ item_id, num }) => [item_id, num])),
    won: change_num,
    rivals: pvp_inf.map(rival_of),
    tasks: Object.fromEntries(task_note_data.map(({ type, num }) => [type, num])),
    claimed: task_award_data,
    in_guild: Object.keys(reply.selfGhData ?? {}).length > 0,
  }
}

/** Supplies: those that strengthen add up. */
export function fed(brawl: Brawl, { personData, supply_id = {} }: Told<'SC_KFLD_BJI'>): Brawl {
  if (!personData) return brawl
  const all = { ...brawl.fed }
  for (const [id, num] of Object.entries(supply_id)) all[id] = (all[id] ?? 0) + num
  return { ...brawl, ...own_of(personData), fed: all }
}

export const revived = (brawl: Brawl, { update }: Told<'SC_DX_FH'>): Brawl =>
  update ? { ...brawl, revived: update.revive_num, left: pair(update.hp) } : brawl

/** A duel is over: the puppet has gone, and of what she brings for each duel only what she still has stays set. */
export function duelled(brawl: Brawl, reply: Told<'SC_DX_JS'>, has: (item: number) => boolean): Brawl {
  const { pvp_id, self_hp, other_hp, toAnger, update } = reply
  if (!pvp_id) return brawl
  const left = pair(other_hp)
  const won = left.every((share) => !share)
  const { fought, won: victories, in_guild } = brawl_task
  const count = (task: brawl_task, more: boolean): number => (brawl.tasks[task] ?? 0) + Number(more)
  return {
    ...brawl,
    left: pair(self_hp),
    anger: update?.anger === undefined ? brawl.anger : pair(update.anger),
    num: update?.num ?? brawl.num,
    won: brawl.won + Number(won),
    puppet: 0,
    items: brawl.items.map((use, slot) =>
      use === item_use.always && has(BRAWL_ITEMS[slot]?.item ?? 0) ? use : item_use.never,
    ),
    rivals: brawl.rivals.map((rival) => (rival.id === pvp_id ? hurt(rival, left, pair(toAnger)) : rival)),
    tasks: {
      ...brawl.tasks,
      [fought]: count(fought, true),
      [victories]: count(victories, won),
      [in_guild]: count(in_guild, brawl.in_guild),
    },
  }
}
