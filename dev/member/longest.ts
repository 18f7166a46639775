/**
 * In the gallery all names that people give are as long as the game allows, everybody has more than ten million of power,
 * and the rich have thousands of each thing. So whatever is too narrow for them shows in every state.
 */
import { OZ_COMMON } from '#core/names/common'
import type { Visit } from '../server/define'
import type { GameServer } from '../server/GameServer'
import { bag } from '../server/handlers/bag'
import { household } from '../server/household'
import { everybody, guild_name } from '../server/others'
import { rows } from '../server/rows'
import type { Game } from './Game'

/** Characters of the names of players and guilds, and of spirits. */
const NAME = 7
const SPIRIT_NAME = 5
const FIRST_SPIRIT = 60_000
const VILLA_NAME = 8
const OUTFIT_NAME = 6
/** What a consort is called besides, as long as it may be. */
const GRANTED_NAME = '霁月'
/** What is added to a name, by how many characters it lacks. */
const TAILS = ['', '呀', '本人', '第一名', '在此听雨', '爱吃桂花糕', '今天也想早睡']

const POWER = 12_000_000
/** So much more power each skill brings: a hero has that of millions without fighting better. */
const SKILL = 50_000
const MANY = 100

const given = new Set<string>()

/** Does somebody's name stand in the text? */
export const names_somebody = (text: string): boolean => [...given].some((name) => text.includes(name))

function lengthened(name: string, length: number): string {
  const longer = name + (TAILS[length - [...name].length] ?? '')
  given.add(longer)
  return longer
}

/** Children's names cannot be longer, and have that of their family before them. */
function change_record(record: Record<string, unknown>): void {
  const { name, mid, xing, zhanli, cizi, fenghao } = record
  for (const granted of [cizi, fenghao]) if (typeof granted === 'string' && granted.length > 1) given.add(granted)
  if (Number(zhanli) > 0) record.zhanli = Number(zhanli) + POWER
  if (record.suit_name) record.suit_name = lengthened(String(record.suit_name), OUTFIT_NAME)
  if (typeof name !== 'string' || !name) return
  if (typeof xing === 'string') given.add(xing + name)
  else if ('has_furn' in record) record.name = lengthened(name, VILLA_NAME)
  else if (Number(mid) > FIRST_SPIRIT) record.name = lengthened(name, SPIRIT_NAME)
  else if (Number(mid) > OZ_COMMON.SC_MID_BASE) given.add(name)
}

function lengthen_answers(server: GameServer): void {
  const answer = server.answer.bind(server)
  server.answer = (form) => {
    const outcome = answer(form)
    if (typeof outcome === 'string') return outcome
    const known = new Set(everybody(server.world).flatMap((player) => [player.name, guild_name(player)]))
    known.delete('')
    const reply = JSON.parse(outcome.text, (_, value) => {
      if (typeof value === 'string') return known.has(value) ? lengthened(value, NAME) : value
      if (value && typeof value === 'object') change_record(value)
      return value
    })
    return { ...outcome, text: JSON.stringify(reply) }
  }
}

/** The column is "power|growth". */
const strengthen = (table: string, text: string): string =>
  table === 'SKILLNEWGROUP'
    ? text.replace(/"(\d+)(\|\d+"\])/g, (_, power, growth) => `"${power * SKILL}${growth}`)
    : text

export function lengthen(game: Game): void {
  lengthen_answers(game.server)
  game.change_table = strengthen
}

/** Ten times as many of what she has much of, as far as she may keep so many. Her consorts have been granted names. */
export function enrich({ player }: Visit): void {
  for (const consort of household(player).consorts) consort.cizi ||= GRANTED_NAME
  const own = bag(player)
  for (const { id, MaxAmount } of rows('EQUIP')) {
    const num = own[id] ?? 0
    if (num >= MANY) own[id] = Math.min(10 * num, Math.max(num, MaxAmount))
  }
}
