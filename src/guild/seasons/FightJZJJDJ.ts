import { retrv } from '#core/facade/proxies'
import type { WarGuild } from '#core/names/messages/guild'
import { Lang } from '#core/tables/Lang'
import { view } from '#ui/base/view'
import skin from './FightJZJJDJ.skin.xml'

const WIDTH = 720
/** ms until both banners are there, how long they are read, and until they are gone. */
const COME = 240
const STAY = 1600
const GO = 200

/** Its level, its place in the event and its server. */
const facts_of = ({ level, gh_rank, sid }: WarGuild): string =>
  [
    `${Lang.dji} ${level}`,
    `${Lang.jz060} ${gh_rank || Lang.wsb}`,
    `${Lang.kfjjc349}${retrv('GameProxy').get_serd_name(sid)}`,
  ].join('\n')

/** Her guild and the one that stands against it. A tap sends them off at once. */
export class FightJZJJDJ extends view(skin)<{ myinfo: WarGuild; einfo: WarGuild }> {
  static override readonly S_NAME = 'FightJZJJDJ'
  private leaving = false

  override init_view(): void {
    const { myinfo, einfo } = this.adata
    this.own_ui.set_data(myinfo.logo, myinfo.frame_id)
    this.foe_ui.set_data(einfo.logo, einfo.frame_id)
    this.own_t.text = myinfo.name
    this.foe_t.text = einfo.name
    this.own_facts_t.text = facts_of(myinfo)
    this.foe_facts_t.text = facts_of(einfo)
    this.oz_evter(this, 'touchTap', this.leave)
    this.oz_tween(this.own_g).set({ x: -WIDTH }).to({ x: 0 }, COME, 'out')
    this.oz_tween(this.foe_g).set({ x: WIDTH }).to({ x: 0 }, COME, 'out')
    this.oz_tween(this.vs_t).set({ alpha: 0 }).wait(COME).to({ alpha: 1 }, COME)
    this.oz_time(() => this.leave(), this, COME + STAY)
  }

  override fresh_cview(): void {}

  private leave(): void {
    if (this.leaving) return
    this.leaving = true
    this.vs_t.visible = false
    this.oz_tween(this.own_g).to({ x: -WIDTH }, GO, 'in')
    this.oz_tween(this.foe_g).to({ x: WIDTH }, GO, 'in')
    this.oz_time(() => this.close_self(), this, GO)
  }
}
