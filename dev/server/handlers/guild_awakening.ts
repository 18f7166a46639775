/** What the members of a guild have awakened together. */
import type { AwakenedBest } from '#core/names/messages/guild'
import { OZ_ITEM } from '#core/names/named-items'
import { error_code } from '#core/names/outcomes'
import { awakening_awards, awakening_gift, awakening_like, awakening_likes } from '#guild/state/awakening/rules'
import { CAREER_SUIT } from '#stage/state/battle_setup/room_fighters'
import { look_at } from '#wardrobe/state/space_growth'
import type { Handlers, Visit } from '../define'
import { head_of, portrait } from '../faces'
import { give } from '../give'
import { type Guild, guild_of, members } from '../guilds'
import { like, likes_given, likes_of } from '../likes'
import { is_resident } from '../others'
import { stars_of } from '../rivals'
import { rows } from '../rows'
import { corner, type Player } from '../World'
import { hero_of } from './heroes'
import { send_mail } from './mail'
import { space } from './space_clothes'

/**
 * A resident's stars are divided by this number, and the same number picks the form that gets
 * them.
 */
const FORMS = 3

/** Stars of that skin. Most of a resident's are those of the form that she likes best; another form has the rest. */
function awakened(player: Player, hero_id: number, skin: number): number {
  // With 10 stars, the rest is 3: one form has 7, another 3, and the third nothing. The sum of the
  // ids picks the place, so over three consecutive skins the parts add up to the 10 again.
  if (is_resident(player)) {
    const stars = stars_of(player, hero_id)
    const rest = Math.floor(stars / FORMS)
    return [stars - rest, rest][(player.user_id + hero_id + skin) % FORMS] ?? 0
  }
  // A hero she doesn't have, a skin never awakened and an unreadable star all count as 0.
  return Number(hero_of(player, { mid: hero_id })?.csjx?.[skin]?.star) || 0
}

/**
 * The type is appended wherever hearts are given or counted. Both sides have to build the same
 * text, or the hearts given would not be found.
 */
const key_of = ({ id }: Guild): string => `awakening ${id}`

/**
 * One mark for each step that has been paid to a player; the mail is sent only for steps without
 * one.
 */
const paid = corner('guild_awakening', () => ({ marks: [] as string[] }))

/** What her awakenings have reached comes by mail, once. */
function pay_marks(player: Player): void {
  const { marks } = paid(player)
  for (const { hero_id, skin_type } of rows('GHJXHERO'))
    for (const { awake_num_need, award } of awakening_awards(hero_id, skin_type)) {
      // Hero, skin and step together make the mark, as in "12 1 5", so the same step of another
      // skin is paid on its own.
      const mark = `${hero_id} ${skin_type} ${awake_num_need}`
      // Steps are looked at one by one, so a player who has passed several since the last look
      // gets a mail for each.
      if (marks.includes(mark) || awakened(player, hero_id, skin_type) < awake_num_need) continue
      marks.push(mark)
      send_mail(player, {
        title: '觉醒贺礼',
        text: '陛下万安。\n英雄又觉醒了几分，家族备下贺礼。',
        award: String(award),
      })
    }
}

/**
 * Makes one entry for each row, keyed by its type. If two rows had the same type, the later one
 * would win.
 */
const of_all = <T>(make: (row: { type: number; hero_id: number; skin_type: number }) => T): Record<string, T> =>
  Object.fromEntries(rows('GHJXHERO').map((row) => [row.type, make(row)]))

/**
 * For each type, the members with at least one star, most stars first. The best three and the
 * ranks take their places from this order; a type that nobody has awakened has an empty list.
 */
function standings(visit: Visit, guild: Guild) {
  const all = members(visit.world, guild)
  return of_all(({ hero_id, skin_type }) =>
    all
      .map((player) => ({ player, awake_num: awakened(player, hero_id, skin_type) }))
      .filter(({ awake_num }) => awake_num > 0)
      .sort((one, other) => other.awake_num - one.awake_num),
  )
}

/** How many members stand on the steps below a hero's skin. */
const BEST = 3

