import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import type { Num } from '#core/names/messages/fields'
import { plain_outcome } from '#core/names/outcomes'
import { companion_at, MOUNT, RIVER } from '#hero/state/companion_rules'
import { type Form, type SentHero, untrained } from '#hero/state/record'
import { starting } from '../accounts'
import { armouries } from '../armouries'
import { collections, joint_team } from '../collections'
import type { Handlers } from '../define'
import { assist_teams, formations } from '../formations'
import type { Gives } from '../give'
import { heir_skills, mayflies } from '../heirs'
import { add_consort, household } from '../household'
import { is_resident, shuffled } from '../others'
import { profile } from '../profile'
import { rows } from '../rows'
import { may_share } from '../share_events'
import { side_lines } from '../side_lines'
import { corner, type Player } from '../World'
import { bag } from './bag'
import { potions } from './potions'
import { speed_data } from './speed'

/** Whom players lead at which level. */
const LED: readonly (readonly [level: number, heroes: readonly number[]])[] = [
  [10, [195, 104, 109, 106, 107]],
  [40, [195, 111, 113, 112, 120]],
  [60, [128, 120, 131, 123, 103]],
  [120, [183, 510, 318, 549, 139]],
]
const MOST = 5
/** Those who open something for whoever owns them, and two more who can awaken. */
const RARE = [136, 137, 183, 184, 196, 311, 318, 361, 510, 549, 564, 565, 601, 678]
/** A hero of the highest talent, who opens nothing. */
const AWAKENER = 139
/** A hero who owns a skin, and that skin. */
const DRESSED = 128
const DRESS = '128001'
/** One short of the last; four such forms pass every gate that counts their stars. */
const FORM_STARS = 6

/** Hero types in the order of their numbers. */
const TYPES = ['STRENGTH', 'AGILITY', 'INTELLIGENCE']

/** All awakened forms of a hero, the last of them in use. */
function awakened(mid: number): Pick<SentHero, 'csjx' | 'use_skin' | 'battle_image'> {
  const forms = rows('SKIN').filter(({ hero_id, type }) => hero_id === mid && type > 0)
  const record = ({ type: form, talent }: (typeof forms)[number]): Form => ({
    id: 10 * mid + form,
    form,
    talent,
    status: Number(form === forms.length),
    star: FORM_STARS,
    skill1: 1,
    skill2: 1,
    shengM: 0,
  })
  return {
    csjx: Object.fromEntries(forms.map((form) => [form.type, record(form)])),
    use_skin: forms.at(-1)?.id ?? 0,
    battle_image: forms.map(({ id }) => id).join('|'),
  }
}

/** All skins of a hero. The one that everybody has is unsealed and raised. */
const wardrobe = (mid: number): Partial<SentHero> => ({
  skin: rows('SKIN')
    .flatMap(({ id, hero_id }) => (hero_id === mid ? id : []))
    .join('|'),
  ...(mid === DRESSED && {
    battle_image: DRESS,
    skin_level: { [DRESS]: 12 },
    skin_advance: { [DRESS]: 6 },
    skin_refine: { [DRESS]: 10 },
  }),
})

const companion = (level: number) => ({ level, exp: rows('HEROSUNVOLEVEL')[level - 1]?.exp ?? 0 })

/** The stars, skills and companions of a master's lineup: the first has all that there is, each of the others less. */
function mastered(mid: number, level: number, place: number): Partial<SentHero> {
  const skills = rows('SKILLNEWGROUP').filter(({ CasterID }) => CasterID === mid)
  const each = (value: number) => Object.fromEntries(skills.map(({ skill_id }) => [skill_id, value]))
  const steps = OZ_COMMON.MAX_JJ - place
  const shine_star = 300 - 60 * place
  const talents = rows('STARADVANCE').filter(
    ({ Talent }) => Talent === rows('HERO').find(({ id }) => id === mid)?.Talent,
  )
  return {
    talent_star: (talents.at(-1)?.star ?? place) - place,
    shine_star,
    ...companion_at(MOUNT, companion(30 - 6 * place)),
    ...companion_at(RIVER, companion(24 - 5 * place)),
    practice: Object.fromEntries(rows('HEROATTRADDEQUIP').map(({ equip_id }, row) => [equip_id, level - 10 * row])),
    practice_refining: rows('HEROWEAPONJL').length - place,
    shine_star_exp: rows('STARADDRATIO').find((row) => row.level === shine_star - 1)?.exp ?? 0,
    skill_info: {
      level: JSON.stringify(each(level + 10 * steps - 1)),
      advance: each(steps),
      awake: each(place ? 0 : steps),
    },
  }
}

