/*
 * Shows a single lamp in a popup: its picture, attributes, stages and, once it is lit, a way to
 * reset it. The lamp comes in as `adata`, and `lamp_ladder` gives the top level and the costs. Two
 * levels are kept apart throughout: `own` is what the hero has reached and steers the buttons,
 * while `level` is what the attributes are worked out for.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { lamp_add } from '#core/battle/power/sources/lights'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { lamp_ladder } from '#hero/state/awakening/lamp_rules'
import { popup } from '#ui/base/view'
import skin from './JZDengAlert.skin.xml'
import { type LampRowData, lamp_picture } from './lamp'

/** A lamp of the hero who is trained. One that is dark is shown at its top level. */
export class JZDengAlert extends popup(skin)<LampRowData> {
  static override readonly oz_support = () => ['api.HERORAPTSKILL', 'api.HERORAPTLEVEL']

  /** It tells how many things all further levels take. */
  protected readonly counts: boolean = true

  override init_view_by_type(): void {
    const { id, name, talent, equip_level, info } = this.adata
    const mid = retrv('HeroProxy').get_chero_info()?.mid ?? 0
    const ladder = lamp_ladder(this.adata)
    const own = Number(info?.level ?? 0)
    // With a top of 1200 and no `info`, `own` is 0 but `level` is 1200, so the attributes are
    // those of the finished lamp. With `info` both are the same number.
    const level = Number(info?.level ?? ladder.top)
    this.role_p.source = Tools.get_mn_res(mid, 'role')
    // The second argument follows the talent: 4 gives 2, 6 gives 4.
    this.stamp.show(lamp_picture(id), talent - 2)
    this.skill_p.source = lamp_picture(id)
    this.name_t.text = name
    this.lv_t.text = own ? `${Lang.xy00024}${own}` : Lang.jq13
    this.attr_t.text = Object.entries(lamp_add({ rapt_id: id, talent, level }))
      .map(([key, value]) => Tools.format(Lang.hshi1, AttrTools.getAttrName(key), AttrTools.attrshow(key, value)))
      .join('\n')
    this.ylz_t.visible = !own
    this.cz_b.present = own > 0
    // At the top no further level is left to pay for, and a subclass can turn the button off
    // through `counts`.
    this.numtip_b.present = this.counts && own > 0 && own < ladder.top
    // The stages are measured against `own`, not `level`, so a dark lamp stands at 0 here although
    // its attributes are shown for the top.
    this.stages.set_data({
      stages: (ApiTool.getAPINodes('HERORAPTSKILL', { rapt_id: id }) ?? []).map((row) => ({
        at: row.level,
        text: row.skill_describe,
        hint: `【${row.level}】`,
      })),
      value: own,
      marks: own ? [Lang.h0220, Lang.h0221] : ['', ''],
    })
    this.oz_evter(this.get_b, 'touchTap', () => Tools.pop_view('GetWayView', { type: itemtype.ITEM, id: equip_level }))
    // The need spans every level from `own` up to the top, not just the next one.
    this.oz_evter(this.numtip_b, 'touchTap', () =>
      Tools.show_num_need({ ui: this.numtip_b, need: ladder.cost(own, ladder.top), type: 'lv', max: ladder.top }),
    )
    this.oz_evter(this.cz_b, 'touchTap', () =>
      Tools.ask_first(
        Tools.format(Lang.sunvo15, name),
        { t: OZ_NETS.CS_510_RESET, mid, rapt_id: id },
        { framed: true },
      ),
    )
  }
}
