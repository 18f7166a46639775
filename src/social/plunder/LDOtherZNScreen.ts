/*
 * Shows the children of the player at whom she is looking, page by page; a tap on a card asks for
 * that child's details. The player is the current user of LueDuoProxy, which also holds the one
 * page received last. The way back depends on whether she came while plundering or from an
 * ordinary visit.
 */
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { FeiziRender } from '#palace/common/FeiziRender'
import { as_child, type ChildRecord } from '#palace/state/records'
import { view } from '#ui/base/view'
import { personal_title } from '#ui/text/personal_title'
import skin from './LDOtherZNScreen.skin.xml'

/** The type of CS_FZ_INFO for a child of another palace. */
const STRANGER = 7

const plunder = () => retrv('LueDuoProxy')
/**
 * Read anew at each request; 0 stands in when no player is chosen.
 */
const host = () => plunder().get_cur_user()?.user_id ?? 0

class OtherChildRender extends FeiziRender<ChildRecord> {
  static override readonly S_NAME = 'OtherChildRender'

  protected override render_click({ id }: ChildRecord): void {
    const mid = Number(id) + OZ_COMMON.SC_MID_BASE
    Tools.cs_data({ t: OZ_NETS.CS_FZ_INFO, mid, type: STRANGER, to_id: host() })
  }
}

/** The children of another player. */
export class LDOtherZNScreen extends view(skin) {
  static override readonly oz_support = () => FeiziRender.TABLES

  override init_view(): void {
    this.cards.paged.list.renderer = OtherChildRender
    personal_title(this.title_t, Tools.format(Lang.hg020, plunder().get_cur_user()?.name ?? ''))
    this.oz_evter(this.back_b, 'touchTap', () =>
      AppConfig.is_plundering ? plunder().show_list() : Tools.scene_change('OtherScreen'),
    )
    this.fresh_cview()
  }

  override fresh_cview(): void {
    // The total is in children, not pages: with a page size of 10, 21 children make 3 pages. None
    // at all still makes 1, so that there is an empty page to show.
    const { c_other_zn, c_other_zn_page, c_other_zn_total } = plunder()
    this.cards.set_data(
      {
        count: Math.ceil(c_other_zn_total / OZ_COMMON.PAGE_NUM) || 1,
        // Rows of another page must not pass for the wanted one; undefined leaves it to `ask` to
        // fetch them.
        rows: (page) => (page === c_other_zn_page ? c_other_zn.map(as_child) : undefined),
        ask: (page) => ({ t: OZ_NETS.CS_OTHER_ZINV, id: host(), type: Number(AppConfig.is_plundering), page }),
      },
      Lang.ld055,
    )
  }
}
