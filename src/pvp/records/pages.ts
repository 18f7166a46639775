/** The pages that compare both sides of a stored battle. */
import { unit_name } from '#battle/common/names'
import { AttrTools } from '#core/battle/AttrTools'
import type { Camp } from '#core/battle/record'
import { itemtype } from '#core/names/items'
import type { Row } from '#core/names/messages/fields'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { amount_text } from '#ui/cells/amounts'
import { type Fighters, fighters_in, type Unit, waves_of } from './battle_units'
import { hero_lines, hero_words, line_name, side_lines, side_words } from './growth_words'
import type { DetailRow } from './JJCXiangQingRender'

/**
 * The title and the rows of one page. Both sides are always there, though one may be empty.
 */
export interface DetailPage {
  title: string
  sides: readonly [attackers: DetailRow[], defenders: DetailRow[]]
}

/**
 * This order puts camp 1 on the left wherever both sides are mapped.
 */
const CAMPS: readonly Camp[] = [1, 2]
/**
 * The order of the keys is the order of the pages within a wave, and the type demands a title for
 * each kind in Fighters.
 */
const KINDS: Record<keyof Fighters, 'damage' | 'yao_damage' | 'tb_damage1'> = {
  heroes: 'damage',
  spirits: 'yao_damage',
  substitutes: 'tb_damage1',
}

function damage_row({ mid, record, damage, share, alive }: Unit): DetailRow {
  const { level, AttactSpeed: speed, yq: weapon }: Row = record ?? {}
  // A missing speed or weapon leaves an empty value that is filtered out below; the damage is told
  // even when it is 0.
  const lines = [
    speed && `${AttrTools.getAttrName('AttactSpeed')} ${AttrTools.attrshow('AttactSpeed', Number(speed))}`,
    `${Lang.uniontrail13[2]} ${amount_text(damage)}${alive ? '' : ` · ${Lang.jjclog005}`}`,
    weapon && `${Tools.get_item_name(itemtype.YAOQI, weapon.id)} ${Number(weapon.level)}${Lang.ji}`,
  ]
  // A level that is 0, missing or no number leaves the name alone.
  const name = [unit_name(mid), Number(level) && Tools.format(Lang.bh001, Number(level))].filter(Boolean).join(' ')
  return { mid, name, share, fallen: !alive, text: lines.filter(Boolean).join('\n') }
}

/** Damage by heroes, spirits and substitutes of a wave, as far as anybody had some. */
function wave_pages(detail: Row, wave: number): DetailPage[] {
  const [own, other] = CAMPS.map((camp) => fighters_in(detail, wave, camp))
  // Teams are numbered from 1 for the reader, and only if there is more than one wave.
  const before = waves_of(detail) > 1 ? `${Tools.format(Lang.arena_team, wave + 1)} · ` : ''
  return Object.entries(KINDS).flatMap(([kind, title]) => {
    const sides = [own, other].map((side) => (side?.[kind as keyof Fighters] ?? []).map(damage_row))
    const [left = [], right = []] = sides
    // One unit on either side is enough for a page; the other list then stays empty.
    return left.length + right.length ? [{ title: before + Lang.jjclog102[title], sides: [left, right] }] : []
  })
}

/** What each hero had, and at last what served a whole side; stored only by some arenas. */
function growth_pages(detail: Row): DetailPage[] {
  // Heroes are taken from wave 0, the battle's own record, and not from waves_info.
  const teams = CAMPS.map((camp) => fighters_in(detail, 0, camp).heroes)
  const heroes = teams.flat().map(({ record }) => record)
  // The lines are gathered from both teams together, so a hero who lacks what another had still
  // gets a row, with Lang.wu as text.
  const of_heroes = hero_lines(heroes).map((line): DetailPage => {
    const [left = [], right = []] = teams.map((team) =>
      team.map(({ mid, record }) => ({ mid, name: unit_name(mid), text: hero_words(line, record) || Lang.wu })),
    )
    return { title: line_name(line), sides: [left, right] }
  })
  // A camp may have no info; side_lines and side_words both take undefined.
  const infos: Row[] = CAMPS.map((camp) => detail.zdinfo?.[camp])
  const lines = side_lines(infos)
  const [left = [], right = []] = infos.map((info) =>
    lines.map((line) => ({ name: line_name(line), text: side_words(line, info) || Lang.wu })),
  )
  // All lines of the sides share one last page, a row for each, and that page is left out if
  // neither side had any.
  return [...of_heroes, ...(lines.length ? [{ title: Lang.arena_side, sides: [left, right] as const }] : [])]
}

/**
 * Damage of each wave comes before growth.
 */
export const pages_of = (detail: Row): DetailPage[] => [
  ...Array.from({ length: waves_of(detail) }, (_, wave) => wave_pages(detail, wave)).flat(),
  ...growth_pages(detail),
]
