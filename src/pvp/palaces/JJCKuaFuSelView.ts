/*
 * Lists the seats of the chosen palace with its holder, her remaining battles and a button for
 * many battles at once. The palace is taken from JingJiProxy.cur_tar_palace, which must be set
 * before the popup opens; single challenges are left to the rows.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { palace_name, whole_bonus } from '#pvp/state/palace_rules'
import { popup } from '#ui/base/view'
import { JJCKuaFuFightRender } from './JJCKuaFuFightRender'
import skin from './JJCKuaFuSelView.skin.xml'

const arena = () => retrv('JingJiProxy')

/** Who sits in a palace, and the challenges for her seats. */
export class JJCKuaFuSelView extends popup(skin) {
  override init_view_by_type(): void {
    this.list.renderer = JJCKuaFuFightRender
    this.oz_evter(this.many_b, 'touchTap', this.fight_many)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { cur_tar_palace: id, kf_fight_info } = arena()
    const { battle_num, left_code_time, palace_info } = arena().kfjjc_info
    const guild = palace_info[id]?.gh_name
    this.alert_title_t.text = palace_name(id)
    // A palace without a guild still tells its bonus, so that she knows what holding it would
    // bring.
    this.holder_t.text = guild
      ? Tools.format(Lang.palace_held, guild, whole_bonus(id))
      : Tools.format(Lang.palace_free, whole_bonus(id))
    this.list.data = kf_fight_info
    this.tries_t.text = `${Lang.kfjjc119}${battle_num}`
    this.time_t.set_data({ until: left_code_time, text: `${Lang.kfjjc120}{0}`, over: arena().rested_text })
    // Dimmed for two reasons, though fight_many stops her only for the first; kfjjc_xz is answered
    // later, in the send of JJCKuaFuYJSelView.
    this.many_b.dimmed = battle_num < 1 || arena().kfjjc_xz
  }

  private fight_many(): void {
    if (arena().kfjjc_info.battle_num < 1) Tools.float(Lang.jjc07)
    else Tools.pop_view('JJCKuaFuYJSelView')
  }
}
