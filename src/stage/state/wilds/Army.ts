import { retrv } from '#core/facade/proxies'
import { can_step } from '#core/growth/ladder'
import type { Replies } from '#core/names/messages'
import { answer, entry_by_state } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { grade_of, officer_levels } from './army_lines'
import { army_growth, evil_growth, morale_growth } from './outcomes'

/** Lights when the army's officers can be raised. */
export const TRAINING = 'huangyu_army'

/** The army of the wild domain: its officers' level, its morale and how far it has turned to evil. */
export class Army {
  /** 0 until the server has told of it, as its morale. */
  gj_level = 0
  morale_lv = 0
  morale_exp = 0
  /** The evil stage; 0 for none. */
  mh_stage = 0

  /** Before she has trained anybody nothing is told of it. */
  init_army({ gj_info }: Replies['SC_HY_MAIN']): void {
    const { gj_level = 1, morale_lv = 1, morale_exp = 0, evil = 0 } = gj_info ?? {}
    this.gj_level = gj_level
    this.morale_lv = morale_lv
    this.morale_exp = morale_exp
    this.mh_stage = evil
    this.check_gjsj_tishi()
  }

  /** As power and battles read it. */
  get gj_info() {
    return { gj_level: this.gj_level, morale_lv: this.morale_lv, evil: this.mh_stage }
  }

  check_gjsj_tishi(): void {
    if (ApiTool.getAPI2('TRAINOFFICERS'))
      light(TRAINING, this.gj_level > 0 && can_step(officer_levels(), this.gj_level))
  }

  readonly gj_levelup = answer<'SC_HY_GJSJ'>({
    [army_growth.bad]: 'train000',
    [army_growth.locked]: 'train001',
    [army_growth.top]: 'train002',
    [army_growth.short]: 'train003',
    [army_growth.done]: ({ gj_level, all_cost, huangyu_ship }) => {
      if (!gj_level) return
      const old = this.gj_level
      awards.check_xh(all_cost)
      this.gj_level = gj_level
      this.check_gjsj_tishi()
      if (huangyu_ship) retrv('HYProxy').huangyu_ship = huangyu_ship
      if (grade_of(gj_level) > grade_of(old)) fronts.pop_view('TrainOfficersRes', { new: gj_level, old })
      else retrv('HeroProxy').addzl()
    },
    other: 'p0007',
  })

  readonly sq_levelup = answer<'SC_HY_SQSJ'>({
    [morale_growth.done]: ({ up, cost }) => {
      if (!up) return
      awards.check_xh(cost)
      this.morale_lv = up.morale_lv
      this.morale_exp = up.morale_exp
      retrv('HeroProxy').addzl()
    },
    other: entry_by_state('train20'),
  })

  readonly mhua_up = answer<'SC_HY_MHUP'>({
    [evil_growth.bad]: 'train20.0',
    [evil_growth.top]: 'yhy074',
    [evil_growth.short]: () => fronts.float(this.mh_stage ? Lang.train26 : Lang.mayfly19),
    [evil_growth.done]: ({ evil, cost }) => {
      if (!evil) return
      awards.check_xh(cost)
      this.mh_stage = evil
      retrv('HeroProxy').addzl()
    },
  })
}
