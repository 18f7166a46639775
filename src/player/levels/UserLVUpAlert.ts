import { retrv } from '#core/facade/proxies'
import { call_external } from '#core/host/external'
import { TapDbTool } from '#core/host/TapDbTool'
import { Main } from '#core/Main'
import { open_type } from '#core/names/modules'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang, text_of } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { hold_news } from '#palace/state/hall/hold_news'
import { popup } from '#ui/base/view'
import type { LevelGain } from '../state/data/LevelUp'
import skin from './UserLVUpAlert.skin.xml'

const EFFECT = 'shengjitishi'
/** The gains appear after the effect has begun, in ms. */
const LATER = 600
const FADE = 200
/** So many names of what has opened stand in a line; more are written smaller. */
const IN_LINE = 3

/** Tells the host and the shell. */
function report(level: number): void {
  const { USER_ID, SER_ID, SER_NAME } = Main
  const { user_name: username, user_vip: vip } = retrv('GameProxy')
  call_external('player_lv_up', {
    new_lv: level,
    gser: SER_ID,
    roleID: USER_ID,
    roleName: SER_NAME,
    serverid: SER_ID,
    servername: SER_NAME,
    userid: USER_ID,
    username,
    level,
    vip,
    coin: retrv('DataProxy').ud_dia ?? 0,
  })
  TapDbTool.uploadUserLevel(level)
}

/** The player has gained levels. Whoever waits for FIGHT_OVER goes on when it has gone, however it goes. */
export class UserLVUpAlert extends popup(skin)<LevelGain> {
  static override readonly oz_support = () => ['api.JUQING_DETAILS']
  static override readonly oz_dragon = () => [EFFECT]

  override eject = 0

  override init_view_by_type(): void {
    const { oldlv, newlv, oldtl, newtl } = this.adata
    const { user_info, coop_sid } = retrv('GameProxy')
    const role = user_info[coop_sid ?? '']
    if (role) role.level = newlv
    hold_news(true)
    this.old_t.text = oldlv + Lang.hbang003
    this.level_t.text = newlv + Lang.hbang003
    // She may have spent some since: only what she has gained is still true.
    this.stamina_t.text = `+${newtl - oldtl}`
    this.show_opened()
    this.play_effect()
    this.oz_tween(this.level_g).wait(LATER).to({ alpha: 1 }, FADE)
    report(newlv)
  }

  /** Only the player's own tap leads home: a scene that closes the pop-up was asked for by somebody. */
  override close_self(): void {
    if (this.adata.jump_mainscreen) Tools.scene_change('MainScreen')
    super.close_self()
  }

  override on_remove(): void {
    hold_news(false)
    Tools.notice(OZ_NOTICE.CHECK_NEWMODULAR)
    Tools.notice(OZ_NOTICE.SET_GUIDE_SHOW, true)
    Tools.notice(OZ_NOTICE.FIGHT_OVER)
  }

  private play_effect(): void {
    const effect = this.oz_dragon(EFFECT)
    if (!effect) return
    this.oz_evter(effect, 'complete', () => effect.play('xh', 0))
    this.effect_g.addChild(effect).play('cx', 1)
  }

  private show_opened(): void {
    const { oldlv, newlv } = this.adata
    const rows = ApiTool.getAPINodes('OPEN', { type: open_type.level, unlock_display: 1 }) ?? []
    const opened = rows.filter(({ param }) => param > oldlv && param <= newlv)
    const names = opened.map(({ fun }) => text_of(`open_names.${fun}`))
    this.open_g.present = opened.length > 0
    this.open_p.source = opened[0] ? `${opened[0].icon}_png` : ''
    this.open_t.text = names.map((name, place) => (place ? (place % IN_LINE ? '、' : '\n') : '') + name).join('')
    if (names.length >= IN_LINE) this.open_t.size = 24
  }
}
