/*
 * Keeps the ids that the player blocks: a full list replaces them, then each confirmed answer adds
 * or removes one, tells her and reports it through `WebTool`.
 */
import { WebTool } from '#core/chat/WebTool'
import { WEB_NOTICE } from '#core/names/chat'
import { answer } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { state_changed } from '#core/views/changed'
import { blocking } from './outcomes'

/** Whom the player does not want to hear, and who does not want to hear her. */
export class Blocked {
  /** Newest first. */
  shield_arr: (number | string)[] = []
  shield_by: (number | string)[] = []

  init_blocked({ data }: { data?: unknown }): void {
    if (Array.isArray(data)) this.shield_arr = data
  }

  hmdan_cb = answer<'SC_PINGBI'>({
    [blocking.bad]: 'err01',
    // What the answer leaves out comes from the request; any genre but 1 unblocks.
    [blocking.done]: ({ genre, to_id }, { request }) =>
      this.#change(Number(to_id ?? request.to_id), Number(genre ?? request.genre) === 1),
    [blocking.full]: 'hmdan01',
    [blocking.twice]: 'hmdan06',
  })

  #change(to_id: number, blocked: boolean): void {
    // Ids may be strings, hence the conversion. Removing first prevents duplicates: blocking 7 in
    // [5, '7'] gives [7, 5].
    const others = this.shield_arr.filter((id) => Number(id) !== to_id)
    this.shield_arr = blocked ? [to_id, ...others] : others
    if (blocked) fronts.pop_view('AlertView', { param: Lang.hmdan03, btn_n: 1 })
    else fronts.float(Lang.hmdan05)
    state_changed()
    WebTool.web_notice({ to_id, type: WEB_NOTICE.PINGBI, add: blocked })
  }
}
