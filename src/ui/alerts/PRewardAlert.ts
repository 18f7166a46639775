import { find_proxy, retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { TouchEvent } from '#engine/display/TouchEvent'
import type { TextRun } from '#engine/text/look'
import { popup } from '#ui/base/view'
import { place } from '#ui/buttons/place'
import type { ItemCellData } from '#ui/cells/ItemCellData'
import { quality_of } from '#ui/cells/quality'
import { CentredRows } from './CentredRows'
import skin from './PRewardAlert.skin.xml'
import { RewardRender } from './RewardRender'

/** A thing that was received, as the server or a feature writes it; cells read further fields. */
export type Reward = ItemCellData & { shuliang?: ItemCellData['num']; is_xy?: unknown }

export interface Rewards {
  item: readonly Reward[]
  /** Instead of the title, and its width. */
  titleFlow?: TextRun[]
  width?: number
  notice_ok?: string
  sdata_ok?: unknown
  stype_ok?: unknown
  type_ok?: unknown
  notice_exit?: string
  sdata_exit?: unknown
}

const COLUMNS = 5
const EDGE = 120
const GAP = 12
/** ms between two cells; those behind this one turn together with it. */
const APART = 60
const LAST = 15
/** What stands above and below the rows, beside the card. */
const AROUND = 420
/** Stages lower than this have a smaller card. */
const LOW = 1180
const SMALL = { width: 246, height: 340 }
/** In the card: a person fills it, a thing lies in its middle. */
const INSIDE = { left: 14, right: 14, top: 16, bottom: 14 }
const SIDES = 80
const MIDDLE = { horizontalCenter: 0, verticalCenter: -20 }

const is_list = (param: Rewards | readonly Reward[]): param is readonly Reward[] => Array.isArray(param)

/**
 * Shows what the player has received. Opened without a list, it shows the one that waits, and then one after the other. Others
 * that come meanwhile wait until it is their turn.
 */
export class PRewardAlert extends popup(skin)<Rewards | readonly Reward[] | undefined> {
  private shown: Rewards = { item: [] }
  private readonly next: Rewards[] = []
  /** The queue has been asked, so it closes this pop-up or has another list for it. */
  private asked = false

  override init_view_by_type(): void {
    this.item_list.layout = new CentredRows(COLUMNS, EDGE, GAP)
    this.item_list.renderer = RewardRender
    if (this.height < LOW) Object.assign(this.best_g, SMALL)
    this.show(this.read(this.adata) ?? this.queued)
  }

  /** Another list: of a feature, or the next one of the queue. */
  override fresh_cview(body?: Rewards | readonly Reward[]): void {
    const rewards = this.read(body)
    if (rewards) this.next.push(rewards)
    else if (this.asked) this.show(this.queued)
  }

  /** The first tap shows what is still to be turned over; the next one goes on. */
  override btn_click({ currentTarget: tapped }: TouchEvent): void {
    if (this.turn_all()) return
    const { notice_ok, sdata_ok, stype_ok, type_ok = stype_ok, notice_exit, sdata_exit } = this.shown
    const next = this.next.shift() ?? this.unseen
    if (next) this.show(next)
    else {
      this.asked = true
      retrv('DataProxy').get_preward()
    }
    if (tapped === this.ok_b && notice_ok) Tools.notice(notice_ok as 'FRESH_VIEW', sdata_ok, type_ok)
    else if (notice_exit) Tools.notice(notice_exit as 'FRESH_VIEW', sdata_exit)
  }

  /** Closed by somebody else, it leaves the queue as if the player had gone on. */
  override on_remove(): void {
    const queue = this.asked ? undefined : find_proxy('DataProxy')
    queue?.get_preward()
    if (queue?.cur_reward) Tools.pop_view('PRewardAlert')
  }

  private get queued(): Rewards {
    return { item: (retrv('DataProxy').cur_reward ?? []) as readonly Reward[] }
  }

  /** The list whose turn it was when this pop-up was busy with another one. */
  private get unseen(): Rewards | undefined {
    const { queued } = this
    return queued.item.length && queued.item !== this.shown.item ? queued : undefined
  }

  private read(param?: Rewards | readonly Reward[]): Rewards | undefined {
    return param && (is_list(param) ? { item: param } : param)
  }

  private show(rewards: Rewards): void {
    this.shown = rewards
    this.asked = false
    const { titleFlow = Lang.uniontrail89, width } = rewards
    const things = Object.values(rewards.item ?? []).filter(Boolean)
    const best = things.find(({ is_xy }) => is_xy)
    Object.assign(this.title_t, { textFlow: titleFlow, width, textAlign: 'center' })
    this.show_best(best)
    this.sco.maxHeight = Math.max(EDGE, this.height - AROUND - (best ? this.best_g.height : 0))
    this.item_list.data = things
      .filter((thing) => thing !== best)
      .map(({ shuliang, num = shuliang, ...thing }, index) => ({
        ...{ ...thing, num, chicun: EDGE },
        after: APART * Math.min(index, LAST),
      }))
    this.place_halo(best ? this.best_g : this.main_g)
  }

  /** Behind what matters most, and never behind the title, which is as light as its middle. */
  private place_halo(target: DisplayNode): void {
    const { halo_p, ac_g, main_g, best_g } = this
    main_g.minHeight = target === best_g ? 0 : halo_p.height
    const middle = target.toStage(target.width / 2, target.height / 2)
    const { x, y } = ac_g.toLocal(middle.x, middle.y)
    Object.assign(halo_p, { x: x - halo_p.width / 2, y: y - halo_p.height / 2 })
  }

  private show_best(best?: Reward): void {
    const { best_g, best_p } = this
    best_g.present = !!best
    if (!best) return
    const { type = itemtype.ITEM, id = 0, num, shuliang = num } = best
    const person = Number(type) === itemtype.HERO
    this.frame_p.source = `cell-${quality_of(type, id)}_png`
    best_p.source = person ? Tools.get_mn_res(Number(id), 'dh') : Tools.get_item_res(type, id)
    best_p.fit = person ? 'cover' : 'fill'
    place(best_p, person ? INSIDE : { ...MIDDLE, width: best_g.width - SIDES, height: best_g.width - SIDES })
    this.best_t.text = `${Tools.get_item_name(type, id)}${Number(shuliang) > 1 ? ` ×${shuliang}` : ''}`
  }

  /** Answers whether there was something left to turn. */
  private turn_all(): boolean {
    const rows = this.item_list.children.filter((each) => each instanceof RewardRender) as RewardRender[]
    const waiting = rows.filter(({ visible, cell }) => visible && cell.scaleX < 1)
    for (const each of waiting) each.show()
    return waiting.length > 0
  }
}
