/** Channel and message kinds of the chat socket. */
export const MSG_TYPE = {
  world: 'world', // world chat rooms
  chat: 'chat', // the player's own server
  union: 'union', // guild
  private: 'private', // private message
  system: 'system', // announcements
  horse: 'horse', // marquee
  deal: 'deal', // trade offers
  xteam: 'xteam', // team room
  fightarea: 'fightarea', // battle area of team activities
  public: 'public', // public channel
  close: 'close', // only used in the page option "chat_limit"
} as const

/** Actions of the chat and live-room socket, and two paging constants. */
export const OZ_WEB_CONST = {
  OZ_WEB_LOGIN: 'OZ_WEB_LOGIN',
  OZ_WEB_LOGOUT: 'OZ_WEB_LOGOUT',
  OZ_WEB_HEART: 'OZ_WEB_HEART',
  OZ_WEB_LOGIN_CB: 'OZ_WEB_LOGIN_CB', // login reply
  OZ_WEB_CHANNEL_ADD: 'OZ_WEB_CHANNEL_ADD', // join a channel
  OZ_WEB_CHANNEL_RE: 'OZ_WEB_CHANNEL_RE', // rejoin a channel
  OZ_WEB_CHANNEL_ADD_CB: 'OZ_WEB_CHANNEL_ADD_CB', // answer to a channel join
  OZ_WEB_CHANNEL: 'OZ_WEB_CHANNEL', // message on a joined channel
  OZ_WEB_PRI: 'OZ_WEB_PRI', // private message
  OZ_WEB_HIST: 'OZ_WEB_HIST', // ask for the history with a private partner
  OZ_WEB_DELETE: 'OZ_WEB_DELETE', // delete a private conversation
  OZ_WEB_HISTORY_CB: 'OZ_WEB_HISTORY_CB', // history list
  OZ_WEB_HIST_CB: 'OZ_WEB_HIST_CB', // history list
  OZ_WEB_ROOMS: 'OZ_WEB_ROOMS', // ask for the world room list
  OZ_WEB_ROOMSCB: 'OZ_WEB_ROOMSCB', // world room list
  OZ_WEB_CHANGEROOM: 'OZ_WEB_CHANGEROOM', // change the world room
  OZ_WEB_CHANGEROOMCB: 'OZ_WEB_CHANGEROOMCB', // answer to a room change
  OZ_WEB_PAGE_CB: 'OZ_WEB_PAGE_CB', // page of the private partner list
  OZ_WEB_DELETE_CB: 'OZ_WEB_DELETE_CB', // private conversation deleted
  OZ_WEB_NOTICE: 'OZ_WEB_NOTICE', // private system notice from another player
  OZ_WEB_NOTICE_ALL: 'OZ_WEB_NOTICE_ALL', // broadcast to all servers
  OZ_WEB_NOTICE_ALL_CB: 'OZ_WEB_NOTICE_ALL_CB', // such a broadcast arriving
  OZ_WEB_DISABLE_CHAT: 'OZ_WEB_DISABLE_CHAT', // server refused the content just sent
  OZ_WEB_NWS_FIGHT: 'OZ_WEB_NWS_FIGHT', // send fight news to other servers
  OZ_WEB_NWS_FIGHTCB: 'OZ_WEB_NWS_FIGHTCB', // fight news for the marquee
  OZ_WEB_ZHUANFU_CB: 'OZ_WEB_ZHUANFU_CB', // server transfer of a player
  OZ_WEB_NYM_CB: 'OZ_WEB_NYM_CB', // event message stored on the world channel
  OZ_WEB_NYM_HURT: 'OZ_WEB_NYM_HURT', // boss-damage bullet comment
  OZ_WEB_NYM_HISTORY: 'OZ_WEB_NYM_HISTORY', // ask for an activity's bullet comments
  OZ_WEB_NYM_HISTORY_CB: 'OZ_WEB_NYM_HISTORY_CB', // bullet-comment history
  OZ_WEB_CREATE_TEAM: 'OZ_WEB_CREATE_TEAM', // create a team room
  OZ_WEB_JOIN_TEAM: 'OZ_WEB_JOIN_TEAM', // join a team room
  OZ_WEB_JOIN_TEAM_CB: 'OZ_WEB_JOIN_TEAM_CB', // answer to joining a room
  OZ_WEB_UPDATA_TEAMINFO: 'OZ_WEB_UPDATA_TEAMINFO', // changed member record of the room
  OZ_WEB_TEAMINFO_CB: 'OZ_WEB_TEAMINFO_CB', // list of the room's members
  OZ_WEB_READY_TEAM: 'OZ_WEB_READY_TEAM', // ready mark
  OZ_WEB_FIGHT_TEAM: 'OZ_WEB_FIGHT_TEAM', // room fight record (packed)
  OZ_WEB_FIGHT_TEAM_CB: 'OZ_WEB_FIGHT_TEAM_CB', // room fight starts
  OZ_WEB_QUIT_TEAM: 'OZ_WEB_QUIT_TEAM', // leave the room
  OZ_WEB_OUT_TEAM_CB: 'OZ_WEB_OUT_TEAM_CB', // a member left
  OZ_WEB_DESTROY_TEAM_CB: 'OZ_WEB_DESTROY_TEAM_CB', // room dissolved
  WEB_GAP_NUM: 20, // most messages in one page of older messages
  WEB_GAP_TIME: 600, // widest span of such a page, in seconds
} as const

