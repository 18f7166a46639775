import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { honour, reached_honours } from '#player/state/honours'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'
import { JZTXUI } from '#ui/people/JZTXUI'

const SIZE = 2.2

/** Her badge or her frame has reached another level: first the one, then the other. */
export class HuiZhangRes extends ResultAlert<undefined> {
  static override readonly S_NAME = 'HuiZhangRes'
  static override readonly oz_support = () => ['api.TXNAME']

  private readonly kind = retrv('GameProxy').hz_info ? honour.badge : honour.frame

  protected result(): Result {
    const game = retrv('GameProxy')
    const change = this.kind === honour.badge ? game.hz_info : game.jjyk_info
    if (this.kind === honour.badge) game.hz_info = undefined
    else game.jjyk_info = undefined
    const { old_lv = 1, new_lv = 1 } = change ?? {}
    const rows = reached_honours(this.kind, new_lv)
    const name = rows.at(-1)?.name ?? ''
    const figure = Object.assign(new JZTXUI(), { scaleX: SIZE, scaleY: SIZE, horizontalCenter: 0, verticalCenter: 0 })
    const picture = Math.max(1, rows.length)
    if (this.kind === honour.badge) figure.set_data(picture)
    else figure.set_data(1, picture)
    this.figure_g.addChild(figure)
    return { title: name, lines: [{ name: Lang.fightjs10, now: old_lv, next: new_lv }] }
  }

  protected override closed(): void {
    if (retrv('GameProxy').jjyk_info) Tools.pop_view('HuiZhangRes')
    else super.closed()
  }
}
