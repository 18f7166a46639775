/*
 * Sells greeting cards that give something every day, with tasks and a daily blessing beside them.
 * card_of is the centre: it creates her record for an act, starts the card once its pack is
 * bought, and ends it when its days are over. The other functions ask it whether a card is hers,
 * so merely reading can change the record. Daily choices come in through pack_choosers, and a
 * day's awards are given only when every slot has been chosen.
 */
import {
  BLESSINGS,
  card_awards,
  card_row,
  card_tasks,
  DAILY_SLOTS,
  daily_choices,
  FIRST_SLOTS,
  loong2gift,
  PHRASES,
} from '#activity/state/cards/rules'
import { chance } from '#core/chance'
import { act_tid, acty_type } from '#core/names/activity'
import { UNCHOSEN } from '#core/tools/packs'
import { blessing, card_claim, card_day } from '#festival/state/outcomes'
import { act_run, own_run, per_run, type Run } from '../calendar'
import { claim } from '../claims'
import { DAY, daily, day_start } from '../daily'
import type { Handlers, Visit } from '../define'
import { give } from '../give'
import { all_paid } from '../ledger'
import { pack_state } from '../packs'
import { rows } from '../rows'
import { corner, type Player } from '../World'
import { pack_choosers } from './wishes'

/** A card gives something for as long as its event lasts. */
const CARD_DAYS = 30
const EVENT = { kind: acty_type.changqi, days: CARD_DAYS, level: 10 }

export const runs: Run[] = [
  { ...EVENT, act_id: act_tid.yxhk, name: '迎夏贺卡', text: '蝉还没来，信先到了', banner: 7 },
  { ...EVENT, act_id: act_tid.dghk, name: '灯鼓贺卡', text: '鼓点写在背面，照着敲', banner: 2 },
  {
    ...EVENT,
    act_id: act_tid.nyhk,
    kind: acty_type.xianshi,
    name: '年夜贺卡',
    text: '饺子里没藏铜钱，藏了签',
    banner: 1,
  },
  { ...EVENT, act_id: act_tid.snhk, name: '岁暖贺卡', text: '拆信的手，先捂一捂', banner: 10 },
  { ...EVENT, act_id: act_tid.bzhk, name: '冰盏贺卡', text: '字冻在冰里，化了才看得见', banner: 10 },
  { ...EVENT, act_id: act_tid.gyhk, name: '观月贺卡', text: '月亮照着念，念错不算', banner: 9 },
  { ...EVENT, act_id: act_tid.jyhk, name: '金叶贺卡', text: '写在叶子上，趁它没落', banner: 8 },
  { ...EVENT, act_id: act_tid.sslz, name: '霜露贺卡', text: '清早写的，墨里有霜', banner: 9 },
  { ...EVENT, act_id: act_tid.fyjk, name: '飞燕贺卡', text: '燕子捎来的，有点歪', banner: 5 },
  { ...EVENT, act_id: act_tid.dyzk, name: '稻云贺卡', text: '稻子压着信，一封没丢', banner: 3 },
  { ...EVENT, act_id: act_tid.ndqx, name: '暖冬贺卡', text: '炉边写的，烤焦了一角', banner: 6 },
]

/** By act: until when her card gives something, when it last did, and what she has chosen for every day. */
const cards = corner('greeting cards', (): Record<number, { until: number; last: number; daily: number[] }> => ({}))
const tasks = per_run('card tasks', () => ({ claimed: [] as number[] }))
/**
 * A run of 0 means that no blessing has been drawn today; otherwise it is the id of the run that
 * it came from.
 */
const blessed = daily('blessing', () => ({ run: 0 }))

const ACTS = Object.keys(loong2gift).map(Number)

/** A card goes on after its event; it can be hers again in the next one. */
function card_of(visit: Visit, act_id: number) {
  const own = cards(visit.player)
  // Created at the first look, with every daily slot still unchosen.
  own[act_id] ??= { until: 0, last: 0, daily: Array(DAILY_SLOTS).fill(UNCHOSEN) }
  const card = own[act_id]
  const row = act_run(visit, act_id) && card_row(act_id)
  const bought = !!row && pack_state(visit, row).buy_num > 0
  // Set only while until is 0, so repeated calls don't lengthen the card. The count begins with
  // the start of today: seen as bought on day 10, it lasts until day 40 begins.
  if (bought && !card.until) card.until = day_start(visit) + CARD_DAYS * DAY
  // An expired card is cleared only when its pack no longer counts as bought. Cleared sooner, it
  // would start another 30 days at the next call for a single purchase.
  if (card.until && card.until <= visit.now && !bought) {
    card.until = 0
    card.last = 0
  }
  // The fields are a copy to read; `card` is the stored record, and changes must go through it.
  return { ...card, card, hers: card.until > visit.now }
}

/** Choices as an answer tells them. */
const told_choices = (seats: readonly number[]): string => JSON.stringify(seats.map(String))

/** What she chooses for every day may change as long as the card lasts. */
for (const act_id of ACTS)
  pack_choosers.set(loong2gift[act_id] ?? 0, (visit, slot, seat) => {
    const row = card_row(act_id)
    // Slots count the first choices before the daily ones, so slot FIRST_SLOTS is daily place 0. A
    // lower slot gives a negative place, which `in` doesn't find, and the choice is refused.
    const place = slot - FIRST_SLOTS
    if (!row || !(place in card_of(visit, act_id).card.daily) || !daily_choices(row, place)[seat]) return false
    card_of(visit, act_id).card.daily[place] = seat
    return true
  })

