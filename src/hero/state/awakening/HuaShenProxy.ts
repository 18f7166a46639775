import { find_proxy } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Replies } from '#core/names/messages'
import { shaped } from '../shaped'
import { type EmbodimentRecord, new_embodiment } from './records'

/** A consort whom a hero embodies, as sums and battles read it. */
export interface EmbodimentBinding extends Pick<EmbodimentRecord, 'epitome_good_attr' | 'epitome_evil_attr'> {
  mid: number
  epitome_id: number
  epitome_level: number
  /** Is the consort also in her palace? */
  has_epi_wife: boolean
}

/** Those of them that are bound to a hero. */
export const bound = (
  embodiments: Readonly<Record<string, EmbodimentRecord>>,
): Omit<EmbodimentBinding, 'has_epi_wife'>[] =>
  Object.entries(embodiments).flatMap(([id, { heroID: mid, level, epitome_good_attr, epitome_evil_attr }]) =>
    mid ? { mid, epitome_id: Number(id), epitome_level: level, epitome_good_attr, epitome_evil_attr } : [],
  )

/** The embodiments that she has composed. They come after the heroes. */
export class HuaShenProxy {
  /** By id of the row in HUASHENFZ. */
  hsfzInfo: Record<string, EmbodimentRecord> = keyed()

  init_hs_info({ hsfzInfo }: Replies['SC_HUASHEN_INFO']): void {
    if (!hsfzInfo) return
    const records = Object.entries(hsfzInfo).map(([id, sent]) => [id, shaped(new_embodiment(), sent)])
    this.hsfzInfo = keyed(Object.fromEntries(records))
  }

  get epi_info(): EmbodimentBinding[] {
    return bound(this.hsfzInfo).map((binding) => ({
      ...binding,
      has_epi_wife: !!find_proxy('PalaceProxy')?.check_scfz_has(binding.epitome_id),
    }))
  }
}
