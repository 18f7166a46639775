/*
 * Keeps the player's heir skills by type and the highest slot bought for each kind of hero, and
 * handles the server's replies about both. The mid and pos inside each skill record say who wears
 * it and where, with mid 0 for a free one, so slot lists, free lists and red dots are worked out
 * from those records and nothing else has to be kept in step. Prices and the best choice come from
 * heir_rules. A successful reply updates the records before power, dots or views are refreshed,
 * because those read the new state.
 */
import { get_hero } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { Lang, type Texts, text_of } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { lists } from '#core/tools/lists'
import { texts } from '#core/tools/texts'
import { shaped_all } from '../shaped'
import { advance_ladder, best_for, open_slots, SLOTS, slot_price, star_ladder, taught } from './heir_rules'
import { heir_advance, heir_advance_reset, heir_slot, heir_star, heir_star_reset, heir_wearing } from './outcomes'
import { type HeirSkillRecord, type LateLines, new_heir_skill } from './records'

/** A place for an heir skill on a hero. */
export interface HeirSlot {
  /**
   * The kind of hero, not the id of her record; the red dots are named by the record id instead.
   */
  mid: number
  /**
   * Counts from 1 and matches the pos of the skill that lies here.
   */
  order: number
  /**
   * Absent while the slot is empty.
   */
  type?: number
  /**
   * Only an open, empty slot can have the hint, and only while the hero's own skill dot is lit.
   */
  ts: boolean
  islock: boolean
  /**
   * Empty for an open slot.
   */
  cost: ReturnType<typeof slot_price>
}

/** Requests and answers for the slots. */
enum zp {
  /**
   * These values, 0 to 3 in this order, travel as the type of CS_CCSKILL_ZP and are matched
   * against the type in its reply, so moving or inserting an entry changes the protocol.
   */
  equip,
  take_off,
  one_key,
  take_off_all,
}
/**
 * Both ways of putting on share a text; a one-key reply that pushed out another skill uses
 * ccskill23 instead.
 */
const SAID: Record<zp, keyof Texts> = {
  [zp.equip]: 'ccskill19',
  [zp.take_off]: 'ccskill20',
  [zp.one_key]: 'ccskill19',
  [zp.take_off_all]: 'ccskill22',
}

/** Skills that heirlooms pass on, and the slots that heroes have for them. */
export class HeirSkills {
  /** By type. */
  heir_skill: Record<string, HeirSkillRecord> = keyed()
  /** Kind of hero > the highest slot that was bought. */
  unlock_ccs_cfg: Record<string, number> = keyed()
  /** A skill that an heirloom has just raised, until the player was told. */
  ccskill_change_info: { type: number; level_old: number; level_new: number } | undefined = undefined

  init_heir_skills({ heir_skill, unlock_ccs_cfg }: Partial<LateLines>): void {
    // A part that the message lacks leaves the present state as it is, so either half can arrive
    // alone.
    if (heir_skill) this.heir_skill = lists.arr2obj(shaped_all(new_heir_skill, heir_skill), 'type')
    if (unlock_ccs_cfg) this.unlock_ccs_cfg = keyed(lists.int_obj(unlock_ccs_cfg))
  }

  get heir_skill_arr(): HeirSkillRecord[] {
    return Object.values(this.heir_skill)
  }
  /** Is one of them on no hero? */
  get has_ccskill(): boolean {
    return this.get_ccskill_by_mid(0).length > 0
  }
  /** Those of a hero, or with 0 the free ones. */
  get_ccskill_by_mid(mid: Id): HeirSkillRecord[] {
    return this.heir_skill_arr.filter((skill) => skill.mid === Number(mid))
  }

  /** An heirloom has reached a better level, and with it the skill that it teaches. */
  heirloom_taught(hl_id: number): void {
    const heirlooms = Object.values(retrv('HeroProxy').heirloom)
    // The call with level 1 serves only to learn which types this heirloom teaches. The level
    // itself is taken over all heirlooms in HeroProxy, so the improved heirloom has to be stored
    // there before this runs.
    for (const [type] of taught([{ hl_id, level: 1 }])) {
      const level_new = taught(heirlooms).get(type) ?? 0
      const skill = this.heir_skill[type]
      // Read before the record is replaced, or the old level would be lost; a type not held so far
      // counts as 0. With several types, the last one remains here.
      this.ccskill_change_info = { type, level_old: skill?.level ?? 0, level_new }
      // Later spreads win: defaults first, then what the skill already had, such as wearer and
      // stars, then the new level.
      this.heir_skill[type] = { ...new_heir_skill(), ...skill, type, level: level_new }
    }
    this.#check_team()
  }

