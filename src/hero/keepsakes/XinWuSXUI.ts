/*
 * Shows and buys the two kinds of stars of a keepsake: its own stars, and the talent stars of a
 * hero with enough talent. fresh_pop sets the list of types and then draws the chosen one,
 * comparing the present star with the next and handing a step to the step control. talents_of and
 * talent_step stand outside the class because XinWuTFView builds its list and its step from them
 * as well.
 */
import { getatt } from '#core/battle/attr/strings'
import { get_keepsake, get_talent } from '#core/battle/lookup'
import { get_keepsake_attr } from '#core/battle/power/sources/awakening'
import { retrv } from '#core/facade/proxies'
import { tier_end } from '#core/growth/ladder'
import { star_type } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { attr_text } from '#hero/common/attr_text'
import { all_gains } from '#hero/common/GainRender'
import { LadderUI } from '#hero/common/LadderUI'
import type { Talents } from '#hero/stars/HeroTFView'
import { forms_of } from '#hero/state/awakening/form_rules'
import {
  GIFTED,
  level_cap,
  open_seats,
  star_ladder,
  talent_ladder,
  talent_row,
  talent_rows,
} from '#hero/state/awakening/keepsake_rules'
import type { KeepsakeRecord } from '#hero/state/awakening/records'
import { talent_cap } from '#hero/state/star_lines'
import type { Step } from '#ui/growth/StepUI'
import { talent_gains } from '#ui/growth/talent_step'

/** What a star brings beside attributes, written "from→to" where it changes. */
const change = (name: string, now: string | number, next: string | number): string =>
  now === next ? `${name} ${now}` : Tools.format(Lang.keepsake_next, name, now, next)

/**
 * Counts the seats at the highest level that the star allows, not at the level the keepsake has
 * now.
 */
const seats_at = (star: number): number => open_seats({ level: level_cap(star) }).length

/** All its talent stars, with what each adds for the hero and for everybody. */
export function talents_of({ hero_id, talent_star }: KeepsakeRecord): Talents {
  // Each row is measured against the one before it; the first has none before it and is handed
  // over without one.
  const rows = talent_rows(hero_id)
  const steps = rows.map(({ star, add }) => ({ star, att_add: add }))
  const gains = steps.map((api, place) => talent_gains({ type: 'gem', api, oldapi: steps[place - 1] }))
  const ad_api = rows.map((row, place) => ({ ...row, text: `${Lang.xz002}：${gains[place]?.join('  ')}` }))
  return { type: 'xw', talent_star, addtype: 1, ad_api }
}

/** The next talent star of a keepsake. */
export function talent_step(own: KeepsakeRecord): Step {
  const { id, hero_id, star, talent_star: level } = own
  // Awakening counts from the first csstar. It shapes the ladder and the text at its top: a hero
  // who has forms but is not awakened yet gets a text of her own there.
  const awakened = retrv('HeroProxy').get_hero_csstar(hero_id) > 0
  // The texts are taken by their place: the fourth for the gate, the sixth for a shortage. A
  // missing one becomes empty.
  const [, , , capped = '', , short = ''] = Lang.xinwutfsx
  return {
    ladder: talent_ladder(hero_id, awakened),
    level,
    label: Lang.stary04,
    unit: 'star',
    goal: tier_end(level),
    top: awakened || !forms_of(hero_id).length ? Lang.xinwu020 : Lang.xinwu0201,
    short,
    gate: { cap: talent_cap(star), text: capped },
    // The field is called keepsake_id but carries the id of the record, not that of the kind.
    request: () => ({ t: OZ_NETS.CS_XINWU_TFSX, keepsake_id: id }),
  }
}

/** The stars and the talent stars of a keepsake. */
export class XinWuSXUI extends LadderUI {
  fresh_pop(own?: KeepsakeRecord): void {
    if (!own) return
    const gifted = get_talent(own.hero_id) >= GIFTED
    const talent = { type: star_type.tf, txt: Lang.stary02 }
    // Below GIFTED the list holds the plain stars alone and is hidden, as there is nothing to
    // choose.
    const data = [{ type: star_type.sx, txt: Lang.h0214 }, ...(gifted ? [talent] : [])]
    // The callback holds on to this record, so the list is set again on each call to give it the
    // latest one.
    this.type_list.set_list({ data }, () => this.fresh_pop(own))
    this.type_list.visible = gifted
    if (this.type_list.type === star_type.tf) this.draw_talent(own)
    else this.draw_stars(own)
  }

  private draw_stars(own: KeepsakeRecord): void {
    const { id, star, keepsake_id, hero_id } = own
    const ladder = star_ladder(get_keepsake(keepsake_id))
    const hero = retrv('HeroProxy').get_hero_by_mid(hero_id)?.id
    // At the top the next star is the present one. Both sides are then equal, and `change` writes
    // the value once instead of from one to the other: caps of 20 and 20 give a single 20, while
    // 20 and 30 give both.
    const next = Math.min(star + 1, ladder.top)
    this.level_t.text = `${Lang.h0214} ${star}`
    this.attr_list.data = all_gains(get_keepsake_attr(own), get_keepsake_attr({ ...own, star: next }))
    this.note_t.text = [
      change(Lang.xinwu016, level_cap(star), level_cap(next)),
      change(Lang.xinwu017, seats_at(star), seats_at(next)),
    ].join('　')
    this.step.set_data({
      ladder,
      level: star,
      label: Lang.xinwu009,
      top: Lang.xinwu020,
      short: Lang.xinwu019,
      unit: 'star',
      in_chest: !!Tools.get_tishi(`bbu_battle_${hero}_xinwu_hqu`),
      request: () => ({ t: OZ_NETS.CS_XINWU_SX, id }),
    })
  }

  private draw_talent(own: KeepsakeRecord): void {
    const now = talent_row(own.hero_id, own.talent_star)
    // Undefined after the last talent star; the present row then stands in for it below, so that
    // nothing seems to grow.
    const next = talent_row(own.hero_id, own.talent_star + 1)
    this.level_t.text = Tools.format(Lang.worn_talent, own.talent_star)
    this.attr_list.data = all_gains(getatt(now?.self_add), getatt((next ?? now)?.self_add), '%')
    // Before the first talent star there may be no row. The share then counts as 0, and the note
    // runs from 0 to what the next row adds.
    const shared = now ? attr_text(now.add) : 0
    this.note_t.text = change(`${Lang.xz002}：`, shared, next ? attr_text(next.add) : shared)
    // The step is the one that XinWuTFView offers, with a button beside it that opens the list of
    // all talent stars.
    this.step.set_data({
      ...talent_step(own),
      beside: {
        label: Lang.stary03,
        act: () => Tools.pop_view('HeroTFView', talents_of(own)),
      },
    })
  }
}
