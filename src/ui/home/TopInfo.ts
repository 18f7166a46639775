/*
 * Shows the player's picture, name, level and power, and leads to her own page when picture or
 * name is tapped. It fills itself once at the start and again on notices, reading everything anew
 * from the proxies each time, so it keeps no state of its own.
 */
import type { Mediator, Notification } from '#core/facade/facade'
import { find_proxy, retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { go, type Way } from '#ui/base/ways'
import { amount_text } from '#ui/cells/amounts'
import skin from './TopInfo.skin.xml'

/** The player's own page. */
const PROFILE: Way = {
  to: OZ_NETS.CS_PLAYER_INFO,
  enter: () => Tools.cs_data({ t: OZ_NETS.CS_PLAYER_INFO, other_id: Main.USER_ID ?? 0 }),
}

/** The head of the home screen. */
export class TopInfo extends widget(skin) implements Mediator {
  override pre_init(): void {
    this.oz_mediator(this)
    for (const part of [this.tx_ui, this.name_g]) this.oz_evter(part, 'touchTap', () => go(PROFILE))
    this.fresh_cview()
  }

  listNotificationInterests(): readonly string[] {
    return [OZ_NOTICE.USER_LV_CHANGE, OZ_NOTICE.FRESH_VIP, OZ_NOTICE.FRESH_VIEW]
  }

  handleNotification({ name, type }: Notification): void {
    // `FRESH_VIEW` counts only when its type names this widget; the two other notices always do.
    if (name !== OZ_NOTICE.FRESH_VIEW || type === 'TopInfo') this.fresh_cview()
  }

  fresh_cview(): void {
    const { user_avatar, user_txkuang, user_name, user_lv } = retrv('GameProxy')
    this.tx_ui.set_data([user_avatar, user_txkuang])
    this.name_t.text = user_name
    const heroes = find_proxy('HeroProxy')
    // Dots stand in place of the power until the heroes are whole and can be reckoned, so no
    // partial sum is shown.
    const power = heroes?.can_reckon && heroes.is_whole ? amount_text(heroes.teamzl) : '…'
    this.level_t.text = Tools.format(Lang.home_level, user_lv, power)
  }
}
