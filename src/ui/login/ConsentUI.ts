/*
 * Shows the consent line and keeps the tick that the start screen reads before it lets the player
 * in. Store, channel and host settings decide, once in pre_init, which parts are present and how
 * the two documents are called. Taps on the text open the agreement window; a change of the tick
 * is passed on to agreement.
 */
import { channel_here, holds_here } from '#core/config/tags'
import { call_external } from '#core/host/external'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { view_queue } from '#core/views/view_queue'
import type { TextRun } from '#engine/text/look'
import { widget } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { agreement } from './agreement'
import skin from './ConsentUI.skin.xml'

/** Names of the agreement and of the privacy policy. */
function names(): readonly [agreement: string, policy: string] {
  const names_of = {
    game: [Lang.ys002 + Lang.ys02, Lang.ys03],
    platform: [Lang.ys003 + Lang.ys02, Lang.ys03],
    plain: [Lang.ys02, Lang.ys03],
    channel: [Lang.ys02_02, Lang.ys03_dy],
    second: [Lang.ys03_wxg2_2, Lang.ys03_wxg2_3],
  } as const
  // A channel that names no terms gets the pair of the game.
  return names_of[channel_here().terms ?? 'game']
}

/** The line about the user agreement, with a tick where the game itself asks for the consent; and what the channel calls it. */
export class ConsentUI extends widget(skin) {
  override pre_init(): void {
    const by_store = holds_here('store_names_terms')
    const [agreement_name, policy] = names()
    const words: readonly string[] = Lang.ys05
    this.tick_g.present = !by_store
    // Both groups can be present together: a channel with its own terms still has the tick, unless
    // store_names_terms holds.
    this.ysxy_g.present = by_store || !!channel_here().terms
    this.t1_t.text = Lang.ys01
    this.t2_t.text = agreement_name
    this.t3_t.text = policy
    this.t4_t.text = Lang.ys001
    // Plain and linked words alternate in Lang.ys05: indexes 1, 3 and so on are underlined. A text
    // added there must keep that order, though a tap anywhere on the line asks.
    this.desc_t.textFlow = words.map(
      (text, index): TextRun => ({ text, style: index % 2 ? { textColor: colors.ivory, underline: true } : null }),
    )
    this.oz_evter(this.desc_t, 'touchTap', this.ask)
    this.oz_evter(this.gou_p, 'change', () => agreement.tick(this.gou_p.selected))
    if (holds_here('terms_by_host')) this.oz_evter(this.t2_t, 'touchTap', () => call_external('open_url'))
  }

  /** May the player enter? */
  get given(): boolean {
    return this.gou_p.selected
  }

  set given(value: boolean) {
    this.gou_p.selected = value
  }

  ask(): void {
    // Does nothing while that window is already the one being loaded, so that repeated taps do not
    // ask for it again.
    if (view_queue.loadScreen !== 'UserAgreementAlert')
      fronts.pop_view('UserAgreementAlert', { type: 1, no_close: true })
  }
}