  /** The slots of a hero. Its skills move together, so that the free ones are the last. */
  get_heir_skill_zp(mid: Id): HeirSlot[] {
    // The filter has made a new array, so sorting it does not disturb the store.
    const skills = this.get_ccskill_by_mid(mid).sort((a, b) => a.pos - b.pos)
    const red = fronts.get_tishi(`bbu_battle_${retrv('HeroProxy').get_hero_by_mid(mid)?.id}_skill_cc`)
    const open = open_slots(this.unlock_ccs_cfg, mid)
    return Array.from({ length: SLOTS }, (_, place) => {
      const order = place + 1
      const skill = skills[place]
      // Reading the slots also writes to the records: skills at pos 1 and 3 come out as 1 and 2,
      // and the gap moves to the end.
      if (skill) skill.pos = order
      // With 2 open slots, orders 1 and 2 are usable, and each later one is locked and shows the
      // price of slot 3.
      const islock = order > open
      return {
        mid: Number(mid),
        order,
        islock,
        ts: !skill && !islock && !!red,
        // Whichever lock she taps, the next slot opens.
        cost: islock ? slot_price(open + 1) : [],
        ...(skill && { type: skill.type }),
      }
    })
  }

  /** Puts the best skills on a hero. */
  ccskill_yjzp(mid: Id = retrv('HeroProxy').get_chero_info()?.mid ?? 0): void {
    const best = best_for(this.heir_skill_arr, Number(mid), open_slots(this.unlock_ccs_cfg, mid))
    // A request goes out only if at least one chosen skill is free now; otherwise the hero would
    // gain nothing new.
    if (best.some((skill) => !skill.mid)) fronts.cs_data({ t: OZ_NETS.CS_CCSKILL_ZP, mid, type: zp.one_key })
    else fronts.float(Lang.ccskill18)
  }

  /** Takes them all off. */
  ccskill_yjxx(mid: Id = retrv('HeroProxy').get_chero_info()?.mid ?? 0): void {
    if (this.get_ccskill_by_mid(mid).length) fronts.cs_data({ t: OZ_NETS.CS_CCSKILL_ZP, mid, type: zp.take_off_all })
    else fronts.float(texts.format(Lang.heir_none_on, get_hero(Number(mid))?.hero_name))
  }

  /** Lights the dot of a hero who has an open slot while a skill is free. */
  ccskill_red_check(id: Id): void {
    const hero = retrv('HeroProxy').get_chero_info(id)
    if (!hero) return
    // Counts worn skills against open slots, so positions need not be closed up first.
    const free = this.get_ccskill_by_mid(hero.mid).length < open_slots(this.unlock_ccs_cfg, hero.mid)
    light(`bbu_battle_${id}_skill_cc`, free && this.has_ccskill, { kept: true })
  }

