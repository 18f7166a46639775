/*
 * Shows a button with the number of open invitations as its dot, and hides itself when there are
 * none. A tap opens the list of them.
 */
import { retrv } from '#core/facade/proxies'
import { Tools } from '#core/tools/Tools'
import { OZSimpleMediator } from '#ui/base/OZSimpleMediator'
import { widget } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import skin from './YQUI.skin.xml'

/** Stands in a challenge's screen while somebody waits for her in a room. */
export class YQUI extends widget(skin) {
  override pre_init(): void {
    this.oz_evter(this.open_b, 'touchTap', () => Tools.pop_view('ActyTeamRYQAlert'))
    this.oz_mediator(new OZSimpleMediator(this))
    // The first count is taken here, so that it starts out hidden if nobody waits.
    this.fresh_cview()
  }

  fresh_cview(): void {
    const { length } = retrv('ActyTeamProxy').open_invitations
    this.visible = length > 0
    set_tishi(this.open_b, length)
  }
}
