import type { Award } from '#core/names/messages/fields'
import type { HUDONG_TYPE } from '#core/names/stage'
import type { Row } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import type { SkillInfo } from '#palace/state/skill_texts'

/** As a speaker or a figure: whom the story is about. */
export const ROLE = '{10}'

/** One step of a dialogue. Rows of tables are frozen, so a line is always a copy. */
export interface ScriptLine {
  /** Who speaks; "" for a narrator. Like the text it may hold slots such as "{8}". */
  uname?: string
  content?: string
  /** What fills the first slots of this text. Names go here, so that they are never read as text with slots. */
  values?: readonly (Cell | undefined)[]
  /** Colours of these values. */
  descTf?: readonly number[]
  /** Shown under the text, as it is. */
  assert?: { text: string; textColor?: number }
  /** The figure: 0 nobody, 1 the player, a picture's number or key, or ROLE; "904_3" has an expression. */
  avatar?: Cell
  /** The background's number or key; without one the last stays. */
  scene?: Cell
  /** Effects: "shake", "avatar_add". */
  command?: string
  /** The voice. */
  yuyin?: string
  /** A choice: "text>chapter|text>chapter", "guide", "xingge" or "zhuoyao". */
  opt?: string
  /** What a question of the guide offers. */
  answers?: readonly Row<'GUIDESELECTJQ'>[]
  /** The gold that catching a spirit may cost. */
  diamond?: number
  /** The charm that is shown with a question to a child. */
  meili?: number
  hudong?: HUDONG_TYPE

  /** On the first line: 0 hides the automatic mode, or the button that skips. */
  auto?: number
  skip?: number
  /** It belongs to the story of a pregnancy. */
  hy_skip?: boolean

  /** The banner of a consort's, a racial or a blood line's skill, with what the server says it did. */
  skill_type?: 'zinv' | 'zhuanshu' | 'xuemai'
  skill_id?: Cell
  skill_info?: SkillInfo & { dropNum?: Cell }
  skill_awards?: readonly Award[]

  /** What chooses the figure's picture: a child's age, a consort's skin. */
  hzstate?: number
  use_skin?: number
  /** The line of a palace event brings its pictures itself. */
  sj_id?: number
  /** The pictures that were found for background and figure. */
  scene_p?: string
  role_p?: string
}
