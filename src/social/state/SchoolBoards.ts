/*
 * Holds the two boards on which masters and apprentices look for each other, and handles the
 * replies to posting a notice, searching, and applying to somebody. A search result goes through
 * #found to baishishoutu_info, which stores the entries by the type of the request and brings up
 * the find screen. A successful application goes through #applied, which notifies the other player
 * and marks her entry on the boards. Texts with parts to fill in are wrapped in functions, so they
 * are put together when the reply comes.
 */
import { WebTool } from '#core/chat/WebTool'
import { AppConfig } from '#core/config/AppConfig'
import { WEB_NOTICE } from '#core/names/chat'
import type { Question, Replies } from '#core/names/messages'
import type { Num } from '#core/names/messages/fields'
import type { BoardEntry } from '#core/names/messages/social'
import { answer } from '#core/net/answer'
import type { Asked } from '#core/net/dispatch'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { apprentice_notice, master_notice, school_board, school_request } from './outcomes'
import { find_mode, LEAST_LEVEL } from './schools'

export const is_open = (scene: string): boolean => AppConfig.CURR_SCENE_ID === scene

/** Floats a text that is put together. */
const say = (text: () => string) => (): void => fronts.float(text())
/** She is too young to have a master, or apprentices. */
const too_low = {
  apprentice: say(() => texts.format(Lang.shitu12, LEAST_LEVEL.apprentice, Lang.shitu34)),
  master: say(() => texts.format(Lang.shitu12, LEAST_LEVEL.master, Lang.shitu37)),
}

/** She learns at once that something waits for her. */
export function tell(to_id: Num | undefined): void {
  // An id of 0 or undefined sends nothing, so callers can pass on what they have without checking
  // it first.
  if (to_id) WebTool.web_notice({ type: WEB_NOTICE.SHITUSQ, to_id })
}

/** The boards where masters look for apprentices, and the other way round. */
export class SchoolBoards {
  /** Masters, and apprentices. */
  list3: BoardEntry[] = []
  list4: BoardEntry[] = []
  shitufind_type = find_mode.masters

  baishi_fabu = answer<'SC_SHITU_BAISHIFABU'>({
    [apprentice_notice.low_level]: too_low.apprentice,
    [apprentice_notice.taken]: 'shitu02',
    [apprentice_notice.parted]: say(() => texts.format(Lang.shitu03, Lang.shitu01, Lang.shitu34)),
    [apprentice_notice.twice]: say(() => texts.format(Lang.shitu10, Lang.shitu34)),
    // Whoever offers herself as an apprentice is looking for a master, so the find mode goes to
    // the masters' board. shoutu_fabu does the reverse.
    [apprentice_notice.done]: () => {
      this.shitufind_type = find_mode.masters
      fronts.float(Lang.shitu34 + Lang.shitu33)
    },
  })

  shoutu_fabu = answer<'SC_SHITU_SHOUTUFABU'>({
    [master_notice.low_level]: too_low.master,
    [master_notice.full]: 'shitu07',
    [master_notice.unfinished]: 'shitu08',
    [master_notice.parted]: say(() => texts.format(Lang.shitu03, Lang.shitu89[0], Lang.shitu37)),
    [master_notice.twice]: say(() => texts.format(Lang.shitu10, Lang.shitu37)),
    [master_notice.done]: () => {
      this.shitufind_type = find_mode.apprentices
      fronts.float(Lang.shitu37 + Lang.shitu33)
    },
  })

  /** Two states are a success: which board it is, her request tells. */
  baishishoutu_info(
    { state, data = [] }: Replies['SC_SHITU_BSSTINFO'],
    { request }: Asked<Question<'SC_SHITU_BSSTINFO'>>,
  ): void {
    // Any other state leaves both boards and the current scene as they are.
    if (state !== school_board.apprentices && state !== school_board.masters) return
    // The type is compared as a number since a request may carry it as text. A reply without data
    // empties the chosen board, and the other one is kept.
    if (Number(request.type) === find_mode.apprentices) this.list4 = data
    else this.list3 = data
    // The scene is changed just when another one is showing, so a reload of the board does not
    // enter it again.
    if (!is_open('ShiTuFindScreen')) fronts.scene_change('ShiTuFindScreen')
  }

  /**
   * When nobody is found, #found does not run, so the search pop-up stays open for another try.
   */
  shitu_find = answer<'SC_SHITU_FIND'>({
    [school_board.apprentices]: (reply, to) => this.#found(reply, to),
    [school_board.masters]: (reply, to) => this.#found(reply, to),
    [school_board.nobody]: 'school_nobody',
  })

  /**
   * The search has the same reply shape and request type as the plain board, so its result is
   * stored by the same method once the pop-up is closed.
   */
  #found(reply: Replies['SC_SHITU_FIND'], to: Asked<Question<'SC_SHITU_FIND'>>): void {
    fronts.close_pop('FriendAddView')
    this.baishishoutu_info(reply, to)
  }

  baishishoutu_end = answer<'SC_SHITU_BSSTEND'>({
    [school_request.gone]: 'shitu11',
    [school_request.own_level_to_learn]: too_low.apprentice,
    [school_request.own_master]: say(() => texts.format(Lang.shitu13, Lang.shitu34, Lang.shitu13_0[0])),
    [school_request.full]: 'shitu14',
    [school_request.twice]: 'shitu16',
    // The reply does not say in words which role was asked for; the state does, and the role's
    // text is passed on to begin the message.
    [school_request.asked_to_learn]: (reply) => this.#applied(reply, Lang.shitu34),
    [school_request.own_level_to_teach]: too_low.master,
    [school_request.own_full]: say(() => texts.format(Lang.shitu13, Lang.shitu37, Lang.shitu13_0[1])),
    [school_request.taken]: 'shitu19',
    [school_request.parted]: say(() => texts.format(Lang.shitu17, Lang.shitu01)),
    [school_request.asked_to_teach]: (reply) => this.#applied(reply, Lang.shitu37),
    [school_request.own_level_too_high]: 'shitu55',
    [school_request.level_too_high]: 'shitu56',
    [school_request.own_parted]: say(() => texts.format(Lang.shitu15, Lang.shitu01)),
    [school_request.bad]: 'shitu43',
    [school_request.bad_16]: 'shitu43',
    [school_request.herself]: 'shitu18',
    [school_request.nobody]: 'err04',
    [school_request.low_level]: 'shitu112',
    [school_request.own_low_level]: 'shitu113',
  })

  #applied({ id }: Replies['SC_SHITU_BSSTEND'], role: string): void {
    tell(id)
    // The player may stand on either board or on both. The joined array is a throwaway, but its
    // entries are the boards' own objects, so setting `apply` shows in list3 and list4.
    for (const entry of [...this.list3, ...this.list4]) if (Number(entry.user_id) === id) entry.apply = 1
    fronts.float(role + Lang.shitu21)
  }
}
