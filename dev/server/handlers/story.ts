/*
 * Keeps the player's place in the main story, runs the side stories with their bosses, and sells
 * consorts and goods for fate points. The bookmark moves one section at a time, and the dot shows
 * while a section waits. A side story is a stored record of stage, boss lives and bosses defeated;
 * a fight report passes its checks, is paid for, and is then applied to that record by wound. Free
 * challenges are counted per day and shared by all side stories. Both exchanges price their rows
 * through fate_points and open with the stage the player has cleared.
 */
import { get_wenhua } from '#core/battle/lookup'
import { itemtype } from '#core/names/items'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_ITEM } from '#core/names/named-items'
import { plain_outcome } from '#core/names/outcomes'
import type { Row } from '#core/tables/ApiTool'
import { type AwardEntry, awards } from '#core/tools/awards'
import { SEATS } from '#palace/state/seats'
import { boss_life, SLOTS } from '#stage/state/battle_setup/blood'
import {
  chronicle_look,
  fate_exchange,
  fated_consort,
  section_reading,
  side_story_fight,
} from '#stage/state/chronicle/outcomes'
import { consort_price, fate_points } from '#stage/state/fate_offers'
import { award_row, COMPANION_STORY, is_complete, keys_of, price_of, type SideStory } from '#stage/state/side_stories'
import { is_read, STORY_DOT, section_key, waiting_section } from '#stage/state/story_chapters'
import { starting } from '../accounts'
import { pair_of } from '../companionships'
import { daily } from '../daily'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import type { Dots } from '../dots'
import { bought_tiers, fund_claims } from '../funds'
import { is_retired } from '../gardens'
import { give, owned, take } from '../give'
import { add_consort, as_sent, free_seats, household } from '../household'
import { profile } from '../profile'
import { greet } from '../racial_skills'
import { rows } from '../rows'
import { has_cleared } from '../stage_progress'
import { vip_limit } from '../vip'
import { corner, type Player } from '../World'
import { sell } from '../wares'
import { heroes } from './heroes'

/**
 * The bookmark names the last section read. An avg_type of 0 means that nothing has been read yet,
 * and CS_JQ_INFO answers by it.
 */
const kept = corner('story', (player) => ({
  bookmark: starting(player, { fresh: { avg_type: 0, chapter: 0 }, veteran: { avg_type: 2, chapter: 2 } }),
  sides: {} as Record<number, SideStory>,
}))
const today = daily('side stories', () => ({ free_used: 0 }))

const waiting = (player: Player) => waiting_section(kept(player).bookmark, profile(player).user_lv)
const unhurt = (type: number, stage: number): number[] => SLOTS.map(() => boss_life(type, stage))

/**
 * Creates the record at stage 1 on first use and hands out the stored object itself, so what wound
 * changes in it is kept.
 */
export function side_story(player: Player, type: number): SideStory {
  const { sides } = kept(player)
  sides[type] ??= { type, stage: 1, blood: unhurt(type, 1), purify_num: 0 }
  return sides[type]
}

/** How far her companion is in the story for two. */
function companion_stage({ world, player }: Visit): number {
  const pair = pair_of(world, player)
  return pair ? side_story(pair.other, COMPANION_STORY).stage : 0
}

function may_enter({ player, now }: Visit, row: Row<'SSTEXT'>): boolean {
  const level = rows('OPEN').find(({ fun }) => fun === MODULE_NAME.sidestory)?.param ?? 0
  if (profile(player).user_lv < Number(level) || row.open_time > now) return false
  const keys = keys_of(row)
  const is_key = (mid: number) => keys.heroes.includes(mid) || keys.lines.includes(get_wenhua(mid))
  // A row that names neither xuetong nor hero_id is open to everyone; otherwise one hero who
  // matches by id or by line is enough.
  return !(row.xuetong || row.hero_id) || heroes(player).some(({ mid }) => is_key(mid))
}

/** Takes a free challenge, or its price. */
function pay_challenge(visit: Visit, story: SideStory): boolean {
  const { player } = visit
  const free = vip_limit(player, 'side_story')
  // price_of is told how many free challenges are left: with a limit of 3 and 2 used it gets 1. A
  // price with a num of 0 means a free one, and that alone raises the day's count.
  const price = price_of(story, free - today(visit).free_used)
  if (!price.num) today(visit).free_used++
  return !price.num || take(visit, [price])
}

/** Counts those who fell. Each leaves one of the stage's lots, the last one its prize too. */
function wound(story: SideStory, lives: number[]): { fallen: number; won: AwardEntry[] } {
  // Read before the stage can go up, so both the lots and the final prize belong to the stage just
  // fought.
  const row = award_row(story)
  const lots = awards.get_award(row?.random_award)
  // A boss falls when it had life before and has none now, so one defeated earlier is not counted
  // again.
  const fallen = story.blood.flatMap((life, slot) => (life && !lives[slot] ? slot : []))
  // The lot follows from the slot, the stage and the number defeated before, not from chance. For
  // slot 2 at stage 3 with 4 defeated and 5 lots, (2 * 3 + 4) % 5 is 0, the first lot. Without
  // lots the index finds nothing and the boss leaves none.
  const won = fallen.flatMap((slot) => lots[(slot * story.stage + story.purify_num) % lots.length] ?? [])
  story.blood = lives
  // Raised after the lots are drawn, so all who fall in one fight are reckoned with the same
  // earlier count.
  story.purify_num += fallen.length
  if (!lives.some(Boolean)) {
    won.push(...awards.get_award(row?.award2))
    // The stage goes up before unhurt reads it, so the new bosses get the next stage's life. A
    // completed story stays where it is, with its bosses at 0.
    if (!is_complete(story)) story.blood = unhurt(story.type, ++story.stage)
  }
  return { fallen: fallen.length, won: awards.costhb(won) }
}

