import type { DisplayNode } from '#engine/display/DisplayNode'
import type { BasicUI } from '#ui/base/BasicUI'

export type Panel<A> = BasicUI & { fresh_pop(value?: A): void }

/** The panels of a view's tabs. Each is made at its first use and then kept; only the one in front is refreshed. */
export class Panels<K extends string | number, A = never> {
  private readonly made = new Map<K, Panel<A>>()
  front: Panel<A> | undefined

  constructor(
    private readonly host: DisplayNode,
    private readonly makers: Readonly<Record<K, () => Panel<A>>>,
  ) {}

  show(tab: K, value?: A): void {
    const panel = this.made.get(tab) ?? this.host.addChild(this.makers[tab]())
    this.made.set(tab, panel)
    this.front = panel
    for (const each of this.made.values()) each.present = each === panel
    this.fresh(value)
  }

  fresh(value?: A): void {
    const { front } = this
    front?.when_ready(() => front.fresh_pop(value))
  }
}
