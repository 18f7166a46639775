/*
 * Applies the server's answers about feeding and awakening the four kinds of hero seals. A
 * SealLine tells which fields of hero and answer belong to a kind, so fed and awakened serve all
 * four. Both go through changed first, which finds the seal or gives up, and then update that same
 * object on the hero. The public handlers choose the line and the texts for refusals. The feeding
 * ones also take one_key, which decides how the result is shown.
 */
import { retrv } from '#core/facade/proxies'
import { spend_items } from '#core/growth/spending'
import { fyin_type } from '#core/names/gear'
import type { Replies } from '#core/names/messages'
import type { Award, Open } from '#core/names/messages/fields'
import { OZ_NOTICE } from '#core/names/notices'
import { task_newtype } from '#core/names/player'
import { answer, error_with_state } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { texts } from '#core/tools/texts'
import { asked_hero } from '../asked_hero'
import { grow } from '../grow'
import { type HeroRecord, type Seal, seal_of } from '../record'
import { burning, late_seal_awakening, late_seal_feeding, seal_awakening, seal_feeding } from './outcomes'
import { EMPTY_SEAL, SEAL_LINES, type SealLine, seal_rules } from './seal_lines'

/** An answer names its seal, and tells its state as "level|progress|awakening". */
type SealReply = { state: number; items?: Award[]; type?: Open } & { [field: string]: Open }

/**
 * Sent as the type of the CHENGJIU_FINISH notice in count_levels.
 */
const LEVELS_OF_SEALS = 8

/**
 * The seal is the very object held by the hero, so writing to it changes the hero's record.
 */
interface Change {
  hero: HeroRecord
  id: number
  seal: Seal
}

/** Nothing for an answer that does not tell the seal's state. */
function changed({ field, id: key, text }: SealLine, reply: SealReply): Change | undefined {
  const hero = asked_hero()
  const id = Number(reply[key])
  // A missing or zero seal id, or an empty state text, ends it before an empty seal could be added
  // to the hero.
  if (!hero || !id || !reply[text]) return undefined
  // A first answer for this id adds a copy of EMPTY_SEAL. Without the copy, later changes to the
  // seal would write into the shared constant and show up in other new seals.
  hero[field][id] ??= { ...EMPTY_SEAL }
  return { hero, id, seal: hero[field][id] }
}

const no_silver = (): void => fronts.float(texts.format(Lang.scfy007, Lang.ybi))

/**
 * The first two notices carry the number of levels gained, while the last just names its task
 * type.
 */
function count_levels(gained: number): void {
  fronts.notice(OZ_NOTICE.CHENGJIU_FINISH, { type: LEVELS_OF_SEALS, num: gained })
  fronts.notice(OZ_NOTICE.SHITU_TASK, { type: 'addseal', num: gained })
  fronts.notice(OZ_NOTICE.MAINTASK_FINISH, { type: task_newtype.h_fy })
}

/** A seal was fed: by her choice, or as far as the one key went. */
function fed(line: SealLine, type: string, reply: SealReply, one_key: boolean): void {
  const change = changed(line, reply)
  if (!change) return
  const { hero, id, seal } = change
  // This has to be a copy taken now, because the seal is overwritten in place on the next line and
  // the old level would be lost.
  const before = { id, ...seal }
  // The change is passed to grow as a function, so that power can be taken on both sides of it;
  // the two figures are shown below.
  const { oldzl, newzl } = grow(hero, () => Object.assign(seal, seal_of(reply[line.text])))
  spend_items(awards.arr2cost(reply.items))
  // Seals of this one kind count towards the tasks. Going from level 3 to 5 reports 2, and feeding
  // that adds just progress reports 0.
  if (line.kind === fyin_type.rjue) count_levels(seal.level - before.level)
  fronts.notice(OZ_NOTICE.FRESH_CHERO, { type, soul: reply })
  if (one_key) fronts.close_pop('FYYJAlert')
  // The result view needs both one_key and a new level. One key from level 3 to 5 opens it; one
  // key that stays at 3 with more progress gets the short text and the power change instead.
  if (one_key && seal.level !== before.level)
    fronts.pop_view('HeroFYTP2View', { type: line.kind, zl: [oldzl, newzl, hero], item: [before, { id, ...seal }] })
  else {
    fronts.float(Lang.fz012)
    retrv('HeroProxy').check_zl_tishi(oldzl, newzl, hero)
  }
}

/** A seal has awakened: its levels go on. The server may name the stones that it took. */
function awakened(line: SealLine, reply: SealReply, stone = 0): void {
  const change = changed(line, reply)
  if (!change) return
  const { hero, id, seal } = change
  const { juexing } = seal_of(reply[line.text])
  // Awakening can only go up. A repeated answer with the same value stops here, before its cost is
  // spent a second time.
  if (juexing <= seal.juexing) return
  // The price is that of the step from the current awakening, so it must be read before
  // seal.juexing is overwritten below.
  const cost = seal_rules(line, id, hero.mid).awakening(seal.juexing)
  // With a stone named, each cost entry keeps its number but takes the stone's id: 5 of the
  // table's item become 5 of that stone. Stone 0 leaves the cost as it is.
  spend_items(stone ? cost.map((entry) => ({ ...entry, id: stone })) : cost)
  // Just the awakening is taken from the answer; the seal's level and progress stay as they were.
  seal.juexing = juexing
  fronts.notice(OZ_NOTICE.HERO_JX_EF)
}

