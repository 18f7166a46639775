/** The pictures of a line. */
import { find_proxy } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { hz_zt } from '#core/names/palace'
import { OZ_AVG } from '#core/names/stage'
import type { Cell } from '#core/tables/rows/cells'
import { own_look } from '#core/tools/dress'
import { resource } from '#core/tools/exists'
import { pictures } from '#core/tools/pictures'
import { figure_of, ME } from './compose'
import { ROLE, type ScriptLine } from './line'
import { mood_of } from './mood'
import { type DialogueParam, subject } from './param'

const { SC_LH_BASE, SC_LH_MAX } = OZ_COMMON
const SOMEWHERE = 's1303_jpg'
/** By the number of an expression, from 1. */
const EXPRESSIONS = ['sad', 'smile', 'angry', 'surprised', 'calm']

function role_of(param: DialogueParam): Cell {
  const companion = param.type === OZ_AVG.GUIDE && find_proxy('GuideProxy')?.slt_role
  // The first that is not empty or 0 wins: a figure set by the caller, the guide's companion, the
  // one in info, then the subject's own.
  return param.role_p || (companion ? companion + SC_LH_BASE : param.info?.avatar) || figure_of(subject(param))
}

/**
 * Up to SC_LH_MAX the remainder by SC_LH_BASE is the number of the picture, which undoes the base
 * that plain_figure adds to a mid. Larger numbers are looked up as children, by age.
 */
function person(number: number, { hzstate, use_skin = 0 }: ScriptLine): string {
  if (number <= SC_LH_MAX) return pictures.get_mn_res(number % SC_LH_BASE, 'dh', use_skin)
  return pictures.get_zn_res(number, hzstate === hz_zt.baby || hzstate === hz_zt.child ? 'tlh' : 'jq')
}

/**
 * The player looks at whom she speaks with, in the clothes that she has chosen to show. A face goes with its words, unless
 * the line says how somebody looks: "904_3", "1?crown:none".
 */
function ana_api_res(line: ScriptLine, param: DialogueParam): string {
  // A function as replacement keeps a "$" in the figure from being read as a pattern. Text after
  // ROLE stays, so "{10}_2" keeps its expression.
  const code = String(line.avatar ?? '').replace(ROLE, () => String(role_of(param)))
  if (code.includes('_png')) return code
  const [who = '', look] = code.split('?')
  const [number, expression = 0] = who.split('_').map(Number)
  if (!number) return ''
  // Without an expression the index is -1, which finds nothing, and the words decide. "904_3"
  // takes index 2, so it ends in "?mood:angry".
  const mood = EXPRESSIONS[expression - 1] ?? mood_of(line.content ?? '')
  const own = number === ME ? [own_look(), 'faces:right'] : []
  const wishes = [...own, mood && `mood:${mood}`, look].filter(Boolean).join('|')
  return person(number, line) + (wishes && `?${wishes}`)
}

/**
 * The scene is tried as a complete key first, then as a number: 810 becomes "s810_jpg". A scene
 * that no resource has shows SOMEWHERE, while a line without one gets "".
 */
const place = ({ scene }: ScriptLine): string =>
  scene ? ([String(scene), `s${scene}_jpg`].find((key) => resource.has(key)) ?? SOMEWHERE) : ''

export const format_avg = (lines: readonly ScriptLine[], param: DialogueParam): ScriptLine[] =>
  lines.map((line) => (line.sj_id ? line : { ...line, scene_p: place(line), role_p: ana_api_res(line, param) }))
