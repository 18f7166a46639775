/*
 * Sets up sample visits to the guild war screens, one entry in states for each. An entry joins a
 * screen name with a member, the answers from war_asks for its event and, mostly, a preparation
 * that gives food and lets her win duels. Where several entries open the same screen, they differ
 * by the member, by what was prepared or by a walk that taps a label.
 */
import { item } from '#core/growth/cost'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import { fight_rivals } from '#dev/server/guild_duels'
import type { States } from '#engine/skin/States'
import { war_asks } from '../state/seasons/asks'
import { FOOD, guild_war, war_list } from '../state/seasons/wars'

/**
 * The answers come from a function, so war_asks runs only when param is called and not while
 * states is being built.
 */
const { hysz, gxsz, sszf, xzjj } = guild_war
/** What is asked depends on the hour of the game. */
const net = (act_id: guild_war) => ({ param: () => ({ net: war_asks(act_id) }) })

/** She has been there before, and has won so many duels of that list. */
const played =
  (act_id: guild_war, won = 0, list?: war_list) =>
  (visit: Visit): void => {
    // The food comes with each prepared visit, whichever event it is for.
    give(visit, item(FOOD, 12))
    // The list key is left out altogether when none was named, so fight_rivals never gets an
    // explicit undefined.
    fight_rivals(visit, act_id, { won, ...(list && { list }) })
  }

/**
 * The number of wins sets entries apart: empire and empire_boss share member and screen, but have
 * one win and three. The last three entries have no prepare, so they get neither food nor duels
 * from here.
 */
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
