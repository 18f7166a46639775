import { find_proxy, retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { Award } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { cs_data } from '#core/net/NetLoader'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { views } from '#core/views/registry'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { RevealAlert } from '#ui/alerts/RevealAlert'
import { styled } from '#ui/theme/styled'
import { consort_of, type DrawResult } from '../state/draws'

const S_NAME = 'XXiuResAlert'
/** More things than these turn over together, after all who are among them were announced. */
const ONE_BY_ONE = 15
/** ms from one thing to the next. */
const BEAT = 260

/** The result of any draw. Things turn over one by one; it waits while a hero, consort or spirit is announced. */
export class XXiuResAlert extends RevealAlert<DrawResult> {
  static override readonly S_NAME = 'XXiuResAlert'
  static override readonly oz_support = () => ['api.SYSFZINFO']

  private result: DrawResult | undefined
  /** What is still to happen, in order. After a step that `waits`, the end of its pop-up is awaited. */
  private steps: { happen(): void; waits?: true }[] = []
  private waiting = false
  private hurried = false

  override init_view_by_type(): void {
    styled(this.ok_b, 'primary')
    this.exit_b.present = true
    this.exit_b.label = Lang.xx011
    this.oz_interval(() => this.waiting || this.step(), this, BEAT)
    if (this.adata) this.start(this.adata)
  }

  readonly by_name = true

  /** A further result, or the end of an announcement. */
  override fresh_cview(result?: DrawResult): void {
    if (result?.items) this.start(result)
    else if (this.waiting) this.step()
  }

  override btn_click({ currentTarget: tapped }: TouchEvent): void {
    const { result } = this
    if (result && !this.button_g.visible) {
      this.hurried = true
      this.step()
      return
    }
    if (this.turn_all() && tapped === this.bg_rect) return
    this.close_self()
    if (!result || tapped !== this.ok_b) find_proxy('ClothesProxy')?.cal_cloth_msg()
    else if (result.again.t !== OZ_NETS.CS_XXIU_TYPE || retrv('XXiuProxy').may_draw(Number(result.again.type)))
      cs_data(result.again)
  }

  private start(result: DrawResult): void {
    const { items, num = items.length, point, great } = result
    const spirits = [...(result.elf_id ?? [])]
    const things = items.map((item): Award => {
      const { type } = item
      const elf_uid = type === itemtype.LINGYAO ? spirits.shift() : undefined
      return { ...item, elf_uid, is_xy: item.is_xy || type === itemtype.YUANFEN || items.length === 1 }
    })
    this.result = result
    this.plan(things)
    const doubled = things.some((each) => each.type === itemtype.ITEM && (each.hero_id || each.system_fz_id))
    this.button_g.visible = false
    this.ok_b.label = Tools.format(Lang.xx_again, Lang.draw_counts[num] ?? Tools.format(Lang.draw_times, num))
    const note = great ? Lang.xx_great : doubled ? Lang.xx_doubled : ''
    this.reveal(things, point ? Tools.format(Lang.xx_points, point) : note, true)
  }

  private plan(things: readonly Award[]): void {
    const bulk = things.length > ONE_BY_ONE
    this.hurried = bulk
    this.steps = []
    for (const thing of things) {
      const happen = this.announcement(thing)
      if (!bulk) this.steps.push({ happen: () => this.turn(thing) })
      if (happen) this.steps.push({ happen, waits: true })
    }
    this.steps.push({ happen: () => this.finish(bulk) })
  }

  private step(): void {
    do {
      const step = this.steps.shift()
      this.waiting = !!step?.waits
      step?.happen()
    } while (this.hurried && !this.waiting && this.steps.length)
  }

  private finish(bulk: boolean): void {
    const { sco } = this
    this.button_g.visible = true
    if (!bulk) return
    this.turn_all()
    this.oz_tween(sco)
      .wait(500)
      .to({ scrollV: Math.max(0, this.item_list.height - sco.height) }, 1000)
  }

  /** Opens the pop-up of the one whom a thing stands for. */
  private announcement(thing: Award): (() => void) | undefined {
    const { type, id, shuliang: num, hero_id, elf_uid } = thing
    const told = { type, num, notice: OZ_NOTICE.FRESH_VIEW, ntype: S_NAME }
    if (hero_id || type === itemtype.HERO) return () => Tools.pop_view('XXiuHeroAlert', { ...told, id: hero_id || id })
    if (consort_of(thing)) return () => Tools.pop_view('GetSystemFzAlert', { ...told, id: consort_of(thing) })
    if (type === itemtype.LINGYAO && views.has('LingYaoNew'))
      return () => Tools.pop_view('LingYaoNew', { id: elf_uid, cancel: () => Tools.fresh_view(undefined, S_NAME) })
    return undefined
  }
}
