/*
 * Plays out a round's attacks one at a time and then closes the round. A turn picks an entry, act
 * checks it and prepares b.attack, and the strike phase carries that out and hands back to the
 * turn. When no entry is left or a limit is reached, the closing phase runs the round-end rules
 * and hooks; a decided fight goes straight to the gate without them. Hooks can take over at
 * several points, and a true answer from them usually means another turn.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { att_type, event_type } from '#core/battle/enums'
import { oz_log } from '#core/log'
import { PreAttack } from '../attack/begin'
import type { Entry } from '../attack/records'
import { strike } from '../attack/strike'
import { timeCheckBuff } from '../buffs/age'
import { isExhausted } from '../effort'
import { addEvent, awaited } from '../events'
import { check_fuhuo } from '../hit/revive'
import { ask, at } from '../hooks'
import { do_rule } from '../modes/rules'
import { random_arr } from '../random'
import { phase } from '../road'
import { attributeOf } from '../roles/attributes'
import { findRoles, isDead } from '../roles/table'
import { show_word } from '../show'
import type { Battle, Phase, Role } from '../state'
import { send_home } from './deputies'

/** Attacks may grant attacks; a round that does not end by itself is ended. */
const MOST_ATTACKS = 500
/** More than the longest battle has; past them it ends undecided. */
const MOST_IN_ALL = 50_000
/** Here the queue keeps the order in which the roles joined it. */
const IN_ORDER: readonly battle_mode[] = [battle_mode.zudui, battle_mode.zdcm, battle_mode.cmpvp]
/** Here a round also ends when no enemy can be targeted. */
const ENDS_EARLY: readonly battle_mode[] = [battle_mode.xbsl, battle_mode.zudui]

/**
 * Speeds are read anew for each pick, so a change made by one attack already counts for the next.
 * With 90, 120 and 120 the last two tie and chance decides. An entry whose role is gone counts as
 * speed 0 and is turned down later in act.
 */
function get_next_atk(b: Battle): Entry | undefined {
  if (IN_ORDER.includes(b.mode)) return b.round_atk.shift()
  let fastest: Entry[] = []
  let best = -1
  for (const entry of b.round_atk) {
    const role = b.ix.roles.get(entry.hero_id)
    const speed = role ? attributeOf(b, role, 'AttactSpeed') : 0
    entry.speed = speed
    if (speed > best) {
      best = speed
      fastest = [entry]
    } else if (speed === best) fastest.push(entry)
  }
  // Draws a number even when just one entry is fastest, so each pick from a filled queue moves the
  // battle's chance on.
  const chosen = random_arr(b, fastest)
  if (chosen) b.round_atk.splice(b.round_atk.indexOf(chosen), 1)
  return chosen
}

/** Whether the role may act now. An embodiment only has to live. */
function check_can_atk(b: Battle, role: Role | undefined, { atttype }: Entry): role is Role {
  if (!role || isDead(role)) return false
  // Only an explicit false forbids the action; no answer permits it.
  return atttype === att_type.hs || ask(b, 'self.action.may', role.hero_id) !== false
}

/** Records the boss damage of the round. */
function record_dmg(b: Battle): void {
  // If boss_damage stood at 500 after the last round and is 800 now, this round gets 300.
  b.round_dmg[b.round_num] = b.boss_damage - b.last_dmg
  b.last_dmg = b.boss_damage
}

function turn(b: Battle): Phase {
  send_home(b)
  timeCheckBuff(b)
  // A true answer repeats the turn before any entry is taken. The effort test comes first, so an
  // exhausted battle cannot keep repeating here.
  if (!isExhausted(b) && at(b, 'turn.pending')) return 'turn'
  check_fuhuo(b, 1)
  if (b.fight_result > -1) {
    b.round_atk = []
    // This way out skips the closing phase, which otherwise records the damage.
    record_dmg(b)
    return 'gate'
  }
  if (ENDS_EARLY.includes(b.mode) && !findRoles(b, -1).length) return 'after'
  if (b.atk_id >= MOST_IN_ALL || isExhausted(b)) return endless(b)
  if (b.round_count >= MOST_ATTACKS) {
    oz_log(`Round ${b.round_num} does not end: seed ${b.startTime}, step ${b.steps}`, 'error')
    return 'after'
  }
  // Entries in temp_atk go ahead of the whole regular queue.
  const entry = b.temp_atk.shift() ?? get_next_atk(b)
  if (!entry) return at(b, 'turn.gap') ? 'turn' : 'after'
  // Counted before the entry is checked, so refused entries use up the round's limit too.
  b.round_count++
  return act(b, entry)
}
phase('turn', turn)

function endless(b: Battle): Phase {
  oz_log(`The battle does not end: seed ${b.startTime}, step ${b.steps}`, 'error')
  // With both limits lowered to the present round and wave, none is left to play. The result
  // itself is not touched.
  b.round_max = b.round_num
  b.wave_max = b.wave_num
  return 'after'
}

function act(b: Battle, entry: Entry): Phase {
  if (at(b, 'turn.entry', entry)) return 'turn'
  const role = b.ix.roles.get(entry.hero_id)
  if (!check_can_atk(b, role, entry)) {
    if (role) show_word(b, entry.hero_id, 'idle')
    return 'turn'
  }
  // The hook may have prepared an attack of its own, which is then struck without PreAttack.
  if (at(b, 'turn.role', role, entry)) return b.attack ? 'strike' : 'turn'
  at(b, 'role.action', role, entry)
  if (awaited(b, event_type.action)) {
    const EventData = { atttype: entry.atttype, all_count: entry.all_count ?? 0 }
    addEvent(b, { Event: event_type.action, EventPlayer: entry.hero_id, EventData })
  }
  // The hooks and the event above may have killed the role that was about to act.
  if (isDead(role)) return 'turn'
  b.attack = PreAttack(b, role, entry)
  if (!b.attack) return 'turn'
  if (role.hero_id > 0 && entry.atttype !== att_type.lucky) b.atk_count++
  return 'strike'
}

phase('strike', (b) => {
  if (b.attack) strike(b, b.attack)
  // Cleared so that act does not take a finished attack for one that a hook has just prepared.
  b.attack = null
  return 'turn'
})

phase('after', (b) => {
  b.round_atk = []
  b.temp_atk = []
  do_rule(b, 'round_end')
  at(b, 'round.end')
  addEvent(b, { Event: event_type.roundEnd, EventPlayer: 0, EventData: { num: b.round_num } })
  // Comes last, so boss damage done by the round-end rules and hooks still belongs to this round.
  record_dmg(b)
  return 'gate'
})
