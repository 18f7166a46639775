import { honour, honour_level, reached_honours } from '../honours'

interface LevelChange {
  old_lv: number
  new_lv: number
}

/** Number of the picture that a level shows. */
const index_of = (kind: honour, level: number): number => Math.max(1, reached_honours(kind, level).length)

/** Badge and frame of the guild contest. */
export class Badge {
  user_huizhang_exp = 0
  user_jjyk_exp = 0
  /** A rise that the guild's result view still has to show. */
  hz_info: LevelChange | undefined = undefined
  jjyk_info: LevelChange | undefined = undefined

  get_huizhang_level(): number {
    return honour_level(this.user_huizhang_exp)
  }
  get_jjyk_level(): number {
    return honour_level(this.user_jjyk_exp)
  }
  get_huizhang_icon(level: number): string {
    return `huizhang${index_of(honour.badge, level)}_png`
  }
  get_jjyk_icon(level: number): string {
    return `ykuang${this.get_jjyk_index(level)}_1_png`
  }
  /** Both make her heroes stronger. */
  get honour_ids(): number[] {
    const badges = reached_honours(honour.badge, this.get_huizhang_level())
    return [...badges, ...reached_honours(honour.frame, this.get_jjyk_level())].map(({ id }) => id)
  }

  get_jjyk_index(level: number): number {
    return index_of(honour.frame, level)
  }
}
