/*
 * Shows the art of a formation and hands its growth to the step widget. fresh_pop draws attributes
 * and secrets from her record, then describes the next step with its ladder, request and extra
 * buttons. Without a record it returns at once and leaves the view as it was.
 */
import { get_way_attr } from '#core/battle/power/sources/formations'
import { HEROES, SPIRITS } from '#core/battle/power/sources/rules'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { attr_text, sums_text } from '#hero/common/attr_text'
import { art_ladder, reset } from '#hero/state/awakening/formation_rules'
import { widget } from '#ui/base/view'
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
    // An art that is still closed, at level 0, is shown with the gains of level 1, as a preview of
    // what activation brings.
    const at = { ...own, zhenjue_level: level || 1 }
    const gains = (unit: number): string => sums_text(get_way_attr(at, unit, ['zj']))
    this.heroes_t.text = `${Lang.zhenfa14[0]}：${gains(HEROES)}`
    this.spirits_t.text = `${Lang.zhenfa14[1]}：${gains(SPIRITS)}`
    this.draw_secrets(quality, level)
    const ladder = art_ladder(kind)
    this.step.set_data({
      ladder,
      level,
      label: level ? Lang.xinwu008 : Lang.formation_activate,
      request: (target) => ({ t: OZ_NETS.CS_ZJUE_SJ, way_id, level: target }),
      judge: 'server',
      ...(level && {
        // At level 0 the spread adds nothing, so choosing several levels and the reset exist only
        // once the art is active. That is also why the reset can be called as started.
        pick: (c_max) => Tools.pop_view('ZFJueSJConfirmAlert', { quality, way_id, level, c_max }),
        beside: { label: Lang.zhenfa28[0], act: () => ask_reset(way_id, reset.art, true) },
      }),
    })
  }

  /** What her secrets, or the first one, do together; and from which level there is another. */
  private draw_secrets(quality1: number, level: number): void {
    // The last row that does not exceed her quality is taken, which relies on the table being
    // sorted by rising quality.
    const secrets =
      ApiTool.getAPI('WAR_JUE_SKILL')
        .findLast(({ quality }) => quality <= quality1)
        ?.skill.split('@') ?? []
    // The first secret counts from the start: levels 0 to 99 give 1, level 100 gives 2 and level
    // 250 gives 3.
    const known = Math.floor(level / SECRET) + 1
    // At level 250 three are known, so the next one is announced for level 300, unless the list
    // ends there.
    const next = known < secrets.length ? Tools.format(Lang.formation_next_secret, SECRET * known) : ''
    this.secret_t.text = Tools.format(Lang.formation_secret, attr_text(secrets.slice(0, known).join('|')))
    this.level_t.text = level ? `${Lang.formation_art}${level}${Lang.ji}${next}` : Lang.formation_art_closed
  }
}
