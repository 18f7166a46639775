import { WebTool } from '#core/chat/WebTool'
import { AppConfig } from '#core/config/AppConfig'
import { WEB_NOTICE } from '#core/names/chat'
import type { Replies } from '#core/names/messages'
import type { Num } from '#core/names/messages/fields'
import type { BoardEntry } from '#core/names/messages/social'
import { answer } from '#core/system/answer'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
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
  if (to_id) WebTool.web_notice({ type: WEB_NOTICE.SHITUSQ, to_id })
}

/** The boards where masters look for apprentices, and the other way round. */
export class SchoolBoards {
  /** Masters, and apprentices. */
  list3: BoardEntry[] = []
  list4: BoardEntry[] = []
  shitufind_type = find_mode.masters

  baishi_fabu = answer<'SC_SHITU_BAISHIFABU'>({
    0: too_low.apprentice,
    1: 'shitu02',
    2: say(() => texts.format(Lang.shitu03, Lang.shitu01, Lang.shitu34)),
    4: say(() => texts.format(Lang.shitu10, Lang.shitu34)),
    5: () => {
      this.shitufind_type = find_mode.masters
      fronts.float(Lang.shitu34 + Lang.shitu33)
    },
  })

  shoutu_fabu = answer<'SC_SHITU_SHOUTUFABU'>({
    0: too_low.master,
    1: 'shitu07',
    2: 'shitu08',
    3: say(() => texts.format(Lang.shitu03, Lang.shitu89[0], Lang.shitu37)),
    4: say(() => texts.format(Lang.shitu10, Lang.shitu37)),
    5: () => {
      this.shitufind_type = find_mode.apprentices
      fronts.float(Lang.shitu37 + Lang.shitu33)
    },
  })

  baishishoutu_info({ state, data = [] }: Replies['SC_SHITU_BSSTINFO']): void {
    if (state === 0) this.list4 = data
    else if (state === 1) this.list3 = data
    else return
    if (!is_open('ShiTuFindScreen')) fronts.scene_asked('ShiTuFindScreen')
  }

  shitu_find = answer<'SC_SHITU_FIND'>({
    0: (reply) => this.#found(reply),
    1: (reply) => this.#found(reply),
    2: 'school_nobody',
  })

  #found(reply: Replies['SC_SHITU_FIND']): void {
    fronts.close_pop('FriendAddView')
    this.baishishoutu_info(reply)
  }

  baishishoutu_end = answer<'SC_SHITU_BSSTEND'>({
    0: 'shitu11',
    1: too_low.apprentice,
    2: say(() => texts.format(Lang.shitu13, Lang.shitu34, Lang.shitu13_0[0])),
    3: 'shitu14',
    5: 'shitu16',
    6: (reply) => this.#applied(reply, Lang.shitu34),
    7: too_low.master,
    8: say(() => texts.format(Lang.shitu13, Lang.shitu37, Lang.shitu13_0[1])),
    9: 'shitu19',
    10: say(() => texts.format(Lang.shitu17, Lang.shitu01)),
    11: (reply) => this.#applied(reply, Lang.shitu37),
    12: 'shitu55',
    13: 'shitu56',
    14: say(() => texts.format(Lang.shitu15, Lang.shitu01)),
    15: 'shitu43',
    16: 'shitu43',
    17: 'shitu18',
    18: 'err04',
    19: 'shitu112',
    20: 'shitu113',
  })

  #applied({ id }: Replies['SC_SHITU_BSSTEND'], role: string): void {
    tell(id)
    for (const entry of [...this.list3, ...this.list4]) if (Number(entry.user_id) === id) entry.apply = 1
    fronts.float(role + Lang.shitu21)
  }
}
