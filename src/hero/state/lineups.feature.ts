import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { get_way } from '#core/names/items'
import { scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/system/answer'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { in_place, to_popup, to_scene } from '#core/tools/places'
import { LineupWeapons } from './LineupWeapons'
import { ALL_LINEUPS, lineup_ids } from './lineups'
import { Potions } from './Potions'
import { PowerDrop } from './PowerDrop'
import { Tactics } from './Tactics'

declare module './HeroProxy' {
  interface HeroProxy extends Tactics, LineupWeapons, PowerDrop, Potions {}
}

const heroes = () => retrv('HeroProxy')

const substituted = answer<'SC_TEAM_DZ'>({
  0: 'dz10',
  1: 'dz11',
  2: 'dz11',
  3: 'dz12',
  4: 'dz12',
  6: 'dz13',
  7: 'dz13',
  8: 'dz13',
  5: (reply) => heroes().team_dz_cb(reply),
})

export const feature: Feature = {
  state: { HeroProxy: () => join({}, new Tactics(), new LineupWeapons(), new PowerDrop(), new Potions()) },
  command: {
    [OZ_NETS.SC_SAVE_QUEUE]: answer<'SC_SAVE_QUEUE'>({
      1: (_, { request }) => heroes().team_saved(request),
      other: [
        'lineup_not_saved',
        (_, { request: { team_id = ALL_LINEUPS } }) =>
          fronts.cs_data({ t: OZ_NETS.CS_QUEUE_INFO, team_id, skip: true }),
      ],
    }),
    [OZ_NETS.SC_TEAM_DZ]: (reply) => {
      fronts.close_pop('HeroDZView')
      substituted(reply)
    },
    [OZ_NETS.SC_SAVE_SPEED]: answer<'SC_SAVE_SPEED'>({
      1: ['speed_saved', (_, { request }) => heroes().speeds_saved(request)],
      other: 'err01',
    }),
    [OZ_NETS.SC_SPEED_YC]: answer<'SC_SPEED_YC'>({
      0: ['fz012', (reply) => heroes().speed_yc(reply)],
      1: 'xy00025',
      2: 'h0233',
      3: 'tzspeed06',
      4: 'p0036',
    }),
    [OZ_NETS.SC_SPACEWEAPON_TEAM]: answer<'SC_SPACEWEAPON_TEAM'>({
      0: ['spaceweapon86', (reply) => heroes().weapon_gone(reply)],
      1: 'spacewp101',
      2: 'spacewp108',
      3: 'spacewp103',
      4: (reply) => heroes().save_spacewp_cb(reply),
      5: ({ team_id }) => fronts.float(`${Lang.spacewp104}${team_id ?? ''}`),
      11: 'spaceweapon128',
    }),
    [OZ_NETS.SC_YAO_USE]: answer<'SC_YAO_USE'>({
      0: 'err01',
      1: ['fightbuff13', (reply) => heroes().yao_use(reply)],
      2: 'znzban010',
      3: 'fightbuff04',
    }),
    [OZ_NETS.SC_YAO_CANCEL]: answer<'SC_YAO_CANCEL'>({
      0: 'err01',
      1: (reply) => heroes().yao_cancel(reply),
      2: 'fightbuff05',
    }),
  },
  // A battle may begin with any of them. Who has set none in a mode fights there with her main one.
  home: [
    {
      asks: [
        { t: OZ_NETS.CS_QUEUE_INFO, team_id: ALL_LINEUPS, skip: true },
        { t: OZ_NETS.CS_ZHENFA_GET_DUILIE, team_arr: lineup_ids.join('|'), skip: true },
      ],
    },
  ],
  places: {
    [scene_type.hero]: to_scene('TeamScreen'),
    [scene_type.heromain]: to_scene('TeamScreen'),
    [scene_type.heropy]: to_scene('TeamScreen'),
    [scene_type.xuyuan]: to_popup('HeroXuyuanView'),
  },
  ways: {
    [get_way.jlxg]: in_place(scene_type.hero),
    [get_way.lyxg]: in_place(scene_type.hero),
    [get_way.wyxg]: in_place(scene_type.hero),
    [get_way.llxg]: in_place(scene_type.hero),
  },
}

/** A lineup that is kept is the one that she asked for. */
export const complete = ['SC_SAVE_QUEUE']
