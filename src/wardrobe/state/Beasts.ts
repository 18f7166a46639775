/*
 * Keeps her beasts and unreal heroes of space in step with the server. A full list replaces both
 * maps; after that, each reply about one companion is checked, its cost is handed to awards, the
 * record is changed in place, and the red dots are worked out again from the new levels. Most
 * steps on an owned companion share raise, whose false result tells the caller to skip pop-ups and
 * power. Replies other than done map to the key of a text and change nothing here.
 */
import { get_hero } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { can_step, type Ladder } from '#core/growth/ladder'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import type { Replies } from '#core/names/messages'
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { lists } from '#core/tools/lists'
import { spirits } from '#core/tools/spirits'
import { texts } from '#core/tools/texts'
import { assist, assist_word, assisting } from './assist'
import {
  type BeastRecord,
  beast_lines,
  is_withdrawn,
  marked_as,
  new_beast,
  new_hero,
  stage_at,
  type UnrealHeroRecord,
  unreal_hero_lines,
} from './companions'
import {
  beast_advance,
  beast_growth,
  beast_help,
  beast_reset,
  beast_stars,
  beast_talent,
  beast_unlocking,
  unreal_hero_advance,
  unreal_hero_growth,
  unreal_hero_help,
  unreal_hero_unlocking,
} from './outcomes'
import { type Paid, spent } from './spent'

const wardrobe = () => retrv('ClothesProxy')

type BeastAnswer = Paid & { unreal_beast_id: number }

/** The beast or hero has changed, if she has it. */
function raise<T extends object>(companion: T | undefined, paid: Paid, fields: Partial<T>): boolean {
  // Both checks come before the cost, so a reply for a companion she lacks, or one with a missing
  // or non-numeric field, changes nothing at all. With { level: undefined }, for example, the old
  // level stays and the caller gets false.
  if (!companion || Object.values(fields).some((value) => !Number.isFinite(value))) return false
  awards.check_xh(spent(paid))
  Object.assign(companion, fields)
  wardrobe().check_spacebeast_red()
  return true
}

/**
 * The reply serves twice, for the id and for the cost; the fields are given apart because their
 * names in the reply often differ from those in the record.
 */
const raise_beast = (reply: BeastAnswer, fields: Partial<BeastRecord>): boolean =>
  raise(wardrobe().space_beast[reply.unreal_beast_id], reply, fields)

const raise_hero = (reply: Paid & { hero_id: number }, fields: Partial<UnrealHeroRecord>): boolean =>
  raise(wardrobe().space_hero[reply.hero_id], reply, fields)

/** A step that a pop-up celebrates, which then shows the power. */
function celebrate_beast(reply: BeastAnswer, type: BeastStep, fields: Partial<BeastRecord>): void {
  // Without a changed record there is nothing to celebrate.
  if (!raise_beast(reply, fields)) return
  fronts.pop_view('SpaceBeastSXAlert', { id: reply.unreal_beast_id, type })
}

export type BeastStep = 'spacebeastsx' | 'spacebeasttf' | 'spacebeasthlin' | 'spacehero'

function level_beast(reply: Replies['SC_SPACEBEAST_LVUP']): void {
  const { unreal_beast_id: id } = reply
  // Must be read before raise_beast, which overwrites the level in this same record; read later,
  // old and new would be equal and no new stage would ever be noticed.
  const old = wardrobe().space_beast[id]?.level ?? 0
  const level = reply.level
  if (!raise_beast(reply, { level })) return
  const stage = stage_at(id, level)
  // The effect and its pop-up belong to a new stage. A level within the same stage passes over
  // them and just has the power worked out again.
  if (stage_at(id, old) !== stage) {
    retrv('TempleProxy').add_geff(marked_as(id), stage)
    fronts.pop_view('SpaceWingRes', { old, new: level, type: 'beast', id })
  }
  retrv('HeroProxy').addzl()
}

/** The beasts and the unreal heroes of space. */
export class Beasts {
  space_beast: Record<string, BeastRecord> = keyed()
  space_hero: Record<string, UnrealHeroRecord> = keyed()

  /**
   * Undefined while no beast assists.
   */
  get assist_unreal_beast_id(): number | undefined {
    return assisting(this.space_beast)?.unreal_beast_id
  }

  get assist_unreal_hero_id(): number | undefined {
    return assisting(this.space_hero)?.hero_id
  }

  /** Her companions as power and battles read them. */
  get companions() {
    // The lists are new on each read, but they hold the wardrobe's own records, so a caller that
    // changes one changes her companion.
    const { pets, space_beast, space_hero, space_shengqi } = wardrobe()
    return {
      pet_infos: Object.values(pets),
      space_beast: Object.values(space_beast),
      unrealHeroData: Object.values(space_hero),
      space_shengqi: Object.values(space_shengqi),
    }
  }

