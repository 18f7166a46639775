import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { popup } from '#ui/base/view'
import { type Condition, ConditionRender } from '#ui/text/ConditionRender'
import type { guild_war } from '../state/seasons/wars'
import skin from './SignUpAlert.skin.xml'

function conditions(): Condition[] {
  const { union_member, union_pp_num } = retrv('UnionProxy')
  // The last one is that there is a guild.
  return [union_member, union_pp_num, 1].map((has, place) => {
    const need = Number(Lang.unionjj31[place])
    const met = has >= need
    const text = Tools.format(Lang.unionjj30[place], need)
    return { text: met ? text : `${text}（${has}/${need}）`, met }
  })
}

/** Before a battle between guilds: what hers needs to take part. A subclass says of which, and what can be done about it. */
export abstract class SignUpAlert extends popup(skin)<guild_war | undefined> {
  static override readonly oz_support = () => [`data.${OZ_NETS.CS_UNIONPVP_ENTRY}`]

  protected abstract readonly usual: guild_war

  protected get act(): guild_war {
    return this.adata ?? this.usual
  }

  private get start(): number {
    return retrv('Acty2Proxy').get_acty(this.act)?.startTime ?? 0
  }

  protected note(): string | TextRun[] {
    return Lang.uniontrail224
  }

  /** The caption of its button, where there is one. */
  protected caption?(): string

  override init_view_by_type(): void {
    const name = Lang.uniontrail160[this.act]
    const until = this.start
    this.alert_title_t.text = name
    this.needs_t.text = Tools.format(Lang.uniontrail223, name)
    this.list.renderer = ConditionRender
    this.time_t.set_data(
      until ? { until, text: `${Lang.unionjj32}{0}`, over: Lang.xscb10, done: () => this.fresh_cview() } : undefined,
    )
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const is_to_come = this.start > Tools.s_time
    this.list.data = conditions()
    this.note_t.textFlow = is_to_come ? this.note() : ''
    this.fun_b.present = is_to_come && !!this.caption
    this.fun_b.label = this.caption?.() ?? ''
  }
}
