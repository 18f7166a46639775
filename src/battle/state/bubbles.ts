import { battle_mode } from '#core/battle/battle_mode'
import { role_type } from '#core/battle/enums'
import type { Id, LaunchRecord } from '#core/battle/record'
import { chance } from '#core/chance'
import { ApiTool } from '#core/tables/ApiTool'
import type { Order } from '../sim/orders'
import type { Figure } from '../sim/picture'

const { rebellious_raid, wsf } = battle_mode
const BOSS = -1

const say = (id: Id, text = ''): Order => ({ kind: 'figure', id, op: 'say', text })

/** The boss of a stage has the last word. */
export function with_farewell(told: readonly Order[], { stage_data, hero_data }: LaunchRecord): readonly Order[] {
  const words = String(stage_data?.stage_info?.Boss_Farewell ?? '')
  const end = told.findIndex((order) => order.kind === 'die' && hero_data[2]?.[order.id]?.roletype === role_type.boss)
  const boss = told[end]
  return words && boss?.kind === 'die' ? told.toSpliced(end, 0, say(boss.id, words)) : told
}

/**
 * Two who know each other exchange a few words before the first round: friends rather than enemies, the player's own first.
 * An exchange without words is silence, so that they don't talk in every battle.
 */
export function show_cp_dialog(cast: Readonly<Record<Id, Figure>>, { mode, stage_data }: LaunchRecord): Order[] {
  const words = String(stage_data?.stage_info?.battle_bubble ?? '')
  const threat =
    [rebellious_raid, wsf].includes(mode) && cast[BOSS] && words ? [say(BOSS, chance.pick(words.split('#')))] : []
  const living = Object.values(cast).filter(({ bars }) => bars.hp > 0)
  const of = (unit: number): Figure[] => living.filter(({ mid }) => mid === unit)
  const pairs = ApiTool.getAPI('CPBUBBLE').flatMap(({ cpA, cpB, friend_text, enemy_text }) =>
    of(cpA).flatMap((one) =>
      of(cpB).map((other) => {
        const friends = one.id * other.id > 0
        return { one, other, rank: friends ? (one.id > 0 ? 1 : 2) : 3, text: friends ? friend_text : enemy_text }
      }),
    ),
  )
  const best = Math.min(...pairs.map(({ rank }) => rank))
  const pair = chance.pick(pairs.filter(({ rank }) => rank === best))
  if (!pair) return threat
  const [opener, hers, answer] = (chance.pick(pair.text.split('|')) ?? '').split('#')
  if (!hers) return threat
  const lines = [say(pair.one.id, hers), say(pair.other.id, answer)]
  return [...threat, ...(opener === '1' ? lines : lines.reverse())]
}
