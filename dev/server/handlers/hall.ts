/*
 * Answers for the collection a player looks through: portraits with their likes and remarks,
 * voices, achievements, and a painting that can be opened and raised. Likes and remarks live in a
 * gallery shared by the whole world, while read marks, claimed achievements and the painting's
 * level belong to the single player. A portrait enters the gallery when it is first asked for,
 * already filled with what residents think of it, and the handlers then change that entry in
 * place. Claims and payments follow one order: refusals first, then the cost or claim, and the new
 * state afterwards.
 */
import type { Num } from '#core/names/messages/fields'
import { error_code } from '#core/names/outcomes'
import { OWNED, read_type } from '#palace/state/hall/codex'
import type { PortraitComment } from '#palace/state/hall/Gallery'
import {
  achievement_claim,
  claim_of_all_achievements,
  portrait_like,
  relic_growth,
  relic_opening,
  remark_like,
  remark_writing,
} from '#palace/state/hall/outcomes'
import { relic_ladder, relic_row } from '#palace/state/hall/painting'
import { slot_of } from '#wardrobe/state/outfit'
import { starting } from '../accounts'
import { next_feats } from '../achievements'
import { voice } from '../chat_rules'
import { claim } from '../claims'
import { daily } from '../daily'
import type { Handlers, Visit } from '../define'
import { card } from '../faces'
import { pay, spent } from '../give'
import { achievement_exp, hall, journeys } from '../hall'
import { free_voices, household } from '../household'
import { player_of, residents, shuffled } from '../others'
import { portraits } from '../portraits'
import { rows } from '../rows'
import { known_kinds } from '../spirits'
import { type Player, shared } from '../World'
import { hero_of } from './heroes'
import { wardrobe } from './wardrobe'

/** What residents have said of a portrait. Where there are fewer portraits than lines, lines come again. */
const REMARKS = [
  '这幅我看了三遍，第四遍才看见猫。',
  '眉眼像我家门口卖饼的，饼也好吃。',
  '画师手抖了一下，抖得正好。',
  '想借去挂一日，陛下若肯，还两日。',
  '站得这么直，一定没吃早饭。',
  '旁边留白多，是给风留的。',
]
const SAID = 4
const BEST = 2
const LONGEST = 60
const A_DAY = 10
/**
 * Sent as the type of every remark, whatever type the request carried.
 */
const CHILDREN = 1

interface Remark {
  id: number
  user_id: number
  content: string
  /** Who likes it. */
  liked: number[]
}

interface Portrait {
  likes: number[]
  remarks: Remark[]
}

/**
 * One counter numbers the remarks of all portraits, so CS_PINLUN_ZAN can find a remark by its id
 * without knowing the portrait.
 */
const gallery = shared('portraits', () => ({ last_id: 0, by_id: {} as Record<string, Portrait> }))
const today = daily('portrait_remarks', () => ({ written: 0 }))

function portrait_of({ world }: Visit, avatar: Num): Portrait | undefined {
  const id = Number(avatar)
  // An id found in neither table is turned away before anything is stored, so made-up ids do not
  // fill the gallery.
  if (!rows('LIHUI').some(({ lihui_id }) => lihui_id === id) && !rows('SYSFZINFO').some((row) => row.id === id))
    return undefined
  const all = gallery(world)
  // The shuffle takes the portrait's id, so different portraits can get different speakers.
  const speakers = shuffled(residents(world), id).slice(0, SAID)
  const ids = speakers.map(({ user_id }) => user_id)
  all.by_id[id] ??= {
    likes: ids.slice(id % SAID),
    remarks: speakers.map(({ user_id }, place) => ({
      id: ++all.last_id,
      user_id,
      liked: ids.slice(place),
      content: REMARKS[(id + place) % REMARKS.length] ?? '',
    })),
  }
  return all.by_id[id]
}

/**
 * Returns a list of one or none, so that flatMap in the caller drops remarks whose writer cannot
 * be found. Name and avatar are looked up on each call and so follow later changes.
 */
function as_sent({ world, player }: Visit, { id, user_id, content, liked }: Remark): PortraitComment[] {
  const writer = player_of(world, user_id)
  if (!writer) return []
  const { name, avatar } = card(writer)
  const user_liked = Number(liked.includes(player.user_id))
  return [{ id, user_id, name, avatar, content, type: CHILDREN, liked: liked.length, user_liked }]
}

