import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { is_cs, is_wing } from '#hero/state/gems/gem_lines'
import type { GemRecord } from '#hero/state/gems/record'
import type { Stage } from '#ui/growth/StagesUI'

/** The effects of a kind of the top qualities; `limit` is the star from which each counts. */
const get_cs_gem_effect = (equip_gem_id: number): { limit: number; text: string }[] =>
  (ApiTool.getAPINodes('GEMCSSKILL', { equip_gem_id }) ?? []).flatMap(({ star, text }) =>
    text ? { limit: star, text } : [],
  )

const get_special_zb_desc = (id: number): string => ApiTool.getAPINode('EQUIPINLAY', { id })?.desc ?? ''

/** What gems and treasures do, in words. */
export const GemUI = {
  /** `effect` is what it does now, `add` what the next star brings. */
  get_gem_effect(gem: Pick<GemRecord, 'equip_gem' | 'quality' | 'star'>) {
    const kind = ApiTool.getAPINode('EQUIPGEM', { id: gem.equip_gem })
    const info = kind?.special_desc ?? ''
    const levels = String(kind?.special_star ?? '')
      .split('|')
      .map(Number)
    const at = (star: number): string[] => {
      if (is_cs(gem)) return get_cs_gem_effect(gem.equip_gem).flatMap(({ limit, text }) => (limit <= star ? text : []))
      return levels[star - 1] ? [Tools.format(Lang.gem_effect_level, levels[star - 1])] : []
    }
    const effect = at(gem.star)
    return { info, effect, add: at(gem.star + 1).filter((text) => !effect.includes(text)) }
  },

  get_cs_gem_effect,
  get_special_zb_desc,
  get_tq_zb_desc: (id: number): { desc: string } => ({ desc: get_special_zb_desc(id) }),

  /** The effects of its wings or its stamp, for a `StagesUI`. */
  mark_stages(gem: Pick<GemRecord, 'type' | 'equip_gem'>): Stage[] {
    const wings = is_wing(gem) && ApiTool.getAPINode('WINGSKILL', { equip_gem: gem.equip_gem })
    const stamp = !is_wing(gem) && ApiTool.getAPINode('EQUIPGEMSTAMP', { type_place: gem.type })
    const [texts, levels] = wings
      ? [wings.skill_group, wings.trigger_level]
      : stamp
        ? [stamp.effect_text, stamp.level]
        : ['', '']
    const ats = String(levels).split(/[#@]/).map(Number)
    return texts.split(/[#@]/).flatMap((text, place) => {
      const at = ats[place] ?? 0
      return text ? { at, text, hint: Tools.format(wings ? Lang.wing13 : Lang.stamp08, at) } : []
    })
  },
}
