/*
 * Binds the rooms of the team challenges and of fishing to what reaches the page: server replies,
 * chat lines, web notices and scene changes. Each proxy is joined here from its parts, and every
 * command looks it up again before handing the reply on, so the proxies hold the state and this
 * table holds none. The chat entries turn the fields of a line into a sentence, or act on it and
 * show nothing. A notice of an invitation carries no rooms itself, but lists the question that
 * fetches them.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { WEB_NOTICE } from '#core/names/chat'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { count, message, named_in } from '#social/state/chat/message'
import { sentence } from '#social/state/chat/sentences'
import type { ActyTeamProxy } from '../ActyTeamProxy'
import { FISHING } from '../fishing/rules'
import type { TeamFishProxy } from '../TeamFishProxy'
import { FishRooms } from './FishRooms'
import { Records } from './Records'
import { TeamRooms } from './TeamRooms'

/**
 * Types the names that retrv accepts. They must match the keys under state below, since this
 * declaration creates nothing at run time.
 */
declare module '#core/facade/proxies' {
  interface Proxies {
    ActyTeamProxy: ActyTeamProxy
    TeamFishProxy: TeamFishProxy
  }
}

const BOSS = named_in([['ACTZUDUISTAGE', 'boss_name']], 'chat_boss')

/**
 * Looked up at each call rather than kept in a constant, because the proxy need not exist yet when
 * this module is loaded.
 */
const challenges = () => retrv('ActyTeamProxy')
const fishing = () => retrv('TeamFishProxy')

export const feature: Feature = {
  state: {
    // Rooms and records answer under one name, so code in one part reaches members of the other
    // through the proxy, as the callbacks in the constructor of TeamRooms do.
    ActyTeamProxy: () => join({}, new TeamRooms(), new Records()),
    TeamFishProxy: () => join({}, new FishRooms()),
  },
  heard: {
    'fightarea fight_tg': message({
      fields: { boss_name: BOSS },
      means: ({ boss_name }, { sender }) => ({ content: sentence(Lang.chat_cleared, [sender.name, boss_name]) }),
    }),
    'fightarea fight_zj': message({
      fields: { boss_name: BOSS, zhanli: count, room_id: count, act_id: count },
      // A zhanli of 0 counts as no demand: the sentence then leaves the number out. The room and
      // its challenge travel beside the content.
      means: ({ boss_name, zhanli, room_id, act_id }, { sender }) => ({
        room_id,
        act_id,
        content: zhanli
          ? sentence(Lang.chat_room_wanted, [sender.name, boss_name, zhanli])
          : sentence(Lang.chat_room_open, [sender.name, boss_name]),
      }),
    }),
    /** A member changes her own hero only. */
    'chat xteam_changehero': message({
      fields: { room_id: count, mid: count },
      live: true,
      // The hero is changed for the sender's id, not for one named in the line; void leaves the
      // chat without content to show.
      means: ({ room_id, mid }, { sender }) => void retrv('ChatProxy').change_room_hero(room_id, sender.user_id, mid),
    }),
  },
  web_notices: {
    [WEB_NOTICE.actyteam_yq]: [{ t: OZ_NETS.CS_ZDTZ_INVITED }],
    [WEB_NOTICE.teamfish_yq]: [{ t: OZ_NETS.CS_ZDDY_ROOM_LIST, act_id: FISHING }],
  },
  command: {
    [OZ_NOTICE.SCENE_LEFT]: (scene) => challenges().scene_left(scene),
    [OZ_NETS.SC_ZDTZ_CR_ROOM]: (reply) => challenges().on_zdtz_cr_room(reply),
    [OZ_NETS.SC_ZDTZ_JOIN_ROOM]: (reply) => challenges().on_zdtz_join_room(reply),
    // The list is taken only if the question was about the challenge she is in now, so the request
    // has to come along.
    [OZ_NETS.SC_ZDTZ_ROOM_LIST]: (reply, { request }) => challenges().on_room_list(reply, request),
    [OZ_NETS.SC_ZDTZ_READY]: (reply) => challenges().on_ready(reply),
    [OZ_NETS.SC_ZDTZ_INVITE_LIST]: (reply, { request }) => challenges().on_invite_list(reply, request),
    [OZ_NETS.SC_ZDTZ_INVITE]: (reply) => challenges().on_invite_cb(reply),
    [OZ_NETS.SC_ZDTZ_INVITED]: (reply) => challenges().on_invited(reply),
    [OZ_NETS.SC_ZDTZ_REJ]: (reply) => challenges().on_decline(reply),
    [OZ_NETS.SC_ZDDY_CREATE_ROOM]: (reply) => fishing().on_teamfish_create_room(reply),
    [OZ_NETS.SC_ZDDY_JOIN_ROOM]: (reply) => fishing().on_teamfish_join_room(reply),
    [OZ_NETS.SC_ZDDY_ROOM_LIST]: (reply) => fishing().on_roomList_cb(reply),
    [OZ_NETS.SC_ZDDY_INVITE_LIST]: (reply, { request }) => fishing().on_inviteList_cb(reply, request),
    [OZ_NETS.SC_ZDDY_INVITE]: (reply) => fishing().on_invite_cb(reply),
  },
}
