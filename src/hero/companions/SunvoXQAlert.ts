/*
 * Shows one companion of a hero on two tabs, attributes with the reset button, and skill stages.
 * Opening fills both tabs at once from the data passed in; a change of tab then merely switches
 * what is visible and rewrites the tip. The reset asks for consent before its request goes out.
 */
import { sunvo_add } from '#core/battle/power/sources/companions'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Companion } from '#hero/common/SunvoSJUI'
import { RIVER } from '#hero/state/companion_rules'
import { popup } from '#ui/base/view'
import { attr_lines } from '#ui/growth/CompareUI'
import skin from './SunvoXQAlert.skin.xml'

const ATTRIBUTES = 1

/** What a companion adds and can do; here it is reset. */
export class SunvoXQAlert extends popup(skin)<Companion> {
  static override readonly oz_support = () => ['api.HEROSUNVOLEVEL', 'api.HEROSUNVOSKILL']

  /**
   * Types count from 1 and the texts from 0, hence the subtraction here and below.
   */
  private get kind(): string {
    return Lang.sunvo05[this.adata.type - 1] ?? ''
  }

  override init_view_by_type(): void {
    const { mid, type, level } = this.adata
    // A hero who is not found counts as level 0 in both, so the total line still has a number.
    const { level_mount = 0, level_river = 0 } = retrv('HeroProxy').get_hero_by_mid(mid) ?? {}
    const skills = ApiTool.getAPINodes('HEROSUNVOSKILL', { type }) ?? []
    // Uses come from the last skill row reached, which relies on rows in rising order of level.
    // Other types, a river below its first row and a trigger of 0 all give 1.
    const uses = (type === RIVER && skills.findLast((row) => row.level <= level)?.trigger) || 1
    // The text is written for one use; with 3 uses its "1" before the counter word becomes "3".
    const when = Lang.sunvo10[type - 1]?.replace(`1${Lang.ci}`, `${uses}${Lang.ci}`)
    const draw = (): void => {
      const attributes = Number(this.type_list.type) === ATTRIBUTES
      this.compare.visible = this.reset_b.visible = attributes
      this.stages.visible = !attributes
      this.tip_t.text = attributes ? Lang.sunvo08 : `${Lang.sunvo09[type - 1]}${when}\n${Lang.sunvo11[type - 1]}`
    }
    this.figure.set_show(this.adata)
    this.lv_t.text = `${this.kind}${Lang.dji}：${level}\n${Lang.sunvo04}：${level_mount + level_river}`
    this.compare.set_data({ lines: attr_lines(sunvo_add(level, type)) })
    this.stages.set_data({
      value: level,
      stages: skills.map(({ level: at, skill_group }) => ({
        at,
        text: skill_group,
        hint: `${this.kind}${at}${Lang.ji}`,
      })),
    })
    // Places 0 and 1 become types 1 and 2, which is what draw compares with ATTRIBUTES.
    this.type_list.set_list(
      { data: Lang.sunvo13.map((txt: string, place: number) => ({ type: place + 1, txt })) },
      draw,
    )
    this.oz_evter(this.reset_b, 'touchTap', this.reset)
    draw()
  }

  private reset(): void {
    const { mid, type, level } = this.adata
    const request = { t: OZ_NETS.CS_SUNVO_CZ, mid, type }
    // At level 0 there is nothing to give back, so a message appears and no request is sent.
    if (level) Tools.ask_first(Tools.format(Lang.sunvo15, this.kind), request, { danger: true })
    else Tools.float(Lang.sunvo16)
  }
}
