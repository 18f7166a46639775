import { att_type, event_type } from '#core/battle/enums'
import { addEvent } from '../events'
import { draw } from '../random'
import { attributeOf } from '../roles/attributes'
import { show_word } from '../show'
import type { Battle, Role } from '../state'
import type { Attack } from './records'

/** Luck at which the first, second and third repeat are certain. */
const LUCK = [10000, 30000, 70000]

/** Grants the attacker one more attack: the follow-up its entry carries, or by luck. Draws only when there is a chance. */
export function check_lucky(b: Battle, role: Role, attack: Attack): void {
  const { next_atk, luck_count = 0, all_count = 0 } = attack.entry
  const hero_id = role.hero_id
  if (attack.repeatatk) return
  if (next_atk) {
    attack.repeatatk = true
    b.temp_atk.push({
      hero_id,
      atttype: att_type.skillh,
      skill_id: next_atk.skill_id,
      luck_count,
      all_count: all_count + 1,
    })
    return
  }
  const certain = LUCK[luck_count]
  if (certain === undefined) return
  const before = LUCK[luck_count - 1] ?? 0
  const chance = (attributeOf(b, role, 'LUCKY') - before) / (certain - before)
  if (!(chance > 0) || draw(b) > chance) return
  attack.repeatatk = true
  b.temp_atk.push({ hero_id, atttype: att_type.lucky, luck_count: luck_count + 1, all_count: all_count + 1 })
  show_word(b, hero_id, 'lucky')
  addEvent(b, { Event: event_type.lucky, EventPlayer: hero_id })
}
