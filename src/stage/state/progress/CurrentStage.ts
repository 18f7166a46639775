import { battle_mode } from '#core/battle/battle_mode'
import type { StageInfo } from '#core/battle/record'
import { retrv } from '#core/facade/proxies'
import { FBTYPE, fb_mode } from '#core/names/stage'
import type { Cell } from '#core/tables/rows/cells'
import { get_stage_row } from '../battle_setup/stage'
import type { StartRequest } from '../battle_setup/waves'
import { chapter_of, is_elite, LINES, stage_index, stage_number } from '../stage_lines'

const MODES = {
  [FBTYPE.lijing]: battle_mode.fuben,
  [FBTYPE.tmtest]: battle_mode.temple_test,
  [FBTYPE.tower]: battle_mode.tower,
  [FBTYPE.ghDungoen]: battle_mode.ghDungoen,
  [FBTYPE.jiuwu]: battle_mode.jiuwu,
}

/** The stage that pop-ups, requests and battles are about, as the last pop-up left it. */
export class CurrentStage {
  stage_type = FBTYPE.lijing
  /** The line that the map shows. */
  fb_type = fb_mode.easy
  _stage_id = 0
  _cur_stage = 0
  /** The opponent of an arena's list whom the next battle is against. */
  pvp_id = 0

  /** The stage that is looked up where none is named. */
  get stage_id(): number {
    return this._stage_id
  }

  set_stage_id(id: Cell): void {
    this._stage_id = Number(id)
  }

  /** The stage that requests name. Assigning it chooses the stage for lookups too. */
  get cur_stage(): number {
    return this._cur_stage
  }

  set cur_stage(id: Cell) {
    this.set_cur_stage(id)
    this.set_stage_id(id)
  }

  set_cur_stage(id: Cell): void {
    this._cur_stage = Number(id)
  }

  get is_easy(): boolean {
    return !is_elite(this.cur_stage)
  }

  /** Its row in the table of the current kind. Treasure maps have none. */
  get stage_api(): StageInfo | undefined {
    return this.stage_type === FBTYPE.cbt ? { name: '' } : this.get_stage_api(MODES[this.stage_type])
  }

  get_stage_api(mode: battle_mode, id = this.stage_id): StageInfo | undefined {
    return get_stage_row(mode, id)
  }

  /** The row for a battle; in modes without stages `extra` chooses it. */
  get_stage_info(mode = battle_mode.fuben, extra?: StartRequest): StageInfo {
    return get_stage_row(mode, this.stage_id, extra) ?? { name: '' }
  }

  get_index(id: Cell): number {
    return stage_index(Number(id))
  }

  get_stage_number(id: Cell = this.cur_stage): string {
    return stage_number(Number(id))
  }

  /** The last chapter that she may open on the line that the map shows. */
  get max_chapter(): number {
    return chapter_of(retrv('GameProxy')[LINES[this.fb_type].reached]) || 1
  }
}
