import { callNative, on_native } from '#core/host/external'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { OZSimpleMediator } from '#ui/base/OZSimpleMediator'
import { widget } from '#ui/base/view'
import skin from './AppHotFixAlert.skin.xml'

/** What the shell tells while it brings the game up to date. */
const STEPS = ['downloadOperationCb', 'hotFixProgress', 'unziping'] as const

interface Step {
  type: (typeof STEPS)[number]
  /** Percent done. */
  data: string
}

/** The shell's first word: 1 when the player must agree to the download. */
const ASKS = 1

/** Stands in place of the start button while the shell updates the game. */
export class AppHotFixAlert extends widget(skin) {
  override pre_init(): void {
    this.oz_mediator(new OZSimpleMediator(this))
    this.oz_evter(this.ok_b, 'touchTap', () => callNative('downloadOperation', '1'))
    for (const type of STEPS) on_native(type, (data) => fronts.fresh_view({ type, data }, 'AppHotFixAlert'))
  }

  /** Show type, size and count of the files, joined by "|". */
  set_data(param: string): void {
    const [type, size = '', count = ''] = param.split('|')
    const asks = Math.trunc(Number(type)) === ASKS
    this.text_t.text = size ? texts.format(Lang.start_fix, size, count) : Lang.start_fix_look
    this.ok_b.visible = asks
    this.bar.visible = !asks
    this.bar.value = 0
  }

  readonly by_name = true

  fresh_cview({ type, data }: Step): void {
    const percent = Math.min(100, Math.max(0, Number(data) || 0))
    this.ok_b.visible = false
    this.bar.visible = true
    this.bar.value = percent
    this.bar.text = `${Math.round(percent)}%`
    if (type === 'unziping') this.text_t.text = Lang.start_fix_unpack
  }
}
