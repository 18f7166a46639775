/** What the awakening stars of a season's hero bring, and how a season tells of its battles. For client and server alike. */
import type { BattleResult, ResultRow } from '#battle/state/battle_result'
import { amount, titled } from '#battle/state/result_rows'
import { getatt2 } from '#core/battle/attr/strings'
import type { battle_mode } from '#core/battle/battle_mode'
import { total } from '#core/battle/power/sources/rules'
import { fight_result_type } from '#core/names/battle-scene'
import { GOLD, GREEN, RED } from '#core/names/colours'
import type { Award } from '#core/names/messages/fields'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Rows } from '#core/tables/rows/Rows'
import { awards as award_tools } from '#core/tools/awards'
import { texts } from '#core/tools/texts'
import { get_item_name } from '#core/tools/things'
import type { TextRun } from '#engine/text/look'

type Bonus = Rows['KFJJCCSJJ']

const bonuses = (type: number): readonly Bonus[] => ApiTool.getAPINodes('KFJJCCSJJ', { type }) ?? []

/** What so many awakening stars bring; `kind` is the `type` of the rows in KFJJCCSJJ. Nothing without a star. */
export const star_bonus = (kind: number, star: number): Bonus | undefined =>
  bonuses(kind).findLast((row) => row.star <= star)

/** Somebody who keeps her wounds. */
interface Fighter {
  name: string
  hp: number
  max: number
}

/** What a battle of a season has brought. */
interface Outcome {
  mode: battle_mode
  won: boolean
  /** How often the points and awards of this opponent count. */
  blv?: number | undefined
  /** Over the points; by default that these are hers. */
  title?: string | undefined
  /** In words and numbers. */
  points: readonly (readonly [info: string, val: number])[]
  awards?: readonly Award[] | undefined
  /** Behind the title of the awards: why they are so many. */
  because?: string | undefined
  /** What the stars of the season's hero have added: awards of their own, or the `item` of her bonus among the others. */
  extra?: { title: string; item?: Bonus['extra_item']; awards?: readonly Award[] | undefined } | undefined
  /** What has more titles of its own; the awards may have it among them. */
  gains?: readonly { title: string; awards: readonly Award[] }[]
  /** Who is left on both sides. */
  own?: readonly Fighter[] | undefined
  theirs?: readonly Fighter[] | undefined
}

function lives(title: string, fighters: readonly Fighter[] = []): ResultRow[] {
  const left = fighters.filter(({ hp }) => hp > 0)
  const lines = left.map(({ name, hp, max }) => ({ info: `${name}：`, val: `${amount(hp)}/${amount(max)}` }))
  return lines.length ? [{ title }, ...lines] : []
}

const without = (all: readonly Award[], told: readonly Award[]): Award[] =>
  all.flatMap((award) => {
    const same = told.filter(({ type, id }) => type === award.type && id === award.id)
    if (!same.length) return award
    const shuliang = award.shuliang - total(same, (other) => other.shuliang)
    return shuliang > 0 ? { ...award, shuliang } : []
  })

export function season_result(outcome: Outcome): BattleResult {
  const { mode, won, blv, title = Lang.dxwj05, points, because = '', extra, gains = [], own, theirs } = outcome
  const awards = without(
    outcome.awards ?? [],
    gains.flatMap((gain) => gain.awards),
  )
  const bonus = award_tools.get_award(extra?.item)
  const added = extra?.awards ?? awards.filter(({ id }) => bonus.some((award) => award.id === id))
  return {
    mode,
    sl: won,
    need_arr: [fight_result_type.njs],
    showarr: [
      ...(points.length ? [{ title, ...(blv && { blv }) }] : []),
      ...points.map(([info, val]) => ({ info: `${info}：`, val })),
      ...titled(
        Lang.uniontrail89 + because,
        awards.filter((award) => !added.includes(award)),
        blv,
      ),
      ...titled(extra?.title ?? '', added),
      ...gains.flatMap((gain) => titled(gain.title, gain.awards)),
      ...lives(Lang.kfjjc065, own),
      ...lives(Lang.kfjjc064, theirs),
    ],
  }
}

/** A part of the tip that explains what awakening the season's hero brings. */
type BonusSection = {
  title: string
  note?: string
  /** The star from which it holds. */
  from: number
  /** The `type` of its rows in KFJJCCSJJ. */
  kind: number
  /** It leaves out a star that brings the same as the one before it. */
  only_changes?: boolean
} & (
  | {
      /** Which column it lists, and the sentence of a row: its slots take the star and the number. */
      column: 'point' | 'num'
      line: string
    }
  | {
      column: 'extra_item'
      /** Its slots take the star, the name of the thing and the number. */
      line?: string
    }
  | {
      /** Attributes: its slots take the star and their names and values. */
      column: 'add'
      line: string
    }
)

interface Step {
  star: number
  num: number
  name?: string
}

const attributes_in = (add: Bonus['add']): string =>
  getatt2(add, { sm: 1 })
    .map(({ show_attr, value }) => `${show_attr}+${value}`)
    .join(Lang.dunh)

function step_of(row: Bonus, column: BonusSection['column']): Step {
  const { star } = row
  if (column === 'add') return { star, num: star, name: attributes_in(row.add) }
  if (column !== 'extra_item') return { star, num: row[column] }
  const [extra] = award_tools.get_award(row.extra_item)
  return extra ? { star, num: extra.num, name: get_item_name(extra.type, extra.id) } : { star, num: 0 }
}

/** The stars that bring something. */
function steps({ kind, column, only_changes }: BonusSection): Step[] {
  const all = bonuses(kind).map((row) => step_of(row, column))
  return all.filter(({ num, name }, at) => {
    const before = all[at - 1]
    const is_same = num === before?.num && name === before.name
    return num > 0 && !(only_changes && is_same)
  })
}

function section_flow(stars: number, section: BonusSection): TextRun[] {
  const { title, note, from, kind, column, line = Lang.kfjjc4010 } = section
  const holds = stars >= from
  const own = star_bonus(kind, stars)
  const step = own && step_of(own, column)
  const now = (column === 'add' ? step?.name : step?.num) ?? 0
  const lines = steps(section).map(({ star, name, num }) =>
    texts.format(line, ...(name ? [star, name, num] : [star, num])),
  )
  const steps_told = [
    { text: `${Lang.kfjjc4012}${now}\n`, style: { textColor: now ? GREEN : RED } },
    { text: `${lines.join('\n')}\n` },
  ]
  return [
    { text: title, style: { textColor: GOLD } },
    { text: `${Lang.kfjjc421[holds ? 0 : 1]}\n`, style: { textColor: holds ? GREEN : RED } },
    ...(note ? [{ text: `${note}\n` }] : []),
    ...(lines.length ? steps_told : []),
  ]
}

/** What she has with so many stars, and what more of them would bring. */
export const bonus_tip = (stars: number, sections: readonly BonusSection[]): TextRun[] =>
  sections.flatMap((section, place) => [...(place ? [{ text: '\n' }] : []), ...section_flow(stars, section)])
