/*
 * Joins the parts of HeroProxy that deal with lineups: tactics, weapons, power drop and potions.
 * Replies are sorted by their state; the done branches pass the reply, or the request that it
 * answers, to the proxy, and refusals mostly name a text. The rest tells the facade what to ask
 * for at home, and where scenes and ways of getting items lead.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { ALL_LINEUPS } from '#core/names/hero'
import { get_way } from '#core/names/items'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { in_place, to_popup, to_scene } from '#core/tools/places'
import { LineupWeapons } from './LineupWeapons'
import { lineup_ids } from './lineups'
import { potion_end, potion_use, speed_growth, substitution, weapon_choice } from './outcomes'
import { Potions } from './Potions'
import { PowerDrop } from './PowerDrop'
import { Tactics } from './Tactics'
import { to_training, training } from './to_training'

/**
 * Only types are merged here. The objects themselves are joined in `state`, so a class added to
 * one of the two lists belongs in the other as well.
 */
declare module './HeroProxy' {
  interface HeroProxy extends Tactics, LineupWeapons, PowerDrop, Potions {}
}

const heroes = () => retrv('HeroProxy')

/**
 * Several states share one text: a missing hero and a missing substitute both give 'dz11', and the
 * three taken states give 'dz13'.
 */
const substituted = answer<'SC_TEAM_DZ'>({
  [substitution.bad]: 'dz10',
  [substitution.no_hero]: 'dz11',
  [substitution.no_substitute]: 'dz11',
  [substitution.locked]: 'dz12',
  [substitution.locked_4]: 'dz12',
  [substitution.taken]: 'dz13',
  [substitution.taken_7]: 'dz13',
  [substitution.taken_8]: 'dz13',
  // A done substitution has no text, so setting many at once stays quiet.
  [substitution.done]: (reply) => heroes().team_dz_cb(reply),
})

export const feature: Feature = {
  state: { HeroProxy: () => join({}, new Tactics(), new LineupWeapons(), new PowerDrop(), new Potions()) },
  command: {
    [OZ_NETS.SC_SAVE_QUEUE]: answer<'SC_SAVE_QUEUE'>({
      // What was saved is read from the request, not from the reply. After any other state the
      // lineup is asked for again, so that the page goes back to what the server holds; a request
      // without `team_id` asks for all lineups.
      [plain_outcome.done]: (_, { request }) => heroes().team_saved(request),
      other: [
        'lineup_not_saved',
        (_, { request: { team_id = ALL_LINEUPS } }) =>
          fronts.cs_data({ t: OZ_NETS.CS_QUEUE_INFO, team_id, skip: true }),
      ],
    }),
    // The view closes before the state is looked at, so it is gone after a refusal too.
    [OZ_NETS.SC_TEAM_DZ]: (reply) => {
      fronts.close_pop('HeroDZView')
      substituted(reply)
    },
    [OZ_NETS.SC_SAVE_SPEED]: answer<'SC_SAVE_SPEED'>({
      [plain_outcome.done]: ['speed_saved', (_, { request }) => heroes().speeds_saved(request)],
      other: 'err01',
    }),
    [OZ_NETS.SC_SPEED_YC]: answer<'SC_SPEED_YC'>({
      [speed_growth.done]: ['fz012', (reply) => heroes().speed_yc(reply)],
      [speed_growth.top]: 'xy00025',
      [speed_growth.nothing_chosen]: 'h0233',
      [speed_growth.short]: 'tzspeed06',
      [speed_growth.too_poor]: 'p0036',
    }),
    [OZ_NETS.SC_SPACEWEAPON_TEAM]: answer<'SC_SPACEWEAPON_TEAM'>({
      [weapon_choice.gone]: ['spaceweapon86', (reply) => heroes().weapon_gone(reply)],
      [weapon_choice.on_sale]: 'spacewp101',
      [weapon_choice.bound]: 'spacewp108',
      [weapon_choice.unworn]: 'spacewp103',
      // No text here, unlike for a weapon that is gone, which shows one and updates the proxy as
      // well.
      [weapon_choice.done]: (reply) => heroes().save_spacewp_cb(reply),
      // The number of the lineup is put after the text, or nothing if the reply has none.
      [weapon_choice.taken]: ({ team_id }) => fronts.float(`${Lang.spacewp104}${team_id ?? ''}`),
      [weapon_choice.in_forge]: 'spaceweapon128',
      other: null,
    }),
    [OZ_NETS.SC_YAO_USE]: answer<'SC_YAO_USE'>({
      [potion_use.bad]: 'err01',
      [potion_use.done]: ['fightbuff13', (reply) => heroes().yao_use(reply)],
      [potion_use.short]: 'znzban010',
      [potion_use.twice]: 'fightbuff04',
    }),
    [OZ_NETS.SC_YAO_CANCEL]: answer<'SC_YAO_CANCEL'>({
      [potion_end.bad]: 'err01',
      [potion_end.done]: (reply) => heroes().yao_cancel(reply),
      [potion_end.over]: 'fightbuff05',
    }),
  },
  // A battle may begin with any of them. Who has set none in a mode fights there with her main one.
  home: [{ asks: [{ t: OZ_NETS.CS_ZHENFA_GET_DUILIE, team_arr: lineup_ids.join('|'), skip: true }] }],
  places: {
    [scene_type.hero]: to_scene('TeamScreen'),
    [scene_type.heromain]: to_scene('TeamScreen'),
    [scene_type.heropy]: { module: MODULE_NAME.scbtn, enter: (tab) => to_training(Number(tab ?? training.level)) },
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
