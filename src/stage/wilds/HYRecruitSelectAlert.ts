/*
 * Lists the people who may serve in the district given on opening and sends the chosen ones there.
 * CardPicker does the showing and choosing; this class supplies its limits and texts through
 * picking, the sorted list through people, the reason and note on a card, and the request in
 * confirm. Unlike HYRecruitAlert it takes the district from its own parameter, not from
 * cur_district.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Sx_Scene } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { CardPicker, type Picking } from '#palace/common/CardPicker'
import type { Card } from '#palace/common/FeiziRender'
import { EVERYTHING, kept, person_of } from '#palace/common/kept'
import type { Person } from '#palace/state/records'
import {
  coefficient,
  type District,
  district_row,
  FINDERS,
  is_marrow,
  may_serve,
  officer_ids,
  open_slots,
  order,
} from '../state/wilds/district_rules'

const domain = () => retrv('HYProxy')

/** Picks who is sent to a district, of the palace to which it belongs. */
export class HYRecruitSelectAlert extends CardPicker<{ district: number }> {
  static override readonly S_NAME = 'HYRecruitSelectAlert'
  static override readonly oz_support = () => [
    ...CardPicker.oz_support(),
    ...['HY_DISTRICT', 'ASSIGN_NUM', 'ASSIGN_COEF', 'XUETONG'].map((table) => `api.${table}`),
  ]

  private get row(): District | undefined {
    return district_row(this.adata.district)
  }

  protected picking(): Picking {
    const { district } = this.adata
    const record = domain().get_hystage_by_id(district)
    // Without a row or record no place counts as open, so nobody can be added.
    const open = this.row && record ? open_slots(this.row, record.human_num, domain().extra_pos[district]) : 0
    return {
      title: Lang.hyassign12,
      hint: Lang.wild_pick,
      filter: { scene: Sx_Scene.yhy, busy: EVERYTHING },
      most: open - domain().get_bind_zn_byid(district).length,
      full: Lang.hyassign31,
      empty: this.nobody,
      none: this.nobody,
    }
  }

  /** Nobody is there who could be sent: who could be. */
  private get nobody(): string {
    const { row } = this
    if (!row) return Lang.hyassign22
    // Yields false outside marrow districts and undefined where the table has no such node; in
    // both cases the last line of the text is left out.
    const line = is_marrow(row) && ApiTool.getAPINode('XUETONG', { wh: FINDERS })?.name
    return [
      Lang.hyassign22,
      Tools.format(Lang.wild_home, Lang.yxdbt0[row.stage_id1] ?? ''),
      ...(line ? [Tools.format(Lang.wild_finders, line)] : []),
    ].join('\n')
  }

  /** Who adds most comes first, and who is kept last. */
  protected people(): Person[] {
    const { row } = this
    const { hzs_list1, mn_d } = retrv('PalaceProxy')
    // The 1000 outweighs the coefficients as long as they stay below it: someone free with 0.05
    // gets 1000.05 and stands before someone kept with 0.5.
    const place_of = (who: Person): number => (kept(who).text ? 0 : 1000) + coefficient(who)
    return [...hzs_list1, ...Object.values(mn_d)]
      .filter((who) => row && may_serve(who, row))
      .sort((a, b) => place_of(b) - place_of(a))
  }

  protected reason(who: Card): string | undefined {
    return kept(person_of(who)).text
  }

  protected override note(who: Card): string | undefined {
    const person = person_of(who)
    return person && `+${Math.round(100 * coefficient(person))}%`
  }

  /**
   * order.add leaves those who already serve in place, so just the new ones are named. Cards for
   * which person_of finds nobody are dropped.
   */
  protected confirm(picked: Card[]): void {
    Tools.cs_data({
      t: OZ_NETS.CS_HY_ASSIGN,
      stage: this.adata.district,
      type: order.add,
      zinv_id: officer_ids(picked.flatMap((who) => person_of(who) ?? [])),
    })
  }
}