/** What a resident has done for a hero beside levels and equipment: the higher she is, the nearer to a master's. */
function drilled(mid: number, level: number): Partial<SentHero> {
  const { talent_star = 0, shine_star = 0 } = mastered(mid, level, 0)
  const share = (level / OZ_COMMON.MAX_LEVEL) ** 2
  const skills = rows('SKILLNEWGROUP').filter(({ CasterID }) => CasterID === mid)
  return {
    talent_star: Math.floor(talent_star * share),
    shine_star: Math.floor(shine_star * share),
    practice: Object.fromEntries(rows('HEROATTRADDEQUIP').map(({ equip_id }) => [equip_id, Math.floor(level * share)])),
    skill_info: {
      level: JSON.stringify(Object.fromEntries(skills.map(({ skill_id }) => [skill_id, Math.ceil(level / 2)]))),
    },
  }
}

/** The hero in the lineup who has something left to do, and by how many levels it lags. */
const PUPIL = 1
const LAG = 4
const PUPILS_GEAR = 3
const SLOTS = [1, 2, 3, 4, 5, 6] as const

/** Residents who have only begun lead few heroes, who lack much of their equipment: a newcomer meets her equals. */
const led_at = (level: number): number => Math.min(MOST, 1 + Math.floor(level / 6))
const geared_at = (level: number): number => Math.floor(level / 4)

/** The kinds that she leads. Residents choose among the talents that their level allows, each in her own way. */
function led_by(player: Player): readonly number[] {
  const { user_lv } = profile(player)
  if (!is_resident(player)) return LED.find(([most]) => user_lv <= most)?.[1] ?? []
  const talent = 2 + Math.floor(user_lv / 20)
  const fit = rows('HERO').filter(
    ({ UnitType, Talent }) => UnitType === 'Hero' && [talent - 1, talent].includes(Talent),
  )
  return shuffled(fit, player.user_id)
    .slice(0, MOST)
    .map(({ id }) => id)
}

/**
 * Those whom she leads, then more with each level, or `count` in all. Equipment and advancement keep up from the second
 * level on.
 */
export function heroes_at_start(player: Player, count?: number): SentHero[] {
  const { user_lv } = profile(player)
  const led = led_by(player)
  const place_of = (id: number): number => (led.includes(id) ? led.indexOf(id) : MOST)
  const kinds = rows('HERO').filter(({ UnitType }) => UnitType === 'Hero')
  const rare = starting(player, {
    fresh: [],
    played: [AWAKENER, DRESSED],
    veteran: RARE,
    top: kinds.map(({ id }) => id),
  })
  const has_forms = starting(player, { fresh: false, top: true })
  const is_master = !is_resident(player) && starting(player, { fresh: false, top: true })
  const pupil = starting(player, { fresh: -1, played: PUPIL })
  const levels = rows('LEVEL')
  const upgrades = rows('HEROUPGRADE')
  const outfits = rows('HEROEQUIP')
  const owned = kinds
    .sort((a, b) => place_of(a.id) - place_of(b.id))
    .filter(({ id }, index) => index < Math.max(count ?? 0, 3 + Math.floor(user_lv / 2)) || rare.includes(id))
  return owned.slice(0, count).map((kind, index) => {
    const level = Math.max(1, user_lv - (index === pupil ? LAG : Math.max(0, index - MOST + 1)))
    const quality = Math.max(1, upgrades.filter(({ upgrade }) => upgrade <= level).length + Number(index !== pupil))
    const hero_type = TYPES.indexOf(kind.HeroType) + 1
    const gear = outfits.findLast((row) => row.hero_type === hero_type && row.quality <= quality)
    const geared = is_resident(player) ? geared_at(level) : SLOTS.length
    const slots = SLOTS.slice(0, index === pupil ? PUPILS_GEAR : geared)
    return {
      ...untrained(),
      id: index + 1,
      mid: kind.id,
      level,
      quality,
      star: Math.min(7, kind.InitialStars + (level >> 4)),
      exp: levels.find(({ id }) => id === level - 1)?.hero_exp ?? 0,
      equip: gear && user_lv > 1 ? slots.map((slot) => gear[`Equip${slot}ID`]) : [],
      skin: kind.id === DRESSED ? DRESS : '',
      ...(has_forms && RARE.includes(kind.id) && awakened(kind.id)),
      ...(has_forms && wardrobe(kind.id)),
      skill_info: {},
      ...(is_resident(player) && drilled(kind.id, level)),
      ...(is_master && place_of(kind.id) < MOST && mastered(kind.id, level, index)),
    }
  })
}

