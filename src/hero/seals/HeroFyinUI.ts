/*
 * Offers the seals of the trained hero in four tabs, one for each kind, all built from the same
 * list widget.
 */
import { fyin_type } from '#core/names/gear'
import type { Texts } from '#core/tables/Lang'
import { type SubTab, TabbedUI } from '#hero/common/TabbedUI'
import { SEAL_LINES, seal_ids } from '#hero/state/gear/seal_lines'
import { SealsUI } from './SealsUI'

const tab = (type: fyin_type, label: keyof Texts): SubTab => ({
  type,
  label,
  make: () => new SealsUI(type),
  // A kind for which she has no seals gets no tab, and without a hero there are none.
  shown: ({ hero }) => !!hero && seal_ids(SEAL_LINES[type], hero).length > 0,
})

/** The seals of the hero who is trained, a kind at a time. */
export class HeroFyinUI extends TabbedUI {
  static override readonly S_NAME: string = 'HeroFyinUI'
  static readonly NEEDS = ['api.HSHI', 'api.HSHIBREAK']

  protected readonly tabs: readonly SubTab[] = [
    tab(fyin_type.rjue, 'seal_soul'),
    tab(fyin_type.hshi, 'seal_stone'),
    tab(fyin_type.bs, 'seal_frost'),
    tab(fyin_type.holy, 'seal_holy'),
  ]
}
