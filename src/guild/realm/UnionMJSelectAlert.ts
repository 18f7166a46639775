import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { name_things } from '#core/tools/things'
import { popup } from '#ui/base/view'
import skin from './UnionMJSelectAlert.skin.xml'
import { UnionMJSelectRender } from './UnionMJSelectRender'

/** What is left of the stage's height beside the list. */
const AROUND = 420
/** So many stages stand above the one that comes next. */
const ABOVE = 2

/** Which stage of a boss, named by its hero, the guild fights. */
export class UnionMJSelectAlert extends popup(skin)<number> {
  override init_view_by_type(): void {
    this.list.renderer = UnionMJSelectRender
    this.sco.maxHeight = this.height - AROUND
    this.fresh_cview()
    const next = this.stages.findLastIndex(({ open }) => open)
    this.list.scrollTo(Math.max(0, next - ABOVE))
  }

  override fresh_cview(): void {
    const { stages } = this
    this.hint_t.text = Tools.format(Lang.mjtz01, name_things(awards.get_award(stages[0]?.stage.cost_equip)))
    this.list.data = stages
  }

  private get stages() {
    const { unionmj_tgid } = retrv('UnionProxy')
    const rows = ApiTool.getAPINodes('GHSECRETSTAGE', { hero_id: this.adata }) ?? []
    return rows.map((stage, place) => ({ stage, open: !place || unionmj_tgid.includes(stage.id - 1) }))
  }
}