/** Her heroes. Of a resident's nobody sees more than one team, except in the empress's arena. */
export const heroes = corner('heroes', (player) =>
  heroes_at_start(player, is_resident(player) ? led_at(profile(player).user_lv) : undefined),
)

/** The hero that a request names, by its record or by its kind. Change it in place. */
export const hero_of = (player: Player, { id, mid }: { id?: Num; mid?: Num }): SentHero | undefined =>
  heroes(player).find((hero) => (id === undefined ? hero.mid === Number(mid) : hero.id === Number(id)))

/** Kind > the skins that she was given before that hero came. */
export const skins_in_store = corner('skins_in_store', (): Record<number, string> => ({}))

export const gives: Gives = {
  /** One whom she has already comes as a third of the fragments that would call it. */
  [itemtype.HERO](visit, award) {
    const { player, say } = visit
    const kind = rows('HERO').find(({ id }) => id === award.id)
    if (!kind) throw new Error(`There is no hero ${award.id}`)
    const own = heroes(player)
    if (!hero_of(player, { mid: kind.id })) {
      const id = Math.max(0, ...own.map((hero) => hero.id)) + 1
      const skin = skins_in_store(player)[kind.id] ?? ''
      const hero = { ...untrained(), id, mid: kind.id, star: kind.InitialStars, skin, skill_info: {} }
      own.push(hero)
      say('SC_HERO_NEW', { data: { ...hero, feizi: add_consort(household(player), kind.id) } })
      may_share(visit, 'newcomer')
      return
    }
    const calling = rows('HEROSTARS').find(({ ID }) => ID === kind.InitialStars)?.Summon_Fragments ?? 0
    const each = Math.ceil(calling / 3)
    Object.assign(award, { type: itemtype.ITEM, id: kind.equip_id, shuliang: each * award.shuliang, hero_id: kind.id })
    bag(player)[award.id] = (bag(player)[award.id] ?? 0) + award.shuliang
  },
}

/** The highest power that her client has reported. */
const best = corner('best_power', () => ({ max_zl: 0 }))

/** The kind of the hero whom she lends to others; at first the one who leads. */
export const support = corner('support_hero', (player) => ({ support_mid: heroes(player)[0]?.mid ?? 0 }))

/** Lineup id > hero record ids. */
export const lineups = corner(
  'lineups',
  (player): Record<string, number[]> => ({
    1: heroes(player)
      .slice(0, MOST)
      .map(({ id }) => id),
  }),
)

export const handlers: Handlers = {
  CS_HERO_INFO(_, { player }) {
    const { teyin, ...lines } = side_lines(player)
    return {
      data: heroes(player),
      ...best(player),
      ...support(player),
      user_speed_data: speed_data(player),
      potions: potions(player),
      jq: armouries(player).jq,
      ...collections(player),
      hj_team: joint_team(player),
      ...formations(player),
      ...assist_teams(player),
      ...heir_skills(player),
      ...mayflies(player),
      ...lines,
    }
  },

  CS_ZL_CHANGE({ combat }, { player }) {
    best(player).max_zl = Math.max(best(player).max_zl, Number(combat) || 0)
    return { state: plain_outcome.done }
  },
}
