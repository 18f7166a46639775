import { oz_log } from '#core/log'
import { text_of } from '#core/tables/Lang'
import type { AttrObject } from './keys'
import { keyOf } from './keys'
import { type AttrEntry, add_attr_prop } from './strings'

/** Sums attributes of many sources; with a log it also knows which source added what. */
export class AttrModel {
  readonly prop: AttrObject = {}
  /** Source to what it added; without it nothing is logged. */
  sxlog?: Record<string, AttrObject>
  /** The source that is adding now. */
  type = ''

  add_attr_prop(key: string, value: unknown): void {
    if (this.sxlog) {
      this.sxlog[this.type] ??= {}
      add_attr_prop(this.sxlog[this.type] ?? {}, key, value)
    }
    add_attr_prop(this.prop, key, value)
  }

  /** Adds to every fighter of the side; the object is keyed by id. */
  add_allsx(sums: AttrObject, suffix = '_all_add'): void {
    for (const [id, value] of Object.entries(sums)) this.add_attr_prop(`${keyOf(id)}${suffix}`, value)
  }

  add_allsx2(entries: readonly AttrEntry[]): void {
    for (const { attr, value, per } of entries) {
      if (per) this.add_attr_prop(`${attr}_sxall_mul`, value / 100)
      else this.add_attr_prop(`${attr}_all_add`, value)
    }
  }

  /** What each source added, by the name it is shown under; with `attr` only that attribute. */
  show_sxlog({ attr }: { attr?: string } = {}): Record<string, AttrObject | number> {
    const shown: Record<string, AttrObject | number> = {}
    for (const [source, sums] of Object.entries(this.sxlog ?? {})) {
      const added = attr === undefined ? sums : (sums[`${attr}_all_add`] ?? sums[`${attr}_add`] ?? sums[attr])
      if (added !== undefined) shown[text_of(`attr20.${source}`) ?? source] = added
    }
    oz_log(shown)
    return shown
  }
}
