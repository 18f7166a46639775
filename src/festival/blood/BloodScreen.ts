/*
 * The scene of one draw activity, written as answers to what `ShowcaseScreen` asks: whom to show,
 * what they say, which entries lead on and how the draw bar behaves. It keeps no state of its own.
 * The getters look up the run, the model and the reason for closing anew each time, so a redraw
 * follows whatever the server has told since. Draws, rules and the story's award go out as
 * requests, and their results are not handled here.
 */
import { why_act_closed } from '#activity/common/times'
import { type ActyTimeItem, has_begun } from '#activity/state/entry'
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { event_dot } from '#core/names/dots'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { router } from '#core/system/router'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { Tools } from '#core/tools/Tools'
import { amount_text } from '#ui/cells/amounts'
import type { Draws } from '#ui/draws/DrawBarUI'
import type { ShowcaseEntry } from '../common/ShowcaseEntryRender'
import { type Exhibit, ShowcaseScreen } from '../common/ShowcaseScreen'
import type { ActyBloodBaseModel } from '../state/blood/ActyBloodBaseModel'
import { blood_line_of, CHOICE_ACT, heroes_of, NOBODY, tokens_of } from '../state/blood/acts'
import { cs_config, line_of } from '../state/blood/lines'
import { BLOOD_DRAWS, draw_terms } from '../state/blood/prizes'
import { entries_of } from './entries'

/**
 * The sizes of draw on offer; `draws` turns a size back into its key in the same table.
 */
const COUNTS = Object.values(BLOOD_DRAWS)

function exhibit_of(id: number): Exhibit {
  return {
    id,
    picture: Tools.get_mn_res(id, 'lh'),
    name: hero_name(id),
    kind: Tools.get_wh_name(blood_line_of(id)),
  }
}

/** An activity that draws for the heroes of blood lines. */
export class BloodScreen extends ShowcaseScreen<{ act_id: number }> {
  /**
   * `lines` reads the first of these tables and `init_view` the second.
   */
  static override readonly oz_support = () => ['api.HHTEXT', 'api.ACTAVGAWARD', 'api.JMWJTEXT', 'api.BLOODFUND']

  protected readonly place: string = 'scene-theatre_jpg?time:night'

  /**
   * The line serves several activities, so it is pointed at this one before the base class builds
   * the view. In a closed activity the method ends there: she is neither asked for a hero nor
   * given the story's award.
   */
  override init_view(): void {
    const { act_id } = this.adata
    line_of(act_id).act_id = act_id
    light(event_dot(act_id, 'first'), false, { kept: true })
    super.init_view()
    if (!this.running) return
    const { selectHero, boxes_id } = this.acty
    // The popup comes on each visit until a hero is chosen, since `selectHero` stays `NOBODY`
    // until then.
    if (act_id === CHOICE_ACT && selectHero === NOBODY) Tools.pop_view('Acty91Select', { act_id })
    // The award of chapter 0 is asked for on entering, provided the table has one and box 0 is not
    // yet in her list. Without the second test each visit would ask again.
    if (!boxes_id.includes(0) && ApiTool.getAPINode('ACTAVGAWARD', { act_id, chapter: 0 }))
      Tools.cs_data({ t: OZ_NETS.CS_ACTY82_AVGLQ, act_id, box_id: 0 })
  }

  protected get run(): ActyTimeItem | undefined {
    return retrv('Acty2Proxy').get_acty(this.adata.act_id)
  }

  protected get acty(): ActyBloodBaseModel {
    const { act_id } = this.adata
    return line_of(act_id).acty_of(act_id)
  }

  protected exhibits(): Exhibit[] {
    return heroes_of(this.adata.act_id).map(exhibit_of)
  }

  protected entries_shown(): ShowcaseEntry[] {
    // A run that is missing counts as not begun, which keeps all dots off in `entries_of`.
    const begun = !!this.run && has_begun(this.run)
    return entries_of(this.acty, this.exhibit?.id ?? 0, { closed: this.closed, begun })
  }

  protected lines(): string[] {
    // The order counts: a run that has not begun gets its own text first, even if it also counts
    // as closed. Then comes the text for a closed activity, and only an open one lets the hero on
    // show speak.
    const { act_id } = this.adata
    if (this.run && !has_begun(this.run)) return [Lang.acty_ty004]
    if (!this.running) return [`${Lang.acty7501[act_id] ?? Lang.huodong}${Lang.acty7502}`]
    const said = ApiTool.getAPINodes('HHTEXT', { act_id, hero_id: this.exhibit?.id ?? 0 }) ?? []
    return said.map(({ text }) => text)
  }

  protected token(): string {
    // Type and id in one text, with a bar between them.
    return `${itemtype.ITEM}|${this.token_id}`
  }

  protected note(): string {
    return `${Lang.acty_hh09}：${amount_text(this.acty.point)}`
  }

  protected draws(): Draws {
    const { act_id, pool_type, baodi } = this.acty
    const { pick } = cs_config(act_id)
    const { num, every } = draw_terms(act_id, pool_type)
    // Finds the key whose number of draws equals `count`. Keys of an object are texts, hence
    // `Number`. A count outside the table would give NaN, which cannot come from `COUNTS`, as that
    // is built from the same table.
    const type_of = (count: number) => Number(Object.entries(BLOOD_DRAWS).find(([, draws]) => draws === count)?.[0])
    return {
      cost: item(this.token_id, num),
      counts: COUNTS,
      pity: { left: baodi[pool_type] ?? every, every, text: Lang.blood_sure },
      closed: !this.running,
      // The inner function runs at the tap and reads `closed` only then, so an activity that ends
      // while the screen is open refuses with its reason and sends nothing.
      draw: (count) => () =>
        this.closed ? Tools.float(this.closed) : Tools.cs_data({ t: pick, type: type_of(count), act_id, pool_type }),
      // When her tokens do not suffice, the line offers them for this pool and this number of
      // draws.
      short: (_, count) =>
        this.closed ? Tools.float(this.closed) : line_of(act_id).offer_tokens(act_id, pool_type, count),
    }
  }

  protected tell_rules(): void {
    const { act_id } = this.adata
    // Only the request goes out; no view is opened from here.
    Tools.cs_data({ t: cs_config(act_id).drop, act_id, type: 0 })
  }

  protected leave(): void {
    // The entry `line` in entries.ts shows this same dot, so leaving the screen puts it out there
    // too.
    light(event_dot(this.adata.act_id, 'blood'), false)
    router.check_screen('ActyScreen')
  }

  private get running(): boolean {
    return !this.closed
  }

  /**
   * The reason as a text to float, or undefined while she can play.
   */
  private get closed(): string | undefined {
    return why_act_closed(this.adata.act_id)
  }

  /**
   * Follows the pool that the model holds now, so price, token and offer change together with it.
   * A pool without a token gives 0.
   */
  private get token_id(): number {
    const { act_id, pool_type } = this.acty
    return tokens_of(act_id)[pool_type] ?? 0
  }
}