/** A ready member has looked at all but the newest of each kind. */
function read_by(player: Player): Record<string, number[]> {
  const own = hall(player)
  // Customs count as known from the journeys made to their nation, portraits once they are owned.
  // These lists serve just to fill the marks the first time.
  const known = {
    [read_type.customs]: rows('TRAVELNATION').flatMap(({ id, nation_id, unlock_num }) =>
      (own.journeys[nation_id] ?? 0) >= unlock_num ? id : [],
    ),
    [read_type.portraits]: portraits(player).flatMap(({ avatar, state }) => (state === OWNED ? avatar : [])),
    [read_type.spirits]: known_kinds(player),
  }
  // Set up once per player and kept. The newest is simply the last of its list: [3, 5, 8] leaves 8
  // unread. Any other player starts with nothing read. The stored object itself is returned, so
  // what CS_TUJIAN_READ writes into it lasts.
  own.read ??= starting(player, { fresh: false, played: true })
    ? Object.fromEntries(Object.entries(known).map(([type, ids]) => [type, ids.slice(0, -1)]))
    : {}
  return own.read
}

/** The ids of a bracketed list, if that is what it is. */
function ids_in(text: string): number[] {
  // Text with spaces, signs or quotes fails the pattern and gives an empty list: '[4,7]' yields
  // two ids, '[4, 7]' none.
  return /^\[[\d,]*\]$/.test(text) ? (JSON.parse(text) as number[]) : []
}

/**
 * An id that is both free and won appears once, since ids become keys. Without that consort in the
 * household only the free voices remain.
 */
function voices_of(player: Player, mid: number): Record<string, number> {
  const won = household(player).consorts.find((consort) => consort.mid === mid)?.voice_id ?? []
  return Object.fromEntries([...free_voices(mid), ...won].map((id) => [id, 1]))
}

