import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import type { Row } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { views } from '#core/views/registry'
import { type FightLog, FightLogRender } from '#ui/fights/FightLogRender'
import { TOWER_SEASON } from '../state/season_rules'

const ATTACKER_WON = 2
const LATE = 3

export class PickStarJJLogRender extends FightLogRender<Row> {
  static override readonly S_NAME = 'PickStarJJLogRender'

  protected override look({ id, to_id, info, sl, gaibian, time, playback, rank, type }: Row): FightLog {
    const tower = retrv('PickStarProxy')
    const defended = Number(to_id) === Number(Main.USER_ID)
    return {
      time,
      playback,
      defended,
      change: Number(gaibian),
      late: Number(sl) === LATE,
      note: info.sid_name ?? retrv('GameProxy').get_serd_name(info.sid),
      won: (Number(sl) === ATTACKER_WON) !== defended,
      other: { ...info, vip_bg: info.noble_id },
      ...(views.has('JJCXiangQingAlert') && { detail: () => tower.show_battle(id, false) }),
      replay: () => tower.show_battle(id, true),
      head: () => {
        tower.cur_enemy = { ...info, fuchou: false, rank, type }
        Tools.cs_data({ t: OZ_NETS.CS_TOWER_JJ_INFO, to_id: defended ? info.user_id : to_id, act_id: TOWER_SEASON })
      },
    }
  }
}
