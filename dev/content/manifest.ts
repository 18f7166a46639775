/**
 * Which pictures there are and how large they are, gathered from `content/art`, and what the tables say about how they look.
 * `dev/run.mjs` writes that to gen/ before each command.
 *
 * A painted picture wins over a drawn one of the same key: `content/art/painted/a1101.png` is a1101_png, `s101.jpg` is
 * s101_jpg, a .webp is both. `content/art/groups.json` may name groups of keys that are loaded together.
 */
import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, statSync, writeFileSync } from 'node:fs'
import { dirname, join, parse } from 'node:path'
import type { Grid, Manifest, Rule, Tiling } from '#engine/pictures/manifest'
import { imageSize } from './imageSize'
import { PAINTED, painted_files } from './painted'
import { ContentError, read_json, read_table } from './source'
import { thing_looks, villa_looks } from './things'

const ART = 'content/art'
const KEPT = '.cache/art-rules.json'

type Row = Record<string, string | number>

function rows(table: string): Row[] {
  const [columns, ...list] = read_table(table).data
  return list.map((cells) => Object.fromEntries(columns.map((column, i) => [column, cells[i] ?? ''])))
}

/** One column by id, without its empty cells. */
const column = (name: string, ...tables: string[]) =>
  Object.fromEntries(tables.flatMap(rows).flatMap((row) => (row[name] ? [[row.id, row[name]]] : [])))

const place = ({ place = 'palace', time = 'day', thing }: Row) =>
  `place:${place}|time:${time}${thing ? `|thing:${thing}` : ''}`

/** Scenes of stories and chapters, and those that a player puts behind the home screen. */
function scenes(): Record<string, string> {
  const { scenes: named } = read_json('content/constants.json') as {
    scenes: Record<string, Row>
  }
  const homes = rows('SCENE').map((row) => [`home${row.id}`, place(row)])
  return Object.fromEntries([...Object.entries(named).map(([id, row]) => [id, place(row)]), ...homes])
}

/** By portrait. A shining one shows the same person. */
function sexes(): Row {
  const plain = Object.fromEntries(rows('LIHUI').map(({ lihui_id, sex }) => [lihui_id, sex]))
  return { ...Object.fromEntries(rows('LIHUIRES').map((row) => [row.sharp_id, plain[String(row.main_id)]])), ...plain }
}

/** Shining portrait > the plain one of the same person. */
const plain_forms = (): Row =>
  Object.fromEntries(
    rows('LIHUIRES').flatMap((row) => (row.sharp_id === row.main_id ? [] : [[row.sharp_id, row.main_id]])),
  )

/** What the drawing modules read. */
const told = () => ({
  looks: column('look', 'HERO', 'SYSFZINFO', 'ELF', 'PALACEMERCHANTLIHUI'),
  sexes: sexes(),
  plain_forms: plain_forms(),
  things: { ...thing_looks(rows), ...villa_looks(rows) },
  acts: column('act', 'SKILLNEW'),
  clothes: column('look', 'CLOTH'),
  scenes: scenes(),
})

function sizeOf(file: string, bytes: Buffer): ReturnType<typeof imageSize> {
  try {
    return imageSize(bytes)
  } catch (error) {
    throw new ContentError(file, 1, (error as Error).message)
  }
}

function files(): Manifest['files'] {
  const found: Manifest['files'] = {}
  for (const file of painted_files()) {
    const { name, ext } = parse(file)
    const bytes = readFileSync(file)
    const hash = createHash('sha256').update(bytes).digest('hex').slice(0, 8)
    const { width, height } = sizeOf(file, bytes)
    for (const ending of PAINTED[ext] ?? []) found[`${name}_${ending}`] = [`${file}?${hash}`, width, height]
  }
  return found
}

/** The part's size, and what its file says about stretching or repeating. */
function part(svg: string): Manifest['kit'][string] {
  const attribute = (name: string) => new RegExp(`\\b${name}="([^"]*)"`).exec(svg)?.[1] ?? ''
  const [, , width = 0, height = 0] = attribute('viewBox').split(' ').map(Number)
  const tiling = attribute('data-tile') as Tiling
  if (tiling) return [width, height, tiling]
  const [top, right, bottom, left] = attribute('data-slice').split(' ').map(Number)
  if (top === undefined || right === undefined || bottom === undefined || left === undefined) return [width, height]
  const grid: Grid = [left, top, width - left - right, height - top - bottom]
  return [width, height, grid]
}

const kit = (): Manifest['kit'] =>
  Object.fromEntries(
    readdirSync(join(ART, 'kit'))
      .sort()
      .map((file) => [`${parse(file).name}_png`, part(readFileSync(join(ART, 'kit', file), 'utf8'))]),
  )

async function rules(): Promise<Rule[]> {
  const { FAMILIES, OTHERS } = await import('../../content/art/families')
  const { ALIASES, MISSING } = await import('../../content/art/aliases')
  const drawn = (list: typeof FAMILIES) => list.map(([keys, width, height]): Rule => [keys.source, width, height])
  return [
    ...MISSING.map((keys): Rule => [keys.source, '']),
    ...drawn(FAMILIES),
    ...ALIASES.map(([keys, part]): Rule => [keys.source, part]),
    ...drawn(OTHERS),
  ]
}

/** Loading all that draws takes a second, before every script: the rules are kept until one of its files changes. */
async function keptRules(): Promise<Rule[]> {
  const drawing = readdirSync(ART, { recursive: true, encoding: 'utf8' }).filter((file) => file.endsWith('.ts'))
  const stamp = [import.meta.filename, ...drawing.map((file) => join(ART, file))]
    .map((file) => statSync(file).mtimeMs)
    .join()
  const kept = existsSync(KEPT) ? (read_json(KEPT) as { stamp: string; rules: Rule[] }) : null
  if (kept?.stamp === stamp) return kept.rules
  const fresh = await rules()
  write(KEPT, { stamp, rules: fresh })
  return fresh
}

const groups = (): Manifest['groups'] => {
  const file = join(ART, 'groups.json')
  return existsSync(file) ? (read_json(file) as Manifest['groups']) : {}
}

/** Only what changed: a running page follows these files. And at one stroke: other scripts read them meanwhile. */
function write(file: string, content: unknown): void {
  const text = JSON.stringify(content)
  if (existsSync(file) && readFileSync(file, 'utf8') === text) return
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(`${file}.${process.pid}`, text)
  renameSync(`${file}.${process.pid}`, file)
}

export async function main(): Promise<void> {
  const art = told()
  write('gen/art.json', art)
  // the page chooses skeletons by their forms, and needs no more of the looks
  const forms = Object.entries(art.looks).flatMap(([id, look]) => {
    const form = /form:(\w+)/.exec(String(look))?.[1]
    return form ? [[id, form]] : []
  })
  write('gen/creatures.json', Object.fromEntries(forms))
  const manifest: Manifest = { files: files(), kit: kit(), rules: await keptRules(), groups: groups() }
  write('gen/manifest.json', manifest)
}
