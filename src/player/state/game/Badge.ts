import { ApiTool } from '#core/tables/ApiTool'

/** Kinds of TXNAME rows. */
const BADGE = 14
const FRAME = 15

interface LevelChange {
  old_lv: number
  new_lv: number
}

const EXP_OF_LEVEL = 100
const level_of = (exp: number): number => 1 + Math.floor(exp / EXP_OF_LEVEL)

/** Number of the picture that a level shows: how many rows of that kind it has reached. */
function index_of(kind: number, level: number): number {
  const rows = ApiTool.getAPINodes('TXNAME', { type: kind }) ?? []
  return Math.max(1, rows.filter(({ unlock_level }) => unlock_level <= level).length)
}

/** Badge and frame of the guild contest. */
export class Badge {
  user_huizhang_exp = 0
  user_jjyk_exp = 0
  /** A rise that the guild's result view still has to show. */
  hz_info: LevelChange | undefined = undefined
  jjyk_info: LevelChange | undefined = undefined

  get_huizhang_level(): number {
    return level_of(this.user_huizhang_exp)
  }
  get_jjyk_level(): number {
    return level_of(this.user_jjyk_exp)
  }
  get_huizhang_icon(level: number): string {
    return `huizhang${index_of(BADGE, level)}_png`
  }
  get_jjyk_icon(level: number): string {
    return `ykuang${this.get_jjyk_index(level)}_1_png`
  }
  get_jjyk_index(level: number): number {
    return index_of(FRAME, level)
  }
}
