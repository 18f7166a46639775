/*
 * Shows the badge of a title, enlarged and centred, with its levels before and after a rise. The
 * tag in the data picks the layout: 'sj' is a rise in levels, 'jj' a rise in rank. On closing, the
 * hero in training is passed to addzl if there is one, and GemTitleAlert is popped in either case.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'
import { GemTitleUI } from '#ui/people/GemTitleUI'

type Risen =
  | { type: 'sj'; jinjie: number; old_level: number; new_level: number }
  | { type: 'jj'; old_jinjie: number; new_jinjie: number; old_level: number; new_level: number }

const SIZE = 2.4

/** A title has risen: by levels, or by a rank that allows more of them. */
export class GemTitleEFAlert extends ResultAlert<Risen> {
  static override readonly S_NAME = 'GemTitleEFAlert'

  override init_view_by_type(): void {
    super.init_view_by_type()
    const { adata } = this
    // Each kind names its rank differently, so the tag is read first: after 'jj' the badge is that
    // of the rank just reached.
    const badge = new GemTitleUI(adata.type === 'sj' ? adata.jinjie : adata.new_jinjie)
    badge.scaleX = SIZE
    badge.scaleY = SIZE
    badge.horizontalCenter = 0
    badge.verticalCenter = 0
    this.figure_g.addChild(badge)
  }

  protected result(): Result {
    const { type, old_level, new_level } = this.adata
    const names = [`${old_level}${Lang.ji}`, `${new_level}${Lang.ji}`] as const
    // For 'jj' the two levels go into a line under djsx, and the names are left out.
    return type === 'sj'
      ? { title: Lang.gemtitle010, names, lines: [] }
      : { title: Lang.gemtitle011, lines: [{ name: Lang.djsx, now: old_level, next: new_level }] }
  }

  protected override closed(): void {
    const hero = retrv('HeroProxy').get_chero_info()
    if (hero) retrv('HeroProxy').addzl({ who: hero })
    Tools.pop_view('GemTitleAlert')
  }
}