  readonly space_beast_main = answer<'SC_SPACEBEAST_MAIN'>({
    [plain_outcome.done]: ({ ownList, unrealHero, unrealSacred }) => {
      // A reply without ownList leaves everything as it was, while an empty list clears the
      // beasts.
      if (!ownList) return
      const own = wardrobe()
      // The defaults come first and the sent fields over them, so whatever the server leaves out
      // still has a value.
      own.space_beast = lists.arr2obj(
        ownList.map((sent) => ({ ...new_beast(sent.unreal_beast_id), ...sent })),
        'unreal_beast_id',
      )
      // Here a missing list does count as empty, as it does for the hallows below.
      own.space_hero = lists.arr2obj(
        (unrealHero ?? []).map((sent) => ({ ...new_hero(sent.hero_id), ...sent })),
        'hero_id',
      )
      own.init_hallows(unrealSacred ?? [])
      own.check_spacebeast_red()
    },
    [plain_outcome.refused]: null,
  })

  readonly space_beast_jfeng = answer<'SC_SPACEBEAST_JF'>({
    [beast_unlocking.bad]: 'err01',
    [beast_unlocking.bad_1]: 'err01',
    [beast_unlocking.short]: 'beast05',
    [beast_unlocking.short_3]: 'beast05',
    [beast_unlocking.done]: (reply) => {
      const { unreal_beast_id: id } = reply
      // Without an id nothing is paid or added.
      if (!id) return
      awards.check_xh(spent(reply))
      // raise would turn this down, as she has no record of the beast yet; a fresh one is put in
      // its place in the map. The dots are checked afterwards because they read its level.
      wardrobe().space_beast[id] = new_beast(id)
      retrv('TempleProxy').add_geff(marked_as(id), 1)
      wardrobe().check_spacebeast_red()
      fronts.fresh_view('jfeng', 'SpaceBeastScreen')
    },
  })

  readonly space_hero_jfeng = answer<'SC_SPACEHERO_JF'>({
    [unreal_hero_unlocking.bad]: 'err01',
    [unreal_hero_unlocking.unknown]: 'beast27',
    [unreal_hero_unlocking.twice]: 'beast16',
    [unreal_hero_unlocking.short]: 'beast05',
    [unreal_hero_unlocking.short_4]: 'beast05',
    [unreal_hero_unlocking.done]: ({ unlockCost, heroData }) => {
      if (!heroData?.hero_id) return
      // This reply names its cost unlockCost, so it is renamed to the cost that spent is given.
      awards.check_xh(spent({ cost: unlockCost }))
      // Unlike a new beast, the hero arrives with data of its own, which goes over the defaults.
      wardrobe().space_hero[heroData.hero_id] = { ...new_hero(heroData.hero_id), ...heroData }
      wardrobe().check_spacebeast_red()
      fronts.fresh_view('jfeng', 'SpaceBeastScreen')
    },
  })

  readonly space_beast_lvup = answer<'SC_SPACEBEAST_LVUP'>({
    [beast_growth.bad]: 'err01',
    [beast_growth.locked]: 'templetest008',
    [beast_growth.short]: 'xy00007',
    [beast_growth.top]: 'beast07',
    [beast_growth.done]: level_beast,
  })

  readonly space_hero_lvup = answer<'SC_SPACEHERO_LVUP'>({
    [unreal_hero_growth.locked]: 'templetest008',
    [unreal_hero_growth.short]: 'xy00007',
    [unreal_hero_growth.bad]: 'err01',
    [unreal_hero_growth.bad_3]: 'err01',
    [unreal_hero_growth.top]: 'beast07',
    [unreal_hero_growth.top_5]: 'beast07',
    [unreal_hero_growth.done]: (reply) => {
      // Heroes have no stages to compare here, so a new level leads straight to the power.
      if (!raise_hero(reply, { level: reply.level })) return
      retrv('HeroProxy').addzl()
    },
  })

  readonly space_beast_sx = answer<'SC_SPACEBEAST_SX'>({
    [beast_stars.bad]: 'err01',
    [beast_stars.bad_1]: 'err01',
    [beast_stars.top]: 'xinwu069',
    [beast_stars.bad_3]: 'err01',
    [beast_stars.short]: 'beast12',
    [beast_stars.too_poor]: 'p0036',
    [beast_stars.done]: (reply) => celebrate_beast(reply, 'spacebeastsx', { star: reply.star }),
  })

  readonly space_beast_tfsx = answer<'SC_SPACEBEAST_TFSX'>({
    [beast_talent.bad]: 'err01',
    [beast_talent.bad_1]: 'err01',
    [beast_talent.top]: 'xinwu069',
    [beast_talent.short]: 'beast12',
    [beast_talent.too_poor]: 'p0036',
    // The reply says newStar where the record says talent_star.
    [beast_talent.done]: (reply) => celebrate_beast(reply, 'spacebeasttf', { talent_star: reply.newStar }),
  })

