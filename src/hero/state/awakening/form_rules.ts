import { get_hero_type } from '#core/battle/lookup'
import { type Cost, item, silver, sum } from '#core/growth/cost'
import { by_segments, by_steps, type Ladder } from '#core/growth/ladder'
import { OZ_COMMON } from '#core/names/common'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Form, HeroRecord } from '../record'
import { with_id } from '../skin_tracks'

/** An awakened form is a skin with a number from 1 on. */
export type FormSkin = Row<'SKIN'>

/** The form that the six paths belong to. */
export const SIX_PATHS_FORM = 4
/** The two skills of a form: the first is the form's, the second the hero's own. */
export const FORM_SKILLS = [1, 2] as const

export const forms_of = (mid: number): FormSkin[] =>
  (ApiTool.getAPINodes('SKIN', { hero_id: mid }) ?? []).filter(({ type }) => type > 0)

export const form_skin = (mid: number, type: number): FormSkin | undefined =>
  forms_of(mid).find((form) => form.type === Number(type))

/** What awakening takes. More of the same thing pays the form's stars and skills. */
export const price_of_form = ({ unlock_item }: FormSkin): Cost => sum(unlock_item)
export const token_of = (form: FormSkin): number => price_of_form(form)[0]?.id ?? 0

const star_rows = ({ type, talent }: FormSkin) => ApiTool.getAPINodes('CSJX_STAR', { type, talent }) ?? []

export function form_stars(form: FormSkin): Ladder {
  const rows = star_rows(form)
  const token = token_of(form)
  return by_steps(Math.min(rows.length, OZ_COMMON.CSJX_MAX_STAR), (star) => {
    const { cost = 0, yinbi_cost = 0 } = rows[star] ?? {}
    return [item(token, cost), silver(yinbi_cost)]
  })
}

/** The highest level of both skills at a star. */
export const skill_cap = (form: FormSkin, star: number): number =>
  star_rows(form).find((row) => row.star === star)?.skill_level_limit ?? 1

export const skill_rows = ({ hero_id, type, talent }: Pick<FormSkin, 'hero_id' | 'type' | 'talent'>, skill: number) =>
  (skill === 1
    ? ApiTool.getAPINodes('CSJX_SKILL', { type, skill_id: 1, talent })
    : ApiTool.getAPINodes('CSJX_SKILL', { hero_id, type, skill_id: 2 })) ?? []

/** The table tells what each level above a row costs, not what was paid up to it. */
export function skill_ladder(form: FormSkin, skill: number): Ladder {
  const rows = skill_rows(form, skill)
  let cost_sum = 0
  const bands = rows.map(({ level, cost }, place) => {
    const before = rows[place - 1]
    if (before) cost_sum += (level - before.level) * before.cost
    return { level, cost, cost_sum }
  })
  return by_segments(bands, { item: token_of(form) })
}

export const holiness_rows = ({ hero_id, type, talent }: FormSkin) =>
  ApiTool.getAPINodes('HEROAWAKEHOLINESS', { hero_type: get_hero_type(hero_id), type, talent }) ?? []

export function holiness_ladder(form: FormSkin): Ladder {
  const rows = holiness_rows(form)
  return by_segments(rows, { item: rows[0]?.equip_id ?? 0 })
}

/** The hero whose keepsake limits the holiness of all. */
export const HOLY_KEEPER = 361
export const holiness_cap = (keepsake_star = 0): number => OZ_COMMON.CSJX_SM_XW_LV[keepsake_star] ?? 0

export const six_paths_rows = (hero_id: number) => ApiTool.getAPINodes('HEROLIUDAO', { hero_id }) ?? []
export const six_paths_ladder = (mid: number): Ladder => by_segments(six_paths_rows(mid))

/** How far the six paths go with so many awakening stars, and the stars that lead on: 0 at the end. */
export function six_paths_cap(stars: number): { cap: number; next_star: number } {
  const rows = ApiTool.getAPI('HEROLIUDAOSTAR')
  const cap = rows.findLast(({ awake_star }) => awake_star <= stars)?.level ?? 0
  return { cap, next_star: rows.find(({ level }) => level > cap)?.awake_star ?? 0 }
}

/** The sacred object of the hero's type: "1#3" serves two. */
export const sacred_of = (mid: number): Row<'LDSQ'> | undefined =>
  ApiTool.getAPI('LDSQ').find(({ type }) => String(type).split('#').map(Number).includes(get_hero_type(mid)))
export const sacred_rows = (hero_awake_hallows_id: number) =>
  ApiTool.getAPINodes('LDSQLEVEL', { hero_awake_hallows_id }) ?? []
/** Levels from the first on: unlocking has a price of its own. */
export const sacred_ladder = (id: number): Ladder =>
  by_segments(sacred_rows(id), { top: ApiTool.getAPINode('LDSQ', { id })?.level })
/** The image that a hero's sacred object can take. */
export const sacred_image = (hero_id: number): Row<'LDSQTH'> | undefined => ApiTool.getAPINode('LDSQTH', { hero_id })

export const bond_rows = (yingwu_id: number) => ApiTool.getAPINodes('AWAKEYWLEVEL', { yingwu_id }) ?? []
export const bond_ladder = (id: number): Ladder =>
  by_segments(bond_rows(id), { top: ApiTool.getAPINode('AWAKEYW', { id })?.level_max })
/** The bond between this hero and another. */
export const bond_of = (mid: number): Row<'AWAKEYW'> | undefined =>
  ApiTool.getAPINode('AWAKEYW', { unlock_hero: mid }) ?? ApiTool.getAPINode('AWAKEYW', { unlock_hero2: mid })

/** The hero wears it from now on, and is seen in it. */
export function put_on_form(hero: Pick<HeroRecord, 'mid' | 'csjx' | 'skin' | 'use_skin'>, id: unknown): boolean {
  const chosen = Object.values(hero.csjx).find((form) => Number(form.id) === Number(id))
  const skin = chosen && form_skin(hero.mid, chosen.form)
  if (!skin) return false
  for (const form of Object.values(hero.csjx)) form.status = Number(form === chosen)
  hero.use_skin = skin.id
  return true
}

/** Awakens a form: its skin is the hero's, and counts among the unsealed ones. */
export function add_form(
  hero: Pick<HeroRecord, 'mid' | 'csjx' | 'skin' | 'use_skin' | 'battle_image'>,
  form: Form,
): boolean {
  const skin = form_skin(hero.mid, form.form)
  if (!skin) return false
  hero.csjx = { ...hero.csjx, [form.form]: { ...form, talent: skin.talent } }
  hero.skin = with_id(hero.skin, skin.id)
  hero.battle_image = with_id(hero.battle_image, skin.id)
  return put_on_form(hero, form.id)
}
