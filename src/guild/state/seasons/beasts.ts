/** What a guild raises for its battles: its levels, and how it looks and fights. For client and server alike. */
import { attrAll } from '#core/battle/attr/keys'
import { round } from '#core/battle/attr/numbers'
import { cal_fd_sx } from '#core/battle/attr/strings'
import { role_type } from '#core/battle/enums'
import type { RoleRecord } from '#core/battle/record'
import { by_exp_segments, type Curve } from '#core/growth/curve'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { levels } from '#core/tools/levels'
import { star_gains } from './star_gains'
import { damage_row, GUILD_WARS, guild_war, soul_effect } from './wars'

/** Its levels in that event; those of its skill only one has. */
export const beast_curve = (act: guild_war, skill = false): Curve =>
  by_exp_segments(ApiTool.getAPI(skill ? 'HYSZGUAIDIAN2' : (GUILD_WARS.get(act)?.levels ?? 'GXSZGUAIDIAN')))

/** Percent that its level adds to the damage and to the awards of the guild's members. */
export function gains_of(act: guild_war, exp: number): { damage: number; awards: number } {
  const table = GUILD_WARS.get(act)?.levels
  if (!table) return { damage: 0, awards: 0 }
  const rows = ApiTool.getAPI(table)
  const level = beast_curve(act).level_of(exp)
  // The saints' table has the whole factor, the others only what is added to it.
  const usual = act === guild_war.sszf ? 1 : 0
  return {
    damage: levels.cal_fd_val(rows, level, 'damage_add'),
    awards: round(100 * ((levels.cal_fd_api(rows, level)?.award_add ?? usual) - usual), 2),
  }
}

/** A blow against the boss, as what the guild has raised makes it, or the stars of her own hero. */
export function boss_damage(act: guild_war, dealt: number, exp: number, stars: number): number {
  const of_stars = act === guild_war.xzjj ? soul_effect(stars) : 0
  return Math.floor(dealt * (1 + (gains_of(act, exp).damage + of_stars) / 100))
}

/** What a battle against the boss brings, with what the guild, the stars of her own heroes and those `awakened` add. */
export function boss_prize(act: guild_war, damage: number, exp: number, stars: number, awakened = 0) {
  const row = damage_row(act, damage)
  const of_guild = gains_of(act, exp).awards
  const { percent: of_hero, points, boss } = star_gains(act, stars)
  const factor = 1 + (of_guild + of_hero) / 100 + awakened
  // In the saints' season her hero adds nothing to the points.
  const for_points = act === guild_war.sszf ? 1 + of_guild / 100 : factor
  return {
    of_guild,
    of_hero,
    point: Math.round((row?.integral ?? 0) * for_points) + points,
    awards: awards.get_award(row?.award).map((award) => ({ ...award, num: Math.round(award.num * factor) })),
    gifts: boss,
  }
}

/** Supports from which on it has its next form, and levels for which it keeps one dress. */
const FORMS = [0, 200, 600, 1000, 1500, 2000]
const DRESSES = 4
const LEVELS_IN_DRESS = 300

export const beast_form = (support: number): number => FORMS.filter((least) => support >= least).length
/** From 1 on. */
export const beast_dress = (level: number): number =>
  Math.min(DRESSES, Math.floor((Math.max(1, level) - 1) / LEVELS_IN_DRESS) + 1)

/** The body that it has in the court of its guild. */
const looks = (level: number, support: number) => ({
  skin_data: { res: `unionpvp${beast_form(support)}${beast_dress(level)}_png`, type: 'boss' },
})

const UNIT = 9056
const PLACE = 4
/** Nobody fells it. */
const LIFE = 1e18

const NOTHING = Object.fromEntries(attrAll.map((key) => [key, 0]))

/** It fights for its guild, at that level and with so many supports. */
export const beast_record = (level: number, support: number): RoleRecord => ({
  ...NOTHING,
  ...cal_fd_sx(ApiTool.getAPI('HYSZGUAIDIAN'), level, 'add', { lvkey: 'level' }),
  ...looks(level, support),
  hero_id: -1,
  mid: UNIT,
  level,
  hp_prc: 100,
  roletype: role_type.boss,
  pos_id: PLACE,
  boss_size: 1.44,
  HP: LIFE,
  jjnum: support,
})
