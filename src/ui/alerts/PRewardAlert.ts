import { find_proxy, retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import type { TextRun } from '#engine/text/look'
import type { AlertActions } from '#ui/base/AlertView'
import { RevealAlert, type Reward } from './RevealAlert'

export type { Reward }

/** `success` and `cancel`: what follows once she has seen them. */
export interface Rewards extends Pick<AlertActions, 'success' | 'cancel'> {
  item: readonly Reward[]
  /** Instead of the title, and its width. */
  titleFlow?: TextRun[]
  width?: number
}

const is_list = (param: Rewards | readonly Reward[]): param is readonly Reward[] => Array.isArray(param)

/**
 * Shows what the player has received. Opened without a list, it shows the one that waits, and then one after the other. Others
 * that come meanwhile wait until it is their turn.
 */
export class PRewardAlert extends RevealAlert<Rewards | readonly Reward[] | undefined> {
  static override readonly S_NAME = 'PRewardAlert'

  private shown: Rewards = { item: [] }
  private readonly next: Rewards[] = []
  /** The queue has been asked, so it closes this pop-up or has another list for it. */
  private asked = false

  override init_view_by_type(): void {
    this.show(this.read(this.adata) ?? this.queued)
  }

  /** It goes on to the next rewards. */
  readonly by_name = true

  /** Another list: of a feature, or the next one of the queue. */
  override fresh_cview(body?: Rewards | readonly Reward[]): void {
    const rewards = this.read(body)
    if (rewards) this.next.push(rewards)
    else if (this.asked) this.show(this.queued)
  }

  /** The first tap shows what is still to be turned over; the next one goes on. */
  override btn_click({ currentTarget: tapped }: TouchEvent): void {
    if (this.turn_all()) return
    const { success, cancel } = this.shown
    const next = this.next.shift() ?? this.unseen
    if (next) this.show(next)
    else {
      this.asked = true
      retrv('DataProxy').get_preward()
    }
    if (tapped === this.ok_b && success) success()
    else cancel?.()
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
    this.title_t.textFlow = titleFlow
    this.title_t.width = width
    this.title_t.textAlign = 'center'
    this.reveal(Object.values(rewards.item ?? []).filter(Boolean))
  }
}
