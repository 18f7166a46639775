/*
 * Shows one wish event from the state that Acty146Proxy keeps, so the proxy must have its event
 * before the view opens. init_view wires the buttons once and ends in fresh_cview, which reads the
 * proxy anew and fills the title, countdown, pools, boxes and draw bar. The pool list, the prize
 * chooser and the great prize are all built from the same cells, and thus agree on what she has
 * chosen. Claims and choices are handed on as messages for the server, and draws go through the
 * proxy's check_pick.
 */
import { retrv } from '#core/facade/proxies'
import { sum } from '#core/growth/cost'
import { event_dot } from '#core/names/dots'
import { OZ_NETS } from '#core/names/nets'
import { router } from '#core/system/router'
import { Lang } from '#core/tables/Lang'
import type { AwardEntry } from '#core/tools/awards'
import { choices, UNCHOSEN } from '#core/tools/packs'
import { Tools } from '#core/tools/Tools'
import type { AnyView } from '#core/views/names'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { Acty146PoolRender, type PoolCellData } from '#ui/draws/Acty146PoolRender'
import { write_upright } from '#ui/text/upright'
import { figure_of, hero_of, name_of } from '../common/prizes'
import { countdown_of, title_of } from '../state/entry'
import { boxes_of, is_ranked, PITY, pools_of } from '../state/wishes/pools'
import skin from './Acty146Screen.skin.xml'
import { preview } from './prize'
import { tell_odds, tell_rules } from './rules'

const CELL = 112
/** A hero stands behind the buttons, her face above them on every screen; what is smaller floats above them. */
const STANDING = { left: 60, right: 60, top: 150, bottom: -200 }
const FLOATING = { left: 130, right: 130, top: 40, bottom: 140 }
const COUNTS = [1, 10, 100]
const SCENES: Readonly<Record<string, string>> = {
  161: 'scene-woods_jpg',
  223: 'scene-orchard_jpg',
  224: 'scene-heavens_jpg',
}
/** Scenes that show a prize: the way back does not lead to them again. */
const DETOURS: readonly string[] = ['HeroCsjxScreen', 'GuardZbanScreen', 'Acty146Screen']

const wishes = () => retrv('Acty146Proxy')

/** A wish pool: she chooses a prize of each pool, and draws among her choices. */
export class Acty146Screen extends view(skin)<{ P_NAME?: string } | undefined> {
  static override readonly oz_support = () =>
    ['acty146_cig', 'ACTY146_TASK', 'SKIN', 'GUARD', 'URGENTMAIN', 'HJMAIN'].map((name) => `api.${name}`)

  override screen_all = true

