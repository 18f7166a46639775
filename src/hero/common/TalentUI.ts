/*
 * Turns the star panel into one for talent stars, with a button that switches between what they
 * add to the unit and what they give in battle. The switch flips `in_battle` and runs the
 * inherited `fresh_pop`, which comes back to `draw` here. Heroes list numbers on both sides; a
 * spirit's battle side is a text.
 */
import { get_hero_type, get_talent } from '#core/battle/lookup'
import { HEROES, SPIRITS } from '#core/battle/power/sources/rules'
import { TalentStarAdd, talent_battle_add } from '#core/battle/power/sources/stars'
import { tier_end } from '#core/growth/ladder'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { talent_cap, talent_ladder } from '#hero/state/star_lines'
import { EARTHLY, type Trained, type Trainee } from '#hero/state/trainee'
import type { Gain } from './GainRender'
import { StarsUI } from './StarsUI'

/** From this talent on a hero shows what its talent stars give in battle. */
const LEADING = 5

/**
 * Takes the first matching row that has a text, and falls back to `h0241` if there is none. A
 * missing talent star counts as 0.
 */
const battle_text = ({ mid, talent_star: star = 0 }: Trained): string =>
  ApiTool.getAPINodes('ELFADVANCE', { Talent: get_talent(mid), hero_type: get_hero_type(mid), star })?.find(
    ({ text }) => text,
  )?.text ?? Lang.h0241

/** The talent stars: what they add to the unit or, on the other side, in battle. */
export class TalentUI extends StarsUI {
  private who: Trainee | undefined
  private in_battle = false

  override pre_init(): void {
    super.pre_init()
    this.oz_evter(this.change_b, 'touchTap', () => {
      this.in_battle = !this.in_battle
      this.fresh_pop(this.who)
    })
  }

  protected override draw(who: Trainee): void {
    const { unit, hero, stars } = who
    const ladder = talent_ladder(unit.mid, !hero)
    const level = unit.talent_star ?? 0
    // Must run before `who` is replaced, since it compares the new unit with the last one drawn.
    // Another unit starts on its own side again, while a redraw of the same unit keeps the side
    // chosen.
    this.in_battle &&= unit.id === this.who?.unit.id
    this.who = who
    const in_words = this.in_battle && !hero
    this.change_b.present = get_talent(unit.mid) >= (hero ? LEADING : EARTHLY + 1)
    this.zs_t.text = !this.in_battle ? Tools.format(Lang.h0225, level) : hero ? Lang.stars_for_all : Lang.h0240
    this.fightattr_t.text = in_words ? battle_text(unit) : ''
    // The level is held at the top, where the gains become 0. A spirit's battle side empties the
    // list, so `gains` meets `in_battle` with heroes alone.
    this.attr_list.data = in_words ? [] : this.gains(who, Math.min(level + 1, ladder.top))
    this.step.set_data({
      ladder,
      level,
      request: () => stars.talent,
      gate: { cap: talent_cap(unit.star), text: Lang.stary05, last: true },
      label: Lang.stary04,
      top: Lang.h0224,
      short: Lang.lyao_zz06[4],
      unit: 'star',
      goal: tier_end(level),
      beside: {
        label: Lang.stary03,
        act: () => Tools.pop_view('HeroTFView', { hero: unit, type: hero ? 'hero' : 'elf' }),
      },
    })
  }

  private gains({ unit, hero }: Trainee, talent_star: number): Gain[] {
    const [now, next] = [unit, { ...unit, talent_star }].map((each) =>
      this.in_battle ? talent_battle_add(each) : TalentStarAdd(each, { type: hero ? HEROES : SPIRITS }),
    )
    // Keys come from the next star, so an attribute that is new there counts from 0: nothing now
    // and 30 next gives a gain of 30.
    return Object.entries(next ?? {}).map(([key, value]) => {
      // A hero's values are shares outside battle and plain numbers in it; for a spirit the key's
      // `PV` prefix decides.
      const percent = hero ? !this.in_battle : key.startsWith('PV')
      return { key, now: now?.[key] ?? 0, gain: value - (now?.[key] ?? 0), unit: percent ? '%' : '' }
    })
  }
}
