/*
 * Asks the player for her consent and reports each outcome to the host. Opening fills the text and
 * turns the coloured keywords into links, which show_page follows. The buttons then either record
 * the consent and refresh the start screen, or refuse, which by channel ends in a floating hint, a
 * question or leaving.
 */
import { holds_here } from '#core/config/tags'
import { retrv } from '#core/facade/proxies'
import { call_external, uploadLaunchStep } from '#core/host/external'
import { UserBehaviourField } from '#core/names/channels'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import type { TouchEvent } from '#engine/display/TouchEvent'
import type { LinkEvent } from '#engine/text/LinkEvent'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { agreement } from './agreement'
import skin from './UserAgreementAlert.skin.xml'

const { Launchyhxy } = UserBehaviourField

function show_page(page: string): void {
  // Any page other than 'yhxy' is taken for the privacy policy.
  if (page === 'yhxy') fronts.pop_view('UserPrivacyAlert', { type: 1, show: 1 })
  else if (holds_here('policy_by_host')) call_external('ozOpenPrivacy')
  else fronts.pop_view('UserPrivacyAlert', { type: 2, show: 1 })
}

/** Nobody enters before she has agreed. It closes by its two buttons only. */
export class UserAgreementAlert extends popup(skin)<{ type?: number; no_close?: boolean }> {
  static override readonly comes_first = true

  override init_view_by_type(): void {
    const paragraphs: readonly (string | { Text: string })[] = Lang.agree02
    const pages = ['yhxy', 'yszc']
    // The step is 0 when she is asked, 1 when she agrees and -1 when she refuses.
    uploadLaunchStep(Launchyhxy, 0)
    this.str_t.textFlow = paragraphs.map((paragraph, index) => ({
      text: (index ? '\n' : '') + (typeof paragraph === 'string' ? paragraph : paragraph.Text),
      style: { textColor: index ? colors.softInk : colors.ink },
    }))
    // The keywords of the last line lead to the two texts.
    const links = texts.setKeywordColor2(Lang.agree03, [colors.red])
    // Only runs with a style become links, and they take the pages in order: the first 'yhxy', the
    // second 'yszc'. A third keyword would get 'event:undefined'.
    this.link_t.textFlow = links.map((run) =>
      run.style ? { ...run, style: { ...run.style, underline: true, href: `event:${pages.shift()}` } } : run,
    )
    this.oz_evter(this.link_t, 'link', (event) => show_page((event as LinkEvent).text))
  }

  override btn_click({ currentTarget: tapped }: TouchEvent): void {
    if (tapped === this.exit_b) this.refuse()
    if (tapped !== this.ok_b) return
    this.close_self()
    // Must come before the refresh below, so that agreement.owed() no longer holds her back.
    agreement.accept()
    uploadLaunchStep(Launchyhxy, 1)
    fronts.fresh_view('check_notice', 'StartScreen')
  }

  private refuse(): void {
    uploadLaunchStep(Launchyhxy, -1)
    if (!holds_here('refusal_closes')) fronts.float(Lang.vivoUserPrivacy[2])
    else if (retrv('GameProxy').get_once('open_ysxy')) this.leave()
    else fronts.ask_first(Lang.start_refuse, () => this.leave())
  }

  private leave(): void {
    this.close_self()
    call_external('oz_call_js', 'exit')
  }
}
