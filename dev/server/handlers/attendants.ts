import { get_hero, get_wenhua } from '#core/battle/lookup'
import { type GuanLianType, gl2wh } from '#core/names/hero'
import type { Num } from '#core/names/messages/fields'
import { lookup } from '#core/tools/lookup'
import { entry_of, lender_among, link_of, person_of, places_of, type RelationRecord } from '#hero/state/attending'
import type { SentHero } from '#hero/state/record'
import { is_listed } from '#palace/state/busy'
import { check_fz_sbing, check_hz_sbing, is_child, type Person } from '#palace/state/records'
import { attend, attendants, people } from '../attendants'
import type { Handlers } from '../define'
import { player_of } from '../others'
import { corner, type Player } from '../World'
import { hero_of, support } from './heroes'

/** Hero's kind > who was chosen to lend it her skills. */
const lenders = corner('skill_lenders', (): Record<number, string> => ({}))

function links(player: Player, hero: SentHero, flag?: number): RelationRecord[] {
  const lender = lender_among(Object.values(hero.hz_equip).flat(), lenders(player)[hero.mid])
  return attendants(player, hero, flag).map((who) => ({
    ...link_of(who),
    hero_id: hero.mid,
    flag: who.is_associated[1] ?? 0,
    skill_relation: Number(entry_of(link_of(who)) === lender),
  }))
}

const places = ({ mid, level }: SentHero, flag: Num): number =>
  places_of({ level, Talent: Number(get_hero(mid)?.Talent) }, Number(flag))

const is_busy = (who: Person, now: number): boolean =>
  who.hy_state > 0 ||
  (is_child(who)
    ? check_hz_sbing(who.zhuangtai) || Math.max(who.res, who.hei_res, who.heishi_appoint_res) > now
    : check_fz_sbing(who.status))

/** The state that says why she cannot attend. */
function refusal(who: Person, hero: SentHero, flag: GuanLianType, now: number): number | undefined {
  const lines = gl2wh[flag] ? [gl2wh[flag]] : [get_wenhua(hero.mid), ...hero.wenhua_add]
  if (who.is_associated[0]) return 3
  if (!lines.includes(lookup.get_fz_whq({ ...who, avatar: who.shine_avatar || who.avatar }))) return 4
  return !is_listed(who) || is_busy(who, now) ? 5 : undefined
}

export const handlers: Handlers = {
  CS_XM_HERO_GLINFO({ hero_id, someone_id }, { world, player }) {
    const owner = someone_id ? player_of(world, Number(someone_id)) : player
    const hero = owner && hero_of(owner, { mid: hero_id })
    if (!owner || !hero) return { state: 0 }
    const found = { hero_id: hero.mid, wenhua: hero.wenhua_add.join('|'), allRelationsData: links(owner, hero) }
    return { state: 1, ...found, user_id: someone_id ? owner.user_id : 0 }
  },

  CS_SHICONG_PAIQIAN: ({ hero_id, zinv_id, type, flag: relation }, { player, now }) => {
    const hero = hero_of(player, { mid: hero_id })
    const flag = Number(relation)
    const who = person_of(`${zinv_id}_${type}`, people(player))
    if (!hero || !who) return { state: 0 }
    const present = attendants(player, hero, flag)
    const state = present.length < places(hero, flag) ? refusal(who, hero, flag, now) : 2
    if (state) return { state }
    attend(player, hero, flag, [...present, who])
    return { state: 1, flag, relationsData: links(player, hero, flag).at(-1) }
  },

  CS_SHICONG_YJPQ: ({ hero_id, flag: relation }, { player, now }) => {
    const hero = hero_of(player, { mid: hero_id })
    const flag = Number(relation)
    if (!hero || !places(hero, flag)) return { state: 0 }
    const able = people(player).filter((who) => !refusal(who, hero, flag, now))
    const best = [...attendants(player, hero, flag), ...able].sort((a, b) => b.meili - a.meili)
    if (!best.length) return { state: 1 }
    attend(player, hero, flag, best.slice(0, places(hero, flag)))
    return { state: 2, flag, relationsData: links(player, hero, flag) }
  },

  CS_SHICONG_QXYJPQ({ hero_id, flag }, { player }) {
    const hero = hero_of(player, { mid: hero_id })
    if (!hero?.hz_equip[Number(flag)]) return { state: 0 }
    attend(player, hero, Number(flag), [])
    return { state: 1, flag: Number(flag) }
  },

  CS_XM_QXGL({ id, type }, { player }) {
    const who = person_of(`${id}_${type}`, people(player))
    const [mid = 0, flag = 0] = who?.is_associated ?? []
    const hero = hero_of(player, { mid })
    if (!hero) return { state: 0 }
    const others = attendants(player, hero, flag).filter((each) => each !== who)
    attend(player, hero, flag, others)
    return { state: 1, id: Number(id), type: Number(type), flag }
  },

  CS_SHICONG_JNGL({ zinv_id, hero_id }, { player }) {
    const hero = hero_of(player, { mid: hero_id })
    if (!hero) return { state: 0 }
    const link = links(player, hero).find((each) => each.zinv_id === Number(zinv_id))
    if (!link) return { state: 2 }
    if (link.skill_relation) return { state: 1 }
    lenders(player)[hero.mid] = entry_of(link)
    return { state: 3, zinv_id: link.zinv_id }
  },

  CS_HERO_ZHUZHAN({ mid }, { player }) {
    const hero = hero_of(player, { mid })
    if (!hero) return { state: 0 }
    support(player).support_mid = hero.mid
    return { state: 1 }
  },
}
