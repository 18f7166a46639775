/** What is stored of battles between players, and how they are seen again. */
import { Binary } from '#core/chat/Binary'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Request } from '#core/names/messages'
import type { StoredFight } from '#core/names/messages/arena'
import type { Num, Row } from '#core/names/messages/fields'
import { type Asked, is_for_her } from '#core/net/dispatch'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { kept_fight } from './outcomes'
import { in_full } from './short_battle'

/** The battle as its scene keeps it; nothing when it cannot be read. */
function unpacked(detail: StoredFight['detail']): Row | undefined {
  try {
    const sent: Row | undefined = typeof detail === 'string' ? JSON.parse(detail) : detail
    const stored = sent?.lzw ? JSON.parse(Binary.lzw_decompress(sent.lzw)) : sent
    return Array.isArray(stored) ? in_full(stored) : stored
  } catch {
    return undefined
  }
}

interface Kept {
  /** As the reply names the arena. */
  type: number
  detail: Row
}

/** What she sees of a battle: its detail, or all of it again; each as who has attacked, or as who was attacked. */
export enum seen {
  detail = 0,
  attacking = 1,
  defending = 2,
  detail_defending = 3,
}

function open_battle({ type, detail }: Kept, how: seen): void {
  const replayable = detail.mode !== undefined
  const again = how === seen.attacking || how === seen.defending
  const own = how === seen.defending || how === seen.detail_defending ? 2 : 1
  if (again && replayable) retrv('FubenProxy').init_huifang_fight(detail, { huifang: own })
  else fronts.pop_view('JJCXiangQingAlert', { detail, type, mode: Number(detail.mode), own })
}

/** Every battle is asked for in its own way, which names it. */
const name_of = (ask: object): string => JSON.stringify({ ...ask, again: undefined })

/** The battles of the logs that she has looked at. */
export class Battles {
  readonly #kept: Record<string, Kept> = keyed()

  /** Shows the battle that `ask` names. What is stored of it is asked for once. */
  show(ask: Request, how: seen): void {
    const known = this.#kept[name_of(ask)]
    if (known) open_battle(known, how)
    else fronts.cs_data({ ...ask, again: how })
  }

  /** The answer to such a request. */
  take({ state, type, detail: sent }: StoredFight, to: Asked<{ again?: Num }>): void {
    const detail = unpacked(sent)
    if (state === kept_fight.bad) fronts.float(`${Lang.err01}  ${type}`)
    else if (!detail) {
      const is_unknown_state = state > kept_fight.gone
      if (!is_unknown_state) fronts.float(Lang.jjc25)
    } else {
      const known = { type, detail }
      this.#kept[name_of(to.request)] = known
      if (is_for_her()) open_battle(known, Number(to.request.again ?? seen.detail))
    }
  }
}