  override init_view(): void {
    const { acty_type_id: act, act_id } = wishes()
    // The proxy is asked at the tap and not when the button is wired, so a pool that ends while
    // the screen is open refuses from then on. What closed holds is itself the text that floats.
    const while_open = (open: () => void) => () => (wishes().closed ? Tools.float(wishes().closed) : open())
    this.bg_p.source = SCENES[act] ?? 'scene-shrine_jpg'
    this.pools.renderer = Acty146PoolRender
    this.rank_b.present = is_ranked(act)
    this.oz_evter(this.back_b, 'touchTap', this.leave)
    this.oz_evter(this.sm_b, 'touchTap', () => tell_rules())
    this.oz_evter(this.odds_b, 'touchTap', () => tell_odds())
    this.oz_evter(this.figure_p, 'touchTap', this.big_jump)
    this.oz_evter(this.info_b, 'touchTap', this.big_jump)
    // Opens the first pool's cell. item_tip is forced on here, while in the cells themselves it is
    // on only after the end.
    this.oz_evter(this.add_b, 'touchTap', () => Tools.pop_view('Acty146Sel', { ...this.cells[0], item_tip: true }))
    this.oz_evter(
      this.task_b,
      'touchTap',
      while_open(() => Tools.pop_view('Acty146Task')),
    )
    this.oz_evter(
      this.pack_b,
      'touchTap',
      while_open(() => Tools.pop_view(is_ranked(act) ? 'Acty222Libao' : 'Acty146Libao', { act_id: act })),
    )
    // Not wrapped in while_open, for the ranking can still be looked at once the pool is over. The
    // tap only sends the request and opens no view itself.
    this.oz_evter(this.rank_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_ACTY222_RANK, act_id }))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    // The local closed is the proxy's is_end, another field than the closed that while_open reads.
    const { acty_type_id: act, act_id, pick_api, baodi, point, box_lq, check_pick, is_end: closed } = wishes()
    const run = retrv('Acty2Proxy').get_acty(act)
    this.title_t.text = title_of(run)
    // Without a run there is nothing to count down to, and set_data gets undefined.
    this.time_t.set_data(run && countdown_of(run, () => this.ends(run.id)))
    this.pools.data = this.cells
    this.show_prize()
    set_tishi(this.task_b, Tools.get_tishi(event_dot(act, 'task')))
    this.boxes.set_data(
      point,
      boxes_of(act).map(({ id, integral: need, award }) => {
        // The box's id goes out as wish_id, and the same id in box_lq marks the box as done.
        const claim = { t: OZ_NETS.CS_146_BOX, act_id, wish_id: id }
        return { need, award, done: box_lq.includes(id), claim }
      }),
    )
    // The cost of a draw comes from pick_api, so without it the item and the bar stay as they are;
    // all that stands above can do without it.
    if (!pick_api) return
    this.item_ui.set_data(`${pick_api.cost.type}|${pick_api.cost.id}`)
    this.bar.set_data({
      cost: pick_api.cost,
      counts: COUNTS,
      pity: { left: baodi, every: PITY, text: Lang.wish_sure },
      // draw makes a handler for a count, whereas short is called with the count itself. Both end
      // in check_pick, so a draw she can't pay for passes the same checks as one she can.
      draw: (count) => () => void check_pick(count),
      closed,
      short: (_, count) => void check_pick(count),
    })
  }

  /** Its tasks are closed from now on. */
  private ends(run: string): void {
    // Comes before the redraw, since fresh_cview reads the dot of the task button again.
    wishes().light_tasks(run)
    this.fresh_cview()
  }

  /** While nobody can choose, each pool shows a prize. */
  private get cells(): PoolCellData[] {
    const { act_id, pick_pool, is_end } = wishes()
    // A negative seat means that nothing is chosen. With seats [2, 0, -1, -1] next is 2 and only
    // the third cell gets the tip; when all are chosen it is -1, which matches no place.
    const next = pick_pool.findIndex((idx) => idx < 0)
    // pick_pool is matched to the pools by place, not by pool number. A place without a seat
    // counts as UNCHOSEN while the event runs; after the end the lower bound is 0, so a pool
    // without a choice shows its first prize.
    return pools_of(act_id).map((api, place) => ({
      api,
      pool: api.pool,
      chicun: CELL,
      hasbig: !is_end,
      idx: Math.max(pick_pool[place] ?? UNCHOSEN, is_end ? 0 : UNCHOSEN),
      item_tip: is_end,
      tip: place === next && !is_end,
      ask: (award_seat) => ({ t: OZ_NETS.CS_146_SELECT, act_id, pool: api.pool, award_seat }),
    }))
  }

  /** What she has chosen of the first pool; before that the first of its prizes. */
  private get great(): AwardEntry | undefined {
    // The defaults let an event without pools pass through here with no cell at all.
    const [{ api = {}, pool = 1, idx = UNCHOSEN } = {}] = this.cells
    // A seat of -1 is raised to 0, the first choice; of a choice with several awards only the
    // first counts.
    return sum(choices({ api, pool })[Math.max(0, idx)])[0]
  }

  private show_prize(): void {
    const { great } = this
    // Without a prize, or with one that belongs to no hero, the figure takes the floating place.
    const place = great && hero_of(great) ? STANDING : FLOATING
    Object.assign(this.figure_p, { source: great ? figure_of(great) : '', ...place })
    const name = great ? name_of(great) : ''
    write_upright(this.name_t, name)
    this.kind_t.text = Lang.pool_big
  }

  private big_jump(): void {
    if (this.great) preview(this.great, wishes().acty_type_id, this.info_b)
  }

  private leave(): void {
    const { P_NAME: from = 'ActyScreen' } = this.adata ?? {}
    // A prize preview can lead to HeroCsjxScreen or GuardZbanScreen; going back there would send
    // her round in a circle, so ActyScreen takes their place.
    router.check_screen((DETOURS.includes(from) ? 'ActyScreen' : from) as AnyView)
  }
}
