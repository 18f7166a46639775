import { Main } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { clock } from '#core/tools/clock'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import type { Duel } from '../state/careers/duel'
import { CAREER_ACT } from '../state/challenge/variants'
import skin from './ActyTeamCMWDJJLogRender.skin.xml'

/** A duel of hers. */
export class ActyTeamCMWDJJLogRender extends row(skin)<Duel> {
  override init_render(): void {
    this.oz_evter(this.watch_b, 'touchTap', () => {
      const room_id = this.data?.id ?? 0
      Tools.cs_data({ t: OZ_NETS.CS_CMJJ_LOG_DETAIL, act_id: CAREER_ACT, room_id })
    })
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { name1, name2, win_user_id, total_score, update_time } = this.data
    const [won, lost] = Lang.duel_ends
    const ago = Tools.format_time3(Math.max(0, clock.s_time - update_time))
    this.names_t.text = Tools.format(Lang.duel_versus, name1, name2)
    this.facts_t.text = `${win_user_id === Main.USER_ID ? won : lost}　${Lang.fightjs04}${amount_text(total_score)}　${ago}`
  }
}
