/*
 * Shows a person's shining portrait beside its next star, with what the star adds and what the
 * step costs. Two tabs share one drawing routine: stars and talents each describe themselves as a
 * Track, and draw turns the chosen Track into portraits, comparison and step. The parent hands
 * over the person through fresh_pop, and an answer with an effect comes in through fresh_cview,
 * which ends in fresh_pop again. Talents stay shut until the portrait has its first star.
 */
import { apiProp } from '#core/battle/power/sources/rules'
import { sum } from '#core/growth/cost'
import type { Ladder } from '#core/growth/ladder'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { OZSimpleMediator } from '#ui/base/OZSimpleMediator'
import { play_then } from '#ui/base/play_then'
import { widget } from '#ui/base/view'
import { attr_lines } from '#ui/growth/CompareUI'
import type { Step } from '#ui/growth/StepUI'
import type { Look } from '../common/ZNZhuangBanRender'
import { address_of } from '../state/address'
import { shine_ladder, shining, talent_ladder, talent_waits } from '../state/cultivation'
import { full_name, type Person } from '../state/records'
import { held_cards, show_table } from './cards'
import skin from './HZhiTrainShineUI.skin.xml'

/**
 * What differs between the two tabs. The star read from the field `raises` is looked up in
 * `table`, so the two must belong together.
 */
interface Track {
  table: 'LIHUISHINESTR' | 'LIHUISHINETSTR'
  /** The star that it raises. */
  raises: 'shine_star' | 'shine_talent_star'
  ladder: Ladder
  step: Partial<Step>
}

/**
 * These numbers are both the places of the tabs and the indices into Lang.shine03, so the order of
 * that list must agree with them.
 */
const SHINE = 0
const TALENT = 1

/** Lights the shining form of her portrait, and raises its stars and its talents. */
export class HZhiTrainShineUI extends widget(skin) {
  private who: Person | undefined

  override pre_init(): void {
    const data = Lang.shine03.map((txt: string, type: number) => ({ txt, type }))
    this.tab_ui.set_list({ data }, () => this.draw())
    this.oz_evter(this.tab_ui, 'changing', (event) => {
      // Stops the change to the talents while she has no star; the way to the stars is open to
      // everybody.
      if (this.tab_ui.selectedIndex !== TALENT || this.who?.shine_star) return
      event.prevent()
      Tools.float(Lang.shine11)
    })
    this.oz_evter(this.table_b, 'touchTap', show_table)
    this.oz_evter(this.cards_b, 'touchTap', () =>
      held_cards().length ? Tools.pop_view('ZNSYSTARCQAlert') : Tools.float(Lang.znzban030),
    )
    this.oz_mediator(new OZSimpleMediator(this))
  }

  fresh_pop(who = this.who): void {
    this.who = who
    // A person without a star, also one just reset, goes back to the first tab, since the talents
    // are closed to her.
    if (!who?.shine_star) this.tab_ui.selectedIndex = SHINE
    this.draw()
  }

  /** A text names the effect of what she has reached. */
  fresh_cview(effect?: 'sysx' | 'sytfsx'): void {
    const { who } = this
    if (!effect || !who) {
      this.fresh_pop()
      return
    }
    // The first star is the lighting itself: with shine_star 1 the text is znzban012, from 2 on it
    // is znzban021.
    const shone = effect === 'sysx' ? Lang[who.shine_star > 1 ? 'znzban021' : 'znzban012'] : Lang.znzban039
    // Text and redraw are handed to play_then, so the old star stays in view while the effect
    // runs.
    play_then(this, effect, () => {
      Tools.float(shone)
      this.fresh_pop()
    })
  }