export const handlers: Handlers = {
  CS_TUJIAN_INFO(_, { world, player }) {
    // Covers the portraits already in the gallery. One that nobody has asked for has no entry
    // here, and this request does not create it.
    const likes = Object.entries(gallery(world).by_id).map(([id, portrait]) => [id, portrait.likes.length])
    return {
      all_tujian: portraits(player),
      all_clothes: wardrobe(player).clothes.map(({ cloth_id }) => ({ cloth_id, type: slot_of(cloth_id) })),
      goblin_data: known_kinds(player).map((gid) => ({ gid })),
      allNationData: journeys(player),
      feizi_like: {},
      zinv_like: Object.fromEntries(likes),
      all_record: Object.entries(read_by(player)).flatMap(([type, ids]) => ids.map((record) => ({ type, record }))),
    }
  },

  CS_TUJIAN_READ({ type, avatar_arr }, { player }) {
    const ids = ids_in(avatar_arr)
    if (!read_type[Number(type)] || !ids.length) return { state: error_code.refused }
    const read = read_by(player)
    // The set keeps an id from being stored twice, so reading something again is harmless and
    // still answered as done.
    read[type] = [...new Set([...(read[type] ?? []), ...ids])]
    return { state: error_code.done, list: ids.map((record) => ({ type: Number(type), record })) }
  },

  CS_TUJIAN_DETAIL({ type, avatar }, visit) {
    const portrait = portrait_of(visit, avatar)
    if (!portrait) return {}
    const { likes, remarks } = portrait
    // Sorted on a copy, because sorting in place would disturb the stored order, newest first.
    // With 4, 3, 2 and 1 likes the first two go on top, and the others follow in stored order.
    // Among equals the newer comes first.
    const best = [...remarks].sort((a, b) => b.liked.length - a.liked.length).slice(0, BEST)
    const sent = (list: Remark[]) => list.flatMap((remark) => as_sent(visit, remark))
    return {
      type: Number(type),
      avatar: Number(avatar),
      like_count: likes.length,
      comments_count: remarks.length,
      user_like: Number(likes.includes(visit.player.user_id)),
      comment: { top: sent(best), normal: sent(remarks.filter((remark) => !best.includes(remark))) },
    }
  },

  CS_TUJIAN_ZAN({ type, avatar }, visit) {
    const portrait = portrait_of(visit, avatar)
    const { user_id } = visit.player
    if (!portrait) return { state: portrait_like.unknown, type: Number(type) }
    // A like is given once per player and portrait.
    if (portrait.likes.includes(user_id)) return { state: portrait_like.twice }
    portrait.likes.push(user_id)
    return { state: portrait_like.done, type: Number(type), avatar: Number(avatar) }
  },

  CS_TUJIAN_PINL({ type, avatar, content }, visit) {
    const portrait = portrait_of(visit, avatar)
    const text = String(content ?? '').trim()
    // Measured after trimming, so blanks alone are refused and do not count towards the 60.
    if (!portrait || !text || text.length > LONGEST) return { state: remark_writing.bad, type: Number(type) }
    if (voice(visit.player).muted > visit.now) return { state: remark_writing.silenced }
    if (today(visit).written >= A_DAY) return { state: remark_writing.used_up }
    // Counted only after every refusal has been passed, so a rejected remark costs none of the ten
    // a day.
    today(visit).written++
    const remark = { id: ++gallery(visit.world).last_id, user_id: visit.player.user_id, content: text, liked: [] }
    // Put in front, which keeps the list newest first, as CS_TUJIAN_DETAIL relies on.
    portrait.remarks.unshift(remark)
    return { state: remark_writing.done, type: Number(type), content: text, com_id: remark.id }
  },

  CS_PINLUN_ZAN({ id }, { world, player }) {
    const remarks = Object.values(gallery(world).by_id).flatMap((portrait) => portrait.remarks)
    const remark = remarks.find((each) => each.id === Number(id))
    // An unknown id gets the same answer as a second like.
    if (!remark || remark.liked.includes(player.user_id)) return { state: remark_like.twice }
    remark.liked.push(player.user_id)
    return { state: remark_like.done, id: remark.id }
  },

  CS_SHICONG_SIYU: ({ mid, type = '' }, { player }) => ({
    mid: Number(mid),
    type,
    voices: voices_of(player, Number(mid)),
  }),

  CS_CHENGJIU_MAIN: (_, { player }) => ({
    achievement_exp: achievement_exp(player),
    all_achievement: hall(player).claimed.map((achieve_id) => ({ achieve_id })),
    result: next_feats(player).map(({ type, now }) => ({ type, count: now })),
  }),

  CS_CHENGJIU_LQ(ask, visit) {
    const type = Number(ask.type)
    const stars = Number(ask.stars)
    const { claimed } = hall(visit.player)
    // The request names an achievement by type and stars, while claims are kept by row id, so the
    // row is looked up first.
    const id = rows('CHENGJIU').find((row) => row.type === type && row.stars === stars)?.id
    if (!id) return { state: achievement_claim.bad }
    if (claimed.includes(id)) return { state: achievement_claim.twice }
    if (claim(visit, next_feats(visit.player), claimed, id).outcome !== 'done')
      return { state: achievement_claim.early }
    // Asked anew after the claim, so the count belongs to the step that is open now. It is 0 when
    // none of that type remains.
    const next_count = next_feats(visit.player).find((feat) => feat.type === type)?.now ?? 0
    return { state: achievement_claim.done, type, stars, next_count, achievement_exp: achievement_exp(visit.player) }
  },

  CS_CHENGJIU_YJLQ(_, visit) {
    // Without an id, claim goes through all open feats. The ids it returns tell what was claimed,
    // and an empty list means nothing was ready.
    const { ids } = claim(visit, next_feats(visit.player), hall(visit.player).claimed)
    if (!ids.length) return { state: claim_of_all_achievements.nothing }
    const next_count = next_feats(visit.player).map(({ type, now }) => ({ type, count: now }))
    return {
      state: claim_of_all_achievements.done,
      new_lq: ids,
      next_count,
      achievement_exp: achievement_exp(visit.player),
    }
  },

  CS_DQ_MAIN: (_, { player }) => ({ danqing_detail: { level: hall(player).painting } }),

  CS_DQ_JS(_, visit) {
    const own = hall(visit.player)
    if (own.painting) return { state: relic_opening.twice }
    if (!hero_of(visit.player, { mid: relic_row()?.unlock_hero ?? 0 })) return { state: relic_opening.locked }
    // Level 0 means unopened, so opening is paid as the step from 0 to 1. The level is set only
    // after pay has returned no refusal.
    const cost = relic_ladder().cost(0, 1)
    const short = pay(visit, cost, relic_opening)
    if (short) return short
    own.painting = 1
    return { state: relic_opening.done, unlockCost: spent(cost) }
  },

  CS_DQ_SJ({ level }, visit) {
    const own = hall(visit.player)
    const target = Number(level)
    if (!own.painting) return { state: relic_growth.locked }
    const ladder = relic_ladder()
    const top = ladder.top
    // Several levels can be bought at once: from 3 to 5 she pays cost(3, 5) in one payment. The
    // price is merely worked out here and charged after the checks below.
    const cost = ladder.cost(own.painting, target)
    if (own.painting >= top) return { state: relic_growth.top }
    // The target must be a whole number above the present level and no higher than the top. A
    // painting already at the top is answered separately before this.
    if (!Number.isInteger(target) || target <= own.painting || target > top) return { state: relic_growth.bad }
    const short = pay(visit, cost, relic_growth)
    if (short) return short
    own.painting = target
    return { state: relic_growth.done, cost: spent(cost), level: target }
  },
}
