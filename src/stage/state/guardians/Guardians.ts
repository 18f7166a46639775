/*
 * Keeps the guardian beasts that she owns in guard_infos, by their id, and applies the server's
 * answers to them. init_guardians fills the record and waking adds one beast to it. Feeding,
 * stars, talents and resets go through raise_beast, which checks beast and fields before it counts
 * the cost and changes anything. What follows, such as marks, dots, power or a pop-up, happens
 * only when raise_beast has answered with the beast.
 */
import { retrv } from '#core/facade/proxies'
import { can_step } from '#core/growth/ladder'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import type { Replies } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards, type Paid } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { lists } from '#core/tools/lists'
import { assist, assisting } from '#wardrobe/state/assist'
import { temple_dots } from '../dots'
import { WORSHIPPER } from './adds'
import { beast_stars } from './lines'
import {
  guardian_aid,
  guardian_feeding,
  guardian_reset,
  guardian_star,
  guardian_talent,
  guardian_waking,
} from './outcomes'
import { type GuardRecord, new_guardian } from './records'

/** The task of the day that a fed beast fulfils. */
const FEEDING = 38

/** The guardian beasts that she owns. */
export class Guardians {
  guard_infos: Record<string, GuardRecord> = keyed()

  init_guardians({ beast }: Replies['SC_TEMPLE_MAIN']): void {
    // The fields sent lie over those of new_guardian, so one that the reply leaves out keeps its
    // starting value. beast_id becomes id, the key of the record.
    const owned = (beast ?? []).map(({ beast_id, ...sent }) => ({ ...new_guardian(beast_id), ...sent, id: beast_id }))
    this.guard_infos = lists.arr2obj(owned, 'id')
    this.check_guard_red()
  }

  /** The beast that helps in battle. */
  get guard_assist_id(): number | undefined {
    return assisting(this.guard_infos)?.id
  }

  /** The beast has changed, if she has it. */
  raise_beast(id: Id, fields: Partial<GuardRecord>, paid: Paid | undefined): GuardRecord | undefined {
    const beast = this.guard_infos[id]
    // One undefined field refuses the whole change, before the cost is counted. 0 is let through,
    // as guard_lvcz needs for exp.
    if (!beast || Object.values(fields).some((value) => value === undefined)) return undefined
    awards.check_xh(paid)
    Object.assign(beast, fields)
    this.check_guard_red()
    return beast
  }

  readonly guard_js = answer<'SC_GUARD_JS'>({
    [guardian_waking.done]: ({ info }) => {
      const { beast_id: id, equip } = info ?? {}
      if (!id) return
      awards.check_xh(equip ?? [])
      // The beast must be in the record before the dots are checked: check_guard_red tells by it
      // whether to light the dot for unlocking or the one for a star.
      this.guard_infos[id] = new_guardian(id)
      const temple = retrv('TempleProxy')
      // A beast that has just woken has the effect of its first star to show.
      temple.add_geff(id, 1)
      if (id === WORSHIPPER) temple.can_jibai = true
      temple.check_worship_red()
      temple.check_trials_red()
      this.check_guard_red()
      retrv('HeroProxy').addzl()
    },
    [guardian_waking.bad]: 'err01',
    [guardian_waking.twice]: 'xinwu035',
    [guardian_waking.short]: 'znzban010',
    [guardian_waking.no_silver]: 'p0036',
  })

  readonly guard_sj = answer<'SC_GUARD_SJ'>({
    [guardian_feeding.done]: ({ info }, { request }) => {
      if (!info) return
      const beast_id = Number(request.beast_id)
      // A copy is needed, for raise_beast changes the record in place: from level 3 to 5 the
      // notice below counts 2, but with the record itself it would count 0. For a beast that she
      // does not own the copy is empty, and raise_beast refuses it.
      const before = { ...this.guard_infos[beast_id] }
      const { level = Number(before.level), exp = 0, award } = info
      // The level sent is the new one, while exp is a gain: 120 and 30 sent make 150.
      if (!this.raise_beast(beast_id, { level, exp: Number(before.exp) + exp }, award)) return
      fronts.notice(OZ_NOTICE.DAYTASK_FINISH, { id: FEEDING, num: level - Number(before.level) })
      retrv('HeroProxy').addzl()
    },
    [guardian_feeding.bad]: 'err01',
    [guardian_feeding.asleep]: 'zhenbao010',
    [guardian_feeding.top]: 'xm005',
    [guardian_feeding.short]: 'znzban010',
  })