  private draw(): void {
    const { who } = this
    const form = who && shining(who)
    // Without a person or a shining form nothing is touched, and the panel keeps what it showed.
    if (!who || !form) return
    const { table, raises, ladder, step } = this.tab_ui.selectedIndex === TALENT ? talents(who) : stars(who, form)
    const star = who[raises]
    const adds = (at: number) => ({ ...apiProp(ApiTool.getAPINode(table, { star: at })) })
    // Pretends that the raised field has the given star and leaves the other as it is, so one
    // record serves for both portraits.
    const look = (at: number) => look_of({ ...who, [raises]: at }, form, `${at}${Lang.xing}`)
    this.now_ui.data = look(star)
    this.next_ui.data = look(star + 1)
    // At the top there is no next star, so the second portrait is hidden and the comparison gets
    // no second set of gains.
    this.next_ui.visible = star < ladder.top
    this.compare.set_data({
      lines: attr_lines(adds(star), star < ladder.top ? adds(star + 1) : undefined),
      of: `${who.id}${table}`,
    })
    this.step.set_data({
      ladder,
      level: star,
      short: Lang.shine04,
      unit: 'star',
      // A default that the Track's own request replaces, because `step` is spread after it.
      request: () => undefined,
      ...step,
    } as Step)
  }
}

function look_of(who: Person, form: { sharp_id: number }, name: string): Look {
  const { avatar, shine_star, shine_talent_star } = who
  // Star 0 gives the unlit look. For somebody still dark the present portrait has sharp_id 0,
  // while the preview at star 1 already has the form's.
  const sharp_id = shine_star ? form.sharp_id : 0
  return { sharp_id, main_id: Number(avatar), name, shine_star, shine_talent_star }
}

function stars(who: Person, { sharp_id: avatar, equip_id }: { sharp_id: number; equip_id: number }): Track {
  const about = { ...address_of(who, 'shine'), avatar }
  const lit = who.shine_star > 0
  return {
    table: 'LIHUISHINESTR',
    raises: 'shine_star',
    ladder: shine_ladder(equip_id),
    step: {
      label: Lang.znzban02[lit ? 3 : 1],
      top: Tools.format(Lang.shine07, Lang.shine03[SHINE]),
      // The lighting and the later stars are different messages. A reset is offered once she is
      // lit; before that the step is marked for the server to judge.
      request: () => ({ t: lit ? OZ_NETS.CS_ZNSY_STAR : OZ_NETS.CS_ZNSY_STATE, ...about }),
      ...(lit ? { beside: { label: Lang.znzban02[0], act: () => ask_reset(who, equip_id) } } : { judge: 'server' }),
    },
  }
}

function talents(who: Person): Track {
  // The record keeps the avatar as text, so it is made a number for the message.
  const about = { ...address_of(who, 'shine'), avatar: Number(who.shine_avatar) }
  return {
    table: 'LIHUISHINETSTR',
    raises: 'shine_talent_star',
    ladder: talent_ladder(who),
    step: {
      label: Lang.shine02,
      top: Tools.format(Lang.shine07, Lang.shine03[TALENT]),
      // While the talents wait, the cap equals the star she has, which leaves no room for a
      // further step.
      request: () => ({ t: OZ_NETS.CS_ZNSY_TSTAR, ...about }),
      ...(talent_waits(who) && { gate: { cap: who.shine_talent_star, text: Lang.shine06 } }),
    },
  }
}

/** Everything that was spent on it comes back. */
function ask_reset(who: Person, card: number): void {
  // Counts from star 0 up to the present one on both ladders: stars 3 and talents 2 give cost(0,
  // 3) and cost(0, 2) together.
  const spent = [...shine_ladder(card).cost(0, who.shine_star), ...talent_ladder(who).cost(0, who.shine_talent_star)]
  const things = sum(spent).map(({ type, id, num }) => `${Tools.get_item_name(type, id)}×${num}`)
  Tools.ask_first(Tools.format(Lang.shine_back, full_name(who), things.join(' ')), {
    t: OZ_NETS.CS_ZNSY_RESET,
    ...address_of(who, 'shine'),
  })
}
