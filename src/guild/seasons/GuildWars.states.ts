import { OZ_NETS } from '#core/names/nets'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { give, item } from '#dev/server/give'
import { handlers } from '#dev/server/handlers/guild_wars'
import type { States } from '#engine/skin/States'
import { FOOD, guild_war, war_list } from '../state/seasons/wars'

const { hysz, gxsz, sszf, xzjj } = guild_war
const net = (act_id: guild_war) => ({ param: { net: [{ t: OZ_NETS.CS_UNIONPVP_MAIN2, act_id }] } })

/** She has been there before, and has won so many duels of that list. */
const played =
  (act_id: guild_war, wins = 0, list = war_list.open) =>
  (visit: Visit): void => {
    give(visit, item(FOOD, 12))
    for (let won = 0; won < wins; ) {
      const answer = handlers.CS_UNIONPVP_MAIN2?.({ act_id }, visit)
      const rivals = (answer && 'war' in answer && answer.war?.lists[list]?.rivals) || []
      const rival = rivals.find(({ state }) => !state)
      if (!rival) return
      handlers.CS_UNIONPVP_INFO?.({ act_id, to_id: rival.to_id, is_develop: list }, visit)
      handlers.CS_UNIONPVP_FIGHTJS?.({ act_id, to_id: rival.to_id, sl: 'succ', detail: '{}' }, visit)
      won++
    }
    handlers.CS_UNIONPVP_MAIN2?.({ act_id }, visit)
  }

export const states: States = {
  beast: member('UnionPVPScreen', { who: 'act206_h9', ...net(hysz), prepare: played(hysz) }),
  duels: member('UnionPVPScreen', {
    who: 'act206_h9',
    ...net(hysz),
    prepare: played(hysz, 1, war_list.raising),
    walk: (game) => game.tap('培育'),
  }),
  keepers: member('UnionPVPScreen', {
    who: 'act206_h9',
    ...net(hysz),
    prepare: played(hysz),
    walk: (game) => game.tap('喂养榜'),
  }),
  evening: member('UnionPVP2Screen', { who: 'act206_h20', ...net(hysz), prepare: played(hysz, 1) }),
  generals: member('UnionPVP3Screen', { who: 'act208_h9', ...net(gxsz), prepare: played(gxsz, 2) }),
  masked: member('UnionPVP3Screen', {
    who: 'act208_h9',
    ...net(gxsz),
    prepare: played(gxsz, 1, war_list.masked),
    walk: (game) => game.tap('蒙面'),
  }),
  general: member('UnionPVP3Screen', { who: 'act208_h20', ...net(gxsz), prepare: played(gxsz) }),
  level: member('UnionPVP3Screen', {
    who: 'act208_h20',
    ...net(gxsz),
    prepare: played(gxsz),
    walk: (game) => game.tap('喂养榜'),
  }),
  saints: member('UnionPVP4Screen', { who: 'act229_h9', ...net(sszf), prepare: played(sszf) }),
  saint: member('UnionPVP4Screen', { who: 'act229_h20', ...net(sszf), prepare: played(sszf) }),
  wheel: member('UnionPVP4Screen', {
    who: 'act229_h9',
    ...net(sszf),
    prepare: played(sszf, 1),
    walk: (game) => game.tap('转盘'),
  }),
  empire: member('UnionPVP5Screen', { who: 'act255', ...net(xzjj), prepare: played(xzjj, 1) }),
  empire_boss: member('UnionPVP5Screen', { who: 'act255', ...net(xzjj), prepare: played(xzjj, 3) }),
  released: member('UnionPVP5Screen', {
    who: 'act255',
    ...net(xzjj),
    prepare: played(xzjj, 3),
    walk: (game) => game.tap('释放俘虏'),
  }),
  ransoms: member('UnionPVP5YLAlert', { who: 'act255', ...net(xzjj) }),
  seats: member('UnionPVP5LHYLAlert', { who: 'act255', ...net(xzjj) }),
  support: member('UnionPVP5JJAlert', { who: 'act255', ...net(xzjj) }),
}
