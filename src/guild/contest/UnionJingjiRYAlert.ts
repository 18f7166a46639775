/*
 * Shows her badge and her frame side by side, each with its picture, name, level and progress.
 * Both go through one loop, which reads levels and experience from GameProxy anew at each refresh.
 * Two buttons lead on to the list of all honours and to the hall of fame.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { HONOUR_SPAN, honour, reached_honours } from '#player/state/honours'
import { popup } from '#ui/base/view'
import skin from './UnionJingjiRYAlert.skin.xml'

/** The badge and the frame that she has from the contest. Both make her heroes stronger. */
export class UnionJingjiRYAlert extends popup(skin) {
  static override readonly S_NAME = 'UnionJingjiRYAlert'
  static override readonly oz_support = () => ['api.TXNAME']

  override init_view_by_type(): void {
    this.oz_evter(this.levels_b, 'touchTap', () => Tools.pop_view('UnionJingjiRYYLAlert'))
    this.oz_evter(this.hall_b, 'touchTap', () => Tools.pop_view('MRTangUI'))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const game = retrv('GameProxy')
    const honours = [
      [honour.badge, game.get_huizhang_level(), game.user_huizhang_exp, this.badge_ui, this.badge_bar],
      [honour.frame, game.get_jjyk_level(), game.user_jjyk_exp, this.frame_ui, this.frame_bar],
    ] as const
    for (const [kind, level, exp, ui, bar] of honours) {
      // The last reached row gives the name, and their number gives the picture; with none
      // reached, the name is empty and the picture is 1.
      const rows = reached_honours(kind, level)
      ui.set_data({
        kind,
        picture: Math.max(1, rows.length),
        name: rows.at(-1)?.name ?? '',
        level: `${level}${Lang.ji}`,
      })
      bar.max = HONOUR_SPAN
      // Experience is a running total, so the bar shows only what lies beyond the last full span;
      // an exact multiple shows an empty bar.
      bar.value = exp % HONOUR_SPAN
      bar.text = `${exp % HONOUR_SPAN} / ${HONOUR_SPAN}`
    }
  }
}
