import type { FormationKind } from '#hero/state/awakening/formation_rules'
import type { FormationRecord } from '#hero/state/awakening/records'

/** The chosen formation, and hers of that kind if she has one. */
export interface ShownWay {
  kind: FormationKind
  own: FormationRecord | undefined
}