export const dots: Dots = { [STORY_DOT]: ({ player }) => !!waiting(player) }

export const handlers: Handlers = {
  CS_JQ_INFO(_, { player }) {
    const { bookmark } = kept(player)
    return { state: bookmark.avg_type > 0 ? chronicle_look.told : chronicle_look.unread, ...bookmark }
  },

  CS_TAKA_AWARD({ thisData }, visit) {
    const own = kept(visit.player)
    const section = rows('JUQING_DETAILS').find((row) => section_key(row) === thisData)
    if (!section) return { state: section_reading.bad }
    // Answers with the player's own bookmark, which may lie further on than the section asked for.
    if (is_read(section, own.bookmark)) return { state: section_reading.twice, thisData: section_key(own.bookmark) }
    const next = waiting(visit.player)
    // Only the section that waits next can be read, so none can be skipped and its award missed.
    if (!next || section_key(next) !== thisData) return { state: section_reading.earlier_first }
    // The bookmark moves before the award is given; from here on the same section counts as read.
    own.bookmark = { avg_type: section.avg_type, chapter: section.chapter }
    give(visit, section.award)
    return { state: section_reading.done, thisData }
  },

  CS_JQ_FUBEN: (_, visit) => ({
    state: plain_outcome.done,
    stageMsg: rows('SSTEXT').map(({ type }) => side_story(visit.player, type)),
    num: today(visit).free_used,
    oppositeStage: companion_stage(visit),
    achievementGetLog: fund_claims(visit, 'SSFUND'),
    achievementPayLog: bought_tiers(visit, 'SSFUND').flatMap((row) =>
      'limit_libao_name' in row ? { act_id: row.act_id, limit_libao_name: row.limit_libao_name } : [],
    ),
  }),

  /** The battle's report is believed, but no boss recovers. */
  CS_JQ_FIGHTRES(ask, visit) {
    const row = rows('SSTEXT').find(({ type }) => type === Number(ask.type))
    const told = String(ask.pro_blood).split('|').map(Number)
    // There must be one life for each slot. Text that is no number becomes NaN, which fails the
    // comparison and is refused like a negative life.
    if (!row || told.length !== SLOTS.length || !told.every((life) => life >= 0)) return { state: side_story_fight.bad }
    if (!may_enter(visit, row)) return { state: side_story_fight.locked }
    if (row.type === COMPANION_STORY && !pair_of(visit.world, visit.player))
      return { state: side_story_fight.no_companion }
    const story = side_story(visit.player, row.type)
    // The report must name the current stage, so one that arrives after its stage was finished
    // changes nothing.
    if (Number(ask.battle_id) !== story.stage || is_complete(story)) return { state: side_story_fight.changed }
    // Comes after every other refusal, so a challenge is not spent on a report that is turned
    // away.
    if (!pay_challenge(visit, story)) return { state: side_story_fight.used_up }
    deed(visit, 'lfy')
    // The lower value counts: with 500 left, a told 620 stays 500 and a told 300 becomes 300. A
    // defeated boss remains at 0.
    const pro_blood = story.blood.map((life, slot) => Math.min(life, told[slot] ?? life))
    const { fallen, won } = wound(story, pro_blood)
    // Counted under the story's type. The story race takes its points from this count for type 2.
    if (fallen) deed(visit, `story_${row.type}`, fallen)
    const num = today(visit).free_used
    // After a finished stage the story already holds the next stage's lives, while pro_blood still
    // shows how this fight ended.
    return {
      state: side_story_fight.done,
      ...story,
      pro_blood,
      num,
      enemy_die_num: fallen,
      awards: give(visit, won, 'add'),
    }
  },

  CS_EXCHANGE_JQFZ(ask, visit) {
    const home = household(visit.player)
    const row = rows('SYSFZINFO').find(({ id, need_item }) => id === Number(ask.mid) && need_item)
    if (!row) return { state: fated_consort.bad }
    // A consort who has retired counts as already obtained and can't be bought again.
    if (home.consorts.some(({ mid }) => mid === row.id) || is_retired(visit.player, row.id))
      return { state: fated_consort.twice }
    if (!has_cleared(visit.player, row.unlock_chapter)) return { state: fated_consort.early }
    // Asked before the payment, so that no points are taken when there is no seat.
    if (!free_seats(home, SEATS.consort, 0)) return { state: fated_consort.full }
    // The consort is added only once the points have been taken.
    const consort = take(visit, fate_points(consort_price(row))) && add_consort(home, row.id)
    if (!consort) return { state: fated_consort.short }
    greet(visit, row.id)
    const remain_item = owned(visit, { type: itemtype.ITEM, id: OZ_ITEM.yfd })
    return { state: fated_consort.done, mid: row.id, feiziData: as_sent(consort, visit.now), remain_item }
  },

  CS_YFDH_EQUIP({ id, num }, visit) {
    const row = rows('YFDHSHOP').find((goods) => goods.id === Number(id))
    if (!row) return { state: fate_exchange.bad }
    if (!has_cleared(visit.player, row.unlock_stage)) return { state: fate_exchange.early }
    const { outcome } = sell(visit, { ...row, cost: fate_points(row.price) }, num, {})
    // Apart from a lack of points, every failure of the sale is answered as bad.
    if (outcome !== 'done') return { state: outcome === 'short' ? fate_exchange.short : fate_exchange.bad }
    // A missing num counts as one: a price of 30 costs 30 without num and 120 with a num of 4.
    return { state: fate_exchange.done, costId: OZ_ITEM.yfd, costNum: row.price * Number(num ?? 1) }
  },
}
