/*
 * Sends members of the household to attend heroes, calls them back, and chooses who lends a hero
 * her skills. Changes to who attends go through attend, which gets the whole new list for one hero
 * and one flag; the handlers build that list from attendants. The person's own is_associated names
 * the hero and flag she serves, and both the refusals and the recall rely on it. The chosen lender
 * is kept apart, by hero, and links merges it into what the client is told.
 */
import { get_hero, get_wenhua } from '#core/battle/lookup'
import { type GuanLianType, gl2wh } from '#core/names/hero'
import type { Num } from '#core/names/messages/fields'
import { plain_outcome } from '#core/names/outcomes'
import { lookup } from '#core/tools/lookup'
import { entry_of, lender_among, link_of, person_of, places_of, type RelationRecord } from '#hero/state/attending'
import { attending, attending_of_best, skill_lending } from '#hero/state/outcomes'
import type { SentHero } from '#hero/state/record'
import { is_listed } from '#palace/state/busy'
import { check_fz_sbing, check_hz_sbing, is_child, type Person } from '#palace/state/records'
import { attend, attendants } from '../attendants'
import type { Handlers } from '../define'
import { people } from '../household'
import { player_of } from '../others'
import { corner, type Player } from '../World'
import { hero_of, support } from './heroes'

/** Hero's kind > who was chosen to lend it her skills. */
const lenders = corner('skill_lenders', (): Record<number, string> => ({}))

/**
 * The lender is sought among the hero's entries of all flags, even if links are asked for one flag
 * only. At most the entry equal to the lender gets skill_relation 1.
 */
function links(player: Player, hero: SentHero, flag?: number): RelationRecord[] {
  const lender = lender_among(Object.values(hero.hz_equip).flat(), lenders(player)[hero.mid])
  return attendants(player, hero, flag).map((who) => ({
    ...link_of(who),
    hero_id: hero.mid,
    flag: who.is_associated[1] ?? 0,
    skill_relation: Number(entry_of(link_of(who)) === lender),
  }))
}

/**
 * How many may attend under this flag, from the hero's level and Talent.
 */
const places = ({ mid, level }: SentHero, flag: Num): number =>
  places_of({ level, Talent: Number(get_hero(mid)?.Talent) }, Number(flag))

/**
 * A child is busy while ill or while any of three end times lies ahead; anyone else only while
 * ill. A positive hy_state makes either busy.
 */
const is_busy = (who: Person, now: number): boolean =>
  who.hy_state > 0 ||
  (is_child(who)
    ? check_hz_sbing(who.zhuangtai) || Math.max(who.res, who.hei_res, who.heishi_appoint_res) > now
    : check_fz_sbing(who.status))

/** Why she can't attend. */
function refusal(who: Person, hero: SentHero, flag: GuanLianType, now: number): 'taken' | 'unfit' | 'busy' | undefined {
  // Some flags fix one line that the person must belong to. For the others the hero's own line and
  // all her added ones will do.
  const lines = gl2wh[flag] ? [gl2wh[flag]] : [get_wenhua(hero.mid), ...hero.wenhua_add]
  if (who.is_associated[0]) return 'taken'
  // The line is looked up by avatar, and a shine_avatar, where there is one, takes the place of
  // the plain one.
  if (!lines.includes(lookup.get_fz_whq({ ...who, avatar: who.shine_avatar || who.avatar }))) return 'unfit'
  return !is_listed(who) || is_busy(who, now) ? 'busy' : undefined
}

