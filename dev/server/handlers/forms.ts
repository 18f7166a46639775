/*
 * Answers requests about the awakened forms of heroes, which are kept on each hero in `csjx` by
 * type. Awakening names the hero and the type; every other request names the id of the record, and
 * form_of finds the hero, the form and its rules from that. Raising checks the target and its
 * limits, charges the cost of a ladder and then writes to the record. The two resets go the other
 * way: they lower the level and give back what the ladder had cost.
 */
import type { Cost } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import type { Num } from '#core/names/messages/fields'
import { plain_outcome } from '#core/names/outcomes'
import {
  add_form,
  type FormSkin,
  form_skin,
  form_stars,
  HOLY_KEEPER,
  holiness_cap,
  holiness_ladder,
  price_of_form,
  put_on_form,
  skill_cap,
  skill_ladder,
} from '#hero/state/awakening/form_rules'
import {
  form_awakening,
  form_holiness,
  form_skill,
  form_skill_reset,
  form_star,
  holiness_reset,
} from '#hero/state/awakening/outcomes'
import type { Form, SentHero } from '#hero/state/record'
import type { Handlers, Visit } from '../define'
import { give, pay, take } from '../give'
import { keepsakes } from '../keepsakes'
import type { Player } from '../World'
import { hero_of, heroes } from './heroes'
import { above } from './six_paths'

/**
 * `hero` and `form` are her own records, so handlers change them directly.
 */
interface Awakened {
  hero: SentHero
  form: Form
  skin: FormSkin
}

/** The awakened form of that record. */
function form_of(player: Player, id: unknown): Awakened | undefined {
  // Goes through the forms of all her heroes, because the request does not say whose form it is. A
  // form without rules for its type is passed over as if it were not there.
  for (const hero of heroes(player))
    for (const form of Object.values(hero.csjx)) {
      const skin = form.id === Number(id) && form_skin(hero.mid, form.form)
      if (skin) return { hero, form, skin }
    }
  return undefined
}

/** The one thing of a cost that the answer names; silver is told by itself. */
function told(cost: Cost) {
  // A cost without an item is told as id 0 and number 0.
  const thing = cost.find(({ type }) => type === itemtype.ITEM)
  return { equip_id: thing?.id ?? 0, cost_num: thing?.num ?? 0 }
}

const skill_field = (skill: Num): 'skill1' | 'skill2' => (Number(skill) === 1 ? 'skill1' : 'skill2')

function awaken(visit: Visit, mid: Num, type: Num) {
  const hero = hero_of(visit.player, { mid })
  const skin = hero && form_skin(hero.mid, Number(type))
  if (!hero || !skin) return { state: form_awakening.bad }
  // Each type can be awakened once for a hero.
  if (hero.csjx[skin.type]) return { state: form_awakening.twice }
  const cost = price_of_form(skin)
  const refused = pay(visit, cost, form_awakening)
  // The refusal names the price as well.
  if (refused) return { ...refused, ...told(cost) }
  // Skills begin at level 1, star and holiness at 0; the resets below return to these same levels.
  const grown = { star: 0, skill1: 1, skill2: 1, shengM: 0 }
  // The id joins hero and type: hero 123 with type 2 gives 10 × 123 + 2 = 1232.
  const data = { id: 10 * hero.mid + skin.type, form: skin.type, status: 1, ...grown }
  add_form(hero, data)
  return { state: form_awakening.done, data, ...told(cost) }
}

export const handlers: Handlers = {
  CS_CSJX_JIE: ({ mid, type }, visit) => awaken(visit, mid, type),

  CS_CSJX_XUANZE: ({ id }, { player }) => {
    const found = form_of(player, id)
    // Refused both when she has no such form and when put_on_form declines.
    return { state: plain_outcome[found && put_on_form(found.hero, id) ? 'done' : 'refused'] }
  },

  CS_CSJX_STAR: ({ id }, visit) => {
    const found = form_of(visit.player, id)
    if (!found) return { state: form_star.unknown }
    const { form, skin } = found
    const ladder = form_stars(skin)
    if (form.star >= ladder.top) return { state: form_star.top }
    const cost = ladder.cost(form.star, form.star + 1)
    // The right side of ?? is evaluated only when pay returns no refusal, so the star rises only
    // after the payment. The ++ stands in front so that the answer carries the new star.
    return pay(visit, cost, form_star) ?? { state: form_star.done, id: Number(id), newStar: ++form.star, ...told(cost) }
  },

  CS_CSJX_LV: ({ id, skill, level }, visit) => {
    const found = form_of(visit.player, id)
    const field = skill_field(skill)
    const target = Number(level)
    if (!found) return { state: form_skill.unknown }
    const { form, skin } = found
    const ladder = skill_ladder(skin, Number(skill))
    // A record without this field counts as level 1.
    const now = form[field] ?? 1
    // Two limits apply: the ladder of the skill, and a cap that depends on the star of the form.
    if (!above(now, target, ladder) || target > skill_cap(skin, form.star)) return { state: form_skill.bad }
    const cost = ladder.cost(now, target)
    if (!take(visit, cost)) return { state: form_skill.short }
    form[field] = target
    return { state: form_skill.done, id: Number(id), skill: Number(skill), level: target, ...told(cost) }
  },

  CS_CSJX_LVRE: ({ id, skill }, visit) => {
    const found = form_of(visit.player, id)
    const field = skill_field(skill)
    if (!found) return { state: form_skill_reset.unknown }
    const { form, skin } = found
    // Read before the field is set back, since the refund is counted from it. It covers the steps
    // from 1 up to this level, because level 1 comes with the awakening.
    const level = form[field] ?? 1
    if (level <= 1) return { state: form_skill_reset.needless }
    form[field] = 1
    give(visit, skill_ladder(skin, Number(skill)).cost(1, level))
    return { state: form_skill_reset.done }
  },

  CS_CSJX_SMSJ: ({ id, level }, visit) => {
    const found = form_of(visit.player, id)
    const target = Number(level)
    if (!found) return { state: form_holiness.unknown }
    const { form, skin } = found
    const ladder = holiness_ladder(skin)
    const now = form.shengM ?? 0
    // The cap on holiness comes from the star of one particular keepsake, not from the form.
    // Without that keepsake the star is passed on as undefined.
    const keeper = keepsakes(visit.player).find(({ hero_id }) => hero_id === HOLY_KEEPER)
    if (!above(now, target, ladder)) return { state: form_holiness.top }
    if (target > holiness_cap(keeper?.star)) return { state: form_holiness.capped }
    const cost = ladder.cost(now, target)
    if (!take(visit, cost)) return { state: form_holiness.short }
    form.shengM = target
    return { state: form_holiness.done, id: Number(id), level: target, ...told(cost) }
  },

  CS_CSJX_SMCZ: ({ id }, visit) => {
    const found = form_of(visit.player, id)
    const level = found?.form.shengM
    // Covers a missing form, a missing field and level 0 at once. Holiness starts at 0, so its
    // refund is counted from 0 and not from 1 as with skills.
    if (!found || !level) return { state: holiness_reset.needless }
    found.form.shengM = 0
    give(visit, holiness_ladder(found.skin).cost(0, level))
    return { state: holiness_reset.done, id: Number(id), shengM: 0 }
  },
}
