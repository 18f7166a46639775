/*
 * Keeps the joint pieces that are owned, which of them have a place, and how many places are open.
 * The lineup is not stored on its own but read from the pieces, so it changes through set_in_use,
 * which gets the whole new order. Answers are matched to a piece by the heji_id of the request.
 * Growth runs through raised, resets through reset and lineups through placed, and all three end
 * in changed, which recounts the dots.
 */
import { retrv } from '#core/facade/proxies'
import { shortage, sum } from '#core/growth/cost'
import { paid, spend_items } from '#core/growth/spending'
import { keyed, mapped } from '#core/keyed'
import type { Id } from '#core/Main'
import type { Told } from '#core/names/messages'
import type { Paid } from '#core/names/messages/fields'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import {
  joint_growth,
  joint_lineup,
  joint_placing,
  joint_removal,
  joint_reset,
  joint_star,
  link_growth,
  link_reset,
  piece_making,
  place_opening,
  talent_step,
} from './outcomes'
import {
  in_use,
  type JointPiece,
  type JointTrack,
  new_joint_piece,
  OPEN_SLOTS,
  set_in_use,
  slot_price,
} from './team_gear'

/** The joint gear of her lineup. */
export class TeamGear {
  /**
   * By piece id, which is how the handlers find the piece of a request.
   */
  hj_infos: Record<string, JointPiece> = keyed()
  /** Places that are open. */
  hj_max = OPEN_SLOTS

  get hj_arr(): JointPiece[] {
    return Object.values(this.hj_infos)
  }

  /**
   * Worked out anew on each read, so it reflects the latest set_in_use; keep a copy of its length
   * where the old one is needed.
   */
  get hj_team(): number[] {
    return in_use(this.hj_infos).map(({ id }) => id)
  }

  /** By fragment, the piece that it crafts. */
  get hj2id(): Record<number, number> {
    // The first entry of the summed cost is taken as the fragment. Should two rows share one, the
    // later row wins.
    return Object.fromEntries(ApiTool.getAPI('HJMAIN').map(({ id, equip_cost }) => [sum(equip_cost)[0]?.id, id]))
  }

  init_team_gear({ hj_infos, hj_team, hj_max }: Told<'SC_HERO_INFO'>): void {
    // Without pieces the whole block is skipped, so hj_team and hj_max are not read either.
    if (!hj_infos) return
    // Fields that the server leaves out come from a new piece. The pieces must be in hj_infos
    // before set_in_use below can mark them.
    this.hj_infos = mapped(hj_infos, (piece) => ({ ...new_joint_piece(piece), ...piece }))
    if (hj_team) set_in_use(this.hj_infos, hj_team)
    this.hj_max = hj_max ?? OPEN_SLOTS
  }

  /** Dots for a piece that can be crafted, and for a free place that a piece could take. */
  cal_hj_hc(): void {
    // A piece counts if it is not owned yet and nothing of its cost is short.
    const craftable = ApiTool.getAPI('HJMAIN').some((row) => !this.hj_infos[row.id] && !shortage(sum(row.equip_cost)))
    // The smaller of open places and owned pieces is the most that can be placed. With 3 places
    // and 5 pieces, 2 placed lights the dot; with 2 pieces, both placed, it stays dark.
    const idle = this.hj_team.length < Math.min(this.hj_max, this.hj_arr.length)
    // Both keys are set on each run, also to false, so that a dot goes out once its reason is
    // gone.
    for (const [key, lit] of Object.entries({ bbu_hj_hc: craftable, bbu_hj_zp: idle })) light(key, lit)
  }

  readonly hj_jf = answer<'SC_HJ_JF'>({
    [piece_making.twice]: 'hj12',
    [piece_making.short]: 'znqh5',
    [piece_making.done]: (_, { request }) => {
      const row = ApiTool.getAPINode('HJMAIN', { id: Number(request.heji_id) })
      // A piece that is already owned is left alone; a new record would wipe its levels, and the
      // fragments would be spent twice.
      if (!row || this.hj_infos[row.id]) return
      const heji = new_joint_piece(row)
      this.hj_infos[row.id] = heji
      spend_items(sum(row.equip_cost))
      fronts.close_pop('HJPYScreen')
      this.changed('jf')
      fronts.pop_view('HJAddAlert', { heji })
    },
  })

  readonly hj_up = answer<'SC_HJ_UP'>({
    [joint_placing.unknown]: 'hj14',
    [joint_placing.full]: 'hj34',
    // The new piece goes to the end of the current order.
    [joint_placing.done]: (_, { request }) => this.placed([...this.hj_team, Number(request.heji_id)]),
  })
  readonly hj_down = answer<'SC_HJ_DOWN'>({
    [joint_removal.unknown]: 'hj14',
    [joint_removal.done]: (_, { request }) => this.placed(this.hj_team.filter((id) => id !== Number(request.heji_id))),
  })
  readonly hj_yjup = answer<'SC_HJ_YJUP'>({
    [joint_lineup.none]: 'hj14',
    [joint_lineup.done]: ({ result }) => {
      if (!result) return
      // The length has to be read before placed runs, as hj_team changes with it. From 2 pieces to
      // 3 floats hj35; an unchanged number floats hj36, even if the pieces differ.
      const before = this.hj_team.length
      this.placed(result.map(({ heji_id }) => heji_id))
      fronts.float(this.hj_team.length === before ? Lang.hj36 : Lang.hj35)
    },
  })

