/*
 * Fills a player row with a supporter's standing in the guild and her number of supports.
 */
import type { Supporter } from '#core/names/messages/arena'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { office_name } from '#guild/state/offices'
import { type PlayerRow, PlayerRowRender } from '#social/common/PlayerRowRender'

/** How often somebody has supported the guild, and what she is there. */
export class JJCKuaFuSupportXqRender extends PlayerRowRender<Supporter> {
  static override readonly S_NAME = 'JJCKuaFuSupportXqRender'

  /**
   * A set state goes before the office: zhiwu is then not looked up and the fixed text stands
   * instead.
   */
  protected look({ num, state, zhiwu }: Supporter): PlayerRow {
    return { line: state ? Lang.mjsf27 : office_name(zhiwu), done: Tools.format(Lang.palace_supported, num) }
  }
}
