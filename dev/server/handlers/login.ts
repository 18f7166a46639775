import { itemtype } from '#core/names/items'
import type { Handlers, Visit } from '../define'
import { corner, type Player } from '../World'
import { purse } from './purse'

const SERVERS = [
  { id: 1, name: '晴都春市', is_new: 0 },
  { id: 2, name: '柳津渡口', is_new: 0 },
  { id: 3, name: '七灯渡', is_new: 1 },
]

interface Profile {
  user_lv: number
  user_vip: number
  tg_stage_id: number
  tg_jying_stage: number
  /** Row and step of the new-player guide; nothing once it is finished. */
  guide: { yd_id: number; slt: number; done: number[] } | null
}

/** A role that somebody creates starts at the beginning. */
export const profile = corner(
  'profile',
  (): Profile => ({
    user_lv: 1,
    user_vip: 0,
    tg_stage_id: 0,
    tg_jying_stage: 0,
    guide: { yd_id: 0, slt: 0, done: [] },
  }),
)

/** The role that a member finds at her first login: well into the game. Members called "new..." find none. */
function make_played(visit: Pick<Visit, 'account' | 'world'>): void {
  const player = visit.world.create(visit.account, 1, '云初')
  Object.assign(profile(player), { user_lv: 62, user_vip: 6, tg_stage_id: 96, tg_jying_stage: 10024, guide: null })
  visit.account.last = 1
}

function role_data(player: Player, visit: Visit): object {
  const { tg_stage_id, tg_jying_stage, ...rest } = profile(player)
  visit.say('SC_DATA_CURRENCY', { totals: purse(player) })
  visit.say('SC_FLAG_STATE', { flags: {}, redpoint: ['mail', 'sign'], huizhang_exp: [], achievement_exp: 0 })
  return {
    state: 1,
    user_id: player.user_id,
    user_name: player.name,
    user_sex: 1,
    ...rest,
    tg_stage_id,
    tg_jying_stage,
    normal_fb_stage: tg_stage_id + 1,
    jying_fb_stage: tg_jying_stage || 10001,
    day_num: 1 + Math.floor((visit.now - player.since) / 86_400),
    register_time: player.since,
    user_scene: 1,
    user_space_scene: 1,
    max_tili: 4000,
    cloth_flag: 0,
    user_xlv: 0,
    user_payall: 0,
    user_tili: purse(player)[itemtype.TILI],
    isJinyan: false,
    hbang_log: [],
    gmt: 8,
  }
}

const summary = (player: Player): object => ({
  user_id: player.user_id,
  name: player.name,
  level: profile(player).user_lv,
})

export const handlers: Handlers = {
  CS_SERVER_INFO(_, { account, world }) {
    const { member_id, players } = account
    if (!Object.keys(players).length && !member_id.startsWith('new')) make_played({ account, world })
    return {
      ...{
        ver: '4.27.4.8',
        key: account.key,
        open_id: account.open_id,
        nickname: '',
        id_card: 2,
        is_gh: 0,
        last: account.last,
      },
      server_list: SERVERS,
      user_info: Object.fromEntries(Object.entries(players).map(([sid, player]) => [sid, summary(player)])),
    }
  },

  CS_USER_INFO(_, visit) {
    visit.account.last = visit.player.sid
    return role_data(visit.player, visit)
  },

  CS_CREATE_ROLE({ sid, name }, visit) {
    const { account, world } = visit
    if (!SERVERS.some(({ id }) => id === Number(sid))) return { state: 5 }
    if (world.players.some((other) => other.name === name)) return { state: 2 }
    const player = account.players[String(sid)] ?? world.create(account, Number(sid), name)
    account.last = player.sid
    return role_data(player, visit)
  },

  CS_DELETE_ACCOUNT({ user_id }, { account }) {
    for (const [sid, player] of Object.entries(account.players))
      if (player.user_id === Number(user_id)) delete account.players[sid]
    return { state: 1 }
  },

  CS_GUIDE_STEP({ yd_id, slt }, { player }) {
    const own = profile(player)
    own.guide = { yd_id: Number(yd_id), slt: Number(slt ?? 0), done: own.guide?.done ?? [] }
    return { state: 1 }
  },

  CS_GUIDE_RECORD: () => ({ state: 1 }),
}
