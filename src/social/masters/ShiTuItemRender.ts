import type { BoardEntry, SchoolPlea } from '#core/names/messages/social'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Action } from '#ui/base/act'
import { type PlayerRow, PlayerRowRender, type RowButton } from '../common/PlayerRowRender'
import { known } from '../state/face'
import { find_mode, school_role, verdict } from '../state/schools'

/** An apprentice of hers or somebody on a board, by `find_mode`; or, with `type` 4 to 7, who asks her something. */
export type SchoolRow = BoardEntry & Partial<SchoolPlea> & { type: number }

export const FIRST_PLEA = 4
const GRADUATION = 6
const MINUTE = 60

/** Answers the plea, whose list is one further than its type. */
const judge = ({ type, apply_id = 0 }: SchoolRow, answer: verdict): Action => ({
  t: OZ_NETS.CS_SHITU_SHENGQINEND,
  type: answer,
  apply_id,
  list: type + 1,
})

function buttons_of(entry: SchoolRow): RowButton[] {
  const { type, user_id, apply } = entry
  if (type === find_mode.own_apprentices) {
    const action = { t: OZ_NETS.CS_SHITU_SHITUMAIN, type: school_role.master, id: user_id }
    return [{ label: Lang.tylistbtn3, action }]
  }
  if (type < FIRST_PLEA) {
    const label = apply ? Lang.friend_applied : Lang[type === find_mode.masters ? 'shitu34' : 'shitu37']
    return [{ label, dimmed: !!apply, action: { t: OZ_NETS.CS_SHITU_BSSTEND, type, id: user_id } }]
  }
  const accept = type === GRADUATION ? () => Tools.pop_view('ShiTuChuShiView', entry) : judge(entry, verdict.accept)
  return [
    { label: Lang.hyarr[8], action: judge(entry, verdict.refuse) },
    { label: Lang.hyarr[7], action: accept },
  ]
}

/** How long ago she was here, or has asked. */
function ago(time: number): string {
  const seconds = Tools.s_time - time
  return seconds < MINUTE ? Lang.friend_online : Tools.format(Lang.friend_ago, Tools.format_time3(seconds))
}

/** Somebody whom she teaches, could teach or learn from, or who has asked her. */
export class ShiTuItemRender extends PlayerRowRender<SchoolRow> {
  static override readonly S_NAME = 'ShiTuItemRender'

  protected override face(entry: SchoolRow): object {
    return known(entry)
  }

  protected look(entry: SchoolRow): PlayerRow {
    const { user_id, last_login, time = last_login } = entry
    return {
      ...(time && { line: ago(time) }),
      buttons: buttons_of(entry),
      head: { t: OZ_NETS.CS_PLAYER_INFO, other_id: user_id },
    }
  }
}
