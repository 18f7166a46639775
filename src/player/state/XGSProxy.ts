/*
 * Leads the role through a change of name. The answer about old names decides whether she has to
 * wait, needs a card or may choose; the chosen name goes out as a request, and its answer either
 * shows why it failed or carries the new name into the player's data, the bag and the views. The
 * first name stored by the earlier answer later decides whether a card is taken.
 */
import { retrv } from '#core/facade/proxies'
import { TapDbTool } from '#core/host/TapDbTool'
import { Main } from '#core/Main'
import { OZ_COMMON, OZ_MARK } from '#core/names/common'
import type { Replies, Told } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { answer } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { texts } from '#core/tools/texts'
import { renaming } from './outcomes'

/** Days between two names; and the longest name, in characters. */
const PAUSE = 3
export const LONGEST_NAME = 7
/** Kind of the decree that tells of it. */
const RENAMED = 11

/**
 * The mark of the guide is read at the moment of asking and sent as 1 or 0.
 */
export const ask_rename = (name: string): void =>
  fronts.cs_data({ t: OZ_NETS.CS_XGS_RENAME, name, free: Number(!!OZ_MARK.IN_GUIDE) })

/** The role's names. */
export class XGSProxy {
  /** How often she may change it now. */
  gai_num = 1
  /** The first one, once she has had another: from then on a name takes a card. */
  initial_name = ''
  old_name: Replies['SC_OLD_NAME']['old_name'] = []

  /** She wants another name: she has to wait, to buy a card, or may choose one. */
  init_oldName({ gai_num = 0, chushi_name, old_name, time }: Told<'SC_OLD_NAME'>): void {
    // Without a list of old names nothing is stored and no view opens.
    if (!old_name) return
    this.gai_num = gai_num
    // The list is kept only together with a first name; otherwise both fields stay as they were.
    if (chushi_name) Object.assign(this, { initial_name: chushi_name.name, old_name })
    // Whole days, rounded down: 2.9 days since the last name count as 2, which is below 3, so she
    // still waits.
    const days = Math.floor((server_clock.s_time - (Number(time) || 0)) / OZ_COMMON.TIMESTAMP_DAY)
    const item = OZ_ITEM.gmjquan
    if (PAUSE > days) fronts.float(Lang.rename_wait)
    else if (this.gai_num) fronts.pop_view('XGSRenamePop')
    else
      fronts.pop_view('BuyAlertView', {
        param: { item },
        request: { t: OZ_NETS.CS_BUY_ITEM, item_id: item, num: 1 },
      })
  }

  rename_cb = answer<'SC_XGS_RENAME'>({
    [renaming.done]: (reply) => this.#renamed(reply),
    [renaming.no_name]: 'xgs24',
    [renaming.failed]: 'xgs25',
    [renaming.taken]: 'st006',
    [renaming.too_long]: () => fronts.float(`${Lang.st008}${LONGEST_NAME}`),
    [renaming.no_card]: 'xgs30',
    // The answer may bring another name in `name2`. If she agrees, that one is asked for in the
    // same way; without it nothing is shown.
    [renaming.bad_signs]: ({ name, name2 }) => {
      if (name2) fronts.ask_first(texts.format(Lang.xgs38, name, name2), () => ask_rename(name2))
    },
    [renaming.too_early]: 'csf0003',
    [renaming.bad_words]: 'st018',
  })

  #renamed({ name }: Replies['SC_XGS_RENAME']): void {
    if (!name) return
    const player = retrv('GameProxy')
    // The former name is taken out now, because `user_name` is overwritten below.
    const { own_info, user_info, user_name: before } = player
    if (own_info) {
      // Written once and then kept, while the list grows: going from A to B to C leaves A here,
      // and A and B in `old_names`.
      own_info.chushi_name ??= { name: before }
      own_info.old_names = [...(own_info.old_names ?? []), { name: before }]
    }
    player.user_name = name
    for (const role of Object.values(user_info)) if (role.user_id === Number(Main.USER_ID)) role.name = name
    // The first change leaves `initial_name` empty and costs no card here. Once the answer about
    // old names has filled it, each further change lowers the count by one.
    if (this.initial_name) retrv('PackProxy').change_item([{ item_id: OZ_ITEM.gmjquan, num: 1 }])
    TapDbTool.uploadUserName(name)
    fronts.close_pop('XGSRenamePop')
    fronts.pop_view('ShengZhiAlert', { name, type: RENAMED })
    // Put back to 0 before the notice, so that whoever checks on hearing it finds it done.
    if (player.coop_rename) {
      player.coop_rename = 0
      fronts.notice(OZ_NOTICE.CHECK_MAIN_ALERT)
    }
    fronts.fresh_view('name', 'MyInfoView')
    fronts.fresh_view(undefined, 'TopInfo')
  }
}
