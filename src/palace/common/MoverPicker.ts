import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { is_child, type Person } from '../state/records'
import { CardPicker } from './CardPicker'
import type { Card } from './FeiziRender'
import { by_freedom, kept, person_of } from './kept'

const KINDS: readonly ((who: Person) => boolean)[] = [() => true, is_child, (who) => !is_child(who)]

/** Picks who leaves the palace: children and consorts, on tabs of their own too. */
export abstract class MoverPicker<P> extends CardPicker<P> {
  protected abstract may_go(who: Person): boolean

  protected get tabs(): readonly string[] {
    return Lang.garden_tabs
  }

  protected people(tab: number): Person[] {
    const { hzs_list1, mn_d } = retrv('PalaceProxy')
    const fits = KINDS[tab] ?? KINDS[0]
    return by_freedom([...hzs_list1, ...Object.values(mn_d)].filter((who) => this.may_go(who) && fits?.(who)))
  }

  protected reason(who: Card): string | undefined {
    return kept(person_of(who)).text
  }

  /** Something still works on her that she would lose. */
  protected override warning(who: Card): string | undefined {
    return !is_child(who) && who.deadline > Tools.s_time ? Lang.znqxd008 : undefined
  }
}