type CardRun = NonNullable<ReturnType<typeof own_run>> & { act_id: number }

/** From its start on for as long as it is listed, and then with the card that is hers: its tasks go on, too. */
function card_run(visit: Visit, act_id: number): CardRun | undefined {
  const listed = act_run(visit, act_id)
  const run = own_run(visit.player, act_id * 100)
  // A listed run counts from its start, even for somebody without a card. Once it is no longer
  // listed, only a card that is still hers keeps it going.
  const goes_on = listed ? visit.now >= listed.start : card_of(visit, act_id).hers
  return run && goes_on ? { ...run, act_id } : undefined
}

/** How many cards she has now. */
const cards_had = (visit: Visit): number => ACTS.filter((act_id) => card_of(visit, act_id).hers).length

const SHARED = 1
const tasks_of = (visit: Visit, run: CardRun) =>
  card_tasks(run.id).map(({ id, type, num, buy, award }) => {
    // SHARED tasks count the cards that she has now, over all acts; the others go by what she has
    // paid in this run.
    const now = type === SHARED ? cards_had(visit) : all_paid(visit.player, run)
    // A task with `buy` also needs this act's own card, however far its count has come.
    return { id, award, now, need: num, reached: now >= num && (!buy || card_of(visit, run.act_id).hers) }
  })

/** What a resident has drawn on a day is always the same. */
export function resident_blessing(player: Player, day: number) {
  // Player 7 on day 3 gives 7 * 31 + 3 = 220. Kind, phrase and award all follow from this one
  // number, so nothing has to be stored.
  const seed = player.user_id * 31 + day
  const kind = BLESSINGS[seed % BLESSINGS.length] ?? 1
  const awards = String(rows('HKQYAWARD').find(({ id }) => id === kind)?.awards).split('|')
  return { kind, phrase: 1 + (seed % PHRASES), award: awards[seed % awards.length] ?? '' }
}

export const handlers: Handlers = {
  CS_LOONGCARD_MAIN(_, visit) {
    const open = ACTS.flatMap((act_id) => card_run(visit, act_id) ?? [])
    const data = ACTS.flatMap((act_id) => {
      const { until, last, hers, daily: chosen } = card_of(visit, act_id)
      const row = card_row(act_id)
      // An act is told while its event is listed, or for as long as her card outlasts it.
      if (!row || (!hers && !act_run(visit, act_id))) return []
      return {
        act_id,
        is_pay: Number(hers),
        deadline: until,
        last_time: last,
        daily_select: told_choices(chosen),
        first_select: told_choices(pack_state(visit, row).gift_select.slice(0, FIRST_SLOTS)),
      }
    })
    return {
      data,
      has_sign: blessed(visit).run ? [blessed(visit).run] : [],
      yxhk_lq: Object.fromEntries(open.map((run) => [run.id, tasks(run).claimed])),
      has_buy: Object.fromEntries(
        open.map((run) => [
          loong2gift[run.act_id],
          [all_paid(visit.player, run), Number(card_of(visit, run.act_id).hers)],
        ]),
      ),
      zhudao_num: cards_had(visit),
    }
  },

  CS_LOONGCARD_LQ({ act_id }, visit) {
    const act = Number(act_id)
    const row = card_row(act)
    if (!row || !ACTS.includes(act)) return { state: card_day.bad }
    const { card, hers } = card_of(visit, act)
    if (!hers) return { state: card_day.not_hers }
    // last holds the moment of the last gift, so anything from today's start on means that today's
    // has been given.
    if (card.last >= day_start(visit)) return { state: card_day.twice }
    // An unchosen seat finds no award and leaves undefined, which refuses the day below before
    // last is set. She can choose and ask again.
    const chosen = card.daily.map((seat, slot) => daily_choices(row, slot)[seat])
    if (chosen.includes(undefined)) return { state: card_day.unchosen }
    card.last = visit.now
    give(visit, [card_awards(row).daily, ...chosen].join('|'))
    return { state: card_day.done, last_time: card.last }
  },

  CS_YXHK_FL({ act_open_id, id }, visit) {
    // The request names the run, whose id is the act times 100: 12300 is act 123. An id that isn't
    // such a multiple gives a fraction, which ACTS doesn't hold.
    const act = Number(act_open_id) / 100
    const run = ACTS.includes(act) ? card_run(visit, act) : undefined
    if (!run) return { state: card_claim.closed }
    const { outcome } = claim(visit, tasks_of(visit, run), tasks(run).claimed, id)
    return { state: outcome === 'done' ? card_claim.done : card_claim.early }
  },

  /** Each kind is as likely as the others, and so is each of its things. */
  CS_NYHK_QIAN(_, visit) {
    const act_id = act_tid.nyhk
    const run = card_run(visit, act_id)
    const own = blessed(visit)
    const row = chance.pick(rows('HKQYAWARD'))
    // card_run also accepts an event that is listed but no longer running. Drawing is stricter:
    // without her card the event itself must still be running.
    const goes_on = act_run(visit, act_id)?.running || card_of(visit, act_id).hers
    if (!run || !goes_on || !row) return { state: blessing.closed }
    if (own.run) return { state: blessing.twice }
    own.run = run.id
    const award = chance.pick(row.awards.split('|')) ?? ''
    give(visit, award, 'add')
    return { state: blessing.drawn, id: row.id, award }
  },
}
