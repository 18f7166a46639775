/*
 * Raises the three lines of a custom suit and keeps track of the one suit in battle use. Replies
 * about growth pass through #raised and then #changed, a reset goes to #changed directly, and
 * there the dots, the power and the open pop-up are brought up to date. Choosing a battle suit has
 * its own path, since it moves the dots from one suit to another.
 */
import { retrv } from '#core/facade/proxies'
import { can_step } from '#core/growth/ladder'
import type { Id } from '#core/Main'
import type { Replies } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { answer, entry_by_state } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { state_changed } from '#core/views/changed'
import { BATTLE_SUITS, CUSTOM_FROM, SUIT_LINES, type SuitLine, suit_ladder } from './custom_rules'
import { battle_suit_choice, suit_growth, suit_renewal, suit_reset } from './outcomes'
import type { CustomSuitRecord } from './Suits'
import { spent } from './spent'

/** What each line is paid with, and the end of its red dot's key. */
const LINES = {
  level: { item: OZ_ITEM.xyjin, dot: 'up_lv_pj' },
  refine_level: { item: OZ_ITEM.yztp, dot: 'up_refine' },
  huoxin_level: { item: OZ_ITEM.hyjs, dot: 'up_hx' },
} as const

type Raised = Replies['SC_CLOTH_CUSTOM_LEVELUP']

const light_suit = (suit: Id, dot: string, lit: boolean): void => light(`cloth_custom_${suit}_${dot}`, lit)

/** Custom suits: how they grow, and which of them helps in battle. */
export class CustomSuits {
  /** The suit in battle use; 0 for none. */
  battleCloth = 0

  get zd_cloth(): CustomSuitRecord | undefined {
    return retrv('ClothesProxy').get_suit_skill_byid(this.battleCloth)
  }

  check_cloth_custom_open(): boolean {
    return retrv('ClothesProxy').cloth_count >= CUSTOM_FROM
  }

  /** Dots of what the battle suit can gain; without one, of the suits that could become it. */
  check_clothcustom_red(): void {
    const { zd_cloth } = this
    const wardrobe = retrv('ClothesProxy')
    // The suit may have changed since the last check, so each line is tested against the ladder
    // for its present state.
    for (const line of Object.keys(LINES) as SuitLine[])
      if (zd_cloth) light_suit(zd_cloth.suit_id, LINES[line].dot, can_step(suit_ladder[line](zd_cloth), zd_cloth[line]))
    // Once a battle suit exists this turns off the battle dot of all the others, complete or not.
    for (const { suit_id, type } of Object.values(wardrobe._suit_skill))
      if (type === BATTLE_SUITS) light_suit(suit_id, 'battle', !zd_cloth && wardrobe.check_suit_collect_byid(suit_id))
  }

  readonly cloth_custom_level = answer<'SC_CLOTH_CUSTOM_LEVELUP'>({
    [suit_growth.done]: (reply) => this.#raised('level', reply),
    other: entry_by_state('zbcustom11'),
  })

  readonly cloth_custom_refine = answer<'SC_CLOTH_CUSTOM_REFINEUP'>({
    [suit_growth.short]: 'zbcustom32',
    [suit_growth.done]: (reply) => this.#raised('refine_level', reply),
    other: entry_by_state('zbcustom11'),
  })

  readonly cloth_custom_hx = answer<'SC_CLOTH_CUSTOM_HXUP'>({
    [suit_renewal.bad]: 'hx07.0',
    [suit_renewal.top]: 'hx07.1',
    [suit_renewal.short]: 'hx07.2',
    [suit_renewal.done]: (reply) => this.#raised('huoxin_level', reply),
    other: 'hx07.3',
  })

  readonly cloth_custom_reset = answer<'SC_CLOTH_CUSTOM_RESET'>({
    [suit_reset.needless]: 'zbcustom07',
    [suit_reset.done]: ({ suit_id }) => {
      const suit = suit_id && retrv('ClothesProxy').get_suit_skill_byid(suit_id)
      if (!suit) return
      // The record is changed in place, so whoever holds it sees the reset at once.
      Object.assign(suit, SUIT_LINES)
      this.#changed(suit, { add: false })
    },
    [suit_reset.bad]: 'err01',
    [suit_reset.closed]: 'zbcustom27',
  })

  readonly cloth_custom_use = answer<'SC_CLOTH_CUSTOM_USE'>({
    [battle_suit_choice.done]: ({ suit_id }) => {
      if (!suit_id) return
      // The suit and the power must both be read before battleCloth changes, because zd_cloth
      // follows it.
      const { zd_cloth: old } = this
      const before = retrv('HeroProxy').teamzl
      // The check below lights the lines of the new suit alone, so the old one's dots have to be
      // put out here or they would stay lit.
      if (old) for (const { dot } of Object.values(LINES)) light_suit(old.suit_id, dot, false)
      this.battleCloth = suit_id
      // teamzl is read again with the new suit in place: from 5000 to 4800 add is false, while an
      // equal or higher power makes it true.
      retrv('HeroProxy').addzl({ add: retrv('HeroProxy').teamzl >= before })
      this.check_clothcustom_red()
      fronts.fresh_view('fresh_idx', 'ClothesCustomizeScreen')
      // The text differs between replacing a suit and choosing the first one.
      fronts.float(old ? Lang.zbcustom17 : Lang.zbcustom16)
    },
    other: entry_by_state('zbcustom15'),
  })

  #raised(line: SuitLine, { suit_id, level, costNum }: Raised): void {
    const suit = suit_id && retrv('ClothesProxy').get_suit_skill_byid(suit_id)
    if (!suit) return
    // The reply brings the new level, not the gain; 7.9 would be stored as 7.
    suit[line] = Math.trunc(level)
    // The server sends just a number, so the item it counts is taken from the line.
    awards.check_xh(spent({ costNum }, LINES[line].item))
    this.#changed(suit, { add: true })
  }

  #changed({ suit_id }: CustomSuitRecord, { add }: { add: boolean }): void {
    this.check_clothcustom_red()
    // A suit outside battle use does not touch the power.
    if (suit_id === this.battleCloth) retrv('HeroProxy').addzl({ add })
    // After a reset the pop-up is refreshed without a suit's id.
    fronts.fresh_view(add ? suit_id : undefined, 'ClothesCustStrengthAlert')
    state_changed()
  }
}