const { rjue, hshi, bs, holy } = fyin_type

/** What is said when a seal of ice or a holy one can't be fed, or awakened. */
const LATE_FEEDING = {
  [late_seal_feeding.top]: 'scfy011',
  [late_seal_feeding.short]: 'scfy006',
  [late_seal_feeding.unknown]: 'err01',
  [late_seal_feeding.too_poor]: 'p0036',
  other: error_with_state,
} as const
const LATE_AWAKENING = {
  [late_seal_awakening.no_hero]: 'h0093',
  [late_seal_awakening.unknown]: 'h0093',
  [late_seal_awakening.early]: 'scfy014',
  [late_seal_awakening.short]: 'scfy016',
  [late_seal_awakening.locked]: 'scfy017',
  [late_seal_awakening.too_poor]: jumps.offer_silver,
  other: error_with_state,
} as const

/** What the server says of the seals of heroes. */
export class Seals {
  /**
   * The handlers are built anew on each call, because the finished one must know this call's
   * one_key.
   */
  hero_fyup(reply: Replies['SC_CHERO_FYUP'], one_key = false): void {
    answer<'SC_CHERO_FYUP'>({
      [seal_feeding.unknown]: 'h0000',
      [seal_feeding.short]: 'h0001',
      [seal_feeding.top]: 'scfy004',
      [seal_feeding.early]: 'scfy005',
      [seal_feeding.short_5]: 'scfy006',
      [seal_feeding.used_up]: 'scfy008',
      [seal_feeding.done]: () => fed(SEAL_LINES[rjue], 'fy', reply, one_key),
      // Type 1 leads to the zijin offer; other types just float the text for missing silver.
      [seal_feeding.too_poor]: ({ type }) => (type === 1 ? jumps.offer_zijin() : no_silver()),
    })(reply)
  }

  hero_hsup(reply: Replies['SC_CHERO_HSUP'], one_key = false): void {
    answer<'SC_CHERO_HSUP'>({
      [seal_feeding.unknown]: 'hshi3',
      [seal_feeding.short]: 'h0001',
      [seal_feeding.top]: 'scfy027',
      [seal_feeding.early]: 'scfy028',
      [seal_feeding.short_5]: 'scfy006',
      [seal_feeding.done]: () => fed(SEAL_LINES[hshi], 'hs', reply, one_key),
      [seal_feeding.too_poor]: no_silver,
      [seal_feeding.used_up]: null,
    })(reply)
  }

  hero_bsup(reply: Replies['SC_ICE_QH'], one_key = false): void {
    // The kind's own finished handler is added to the refusals that it shares with the holy seals.
    answer<'SC_ICE_QH'>({ ...LATE_FEEDING, [late_seal_feeding.done]: () => fed(SEAL_LINES[bs], 'bs', reply, one_key) })(
      reply,
    )
  }

  hero_holyup(reply: Replies['SC_HOLY_QH'], one_key = false): void {
    answer<'SC_HOLY_QH'>({
      ...LATE_FEEDING,
      [late_seal_feeding.done]: () => fed(SEAL_LINES[holy], 'holy', reply, one_key),
    })(reply)
  }

  hero_fyjx = answer<'SC_CHERO_FYJX'>({
    [seal_awakening.unknown]: 'h0093',
    [seal_awakening.early]: 'scfy014',
    [seal_awakening.twice]: 'scfy015',
    [seal_awakening.short]: 'scfy016',
    [seal_awakening.locked]: 'scfy017',
    [seal_awakening.too_poor]: jumps.offer_silver,
    // Of the four awakenings, this one passes on the item that the server names; the others pay
    // what the table says.
    [seal_awakening.done]: (reply) => awakened(SEAL_LINES[rjue], reply, reply.item_id),
  })

  hero_hsjx = answer<'SC_CHERO_HSJX'>({
    [seal_awakening.unknown]: 'h0093',
    [seal_awakening.early]: 'scfy014',
    [seal_awakening.twice]: 'scfy027',
    [seal_awakening.short]: 'scfy016',
    [seal_awakening.locked]: 'scfy017',
    [seal_awakening.too_poor]: jumps.offer_silver,
    [seal_awakening.done]: (reply) => awakened(SEAL_LINES[hshi], reply),
  })

  hero_bsjx = answer<'SC_ICE_JX'>({
    ...LATE_AWAKENING,
    [late_seal_awakening.done]: (reply) => awakened(SEAL_LINES[bs], reply),
  })

  hero_holyjx = answer<'SC_HOLY_JX'>({
    ...LATE_AWAKENING,
    [late_seal_awakening.done]: (reply) => awakened(SEAL_LINES[holy], reply),
  })

  /** Spare equipment has become ashes, which come as an award. */
  hero_djfj = answer<'SC_HERO_DJFJ'>({
    [burning.bad]: 'err01',
    [burning.short]: 'h0001',
    [burning.done]: ({ items }) => {
      spend_items(awards.arr2cost(items))
      fronts.close_pop('HeroDjfj')
    },
  })
}
