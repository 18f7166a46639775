/*
 * Describes one step for the step widget in two forms. Without her record the formation is
 * composed, from level 0 to a goal of 1; with it the level is raised. Both forms share the ladder
 * and the silver toast.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { level_ladder } from '#hero/state/awakening/formation_rules'
import { widget } from '#ui/base/view'
import type { ShownWay } from './shown_way'
import skin from './ZFLevelUI.skin.xml'

/** Composes a formation, and raises its level. */
export class ZFLevelUI extends widget(skin) {
  fresh_pop(shown?: ShownWay): void {
    if (!shown) return
    const { kind, own } = shown
    const { id: way_id, PVP_PCT_att: against_players } = kind
    this.attrs.show(way_id)
    // The value is text from the table, so it is turned into a number first; '0' then means that
    // there is no bonus against players.
    this.pvp_t.text =
      Number(against_players) === 0
        ? Lang.zhenfa02
        : `${Lang.sunvo12}${retrv('HeroProxy').get_attr_text(against_players, way_id, 0, true)}`
    const silver = { toast: Lang.znqh6 }
    const ladder = level_ladder(kind)
    const compose = { t: OZ_NETS.CS_ZHENFA_DH, way_id }
    this.step.set_data(
      own
        ? {
            ladder,
            silver,
            level: own.level,
            label: Lang.herotrain[0],
            short: Lang.zhenfa06[0],
            top: Lang.zhenfa07[2],
            // Raising names her own record by its id, whereas composing names the kind by way_id,
            // as no record exists yet.
            request: (level) => ({ t: OZ_NETS.CS_ZHENFA_UP, wf_id: own.id, level }),
            pick: (c_max) =>
              Tools.pop_view('ZhenFaSJConfirmAlert', { way_info: own, type: 1, level: own.level, c_max }),
          }
        : { ladder, silver, level: 0, label: Lang.hecheng, short: Lang.zhenfa06[1], request: () => compose, goal: 1 },
    )
  }
}
