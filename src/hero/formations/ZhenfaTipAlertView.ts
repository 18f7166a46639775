/*
 * Shows the formation in use and the one meant to replace it, in that order, and names both in the
 * question.
 */
import type { Request } from '#core/names/messages'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { kind_of } from '#hero/state/awakening/formation_rules'
import type { FormationRecord } from '#hero/state/awakening/records'
import { popup } from '#ui/base/view'
import { FormationRender } from './FormationRender'
import skin from './ZhenfaTipAlertView.skin.xml'

interface Replacement {
  cur: FormationRecord
  next: FormationRecord
  /**
   * Built by the opener together with cur and next, so it matches the two records shown.
   */
  request: Request
}

/** Asks before one formation takes another's place. */
export class ZhenfaTipAlertView extends popup(skin)<Replacement> {
  override init_view_by_type(): void {
    const { cur, next } = this.adata
    this.way_list.renderer = FormationRender
    // A record whose way_id has no kind is left out of the list. Neither cell is marked as chosen
    // or used, since the two are only being compared.
    this.way_list.data = [cur, next].flatMap((own) => {
      const kind = kind_of(own.way_id)
      return kind ? { kind, own, chosen: false, used: '' } : []
    })
    this.ask_t.text = Tools.format(Lang.formation_replace, kind_of(cur.way_id)?.name, kind_of(next.way_id)?.name)
  }
}
