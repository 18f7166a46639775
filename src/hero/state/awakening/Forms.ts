import { cal_fight_power } from '#core/battle/power/fight_power'
import type { GrownHero, Many } from '#core/battle/power/records'
import { get_team_info } from '#core/battle/power/side'
import { all_of } from '#core/battle/power/sources/rules'
import { retrv } from '#core/facade/proxies'
import { in_stock } from '#core/growth/cost'
import type { Id } from '#core/Main'
import type { Question, Replies } from '#core/names/messages'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { asked_hero } from '../asked_hero'
import { grow } from '../grow'
import type { Form, HeroRecord } from '../record'
import { add_form, type FormSkin, form_stars, forms_of, price_of_form, put_on_form, token_of } from './form_rules'
import { awakening_tier } from './tiers'

const TOP_TIER = 7
const FIRST_TIER = 1

interface Owned {
  hero: HeroRecord
  form: Form
}

/** A reply names a form by its record; whoever is trained by now may be another hero. */
function owner_of(id: unknown): Owned | undefined {
  for (const hero of retrv('HeroProxy').hero_arr)
    for (const form of Object.values(hero.csjx)) if (Number(form.id) === Number(id)) return { hero, form }
  return undefined
}

const pay = ({ equip_id, cost_num }: { equip_id?: number; cost_num?: number }): void =>
  awards.check_xh([{ id: Number(equip_id) || 0, num: Number(cost_num) || 0 }])

/** Her new power shows while she is in the main lineup. */
function set_holiness({ hero, form }: Owned, shengM: number): void {
  const heroes = retrv('HeroProxy')
  const { oldzl, newzl } = grow(hero, () => Object.assign(form, { shengM }))
  if (heroes.check_in_team(hero.id)) heroes.check_zl_tishi(oldzl, newzl, hero)
}

/** The awakened forms of the heroes. */
export class Forms {
  /** The awakening stars of a hero's form, without one of all her forms together; 0 for a hero whom she lacks. */
  get_hero_csstar(mid: Id, form?: Id): number {
    const csjx = retrv('HeroProxy').get_hero_by_mid(mid)?.csjx ?? {}
    return form === undefined ? this.get_csstarall(csjx) : Number(csjx[form]?.star) || 0
  }

  /** The stars of these forms, the player's or an opponent's. */
  get_csstarall(csjx: Many<Pick<Form, 'star'>>): number {
    return all_of(csjx).reduce((sum, { star }) => sum + (Number(star) || 0), 0)
  }

  get_allhero_csstar(): number {
    return retrv('HeroProxy').hero_arr.reduce((sum, { csjx }) => sum + this.get_csstarall(csjx), 0)
  }

  /** The kind of her strongest awakened hero; 0 while she has none. */
  get maxzl_mid(): number {
    const awakened = retrv('HeroProxy').hero_arr.filter(({ csjx }) => Object.keys(csjx).length)
    if (!retrv('HeroProxy').can_reckon) return awakened[0]?.mid ?? 0
    const team_info = get_team_info()
    const powers = awakened.map((hero) => ({ mid: hero.mid, zl: cal_fight_power(hero, { team_info }) }))
    return powers.toSorted((one, other) => other.zl - one.zl)[0]?.mid ?? 0
  }

  /** The awakening tier: how many rows in a row its stars, and its partner's, have reached. */
  get_cs_tl(hero: Pick<GrownHero, 'mid' | 'csjx'> | undefined = retrv('HeroProxy').get_chero_info()): number {
    if (!hero) return 0
    return awakening_tier(hero.mid, this.get_csstarall(hero.csjx ?? {}), (partner) => this.get_hero_csstar(partner))
  }

  /** What a tier is shown as. */
  cstl2lv(tier: number): number {
    return Math.min(TOP_TIER, tier + FIRST_TIER)
  }

  /** In the main lineup, a form whose next step leaves something of its item has a red dot. */
  cs_red_check({ hero_id, unlock_item }: { hero_id?: Id; unlock_item?: number }): void {
    const heroes = retrv('HeroProxy')
    const forms =
      hero_id === undefined
        ? ApiTool.getAPI('SKIN').filter((form) => form.type > 0 && token_of(form) === Number(unlock_item))
        : forms_of(Number(hero_id))
    for (const form of forms) {
      const hero = heroes.get_hero_by_mid(form.hero_id)
      if (!hero || !heroes.check_in_team(hero.id)) continue
      const ret = Number(can_raise(form, hero.csjx[form.type]?.star ?? 0))
      light(`bbu_battle_${hero.id}_cs_${form.type}`, ret)
    }
  }

  /** The hero wears this form. */
  csjxXz(id: unknown): void {
    const hero = owner_of(id)?.hero
    if (hero) put_on_form(hero, id)
  }

  onCsjxJie({ data, ...paid }: Replies['SC_CSJX_JIE']): void {
    const heroes = retrv('HeroProxy')
    const hero = asked_hero()
    if (!hero || !data) return
    pay(paid)
    if (!add_form(hero, data)) return
    heroes.cs_red_check({ hero_id: hero.mid })
    fronts.fresh_view({ type: 'js' }, 'HeroCsjxScreen')
    heroes.check_support_ts()
  }

  onCsjxLv({ id, skill, level, ...paid }: Replies['SC_CSJX_LV']): void {
    const owned = owner_of(id)
    if (!owned) return
    fronts.close_pop('CsjxSJConfirmAlert')
    pay(paid)
    owned.form[skill === 1 ? 'skill1' : 'skill2'] = level
    const in_team = !!retrv('HeroProxy').check_in_team(owned.hero.id)
    fronts.fresh_view({ skill, in_team, level }, 'HeroCsjxScreen')
  }

  onCsjxLvre({ id, skill }: Question<'SC_CSJX_LVRE'>): void {
    const heroes = retrv('HeroProxy')
    const form = owner_of(id)?.form
    if (!form) return
    const before = heroes.teamzl
    form[Number(skill) === 1 ? 'skill1' : 'skill2'] = 1
    heroes.check_zl_tishi(before)
    fronts.fresh_view({ id: Number(id), skill: Number(skill), lv: 1 }, 'CJSXSkillAlert')
  }

  onCsjxStar({ id, newStar, ...paid }: Replies['SC_CSJX_STAR']): void {
    const heroes = retrv('HeroProxy')
    const owned = owner_of(id)
    if (!owned) return
    const { hero, form } = owned
    pay(paid)
    const { oldzl, newzl } = grow(hero, () => Object.assign(form, { star: newStar }))
    heroes.check_zl_tishi(oldzl, newzl, hero)
    heroes.cs_red_check({ hero_id: hero.mid })
    fronts.pop_view('CsjxStarAlert', { ...form, type: 'csjxsx', mid: hero.mid, skin_type: form.form })
  }

  onCsjxSMSJ({ id, level, ...paid }: Replies['SC_CSJX_SMSJ']): void {
    const owned = owner_of(id)
    if (!owned) return
    fronts.close_pop('CsjxSMSJConfirmAlert')
    pay(paid)
    set_holiness(owned, level)
  }

  onCsjxSMCZ({ id, shengM }: Replies['SC_CSJX_SMCZ']): void {
    const owned = owner_of(id)
    if (!owned) return
    set_holiness(owned, shengM)
  }
}

/** The stock has to hold more than the step takes. */
function can_raise(form: FormSkin, star: number): boolean {
  const stars = form_stars(form)
  const cost = star ? stars.cost(star, star + 1) : price_of_form(form)
  const token = token_of(form)
  return star < stars.top && cost.every((entry) => in_stock(entry) - Number(entry.id === token) >= entry.num)
}
