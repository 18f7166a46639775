import { GREEN, RED } from '#core/names/colours'
import { fz_zt } from '#core/names/palace'
import { ApiTool } from '#core/tables/ApiTool'

/** Grey, green, blue, purple, gold, red: what quality 1 to 6 is written in. */
const QUALITY = [0x8c7a80, 0x2f8068, 0x34609a, 0x7a4fa0, 0xc67f27, 0xbb2a1d] as const
const BROWN = 0x7a4e16

/** Where each colour of a hero's quality begins: the steps in between are its plus. */
const GRADES = [1, 2, 4, 7, 12, 18, 99] as const
/** Star glow levels at which the effect changes. */
const GLOWS = [1, 100, 200, 300, 400, 500] as const
const GLOW_EFFECTS = ['fguang', 'xyguang1', 'xyguang2', 'xyguang3', 'xyguang4', 'xyguang5'] as const
/** Advance and refine steps of a tier of skins. */
const SKIN_STEPS = 4

const number = (value: unknown): number => Number(value) || 0
const of = (quality: unknown): number =>
  QUALITY[Math.min(QUALITY.length, Math.max(1, Math.floor(number(quality)))) - 1] ?? QUALITY[0]
/** How many of the thresholds a value has reached. */
const reached = (thresholds: readonly number[], value: unknown): number =>
  thresholds.filter((threshold) => threshold <= number(value)).length

/** A tier of talent stars is a row of them: seven. */
const star_tier = (stars: unknown): number => Math.ceil(number(stars) / 7)
export const in_tier = (stars: number): number => (stars ? stars % 7 || 7 : 0)

/** The tier of a charm, a row of MEILIMAIN and MEILIBIRTH, from 1. */
export const charm_tier = (charm: unknown): number =>
  ApiTool.getAPI('MEILIMAIN').findLast((row) => row.min <= number(charm))?.id ?? 1

/** The colour of a text by what it speaks of, and the ladders that qualities and steps climb. */
export const colours = {
  cal_item_cor: of,
  /** From 0 on. */
  cal_talent_cor: (grade: number): number => of(number(grade) + 1),
  cal_ly_talent_cor: (talent: number): number => of(talent),
  cal_difficult_cor: (difficulty: number): number => of(number(difficulty) + 1),
  cal_kfpalace_cor: of,
  cal_daishu_cor: (generation: number): number => of(number(generation) + 1),
  /** The more, the rarer: a step every 40. */
  cal_support_cor: (count: number): number => of(1 + Math.floor(number(count) / 40)),
  strenth_to_color: (grade: number): number => of(number(grade) + 1),
  get_skill_color: (level: number): number => of(1 + Math.floor(number(level) / 2)),
  /** An unreal beast's advance; -1 is the top step. */
  get_beast_hl_color: (step: number): number => (step < 0 ? of(6) : of(1 + Math.floor(number(step) / 2))),
  /** Names of formations. */
  get_zf_color: (): number => BROWN,

  /** Charm; with `status` the state of a consort instead. */
  num2color(value: number, status = false): number {
    if (status) return Number(value) === fz_zt.well ? GREEN : RED
    return of(charm_tier(value) - 1)
  },
  mli_to_color: (charm: number): number => colours.num2color(charm),
  /** Where a rolled value lies between the lowest and the highest. */
  get_color_byrange: (value: number, low: number, high: number): number =>
    of(high > low ? 1 + Math.floor(((value - low) / (high - low)) * 5) : 6),

  /** Colour grade and plus of a hero's quality: 8 is purple + 1. */
  cal_quality_cornow(quality: number): [grade: number, plus: number] {
    const grade = Math.max(1, reached(GRADES, quality))
    return [grade, Math.max(0, number(quality) - (GRADES[grade - 1] ?? 1))]
  },
  cal_quality_cor: (quality: number): number => of(colours.cal_quality_cornow(quality)[0]),
  /** Tier of a skin's advance or refine step, and the step in it, from 1. */
  cal_hero_scxz_cornow: (step: number): [tier: number, step: number] => [
    Math.floor(Math.max(0, number(step) - 1) / SKIN_STEPS) + 1,
    (Math.max(0, number(step) - 1) % SKIN_STEPS) + 1,
  ],
  /** Number of the frame around a head. */
  cal_talent_bg: (talent?: number): number => Math.min(6, Math.max(1, number(talent))),

  get_hero_talent_cor: (stars = 0): number => (stars ? of(star_tier(stars) + 1) : 0),
  get_zn_talent_cor: (stars = 0): number => colours.get_hero_talent_cor(stars),
  get_xy_cor: (glow: number): number => of(reached(GLOWS, glow)),
  /** The effect behind a hero with that glow; "" for none. */
  get_xy_res: (glow: number): string => GLOW_EFFECTS[reached(GLOWS, glow) - 1] ?? '',
}
