/*
 * Gathers the pages for stars, glow and talent in one tabbed panel and decides which of them a
 * unit gets to see. It remembers the id it was last drawn for, so that a notice about a risen glow
 * can redraw the same unit.
 */
import { get_talent } from '#core/battle/lookup'
import type { Id } from '#core/Main'
import { star_type } from '#core/names/hero'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NOTICE } from '#core/names/notices'
import { Tools } from '#core/tools/Tools'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { GIFTED } from '#hero/state/star_lines'
import { type Trainee, trainee } from '#hero/state/trainee'
import { GlowUI } from './GlowUI'
import { on_notices } from './on_notices'
import { StarsUI } from './StarsUI'
import { type SubTab, TabbedUI } from './TabbedUI'
import { TalentUI } from './TalentUI'

const gifted = ({ unit }: Trainee): boolean => get_talent(unit.mid) >= GIFTED

/** The star panel of a hero or a spirit. */
export class HeroHPUI extends TabbedUI {
  static override readonly S_NAME: string = 'HeroHPUI'
  static readonly NEEDS = ['api.HEROSTARS', 'api.STARADVANCECOST', 'api.STARADDRATIOEXP']

  protected readonly tabs: readonly SubTab[] = [
    { type: star_type.sx, label: 'xinwu009', make: () => new StarsUI() },
    {
      type: star_type.xy,
      label: 'stary01',
      // A spirit needs only the talent; a hero also needs the `jzu` function to be open.
      shown: (who) => gifted(who) && (!who.hero || Tools.check_fun_open(MODULE_NAME.jzu, false)),
      make: () => new GlowUI(),
    },
    { type: star_type.tf, label: 'stary02', shown: gifted, make: () => new TalentUI() },
  ]

  private spirit: Id | undefined

  /** The guide points at it. */
  get ok_b(): DisplayNode | undefined {
    // Gives the button only while the star page is in front; on the other pages, or before there
    // are pages, it is undefined.
    const page = this.pages?.front
    return page instanceof StarsUI ? page.step.ok_b : undefined
  }

  override pre_init(): void {
    this.oz_mediator(
      on_notices({
        // The notice carries the name of the view it is meant for, so those for other views are
        // passed over.
        [OZ_NOTICE.FRESH_VIEW]: ({ type, body }) =>
          type === HeroHPUI.S_NAME && this.glow_risen(body as { lv: number; oldlv: number }),
      }),
    )
  }

  override fresh_pop(spirit?: Id): void {
    // `glow_risen` has no id of its own in the notice and relies on this one.
    this.spirit = spirit
    super.fresh_pop(spirit)
  }

  private glow_risen({ lv, oldlv }: { lv: number; oldlv: number }): void {
    const who = trainee(this.spirit)
    this.fresh_pop(this.spirit)
    // The panel is redrawn for each such notice, but the pop-up comes only if the two levels have
    // different glow resources. A rise within one resource stays quiet.
    if (who && Tools.get_xy_res(lv) !== Tools.get_xy_res(oldlv))
      Tools.pop_view('StarAddUpAlert', { oldlv, lv, isHero: !!who.hero, hero: who.unit })
  }
}