export const handlers: Handlers = {
  CS_XM_HERO_GLINFO({ hero_id, someone_id }, { world, player }) {
    // Without someone_id the player asks about her own hero, and the answer then carries user_id
    // 0.
    const owner = someone_id ? player_of(world, Number(someone_id)) : player
    const hero = owner && hero_of(owner, { mid: hero_id })
    if (!owner || !hero) return { state: plain_outcome.refused }
    const found = { hero_id: hero.mid, wenhua: hero.wenhua_add.join('|'), allRelationsData: links(owner, hero) }
    return { state: plain_outcome.done, ...found, user_id: someone_id ? owner.user_id : 0 }
  },

  CS_SHICONG_PAIQIAN: ({ hero_id, zinv_id, type, flag: relation }, { player, now }) => {
    const hero = hero_of(player, { mid: hero_id })
    const flag = Number(relation)
    // The key joins number and type, as in '12_1', because the number alone doesn't say which kind
    // of person is meant.
    const who = person_of(`${zinv_id}_${type}`, people(player))
    if (!hero || !who) return { state: attending.bad }
    const present = attendants(player, hero, flag)
    // Room comes first: with 2 places and 2 present the answer is full, whoever was sent.
    const refused = present.length < places(hero, flag) ? refusal(who, hero, flag, now) : 'full'
    if (refused) return { state: attending[refused] }
    attend(player, hero, flag, [...present, who])
    // Tells only the newcomer, counting on her being last, as she was appended to the list.
    return { state: attending.done, flag, relationsData: links(player, hero, flag).at(-1) }
  },

  CS_SHICONG_YJPQ: ({ hero_id, flag: relation }, { player, now }) => {
    const hero = hero_of(player, { mid: hero_id })
    const flag = Number(relation)
    if (!hero || !places(hero, flag)) return { state: attending_of_best.no_hero }
    // Whoever attends already is refused as taken, so nobody present appears twice in the list
    // below.
    const able = people(player).filter((who) => !refusal(who, hero, flag, now))
    // Highest meili first. The sort is stable and those present come first, so on a tie they keep
    // their place: with 2 places, one present at 50 and two able at 70 and 50, the 70 and the
    // present 50 stay.
    const best = [...attendants(player, hero, flag), ...able].sort((a, b) => b.meili - a.meili)
    if (!best.length) return { state: attending_of_best.nobody }
    attend(player, hero, flag, best.slice(0, places(hero, flag)))
    return { state: attending_of_best.done, flag, relationsData: links(player, hero, flag) }
  },

  // An empty list sends all of this flag home. A flag without an entry on the hero is refused.
  CS_SHICONG_QXYJPQ({ hero_id, flag }, { player }) {
    const hero = hero_of(player, { mid: hero_id })
    if (!hero?.hz_equip[Number(flag)]) return { state: plain_outcome.refused }
    attend(player, hero, Number(flag), [])
    return { state: plain_outcome.done, flag: Number(flag) }
  },

  CS_XM_QXGL({ id, type }, { player }) {
    const who = person_of(`${id}_${type}`, people(player))
    // Hero and flag are read from the person, not from the message. Someone unknown falls back to
    // hero 0, and the request is refused if no such hero is found.
    const [mid = 0, flag = 0] = who?.is_associated ?? []
    const hero = hero_of(player, { mid })
    if (!hero) return { state: plain_outcome.refused }
    // Compares the objects themselves, so attendants has to hand out the same ones as people.
    const others = attendants(player, hero, flag).filter((each) => each !== who)
    attend(player, hero, flag, others)
    return { state: plain_outcome.done, id: Number(id), type: Number(type), flag }
  },

  // Only someone who attends this hero can lend her skills.
  CS_SHICONG_JNGL({ zinv_id, hero_id }, { player }) {
    const hero = hero_of(player, { mid: hero_id })
    if (!hero) return { state: skill_lending.bad }
    const link = links(player, hero).find((each) => each.zinv_id === Number(zinv_id))
    if (!link) return { state: skill_lending.early }
    if (link.skill_relation) return { state: skill_lending.twice }
    // One entry for each hero, so a new choice replaces the earlier one.
    lenders(player)[hero.mid] = entry_of(link)
    return { state: skill_lending.done, zinv_id: link.zinv_id }
  },

  CS_HERO_ZHUZHAN({ mid }, { player }) {
    const hero = hero_of(player, { mid })
    if (!hero) return { state: plain_outcome.refused }
    support(player).support_mid = hero.mid
    return { state: plain_outcome.done }
  },
}