  readonly space_beast_hlin = answer<'SC_SPACEBEAST_HL'>({
    [beast_advance.done]: ({ unreal_beast_id, to_advance, need }) => {
      // raise makes this check too, but only after the cost below would already have been booked.
      if (!wardrobe().space_beast[unreal_beast_id]) return
      // The cost comes as a list in need, and entries with an id of 0 are dropped: of ids 7 and 0,
      // just 7 is passed on.
      awards.check_xh((need ?? []).filter(({ id }) => id))
      // Only the id is handed on, without need, as the cost has been dealt with above.
      celebrate_beast({ unreal_beast_id }, 'spacebeasthlin', { hl_advance: to_advance })
    },
    [beast_advance.bad]: 'err01',
    [beast_advance.locked]: 'beast18',
    [beast_advance.top]: 'mayfly25',
    [beast_advance.short]: 'beasthl04',
  })

  readonly space_hero_sx = answer<'SC_SPACEHERO_SX'>({
    [unreal_hero_advance.bad]: 'err01',
    [unreal_hero_advance.locked]: 'beast18',
    [unreal_hero_advance.top]: 'beast17',
    [unreal_hero_advance.short]: 'beast19',
    [unreal_hero_advance.too_poor]: 'p0036',
    [unreal_hero_advance.done]: (reply) => {
      // celebrate_beast looks in the map of beasts, so the hero's pop-up is opened from here.
      if (!raise_hero(reply, { advance: reply.newAdvance })) return
      fronts.pop_view('SpaceBeastSXAlert', { id: reply.hero_id, type: 'spacehero' })
    },
  })

  readonly space_beast_zz = answer<'SC_SPACEBEAST_ZZ'>({
    [beast_help.bad]: 'err01',
    [beast_help.locked]: 'templetest008',
    [beast_help.bad_2]: 'err01',
    [beast_help.bad_3]: 'err01',
    [beast_help.done]: ({ unreal_beast_id: id, is_assist }) => {
      const beast = wardrobe().space_beast[id]
      // The message below needs the beast's level for its name, so a beast she lacks ends it here.
      if (!beast) return
      assist(wardrobe().space_beast, id, is_assist)
      // A beast is named by its id and level together; the hero further down is named by the id
      // alone.
      fronts.float(texts.format(Lang.beast06, assist_word(is_assist), spirits.get_unreal_name(id, beast.level)))
    },
  })

  readonly space_hero_zz = answer<'SC_SPACEHERO_ZZ'>({
    [unreal_hero_help.locked]: 'templetest008',
    [unreal_hero_help.bad]: 'err01',
    [unreal_hero_help.done]: ({ hero_id: id, is_assist }) => {
      if (!wardrobe().space_hero[id]) return
      assist(wardrobe().space_hero, id, is_assist)
      fronts.float(texts.format(Lang.beast30, assist_word(is_assist), get_hero(id)?.hero_name))
    },
  })

  readonly space_beast_reset = answer<'SC_SPACEBEAST_RESET'>({
    [beast_reset.unknown]: 'pick010',
    [beast_reset.bad]: 'err01',
    [beast_reset.needless]: 'space32',
    [beast_reset.done]: ({ unreal_beast_id, level }) => {
      // raise carries a fall just as well: it writes any finite level, and with no cost in this
      // reply it is given the id alone.
      if (!raise_beast({ unreal_beast_id }, { level })) return
      retrv('HeroProxy').addzl({ add: false })
    },
  })

  /** Unlocking and levels have red dots. */
  check_spacebeast_red(): void {
    // Without the table the dots stay as they were.
    if (!ApiTool.getAPI2('UNREALBEAST')) return
    // A companion she lacks has no level and counts as 0, so unlocking is tested as the first step
    // of the same ladder. Beast 12 would light cloth_space_beast_12.
    const light_kind = (kind: string, id: Id, line: Ladder, level = 0): void =>
      light(`cloth_space_${kind}_${id}`, can_step(line, level))
    // All rows are gone through, not just her own beasts, so that those she could unlock get a dot
    // too; withdrawn ones are passed over.
    for (const row of ApiTool.getAPI('UNREALBEAST'))
      if (!is_withdrawn(row.id)) light_kind('beast', row.id, beast_lines.level(row), this.space_beast[row.id]?.level)
    for (const row of ApiTool.getAPI('UNREALHERO'))
      light_kind('hero', row.hero_id, unreal_hero_lines.level(row), this.space_hero[row.hero_id]?.level)
  }
}