/** Kinds of private socket notices to another player. */
export const WEB_NOTICE = {
  acty153: 'acty153', // red-packet pairing sent, refused, accepted
  actyteam_yq: 'actyteam_yq', // team-room invitation
  teamfish_yq: 'teamfish_yq', // team-fishing invitation
  acty234: 'acty234', // cooking feast: food stolen
  wuqi: 'wuqi', // weapon bought from a player
  ADDFZ: 'ADDFZ', // bargain agreed: consort record
  zjbjy: 'zjbjy', // marriage deal
  addZjbjy: 'addZjbjy', // child offered to a player
  XIAPIN: 'XIAPIN', // child bought on the black market
  ELF: 'ELF', // spirit bought
  ROSEHEART: 'ROSEHEART', // friend gift
  HAOYOU: 'HAOYOU', // friend accepted or removed
  PINGBI: 'PINGBI', // block list changed
  SANCTION: 'SANCTION', // plunder sanction
  SHUHUI: 'SHUHUI', // child redeemed
  SHITUSQ: 'SHITUSQ', // master and apprentice changes
  XZSHOP: 'XZSHOP', // royal shop: skin given (id 1) or asked for (id 2)
  tpfw: 'tpfw', // companion story stage
  TPAO_XYGP: 'TPAO_XYGP', // companion: separation by agreement asked or refused
  TPAO_GEPAO: 'TPAO_GEPAO', // companion bond ended
  TPAO_JIYU: 'TPAO_JIYU', // companion note sent
  TIREN: 'TIREN', // removed from the guild
} as const

/** Kinds of special content carried by chat messages. */
export const WEB_CHAT = {
  zhaomu: 'zhaomu', // guild recruitment
  zhangzui: 'zhangzui', // a player silenced
  ban_msg: 'ban_msg', // world message to delete
  pay: 'pay', // recharge on the server
  acty146: 'acty146', // big prize of a wish pool or draw
  acty230: 'acty230', // big prize of the lantern event
  acty240: 'acty240', // big prize of the QXBZ draw
  cat: 'cat', // cat event record
  stranger: 'stranger', // stranger setting of a player
  send_union: 'send_union', // guild gift waiting
  shps_lt: 'shps_lt', // plunder attack on a player (wounded avatar)
  shps_zz: 'shps_zz', // plunder shield ended
  xteam_changehero: 'xteam_changehero', // hero changed in a team room
  xteam_lt: 'xteam_lt', // team-room chat line
} as const

/** Announcement kinds of the system channel and marquee that code names; the others are plain numbers. */
export const system_type = {
  title8032: 'title8032', // announcement of title 8032
  title8033: 'title8033', // announcement of title 8033
  sszf: 'sszf', // guild gift of the sszf season
} as const
