/*
 * Fills a popup with the facts, attributes, skill and gift of one guardian beast. It reads table
 * rows and the star and level handed to it, not the player's record, which is why it also works
 * for a locked beast. Star and level fall back to 1, and an id without a row leaves the popup
 * unfilled.
 */
import { guardian_level_add } from '#core/battle/power/sources/guardians'
import { Lang } from '#core/tables/Lang'
import { all_gains, GainRender } from '#hero/common/GainRender'
import { popup } from '#ui/base/view'
import { CaptionedRender } from '#ui/text/CaptionedRender'
import { get_tmzy, get_zyt, skill_text } from '../state/guardians/adds'
import { beast_row } from '../state/guardians/lines'
import skin from './GuardXQView.skin.xml'

/** What a guardian beast is and gives, also before she has it. */
export class GuardXQView extends popup(skin)<{ id: number; star?: number; level?: number }> {
  static override readonly S_NAME = 'GuardXQView'
  static override readonly oz_support = () => ['api.GUARD', 'api.GUARDLEVEL', 'api.TAIMIAOTEST']

  override init_view_by_type(): void {
    const { id, star = 1, level = 1 } = this.adata
    const beast = beast_row(id)
    if (!beast) return
    // Paired with the captions of Lang.guard19 by position: the first caption gets Talent, the
    // second Talent2, the third get_zyt. Reordering one side alone would mislabel the facts.
    const facts = [beast.Talent, beast.Talent2, get_zyt(id)]
    this.beast_p.source = `guard${id}_png`
    this.name_t.text = beast.name
    this.stars.init_multiui({ num: star, total: 7 })
    this.fact_list.renderer = CaptionedRender
    this.fact_list.data = Lang.guard19.map((caption: string, place: number) => `${caption}：${facts[place]}`)
    this.add_list.renderer = GainRender
    this.add_list.data = all_gains(guardian_level_add(id, level))
    this.skill_t.text = skill_text(beast, star)
    this.gift_t.text = get_tmzy(id, star, { zy: true })
  }
}
