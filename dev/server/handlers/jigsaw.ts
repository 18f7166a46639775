/*
 * Runs the jigsaw event: its calendar entry, its gifts, and the answers to its requests. The state
 * of a run holds the current picture, the places filled in it and the last daily present.
 * Unlocking a piece moves that state on and adds to the score, while the main request reads it
 * back together with the tally and today's steals. Visits and fights over loot are left to the
 * shared loot helpers, called with this event's id.
 */
import { item } from '#core/growth/cost'
import { acty_type } from '#core/names/activity'
import { error_code } from '#core/names/outcomes'
import { awards } from '#core/tools/awards'
import { EXPLORER_COIN } from '#team/state/explorations/rules'
import { JIGSAW, JIGSAW_GIFTS, jigsaw_lock, PIECES, pictures_of, pieces_of, piecing } from '#team/state/jigsaw/rules'
import { daily_present, jigsaw_entry } from '#team/state/outcomes'
import { per_run, type Run } from '../calendar'
import { day_of } from '../daily'
import type { Handlers, Visit } from '../define'
import { add_score, exploration_run, explorations, running_exploration, tally_count, tally_of } from '../explorations'
import { finds } from '../finds'
import { add_gifts } from '../gifts'
import { give, spent, take } from '../give'
import { loot_log, loot_of, settle_loot, steals_today, told_of } from '../loot'
import { packs_of_act } from '../packs'
import { rows } from '../rows'
import { hero_of } from './heroes'

export const runs: Run[] = [
  { act_id: JIGSAW, name: '锦绣拼图', text: '少的那片在猫垫下', banner: 5, kind: acty_type.xianshi, days: 7 },
]

// Runs on import, like the entry in `explorations` below, so loading the module is what makes both
// known.
add_gifts(JIGSAW_GIFTS)

/** What a piece brings, and how many points. */
const PIECE_COINS = 5
const PIECE_POINTS = 10
/** Today's present: so many pouches of fragments. */
const PRESENT = item(89_320, 3)

/** The state of an answer that tells how she stands. */
const TOLD = 4

/**
 * `filled` has places of the current picture only and starts empty with the next one.
 * `present.day` is what limits the present to one a day; `present.time` is only told.
 */
const kept = per_run('jigsaw', () => ({ picture: 1, filled: [] as number[], present: { day: 0, time: 0 } }))

explorations.set(JIGSAW, { best: 1500, count: tally_count })

/**
 * A lock with no row, or with no hero in its row, counts as open.
 */
function is_locked({ player }: Visit, lock: jigsaw_lock): boolean {
  const hero = rows('PINTUUNLOCK').find(({ id }) => id === lock)?.hero_id
  return !!hero && !hero_of(player, { mid: hero })
}

export const handlers: Handlers = {
  CS_PT_MAIN(_, visit) {
    const run = exploration_run(visit, JIGSAW)
    if (!run) return { state: jigsaw_entry.closed }
    const told = told_of(visit, run, JIGSAW)
    const { picture, filled, present } = kept(run)
    const { paid, score } = tally_of(visit, run)
    const { own, lost } = steals_today(visit, JIGSAW)
    return {
      state: TOLD,
      score,
      payNum: paid,
      gift_buy: packs_of_act(visit, JIGSAW),
      userJigsaw: {
        picture,
        msg: filled,
        steal_picture_num: own,
        stolen_picture_num: lost,
        daily_pic_time: present.time,
      },
      ...told,
    }
  },

  CS_PT_UNLOCK({ position }, visit) {
    const run = running_exploration(visit, JIGSAW)
    if (!run) return { state: piecing.over }
    const own = kept(run)
    const pictures = pictures_of(run.id)
    const row = pictures.find(({ picture }) => picture === own.picture)
    const place = Number(position)
    // An unknown place, or one that is not a number, finds no cost and is answered as wrong.
    const cost = row && pieces_of(row)[place]
    if (!row || !cost) return { state: piecing.wrong }
    if (is_locked(visit, jigsaw_lock.board)) return { state: piecing.locked }
    if (own.filled.includes(place)) return { state: piecing.twice }
    // Paying comes after the other checks, so a refusal above costs her nothing.
    if (!take(visit, [cost])) return { state: piecing.short }
    own.filled.push(place)
    add_score(run, PIECE_POINTS)
    const won = give(visit, item(EXPLORER_COIN, PIECE_COINS), 'add')
    // Places can't repeat, as a filled one is refused above, so the length alone tells that the
    // picture is whole.
    const is_whole = own.filled.length === PIECES
    if (is_whole) {
      const all = finds(visit.player).pictures
      // Each picture is listed once, even if she completes it again in another run.
      if (!all.includes(row.id)) all.push(row.id)
      give(visit, row.award ?? 0, 'add')
      // Of three pictures, finishing the first moves her to picture 2 with nothing filled.
      // Finishing the third changes neither field, so from then on each of its places is answered
      // as filled twice.
      if (own.picture < pictures.length) Object.assign(own, { picture: own.picture + 1, filled: [] })
    }
    // Built after the move to the next picture: the piece that completes one is answered with the
    // new number and an empty list, unless it was the last. The list is copied, so later pieces
    // don't alter this answer.
    return {
      state: piecing.done,
      position: place,
      point: PIECE_POINTS,
      cost: spent([cost]),
      awards: is_whole ? [...won, ...spent(awards.get_award(row.award))] : won,
      userJigsaw: { picture: own.picture, msg: [...own.filled] },
    }
  },

  CS_PT_DAILY_LQ(_, visit) {
    const run = running_exploration(visit, JIGSAW)
    if (!run) return { state: daily_present.over }
    const { present } = kept(run)
    if (present.day === day_of(visit)) return { state: daily_present.twice }
    if (is_locked(visit, jigsaw_lock.daily)) return { state: daily_present.no_hero }
    Object.assign(present, { day: day_of(visit), time: visit.now })
    give(visit, PRESENT)
    return { state: daily_present.done }
  },

  CS_PT_OTHER({ to_id }, visit) {
    // A missing hero and a player without loot end in the same refusal.
    const there = is_locked(visit, jigsaw_lock.visits) ? undefined : loot_of(visit, JIGSAW, to_id)
    return there
      ? { state: error_code.done, userMsg: there.userMsg, stolen_picture_num: there.lost }
      : { state: error_code.refused }
  },

  CS_PT_FIGHT_JS({ to_id, item_id, sl }, visit) {
    const { end, awards: won } = settle_loot(visit, JIGSAW, to_id, item_id, sl === 'succ')
    // Any `sl` other than 'succ' is settled as a lost fight. Her steals are read after the
    // settling, so that the number told is the current one.
    return { state: end, sl, userJigsaw: { steal_picture_num: steals_today(visit, JIGSAW).own }, awards: won }
  },

  CS_PT_LOG: ({ page }, visit) => ({ state: error_code.done, ...loot_log(visit, JIGSAW, page) }),
}
