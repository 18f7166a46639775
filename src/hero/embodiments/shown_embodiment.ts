import type { EmbodimentKind } from '#hero/state/awakening/embodiment_rules'
import type { EmbodimentRecord } from '#hero/state/awakening/records'

/** The chosen embodiment; without a record it is not composed. */
export interface ShownEmbodiment {
  kind: EmbodimentKind
  own: EmbodimentRecord | undefined
}