  readonly guard_sx = answer<'SC_GUARD_SX'>({
    [guardian_star.done]: ({ info }, { request }) => {
      if (!info) return
      const beast_id = Number(request.beast_id)
      const { star, equip } = info
      if (!this.raise_beast(beast_id, { star }, equip)) return
      // The new star is marked as unseen until see_geff shows it.
      retrv('TempleProxy').add_geff(beast_id, star)
      retrv('TempleProxy').check_trials_red()
      fronts.pop_view('GuardJFAlert', { id: beast_id, type: 'sx' })
    },
    [guardian_star.bad]: 'err01',
    [guardian_star.asleep]: 'zhenbao010',
    [guardian_star.top]: 'lyao_zz21',
    [guardian_star.short]: 'znzban010',
    [guardian_star.no_silver]: 'p0036',
  })

  readonly guard_tfsx = answer<'SC_GUARD_TFSX'>({
    [guardian_talent.bad]: 'err01',
    [guardian_talent.asleep]: 'err01',
    [guardian_talent.full]: 'guard13',
    [guardian_talent.top]: 'guard13',
    [guardian_talent.short]: 'guard60',
    [guardian_talent.no_silver]: 'p0036',
    [guardian_talent.star_first]: 'guard61',
    [guardian_talent.done]: ({ newStar, cost }, { request: { beast_id } }) => {
      if (!this.raise_beast(Number(beast_id), { talent_star: newStar }, cost)) return
      fronts.pop_view('GuardJFAlert', { id: Number(beast_id), type: 'tf' })
    },
  })

  readonly guard_lvcz = answer<'SC_GUARD_LVCZ'>({
    [guardian_reset.done]: (_, { request: { beast_id } }) => {
      // A reset costs nothing, hence the empty list.
      if (!this.raise_beast(Number(beast_id), { level: 1, exp: 0 }, [])) return
      retrv('HeroProxy').addzl({ add: false })
    },
    [guardian_reset.bad]: 'err01',
    [guardian_reset.needless]: 'guard63',
  })

  readonly guard_use = answer<'SC_GUARD_USE'>({
    [guardian_aid.done]: ({ info }, { request }) => {
      if (!info) return
      const heroes = retrv('HeroProxy')
      // Power must be read before assist changes the beasts, as check_zl_tishi gets the old value
      // to compare.
      const before = heroes.get_fightPower()
      assist(this.guard_infos, Number(request.beast_id), info.is_assist)
      fronts.float(info.is_assist ? Lang.guard16 : Lang.guard17)
      heroes.check_zl_tishi(before)
    },
    [guardian_aid.bad]: 'err01',
    [guardian_aid.asleep]: 'zhenbao010',
    [guardian_aid.twice]: 'guard15',
  })

  /** Who can be unlocked, or raised by a star. */
  check_guard_red(): void {
    // Without the table no dot is touched, those of check_zb_red included.
    if (!ApiTool.getAPI2('GUARD')) return
    for (const beast of ApiTool.getAPI('GUARD')) {
      const owned = this.guard_infos[beast.id]
      // A beast that is not hers counts as star 0, so one test serves both unlocking and raising.
      // At most one of the two dots below is lit.
      const ready = can_step(beast_stars(beast), owned?.star ?? 0)
      light(temple_dots.guardian(beast.id), ready && !owned)
      light(`risk_tm_guard_${beast.id}_py_star`, ready && !!owned)
    }
    // Clothes can be ready only for a beast that she owns, and colours are read from her beasts,
    // so their dots depend on the same record.
    retrv('TempleProxy').check_zb_red()
  }
}
