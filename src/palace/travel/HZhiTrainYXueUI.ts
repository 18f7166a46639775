/*
 * Shows a person's next destination, the step in grade that it would bring and the fare, and leads
 * on to packing or to a reset. `fresh_pop` draws from the palace proxy and asks the server when no
 * destination is known there. `fresh_cview` redraws and then tells how a journey ended.
 */
import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { OZSimpleMediator } from '#ui/base/OZSimpleMediator'
import { widget } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { address_of } from '../state/address'
import { format_qianli_lv } from '../state/grades'
import { journey } from '../state/growing/outcomes'
import type { Person } from '../state/records'
import { fare, is_farthest, RETURN_PRICE } from '../state/trips'
import skin from './HZhiTrainYXueUI.skin.xml'

/** With the first step of a grade everybody celebrates. */
const GRADE = 3

/** Where she goes next, and what it costs. */
export class HZhiTrainYXueUI extends widget(skin) {
  /**
   * Kept so that a refresh without an argument redraws the same person.
   */
  private who: Person | undefined
  /** Whose destination the server was asked for. */
  private asked = ''

  override pre_init(): void {
    this.oz_evter(this.pack_b, 'touchTap', () => this.pack())
    this.oz_evter(this.reset_b, 'touchTap', () => this.who && ask_reset(this.who))
    this.oz_mediator(new OZSimpleMediator(this))
  }

  /**
   * Called without an argument it redraws the last person; before there is one it does nothing.
   */
  fresh_pop(who = this.who): void {
    this.who = who
    if (!who) return
    const { type, id } = address_of(who, 'growth')
    const nation = retrv('PalaceProxy').get_yx_dest(id, type)
    const row = nation && ApiTool.getAPINode('TRAVELXZ', { id: nation })
    // This runs again at every refresh, so the key of the last request keeps it from asking
    // repeatedly for the same person while no destination is known.
    if (!row && this.asked !== `${type}_${id}`) {
      this.asked = `${type}_${id}`
      Tools.cs_data({ t: OZ_NETS.CS_YOUXUE_DEST, type, id })
    }
    const potential = who.blood_potential
    const is_top = is_farthest(potential)
    this.nation_p.source = row ? Tools.get_nation_res('rect', row.id) : null
    this.nation_t.text = row ? `${Lang.youxue010}　${row.nation}` : ''
    this.text_t.text = row ? row.text : ''
    // At a potential of 4 this names the grades of 4 and 5. At the farthest grade the pair is
    // dropped for a fixed text.
    const [now, next] = [potential, potential + 1].map((at) => format_qianli_lv(at)[1])
    this.grade_t.text = is_top ? Lang.youxuetip05 : `${Lang.peiyang002}　${now} → ${next}`
    this.cost.set_data(fare(potential))
    this.pack_b.dimmed = !row || is_top
    set_tishi(this.pack_b, Tools.get_tishi('py_yx_hc'))
    this.reset_b.dimmed = !potential
  }

  /** The outcome of a journey. */
  fresh_cview(reply?: Replies['SC_YOUXUE']): void {
    // The panel is redrawn even without a reply, and before a popup opens over it.
    this.fresh_pop()
    if (!reply) return
    const { state, type, id, fengwu, blood_potential } = reply
    // With three steps to a grade, potentials 1, 4 and 7 leave a remainder of 1 and open the
    // celebration; 2, 3, 5 and 6 open the plainer page.
    if (state !== journey.done) Tools.float(Lang.trip_failed)
    else Tools.pop_view(blood_potential % GRADE === 1 ? 'YouxueSuccess' : 'YouxueFengwu2', { type, id, fengwu })
  }

  /** She can also pack, and make what she packs, before she has the fare. */
  private pack(): void {
    const { who } = this
    if (!who) return
    const { type, id } = address_of(who, 'growth')
    if (is_farthest(who.blood_potential)) Tools.float(Lang.youxuetip05)
    else if (retrv('PalaceProxy').get_yx_dest(id, type)) Tools.pop_view('YouxueXzhuang', who)
    else {
      // Forgetting the last request lets `fresh_pop` ask again; otherwise its check would swallow
      // this tap.
      this.asked = ''
      this.fresh_pop()
    }
  }
}

function ask_reset(who: Person): void {
  // With a potential of 0 there is nothing to take back, so she is told so and no question is put.
  if (!who.blood_potential) {
    Tools.float(Lang.youxue002)
    return
  }
  Tools.ask_first(Tools.format(Lang.trip_reset, RETURN_PRICE), {
    t: OZ_NETS.CS_YOUXUE_CZ,
    ...address_of(who, 'growth'),
  })
}
