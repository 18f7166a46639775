/*
 * Shows the bond of a spirit with its hero on two tabs: one to begin or raise it, one that lists
 * what its levels do. fresh_pop draws the chosen tab from the current record and runs again when
 * the tab changes. Beginning and raising share one request and differ in labels and toasts.
 */
import { get_hero } from '#core/battle/lookup'
import { get_elf_supportlv_apis, support_add } from '#core/battle/power/sources/supports'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ElfRecord } from '#spirit/state/record'
import { support_ladder } from '#spirit/state/spirit_lines'
import { widget } from '#ui/base/view'
import { attr_lines } from '#ui/growth/CompareUI'
import type { Stage } from '#ui/growth/StagesUI'
import skin from './LYSZUI.skin.xml'

/**
 * These numbers are also the places of the tab titles in Lang.lysz01.
 */
const LEVEL = 0
const EFFECTS = 1

/** What each level of the bond does. The first row names the hero. */
function effects_of(elf_id: number): Stage[] {
  // The hero is named by the first table only and fills the gap in every description.
  const hero_id = ApiTool.getAPINode('ELFSUPPORT', { elf_id })?.hero_id ?? 0
  // Levels without a description are left out, so the stages may skip numbers; at keeps the real
  // level.
  return get_elf_supportlv_apis(elf_id)
    .filter(({ skill_describe }) => skill_describe)
    .map(({ level, skill_describe }) => ({
      at: level,
      text: Tools.format(skill_describe, get_hero(hero_id)?.hero_name),
      hint: Tools.format(Lang.lysz04, level),
    }))
}

/** The bond between a spirit and the hero whom it calls in battle. */
export class LYSZUI extends widget(skin) {
  static override readonly S_NAME: string = 'LYSZUI'

  fresh_pop(id?: Id): void {
    const spirit = id && retrv('LingYaoProxy').get_elf_by_id(id)
    if (!spirit) return
    const data = [LEVEL, EFFECTS].map((type) => ({ type, txt: Lang.lysz01[type] ?? '' }))
    // The callback keeps the id, so a change of tab redraws the same spirit with its record read
    // anew.
    this.type_list.set_list({ data }, () => this.fresh_pop(id))
    this.level_g.visible = this.type_list.type === LEVEL
    this.stages.visible = !this.level_g.visible
    if (this.level_g.visible) this.draw_level(spirit)
    else {
      this.lv_t.text = Lang.lysz07
      this.stages.set_data({ stages: effects_of(spirit.mid), value: spirit.assist_level, of: spirit.id })
    }
  }

  private draw_level({ id, mid, assist_level: level }: ElfRecord): void {
    const ladder = support_ladder(mid)
    // The second set of values is missing at the top and also before the bond has begun, as level
    // is then 0. At level 3 the lines compare 3 with 4.
    const adds = (assist_level: number) =>
      attr_lines(
        support_add({ mid, assist_level }),
        level && level < ladder.top ? support_add({ mid, assist_level: level + 1 }) : undefined,
      )
    // Before the bond begins, the gains of level 1 are shown, so that the player sees what it
    // would bring.
    const lines = adds(Math.max(1, level)).map((line) => ({ ...line, name: `${Lang.lysz03}${line.name}` }))
    this.lv_t.text = level ? `${Lang.jz056} ${level}` : Lang.swing06[0]
    this.compare.set_data({ lines, of: id })
    this.step.set_data({
      ladder,
      level,
      // The server gets the level to be reached, not the number of steps.
      request: (target) => ({ t: OZ_NETS.CS_LY_SZ_LV, id, level: target }),
      top: Lang.h0230,
      counted: level > 0,
      ...(level
        ? { label: Lang.tyviewbtn19, one_key: { label: Lang.guard76[1] ?? '' }, ...short_of(Lang.sunvo02) }
        : { label: Lang.jfcloth004, ...short_of(Lang.jfcloth014) }),
    })
  }
}

/**
 * One toast serves both for missing items and for missing silver.
 */
const short_of = (toast: string) => ({ short: toast, silver: { toast } })