/**
 * Without a suit of her own, a resident is shown in `CAREER_SUIT` and a player with 0. Wings that
 * are missing or have no look give 0 too.
 */
function dressed(player: Player): AwakenedBest {
  const { user_id, avatar, level, vip, noble_id, grade_id } = portrait(player)
  const { suit, wings } = space(player)
  const wing = wings[OZ_ITEM.spacewing]
  return {
    user_id,
    ...head_of({ avatar }),
    level,
    vip,
    noble_id,
    grade_id,
    use_sk_suit_id: suit || (is_resident(player) ? CAREER_SUIT : 0),
    battle_show: (wing && look_at(OZ_ITEM.spacewing, wing)?.battle_show) || 0,
  }
}

/** Her hearts of today for that awakening, or for all that her guild has; or why there are none. */
function like_awakenings(visit: Visit, type?: number): number[] | 'bad' | 'nothing' | 'used_up' {
  // The reasons are tried in this order: no guild, nothing awakened to like, and at last no hearts
  // left.
  const guild = guild_of(visit)
  if (!guild) return 'bad'
  const lists = standings(visit, guild)
  // Only awakenings that some member has reached can be liked.
  const there = rows('GHJXHERO').filter((row) => lists[row.type]?.length)
  // Only undefined asks for all of them. NaN equals no type and ends as 'nothing'.
  const asked = type === undefined ? there : there.filter((row) => row.type === type)
  if (!asked.length) return 'nothing'
  // The filter also acts: `like` gives the heart and tells whether it counted, so it must run just
  // once for each type. If one of three had been liked before, two types remain, and the gift is
  // for two.
  const types = asked.map((row) => row.type).filter((each) => like(visit, `${key_of(guild)} ${each}`, each))
  if (!types.length) return 'used_up'
  give(visit, awakening_gift(types.length))
  return types
}

export const handlers: Handlers = {
  CS_UNIONAWAKE_MAIN(_, visit) {
    const guild = guild_of(visit)
    if (!guild) return { state: error_code.refused }
    // Her mails are settled whenever she opens this page, and not in the other handlers here.
    pay_marks(visit.player)
    // Worked out once for the whole guild, then used for both the best members and the sums.
    const lists = standings(visit, guild)
    const key = key_of(guild)
    return {
      state: error_code.done,
      user_awarken_list: of_all(({ type }) => (lists[type] ?? []).slice(0, BEST).map(({ player }) => dressed(player))),
      hero_awaken_sum: of_all(({ type }) => (lists[type] ?? []).reduce((sum, { awake_num }) => sum + awake_num, 0)),
      curr_user_awarken_list: of_all(({ hero_id, skin_type }) => awakened(visit.player, hero_id, skin_type)),
      family_like_num: of_all(({ type }) => ({
        num: likes_of(visit.world, `${key} ${type}`, type),
        is_like: likes_given(visit, `${key} ${type}`).num,
      })),
    }
  },

  CS_UNIONAWAKE_RANK(_, visit) {
    const guild = guild_of(visit)
    if (!guild) return { state: error_code.refused }
    const lists = standings(visit, guild)
    // Members with equal stars still get different ranks, one after the other. A type without a
    // list gives an empty one.
    const places = (type: number) =>
      (lists[type] ?? []).map(({ player, awake_num }, place) => ({ ...portrait(player), rank: place + 1, awake_num }))
    return { state: error_code.done, user_awarken_list: of_all(({ type }) => places(type)) }
  },

  CS_UNIONAWAKE_DZ({ type }, visit) {
    // `Number` makes NaN of a missing type, not undefined, so a faulty message can't like
    // everything at once. The reasons are also names in `awakening_like`, and a list of types
    // means 'done'.
    const liked = like_awakenings(visit, Number(type))
    return { state: awakening_like[typeof liked === 'string' ? liked : 'done'], type: Number(type) }
  },

  CS_UNIONAWAKE_YJDZ(_, visit) {
    // Without a type this is for all at once. The answer names only the types whose hearts counted
    // just now.
    const liked = like_awakenings(visit)
    return typeof liked === 'string' ? { state: awakening_likes[liked] } : { state: awakening_likes.done, type: liked }
  },
}
