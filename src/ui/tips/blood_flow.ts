import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'

/** A consort's or child's blood line. */
export interface Blood {
  wenhua: number | string
  /** The generation; 0 for who began the line. */
  daishu?: number
  meili?: number
  /** How many children were born in each generation. */
  feizi_birth?: Readonly<Record<string, number>>
}

const LAST = 5
const END = 6
/** Lines that thin out sooner have no steps. */
const SHORT = 2
const IVORY = [0xf7, 0xea, 0xd2]

/** A colour of the paper, as it can be read on lacquer. */
function on_lacquer(colour: number): number {
  const parts = [colour >> 16, (colour >> 8) & 255, colour & 255]
  return parts.reduce((sum, part, place) => sum * 256 + Math.round((part + (IVORY[place] ?? 0)) / 2), 0)
}

const coloured = (text: string, generation: number): TextRun => ({
  text,
  style: { textColor: on_lacquer(Tools.cal_daishu_cor(generation)) },
})

/** How many births the next generations need: generation > number. */
function needs({ wenhua, daishu = 0, meili = 0 }: Blood): Map<number, number> {
  const own = daishu ? { daishu, meili_id: Tools.mli_to_image(meili) } : { daishu: 0 }
  const steps = ApiTool.getAPINode('XT_DILUTION', { wenhua, ...own })?.dilution
  const pairs = String(steps || '')
    .split('#')
    .filter(Boolean)
  return new Map(pairs.map((pair) => pair.split('|').map(Number) as [number, number]))
}

/** The generation of the next child. */
function next_generation({ daishu = 0, feizi_birth = {} }: Blood, needed: Map<number, number>): number {
  const born = Object.keys(feizi_birth).map(Number)
  const last = born.length ? Math.max(...born) : daishu + 1
  const need = needed.get(last)
  return need && (feizi_birth[last] ?? 0) < need ? last : Math.min(last + 1, END)
}

/** What comes of the line in the next child. */
function outlook({ name, daishu, skill_d }: Row<'XUETONG'>, next: number): string {
  const first = ApiTool.getAPINode('XUETONG', { wh: 1 })?.name ?? ''
  const skill = Tools.format(Lang.fzxt08, name)
  if (next === daishu) return `${Lang.fzxt06}${Tools.format(Lang.fzxt07, first)}${Lang.fzxt11}${skill}`
  const line = Tools.format(Lang.fzxt05, name, Lang.fzxt24[next]) + Tools.format(Lang.fzxt07, name)
  return `${line}${next < skill_d ? Lang.fzxt10 : Lang.fzxt11}${skill}`
}

function description(row: Row<'XUETONG'>, generation: number, next: number): string {
  const { name, daishu, skill, skill_d } = row
  if (daishu <= SHORT) return Tools.format(daishu === 1 ? Lang.fzxt01 : Lang.fzxt00, name)
  const has = (generation ? Lang.fzxt02 : Lang.yyou) + Tools.format(Lang.fzxt03, name)
  const may = generation < skill_d ? Tools.format(Lang.fzxt04, name, skill) : ''
  return has + may + outlook(row, next)
}

/** What is to be said of a blood line; nothing for an unknown one. */
export function blood_flow(blood: Blood): TextRun[] {
  const { wenhua, daishu: generation = 0, feizi_birth = {} } = blood
  const row = ApiTool.getAPINode('XUETONG', { wh: wenhua })
  if (!row) return []
  const thins = generation !== LAST && row.daishu > SHORT
  const needed = thins ? needs(blood) : new Map<number, number>()
  const next = thins ? next_generation(blood, needed) : END
  const title = generation
    ? row.daishu > SHORT
      ? Lang.fzxt24[generation] + row.name
      : row.name + Lang.fzxt09
    : row.name
  const steps = [...needed]
    .filter(([step]) => step > generation && step <= LAST)
    .map(([step, need]) => coloured(`\n${Lang.fzxt24[step]}${row.name}：${feizi_birth[step] ?? 0}/${need}`, step))
  const head = Lang.xtxshi02 + (generation ? Lang.xtxshi09 : Lang.xtxshi08)
  return [
    coloured(title, generation),
    { text: `\n${description(row, generation, next).split('#').join('\n')}` },
    ...(steps.length ? [{ text: `\n${head}\n${Lang.xtxshi01}` }, ...steps] : []),
  ]
}
