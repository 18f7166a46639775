/*
 * Gives a side the benefits of its formation when the side is set up. The row of the chosen way
 * yields auras that grow with the way's level and secrets that depend on its art. The auras are
 * both kept on the side and set going at once. Secrets that have a wording start along with them,
 * and those that carry an attribute id become triggers that add layers during the battle.
 */
import { keyOf } from '#core/battle/attr/keys'
import { type AttrEntry, lei_att } from '#core/battle/attr/strings'
import { parseEffects } from '#core/battle/effect'
import { buff_type, event_type, skill_type, target_type } from '#core/battle/enums'
import type { Camp } from '#core/battle/record'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { creatFactorys } from '../buffs/factory'
import { addTrigger, get_triger_info } from '../events'
import { source } from '../hooks'
import { signOf } from '../roles/table'
import type { Battle, Trigger } from '../state'
import { reads } from '../tables'

/** Levels of the formation's art for one secret. */
const SECRET = 100
/** Against monsters the secrets answer every so many steps of a boss's rage. */
const RAGES = 10

/** Attributes and their values at this level, from entries "attribute|base|per level". */
function amounts(entries: string, level: number): [attr: string, value: number][] {
  // An entry "5|100|10" at level 3 gives attribute 5 the value 100 + 3 * 10 = 130. Entries whose
  // id is zero or not a number drop out, so a cell without entries yields an empty list.
  return String(entries)
    .split('#')
    .map((entry) => entry.split('|').map(Number))
    .flatMap(([id, base = 0, each = 0]) => (id ? [[keyOf(id), base + level * each]] : []))
}

function auras(row: Row<'WAR_LAYOUT'>, level: number, pvp: boolean): string[] {
  const by_type = [row.herotype1, row.herotype2, row.herotype3].flatMap((entries, place) =>
    amounts(entries, level).map(([attr, value]) => `${attr}#aura#3#herotype${place + 1}|${value}|0|0|0|999|0`),
  )
  const shares = pvp ? amounts(row.PVP_PCT_att, level) : []
  return [...by_type, ...shares.map(([attr, value]) => `${attr}#aura#3#extraadd|0|0|${value}|0|999|0`)]
}

function secrets(row: Row<'WAR_LAYOUT'>, art: number): AttrEntry[] {
  // The last match wins, so this relies on the rows standing in rising order of quality. With art
  // at zero no secret is known.
  const known = art > 0 && ApiTool.getAPI('WAR_JUE_SKILL').findLast(({ quality }) => quality <= row.quality1)
  // Art 250 keeps the first 2 + 1 = 3 steps, and art below 100 just one. Art beyond the last step
  // keeps them all.
  const steps = known ? known.skill.split('@', Math.floor(art / SECRET) + 1) : []
  return lei_att(steps.join('@'))
}

/** A layer of the secrets' attributes each round, and for each fallen enemy or enough rage; five at most. */
function arm_secrets(b: Battle, skill: Trigger['EventSkill'], entries: readonly AttrEntry[]): void {
  const gains = entries.filter(({ att_id }) => att_id).map(({ att_id, value, type }) => `${att_id}#${value}#${type}`)
  if (!gains.length) return
  const buff = `attrAdd#buff#3#noclean&ceng5&attadd:(${gains.join('|')})|0|0|0|0|999|0`
  const own = { action: [{ buff, show_skill_eff: true }], EventPlayer: skill.hero_id, EventSkill: skill }
  const { Event, condition } = get_triger_info(skill.hero_id, '1|-1|1')
  addTrigger(b, { ...own, Event: event_type.roundStart, condition: [] })
  if (b.isPVP) addTrigger(b, { ...own, Event, condition })
  else addTrigger(b, { ...own, Event: event_type.kbao, condition: [], Counter2: RAGES })
}

function init_zhenfa(b: Battle, camp: Camp): void {
  const way = b.zdinfo[camp].way_data
  const row = way?.way_id ? ApiTool.getAPINode('WAR_LAYOUT', { id: way.way_id }) : undefined
  if (!way || !row) return
  const hero_id = signOf(camp) * target_type.hero
  const skill = { hero_id, skill_id: row.id, skill_level: 1, skill_type: skill_type.way }
  const known = secrets(row, Number(way.zhenjue_level) || 0)
  const wordings: Partial<Record<string, string>> = Lang.zhenfaj19 ?? {}
  // Attributes without a wording fall out here; arm_secrets still uses them if they have an
  // att_id.
  const effects = known.flatMap(({ attr, value }) => wordings[attr]?.replace('{0}', String(value)) ?? [])
  b.show?.push({ kind: 'banner', banner: { hero_id, skill_id: row.id, type: 'way', bufftype: buff_type.aura } })
  const granted = auras(row, Number(way.level) || 0, b.isPVP).join('$')
  b.side[camp].auras = parseEffects(granted).map(({ EffectParam, cd }) => ({
    skillInfo: skill,
    EffectParam,
    nowCD: cd,
  }))
  // Empty texts are dropped before joining, so that no stray '$' gets into the list.
  creatFactorys(b, skill, hero_id, [granted, ...effects].filter(Boolean).join('$'))
  arm_secrets(b, skill, known)
}

reads('way_data', ['WAR_LAYOUT', 'WAR_JUE_SKILL'])
source({ 'side.set': [20, init_zhenfa] })
