import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { type Action, act } from '#ui/base/act'
import { row } from '#ui/base/view'
import type { Head } from '#ui/people/TXUI'
import { write_line } from '#ui/text/write_line'
import { colors } from '#ui/theme/colors'
import skin from './FightLogRender.skin.xml'

export interface FightLog {
  won: boolean
  /** Who fought against her. */
  other: Head & { name?: string | undefined }
  /** She was attacked. */
  defended?: boolean | undefined
  /** Its time ran out. */
  late?: boolean | undefined
  /** How many places she has won or lost by it. */
  change?: number | undefined
  /** Server time, in seconds. */
  time?: number | undefined
  /** Her server, beside the age. */
  note?: string | undefined
  /** How much was stored of it. */
  playback?: number | undefined
  detail?: Action | undefined
  replay?: Action | undefined
  /** A tap on the head. */
  head?: Action | undefined
}

/** From here on a battle can be seen again. */
const WHOLE = 5
/** Of one that cannot, the result is kept back for so long, in seconds. */
const SECRET = 300
/** What stays free at the right of the words, and what each button takes. */
const MARGIN = 20
const BUTTON = 78

/** A battle between players. A subclass says in `look` what its records mean. */
export class FightLogRender<T extends object = FightLog> extends row(skin)<T> {
  private shown: FightLog | undefined

  override init_render(): void {
    this.oz_evter(this.tx_ui, 'touchTap', () => act(this.shown?.head))
    this.oz_evter(this.fun_b, 'touchTap', () => act(this.shown?.detail))
    this.oz_evter(this.huifang_b, 'touchTap', () => act(this.shown?.replay))
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const shown = this.look(this.data)
    const { won, other, defended, time = 0, note, playback = 0 } = shown
    const ago = Math.max(0, Tools.s_time - time)
    const whole = playback >= WHOLE
    this.shown = shown
    this.result_g.visible = whole || ago > SECRET
    this.result_t.text = Lang.fight_results[won ? 0 : 1]
    this.result_r.color = this.edge_r.color = won ? colors.jade : colors.wine
    this.edge_r.visible = this.result_g.visible
    this.tx_ui.show(other)
    this.name_t.text = Tools.format(Lang.fight_sides[defended ? 1 : 0], other.name ?? '')
    write_line(this.change_t, change_line(shown))
    write_line(this.note_t, [Tools.format(Lang.friend_ago, Tools.format_time3(ago)), note].filter(Boolean).join(' · '))
    this.fun_b.present = !!shown.detail
    this.huifang_b.present = whole && !!shown.replay
    const buttons = [this.fun_b, this.huifang_b].filter(({ present }) => present)
    this.words_g.right = MARGIN + BUTTON * buttons.length
  }

  protected look(record: T): FightLog {
    return record as unknown as FightLog
  }
}

function change_line({ change = 0, won, late }: FightLog): TextRun[] {
  const moved = change && {
    text: `${won ? '+' : '−'}${Math.abs(change)}${Lang.jjclog004}`,
    style: { textColor: won ? colors.green : colors.red, bold: true },
  }
  return [...(moved ? [moved] : []), ...(late ? [{ text: Lang.jjclog006 }] : [])]
}