  #check_team(): void {
    // A free skill or a new slot can concern several heroes, so the whole lineup is checked again.
    for (const id of retrv('HeroProxy').get_team(1)) this.ccskill_red_check(id)
  }

  ccskill_zp = answer<'SC_CCSKILL_ZP'>({
    [heir_wearing.bad]: 'err01',
    [heir_wearing.no_hero]: 'err01',
    [heir_wearing.unfit]: 'err01',
    [heir_wearing.no_slot]: 'ccskill17',
    [heir_wearing.nothing]: 'ccskill18',
    [heir_wearing.nothing_5]: 'ccskill18',
    // Skills and places are parallel lists: types "4|7" with places "1|2" put skill 4 in slot 1
    // and skill 7 in slot 2. When skills are taken off, the places are ignored.
    [heir_wearing.done]: ({ type: done, skill: types, pos: places }, { request: { mid, type: asked } }) => {
      if (types === undefined || !mid) return
      const type: zp = done ?? Number(asked)
      // Has to be read before the loop, as the power shown afterwards is compared with it.
      const before = retrv('HeroProxy').teamzl
      const puts_on = type === zp.equip || type === zp.one_key
      const pos = String(places).split('|').map(Number)
      let replaced = false
      for (const [place, each] of String(types).split('|').entries()) {
        const skill = this.heir_skill[each]
        if (!skill) continue
        // Looked up anew for each entry, because earlier entries may have moved skills. One that
        // is pushed out here and named later in the list is put on again by its own entry.
        const there = puts_on && this.get_ccskill_by_mid(mid).find((other) => other.pos === pos[place])
        // A skill that already sits in its place must not be freed or counted as replaced.
        if (there && there !== skill) {
          there.mid = 0
          there.pos = 0
          replaced = true
        }
        Object.assign(skill, puts_on ? { mid: Number(mid), pos: pos[place] } : { mid: 0, pos: 0 })
      }
      fronts.float(text_of(type === zp.one_key && replaced ? 'ccskill23' : SAID[type]))
      retrv('HeroProxy').check_zl_tishi(before)
      this.#check_team()
      fronts.close_pop('CCSkillXQView')
    },
  })

  ccskill_unlock = answer<'SC_CCSKILL_UNLOCK'>({
    [heir_slot.bad]: 'err01',
    [heir_slot.short]: 'ccskill34.1',
    [heir_slot.done]: (_, { request: { mid } }) => {
      if (!mid) return
      // Fixed before the map is written, since open_slots reads that map: with 2 open, slot 3 is
      // paid for and then stored.
      const hole = open_slots(this.unlock_ccs_cfg, mid) + 1
      awards.check_xh(slot_price(hole))
      this.unlock_ccs_cfg[mid] = hole
      this.#check_team()
    },
  })

  /** A skill has changed; the power is told when it counts in the main lineup. */
  #changed({ type = 0 }: { type?: Id | undefined }, changes: Partial<HeirSkillRecord>, body: 'sj' | 'cz' | 'jj'): void {
    const skill = this.heir_skill[type]
    if (!skill) return
    Object.assign(skill, changes)
    const heroes = retrv('HeroProxy')
    // A free skill, or one on a hero outside the lineup, changes no power worth telling; a reset
    // passes add as false.
    if (skill.mid && heroes.check_in_team_bymid(skill.mid)) heroes.addzl({ add: body !== 'cz' })
    fronts.fresh_view({ type: body, skill: skill.type }, 'CCSkillXQView')
  }

  ccskill_star = answer<'SC_CCSKILL_STAR'>({
    [heir_star.unknown]: 'err01',
    [heir_star.top]: 'xy00025',
    [heir_star.short]: 'ccskill24',
    [heir_star.done]: ({ shine }, { request }) => {
      // Written this way round so that a missing star is refused as well as 0.
      if (!(shine > 0)) return
      // The reply names the star reached, so star 3 is charged as the step from 2 to 3.
      awards.check_xh(star_ladder().cost(shine - 1, shine))
      this.#changed(request, { shine }, 'sj')
    },
  })

  ccskill_cz = answer<'SC_CCSKILL_CZ'>({
    [heir_star_reset.unknown]: 'err01',
    [heir_star_reset.needless]: 'sunvo16',
    [heir_star_reset.done]: (_, { request }) => this.#changed(request, { shine: 0 }, 'cz'),
  })

  ccskill_jj = answer<'SC_CCSKILL_JJ'>({
    [heir_advance.unknown]: 'err01',
    [heir_advance.top]: 'xy00025',
    [heir_advance.few_stars]: 'ccskill48',
    [heir_advance.short]: 'ccskill43',
    [heir_advance.done]: ({ advance }, { request }) => {
      // An unadvanced skill stands at 1, so the lowest step that can be paid is from 1 to 2.
      if (!(advance > 1)) return
      awards.check_xh(advance_ladder().cost(advance - 1, advance))
      this.#changed(request, { advance }, 'jj')
    },
  })

  ccskill_jjcz = answer<'SC_CCSKILL_JJCZ'>({
    [heir_advance_reset.unknown]: 'err01',
    [heir_advance_reset.needless]: 'ccskill44',
    // Back to 1, the starting value, whereas stars go back to 0.
    [heir_advance_reset.done]: (_, { request }) => this.#changed(request, { advance: 1 }, 'cz'),
  })
}
