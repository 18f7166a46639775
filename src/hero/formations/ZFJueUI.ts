import { get_way_attr } from '#core/battle/power/sources/formations'
import { HEROES, SPIRITS } from '#core/battle/power/sources/rules'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { art_ladder, reset } from '#hero/state/awakening/formation_rules'
import { widget } from '#ui/base/view'
import { attr_text, sums_text } from './attr_text'
import type { ShownWay } from './shown_way'
import skin from './ZFJueUI.skin.xml'
import { ask_reset } from './ZFRefineUI'

/** Levels of an art for one secret. */
const SECRET = 100

/** The art of a formation: attributes, and a secret for battles with every hundred levels. */
export class ZFJueUI extends widget(skin) {
  fresh_pop(shown?: ShownWay): void {
    if (!shown?.own) return
    const { kind, own } = shown
    const { id: way_id, quality1: quality } = kind
    const { zhenjue_level: level } = own
    const at = { ...own, zhenjue_level: level || 1 }
    const gains = (unit: number): string => sums_text(get_way_attr(at, unit, ['zj']))
    this.level_t.text = level ? `${Lang.formation_art}${level}${Lang.ji}` : Lang.formation_art_closed
    this.heroes_t.text = `${Lang.zhenfa14[0]}：${gains(HEROES)}`
    this.spirits_t.text = `${Lang.zhenfa14[1]}：${gains(SPIRITS)}`
    this.secret_t.text = this.secret(quality, level)
    const ladder = art_ladder(kind)
    this.step.set_data({
      ...{ ladder, level, label: level ? Lang.xinwu008 : Lang.formation_activate, short: Lang.zhenfaj15 },
      request: (target) => ({ t: OZ_NETS.CS_ZJUE_SJ, way_id, level: target }),
      ...(level && {
        pick: (c_max: number) => Tools.pop_view('ZFJueSJConfirmAlert', { quality, way_id, level, c_max }),
        beside: { label: Lang.zhenfa28[0], act: () => ask_reset(way_id, reset.art, true) },
      }),
    })
  }

  /** The secrets that she knows, or the first one; and the level of the next. */
  private secret(quality1: number, level: number): string {
    const all = ApiTool.getAPI('WAR_JUE_SKILL').findLast(({ quality }) => quality <= quality1)
    const secrets = all?.skill.split('@') ?? []
    const known = Math.floor(level / SECRET)
    const now = Tools.format(Lang.formation_secret, attr_text(secrets.slice(0, known + 1).join('|')))
    return known + 1 < secrets.length ? now + Tools.format(Lang.formation_next_secret, SECRET * (known + 1)) : now
  }
}
