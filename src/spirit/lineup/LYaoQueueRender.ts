/*
 * Draws one place of the main lineup and handles its two taps. A change of data switches between
 * the filled and the free state; changes to the lineup go through the proxy or the pick list, not
 * through this row's data.
 */
import { retrv } from '#core/facade/proxies'
import { lingyao_team } from '#core/names/hero'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ElfRecord } from '#spirit/state/record'
import { row } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import skin from '../../hero/common/HeroQueueRender.skin.xml'
import { facts_of } from '../common/facts'
import { open_spirit, picking } from './LYaoSelect'

/** A place of the main lineup's spirits. Its button takes the spirit out; on a free place it leads to the pick list. */
export class LYaoQueueRender extends row(skin)<Partial<ElfRecord> & { ts?: unknown }> {
  static override readonly S_NAME: string = 'LYaoQueueRender'

  override init_render(): void {
    // On a free place there is no id, and the tap does nothing.
    this.oz_evter(this.hero_g, 'touchTap', () => this.data?.id && open_spirit(this.data.id))
    this.oz_evter(this.select_b, 'touchTap', this.select)
  }

  override oz_dataChanged(): void {
    const { mid, ts } = this.data ?? {}
    this.currentState = mid ? 'spirit' : 'free'
    // Set before the early return, because a free place can carry the dot too.
    set_tishi(this.hero_g, ts, { right: 30, top: 20 })
    if (!mid) return
    const { name, level, colour, type_sign, stars } = facts_of({ ...this.data, mid })
    this.figure_p.source = Tools.get_elf_res(mid, 'role')
    this.type_p.source = type_sign
    this.level_t.text = `${level}${Lang.ji}`
    this.name_t.text = name
    this.name_t.textColor = colour
    this.star_ui.init_multiui(stars)
  }

  private select(): void {
    const lyproxy = retrv('LingYaoProxy')
    const id = this.data?.id
    // `check_team` takes a whole lineup, so taking one out means passing the others: 7 out of [3,
    // 7, 9] leaves [3, 9].
    const others = lyproxy.get_team().filter((other) => other !== id)
    if (id) lyproxy.check_team(lingyao_team.default, others)
    else if (lyproxy.check_have_lyao()) Tools.pop_view('LYaoSelect', { type: picking.lineup })
  }
}
