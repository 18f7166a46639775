import { ADVANCED_FROM, get_soul_info } from '#core/battle/lookup'
import type { Attack } from '../attack/records'
import { source } from '../hooks'
import { check_galiv } from '../random'
import { add_mp } from '../roles/mana'
import type { Battle } from '../state'
import { reads } from '../tables'

/** After which attacks a seal gives mana, by its way. */
const GIVES: Record<string, (b: Battle, attack: Attack) => boolean> = {
  atk_100: () => true,
  atk_20: (b) => check_galiv(b, 20),
  baoji: (_b, { baoji }) => baoji,
}

function check_atk_fy(b: Battle, attack: Attack): void {
  const role = b.ix.roles.get(attack.hero_id)
  if (!role?.hero_info.battle_soul) return
  for (const [id, level] of Object.entries(role.hero_info.battle_soul)) {
    const { way, value_arr } = get_soul_info(Number(id), Number(level))
    for (const [place, mana] of value_arr.entries()) {
      if (mana && GIVES[way[place] ?? '']?.(b, attack)) add_mp(b, role, mana)
    }
  }
}
/** Seals of such levels have their rows in a table of their own. */
reads('battle_soul', ['SOULADVANCE'], (seals) =>
  Object.values(seals ?? {}).some((level) => Number(level) >= ADVANCED_FROM),
)
source({ 'attack.end': [10, check_atk_fy] })
