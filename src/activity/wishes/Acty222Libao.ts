import { Lang } from '#core/tables/Lang'
import { type PackRow, packs_of } from '../common/packs'
import { CHOSEN, FIXED } from '../state/wishes/packs'
import { Acty146Libao, has_goods, type PackTab, shelves_of } from './Acty146Libao'

/** Packs with a weight stand before the others. */
const weight = ({ paixu, id }: PackRow): number => (paixu > 0 ? paixu + id : 0)

/** The gift packs of the pools that have a ranking: the first one is shown large. */
export class Acty222Libao extends Acty146Libao {
  static override readonly S_NAME = 'Acty222Libao'

  protected override get rules(): string {
    return 'act_qimeng_libao'
  }

  protected override get tabs(): PackTab[] {
    const { act_id } = this.adata
    const [first, ...others] = packs_of(act_id, CHOSEN)
    const [chosen, daily] = Lang.acty14625
    return [
      { txt: Lang.acty222_01, packs: first ? [first] : [], large: true },
      { txt: chosen, packs: others },
      { txt: daily, packs: packs_of(act_id, FIXED).toSorted((a, b) => weight(b) - weight(a)) },
      ...shelves_of(act_id),
    ].filter(has_goods)
  }
}
