/*
 * Keeps heroes alive a limited number of times when their life would run out. `spread` adds a
 * side's count to `b.side`, while in the `zudui` mode `bring` stores a count on each member's role
 * and `check_zdshengyu` spends from those by raising `left.hp`.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { fconfig } from '#core/battle/fconfig'
import type { Domain } from '#core/battle/power/sources/space'
import type { Camp } from '#core/battle/record'
import { ApiTool } from '#core/tables/ApiTool'
import { source } from '../hooks'
import { isHero } from '../roles/table'
import { show_word } from '../show'
import type { Battle, Role } from '../state'
import { reads } from '../tables'

/** Holy feathers save who would fall, as often as their grade says. */
function saves(table: 'SPACESHENGYUADVANCE' | 'ZDSPACESHENGYUADVANCE', { advance }: Domain = {}): number {
  // A missing grade is looked up as 0, and a missing row saves nobody.
  return ApiTool.getAPINode(table, { advance: Number(advance) || 0 })?.shenyu_num ?? 0
}

function spread(b: Battle, camp: Camp): void {
  b.side[camp].shengyu += saves('SPACESHENGYUADVANCE', b.zdinfo[camp].shengyu)
}

/** In a team room each member brings her own, which also save the heroes of the others. */
function bring({ own, hero_info }: Role): void {
  if (hero_info.zdshengyu) own.feathers = saves('ZDSPACESHENGYUADVANCE', hero_info.zdshengyu)
}

const feathers_of = (role: Role | undefined): number => Number(role?.own.feathers) || 0

function check_zdshengyu(b: Battle, role: Role, left: { hp: number }): void {
  if (left.hp > 0 || role.hero_id < 0 || !isHero(role.roletype)) return
  // The first in `b.order` with feathers left pays, whoever is falling, so one holder's are used
  // up before the next one's.
  const guard = b.order.map((id) => b.ix.roles.get(id)).find((each) => feathers_of(each) > 0)
  if (!guard) return
  const count = feathers_of(guard) - 1
  guard.own.feathers = count
  // With 20000 `maxHp` and `room_feathers` at 30 she goes on with 6000.
  left.hp = (role.maxHp * fconfig.room_feathers) / 100
  show_word(b, role.hero_id, 'saved', 'shengyu')
  b.show?.push({ kind: 'banner', banner: { hero_id: guard.hero_id, type: 'shengyu', count } })
}

reads('shengyu', ['SPACESHENGYUADVANCE'])
reads('zdshengyu', ['ZDSPACESHENGYUADVANCE'])
source({ 'side.set': [10, spread] })
source({ 'role.build': [10, (_b, role) => bring(role)], 'hp.keep': [20, check_zdshengyu] }, [battle_mode.zudui])
