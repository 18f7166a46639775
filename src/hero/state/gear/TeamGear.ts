import { retrv } from '#core/facade/proxies'
import { type Cost, items, shortage, sum } from '#core/growth/cost'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import type { Told } from '#core/names/messages'
import type { Paid } from '#core/names/messages/hero'
import { answer } from '#core/system/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { spend_items } from '../spending'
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
  hj_infos: Record<string, JointPiece> = keyed()
  /** Places that are open. */
  hj_max = OPEN_SLOTS

  get hj_arr(): JointPiece[] {
    return Object.values(this.hj_infos)
  }

  get hj_team(): number[] {
    return in_use(this.hj_infos).map(({ id }) => id)
  }

  /** By fragment, the piece that it crafts. */
  get hj2id(): Record<number, number> {
    return Object.fromEntries(ApiTool.getAPI('HJMAIN').map(({ id, equip_cost }) => [sum(equip_cost)[0]?.id, id]))
  }

  init_team_gear({ hj_infos, hj_max }: Told<'SC_HERO_INFO'>): void {
    if (!hj_infos) return
    this.hj_infos = keyed(hj_infos)
    this.hj_max = hj_max ?? OPEN_SLOTS
  }

  /** Dots for a piece that can be crafted, and for a free place that a piece could take. */
  cal_hj_hc(): void {
    const craftable = ApiTool.getAPI('HJMAIN').some((row) => !this.hj_infos[row.id] && !shortage(sum(row.equip_cost)))
    const idle = this.hj_team.length < Math.min(this.hj_max, this.hj_arr.length)
    for (const [key, lit] of Object.entries({ bbu_hj_hc: craftable, bbu_hj_zp: idle })) light(key, lit)
  }

  readonly hj_jf = answer<'SC_HJ_JF'>({
    0: 'hj12',
    1: 'znqh5',
    2: (_, { request }) => {
      const row = ApiTool.getAPINode('HJMAIN', { id: Number(request.heji_id) })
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
    0: 'hj14',
    1: 'hj34',
    2: (_, { request }) => this.placed([...this.hj_team, Number(request.heji_id)]),
  })
  readonly hj_down = answer<'SC_HJ_DOWN'>({
    0: 'hj14',
    2: (_, { request }) => this.placed(this.hj_team.filter((id) => id !== Number(request.heji_id))),
  })
  readonly hj_yjup = answer<'SC_HJ_YJUP'>({
    0: 'hj14',
    1: ({ result }) => {
      if (!result) return
      const before = this.hj_team.length
      this.placed(result.map(({ heji_id }) => heji_id))
      fronts.float(this.hj_team.length === before ? Lang.hj36 : Lang.hj35)
    },
  })

  readonly hj_kong = answer<'SC_HJ_KONG'>({
    0: 'err01',
    1: 'hj46',
    2: ({ holeNum }) => {
      if (!(holeNum > this.hj_max)) return
      this.hj_max = holeNum
      spend_items(sum(slot_price(this.hj_max)))
      this.changed('kong')
    },
  })

  readonly hj_sj = answer<'SC_HJ_SJ'>({
    0: 'err01',
    1: 'hj14',
    2: 'xy00025',
    3: 'hj19',
    4: (reply, { request }) => this.raised(request.heji_id, reply, 'level', reply.newLevel),
  })
  readonly hj_ylsj = answer<'SC_HJ_YLSJ'>({
    1: 'hj14',
    2: 'err01',
    3: 'xy00025',
    4: 'xy00025',
    5: 'hj19',
    0: (reply, { request }) => this.raised(request.heji_id, reply, 'yunling', reply.newYunlingLevel),
  })
  readonly hj_sx = answer<'SC_HJ_SX'>({
    0: 'err01',
    1: 'shine05',
    2: 'hj21',
    3: ({ newStar, cost_equip_id, cost_equip_num }, { request }) =>
      this.raised(request.heji_id, { cost_item_id: cost_equip_id, cost_item_num: cost_equip_num }, 'star', newStar),
  })
  readonly hj_tfsx = answer<'SC_HJ_TFSX'>({
    0: 'hj14',
    1: 'jq41',
    2: 'stary05',
    3: 'shine04',
    4: 'p0036',
    5: (reply, { request }) => this.raised(request.heji_id, reply, 'talent_star', reply.newStar),
  })

  readonly hj_cz = answer<'SC_HJ_CZ'>({
    0: 'hj14',
    1: 'hj17',
    2: ({ newLevel = 1 }, { request }) => this.reset(request.heji_id, 'level', newLevel),
  })
  readonly hj_ylcz = answer<'SC_HJ_YLCZ'>({
    1: 'hj14',
    2: 'hj54',
    0: ({ newYunlingLevel = 0 }, { request }) => this.reset(request.heji_id, 'yunling', newYunlingLevel),
  })

  /** These have a place now, in this order. */
  private placed(pieces: readonly number[]): void {
    set_in_use(this.hj_infos, pieces)
    this.changed('zp')
  }

  /** A value that she has already is not paid again. Stars are celebrated first, and then the power is shown. */
  private raised(
    id: Id | undefined,
    { cost_item_id, cost_item_num }: Partial<Paid>,
    track: JointTrack,
    value: Id,
  ): void {
    const info = this.hj_infos[id ?? 0]
    if (!info || !(Number(value) > info[track])) return
    const paid: Cost = [items(cost_item_id ?? 0, Number(cost_item_num) || 0)]
    Object.assign(info, { [track]: Number(value) })
    spend_items(paid)
    if (track === 'star') fronts.pop_view('HJStarAddAlert', { info })
    else if (track === 'talent_star') fronts.pop_view('HJTFSXAlert', { info })
    else retrv('HeroProxy').addzl()
    this.changed(track === 'star' || track === 'talent_star' ? 'sx' : 'sj', info)
  }

  private reset(id: Id | undefined, track: JointTrack, value: Id): void {
    const info = this.hj_infos[id ?? 0]
    if (!info || !Number.isFinite(Number(value))) return
    Object.assign(info, { [track]: Number(value) })
    retrv('HeroProxy').addzl({ add: false })
    this.changed('cz', info)
  }

  private changed(type: string, info?: JointPiece): void {
    this.cal_hj_hc()
    if (info) fronts.fresh_view({ type, info }, 'HJPYScreen')
  }
}