  readonly hj_kong = answer<'SC_HJ_KONG'>({
    [place_opening.bad]: 'err01',
    [place_opening.short]: 'hj46',
    [place_opening.done]: ({ holeNum }) => {
      // An answer that opens nothing new ends here: with 4 places open, another 4 is not paid
      // again.
      if (!(holeNum > this.hj_max)) return
      this.hj_max = holeNum
      // hj_max already holds the new number, so opening the fourth place pays slot_price(4).
      spend_items(sum(slot_price(this.hj_max)))
      this.changed('kong')
    },
  })

  readonly hj_sj = answer<'SC_HJ_SJ'>({
    [joint_growth.bad]: 'err01',
    [joint_growth.unknown]: 'hj14',
    [joint_growth.top]: 'xy00025',
    [joint_growth.short]: 'hj19',
    [joint_growth.done]: (reply, { request }) => this.raised(request.heji_id, reply, 'level', reply.newLevel),
  })
  readonly hj_ylsj = answer<'SC_HJ_YLSJ'>({
    [link_growth.unknown]: 'hj14',
    [link_growth.bad]: 'err01',
    [link_growth.top]: 'xy00025',
    [link_growth.capped]: 'xy00025',
    [link_growth.short]: 'hj19',
    [link_growth.done]: (reply, { request }) => this.raised(request.heji_id, reply, 'yunling', reply.newYunlingLevel),
  })
  readonly hj_sx = answer<'SC_HJ_SX'>({
    [joint_star.unknown]: 'err01',
    [joint_star.top]: 'shine05',
    [joint_star.short]: 'hj21',
    // This answer names its cost fields differently, so they are renamed to those that paid reads
    // in raised.
    [joint_star.done]: ({ newStar, cost_equip_id, cost_equip_num }, { request }) =>
      this.raised(request.heji_id, { cost_item_id: cost_equip_id, cost_item_num: cost_equip_num }, 'star', newStar),
  })
  readonly hj_tfsx = answer<'SC_HJ_TFSX'>({
    [talent_step.unknown]: 'hj14',
    [talent_step.top]: 'jq41',
    [talent_step.capped]: 'stary05',
    [talent_step.short]: 'shine04',
    [talent_step.too_poor]: 'p0036',
    [talent_step.done]: (reply, { request }) => this.raised(request.heji_id, reply, 'talent_star', reply.newStar),
  })

  readonly hj_cz = answer<'SC_HJ_CZ'>({
    [joint_reset.unknown]: 'hj14',
    [joint_reset.needless]: 'hj17',
    // An answer without a level means the starting level 1; for yunling below, the start is 0.
    [joint_reset.done]: ({ newLevel = 1 }, { request }) => this.reset(request.heji_id, 'level', newLevel),
  })
  readonly hj_ylcz = answer<'SC_HJ_YLCZ'>({
    [link_reset.unknown]: 'hj14',
    [link_reset.needless]: 'hj54',
    [link_reset.done]: ({ newYunlingLevel = 0 }, { request }) =>
      this.reset(request.heji_id, 'yunling', newYunlingLevel),
  })

  /** These have a place now, in this order. */
  private placed(pieces: readonly number[]): void {
    // The list replaces the former lineup as a whole, so callers pass the pieces that stay as
    // well.
    set_in_use(this.hj_infos, pieces)
    this.changed('zp')
  }

  /** A value that she has already is not paid again. Stars are celebrated first, and then the power is shown. */
  private raised(id: Id | undefined, reply: Partial<Paid>, track: JointTrack, value: Id): void {
    const info = this.hj_infos[id ?? 0]
    // A missing value turns into NaN and is refused by this comparison, so nothing is stored or
    // spent.
    if (!info || !(Number(value) > info[track])) return
    Object.assign(info, { [track]: Number(value) })
    spend_items(paid(reply))
    if (track === 'star') fronts.pop_view('HJStarAddAlert', { info })
    else if (track === 'talent_star') fronts.pop_view('HJTFSXAlert', { info })
    else retrv('HeroProxy').addzl()
    // Both star tracks refresh the screen with 'sx', level and yunling with 'sj'.
    this.changed(track === 'star' || track === 'talent_star' ? 'sx' : 'sj', info)
  }

  private reset(id: Id | undefined, track: JointTrack, value: Id): void {
    const info = this.hj_infos[id ?? 0]
    // Unlike raised, this accepts a lower value, so the check is just that it is a real number.
    if (!info || !Number.isFinite(Number(value))) return
    Object.assign(info, { [track]: Number(value) })
    retrv('HeroProxy').addzl({ add: false })
    this.changed('cz', info)
  }

  /**
   * Dots are recounted after each change. The screen is refreshed where a piece is passed;
   * crafting, placing and opening a place pass none.
   */
  private changed(type: string, info?: JointPiece): void {
    this.cal_hj_hc()
    if (info) fronts.fresh_view({ type, info }, 'HJPYScreen')
  }
}
