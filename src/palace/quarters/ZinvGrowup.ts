/*
 * Shows a grown child's portrait, name, character, charm and skills, then leads on to the question
 * of its title. The param is only an id, so the record comes from PalaceProxy.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'
import { FeiziRender } from '../common/FeiziRender'
import { half_figure_of } from '../common/heads'
import { get_zn_attr_text, get_zn_skill_text } from '../state/kin_texts'
import { full_name } from '../state/records'

/** The child of that id has come of age; the button leads on to its title. */
export class ZinvGrowup extends ResultAlert<number> {
  static override readonly S_NAME = 'ZinvGrowup'
  static override readonly oz_support = () => [...FeiziRender.TABLES, 'api.ZINVSKILL', 'api.XINGGE']

  protected result(): Result {
    const child = retrv('PalaceProxy').get_hz1_by_id(this.adata)
    // Set before the check below, so that the button is labelled even when the child is not found
    // and only the heading shows.
    this.ok_b.label = Lang.child_title[0]
    if (!child) return { title: Lang.child_grown, lines: [] }
    const character = ApiTool.getAPINode('XINGGE', { xingge_id: child.xingge })?.xingge ?? ''
    return {
      title: Lang.child_grown,
      picture: { source: half_figure_of(child), width: 312, height: 400 },
      names: [`${full_name(child)}　${character}`],
      personal: true,
      lines: [{ name: Lang.mli, now: child.meili, next: undefined, unit: '' }],
      note: [...get_zn_skill_text(child), ...get_zn_attr_text(child)],
    }
  }

  /**
   * Closes whichever button was tapped; only ok_b then opens HzEditPop for the title. The id comes
   * from adata, so this works without the record.
   */
  override btn_click({ currentTarget }: TouchEvent): void {
    this.close_self()
    if (currentTarget === this.ok_b) Tools.pop_view('HzEditPop', { type: 2, data: { id: this.adata } })
  }

  /**
   * Empty on purpose of overriding: the inherited closed() does not run for this alert.
   */
  protected override closed(): void {}
}
