/** What scripts are put together from. */
import { chance } from '#core/chance'
import { OZ_COMMON } from '#core/names/common'
import { fz_zt, hz_zt } from '#core/names/palace'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { ROLE, type ScriptLine } from './line'
import type { DialogueParam, Subject } from './param'

export type Builder = (param: DialogueParam) => ScriptLine[]

/** What all tables of dialogues have in common. */
export interface Spoken extends Pick<ScriptLine, 'uname' | 'content' | 'avatar' | 'scene' | 'command' | 'yuyin'> {
  jump?: string
  auto?: number
  skip?: number
  hudong?: Cell
}

export const ME = 1
export const ATTENDANT = 904
/** Under this key stand the greetings that a store's reviewer hears. */
export const REVIEWED = 999

export function line_of({ uname, content, avatar, scene, command, yuyin, auto, skip, hudong }: Spoken): ScriptLine {
  return { uname, content, avatar, scene, command, yuyin, auto, skip, hudong: Number(hudong) || undefined }
}

/** The rows' lines; where they name the story's role, `figure` is shown. */
export const lines_of = (rows: readonly Spoken[] = [], figure: Cell = ROLE): ScriptLine[] =>
  rows.map((row) => ({ ...line_of(row), avatar: row.avatar === ROLE ? figure : row.avatar }))

export const chapter = (type: Cell = ''): readonly Row<'AVGJUQING'>[] =>
  ApiTool.getAPINodes('AVGJUQING', { type }) ?? []

export const any_of = <T>(rows: readonly T[] = []): T | undefined => chance.pick(rows)

/** Somebody's everyday figure, and the one that she shows herself in. */
export const plain_figure = ({ avatar, mid }: Subject): Cell => Number(avatar) || (mid ? mid + OZ_COMMON.SC_LH_BASE : 0)
export const figure_of = (who: Subject): Cell => Number(who.shine_avatar) || plain_figure(who)

export const attendant_says = (content: string, more?: ScriptLine): ScriptLine => ({
  uname: Lang.xdz,
  avatar: ATTENDANT,
  content,
  ...more,
})

export const two_digits = (number: Cell): string => String(number).padStart(2, '0')

const CONSORT_ILLS = [fz_zt.zdsshang, undefined, fz_zt.oyfhan, fz_zt.xqbzu, fz_zt.zdu]
const CHILD_ILLS = [hz_zt.zdsshang, hz_zt.schun, hz_zt.oyfhan]

/** What somebody who is ill says, or was until this cure. */
export function get_sb_api(who: Subject, cure: Cell = 0, state = who.mid ? who.status : who.zhuangtai) {
  const ills: readonly (number | undefined)[] = who.mid ? CONSORT_ILLS : CHILD_ILLS
  const place = state === undefined ? 0 : ills.indexOf(Number(state)) + 1
  return place ? ApiTool.getAPINode('SBAVG', { id: `${place}${two_digits(cure)}` }) : undefined
}
