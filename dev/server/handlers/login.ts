/*
 * Answers the requests from the start screen up to entering the game: the server list with her
 * roles, making and deleting a role, notices and pushed dots. The account's `last` links these
 * steps. It names the server of the role she used last, and while it is falsy she counts as
 * someone who has never had a role, so the server list may make her a ready one and a creation may
 * count her as a guest. Entering and creating both end in `role_data`, which queues side messages
 * on the visit and returns the role itself.
 */
import { plain_outcome } from '#core/names/outcomes'
import { role_creation } from '#player/state/game/outcomes'
import { origin, ready_role } from '../accounts'
import { chat_pass, voice } from '../chat_rules'
import { day_of } from '../daily'
import type { Handlers, Visit } from '../define'
import { lit_dots } from '../dots'
import { be_here, welcome } from '../guests'
import { achievement_exp } from '../hall'
import { told_honours } from '../honours'
import { identity, time_left } from '../identity'
import { log_in } from '../logins'
import { looks_data } from '../looks'
import { everybody } from '../others'
import { profile } from '../profile'
import { returning_data } from '../returning'
import { menagerie } from '../spirits'
import { reached_stages } from '../stage_progress'
import { introduce } from '../ties'
import type { Player } from '../World'
import { purse, tell_totals } from './purse'

export const SERVERS = [
  { id: 1, name: '晴都春市', is_new: 0 },
  { id: 2, name: '柳津渡口', is_new: 0 },
  { id: 3, name: '七灯渡', is_new: 1 },
]

/** The notice board of the start screen. */
const NOTICES = [
  { notice_id: 1, tag: 1, colour: 0xa32416, text: '七灯渡今日开门' },
  { notice_id: 2, tag: 1, colour: 0x2a1526, text: '千灯顺水，渡口新开。前七日登录，每日另有体力相送。' },
]

/** The role that some members find at their first login. */
export function make_played({ account, world }: Pick<Visit, 'account' | 'world'>): void {
  // Without a ready role nothing changes and `last` stays falsy, so the next server list asks
  // again.
  const ready = ready_role(account.member_id)
  if (!ready) return
  const namesakes = world.players.filter(({ name }) => name.startsWith(ready.name)).length
  // The first of the name gets it bare. With one namesake the suffix is 2, with two it is 3;
  // longer names that begin the same way count too.
  const player = world.create(account, 1, `${ready.name}${namesakes ? namesakes + 1 : ''}`)
  // Her beginning moves back by whole days, in seconds, and `day_num` is counted from it: with 9
  // ready days she enters on day 10.
  player.since -= ready.days * 86_400
  origin(player).start = ready.start
  // The clone keeps nested parts of the ready profile from being shared between her and the next
  // role made from it.
  Object.assign(profile(player), structuredClone(ready.profile), { guide: null })
  Object.assign(purse(player), ready.purse)
  introduce(world, player)
  account.last = 1
}

/**
 * Later spreads win over earlier ones, so a field from `looks_data` or `log_in` replaces one of
 * the same name in the stored profile.
 */
function role_data(player: Player, visit: Visit): object {
  // Only this server needs these of her.
  const { dots, dots_end, was_away, union_name, union_levels, ...rest } = profile(player)
  be_here({ player, now: visit.now })
  tell_totals(visit.add, purse(player))
  visit.add('SC_FLAG_STATE', {
    flags: {},
    redpoint: lit_dots(visit),
    achievement_exp: achievement_exp(player),
    stranger: voice(player).stranger,
    chat_key: chat_pass(player).key,
    elf_extend_num: menagerie(visit.player).extended,
    huizhang_exp: told_honours(player),
  })
  // Undefined means no message at all, while 0 is still sent.
  const sum_game_time = time_left(visit)
  if (sum_game_time !== undefined) visit.add('SC_TISHI_STATE', { flags: {}, sum_game_time })
  return {
    state: role_creation.done,
    user_id: player.user_id,
    user_name: player.name,
    user_sex: 1,
    cloth_flag: 0,
    ...rest,
    ...reached_stages(player),
    day_num: 1 + day_of(visit) - day_of({ now: player.since }),
    ...looks_data(visit),
    ...log_in(visit),
    ...returning_data(visit),
    isJinyan: voice(player).muted > visit.now,
    gmt: 8,
  }
}

const summary = (player: Player) => ({
  user_id: player.user_id,
  name: player.name,
  level: profile(player).user_lv,
})

export const handlers: Handlers = {
  CS_SERVER_INFO(_, { account, world }) {
    const { players } = account
    // Must come before `last` is read for the answer, or a role made just now would be missing
    // there.
    if (!account.last) make_played({ account, world })
    return {
      ver: '4.27.4.8',
      key: account.key,
      open_id: account.open_id,
      nickname: '',
      id_card: identity({ account, world }).id_card,
      is_gh: 0,
      last: account.last,
      server_list: SERVERS,
      user_info: Object.fromEntries(Object.entries(players).map(([sid, player]) => [sid, summary(player)])),
    }
  },

  CS_USER_INFO(_, visit) {
    visit.account.last = visit.player.sid
    return role_data(visit.player, visit)
  },

  CS_CREATE_ROLE({ sid, name, share_id }, visit) {
    const { account, world } = visit
    if (!SERVERS.some(({ id }) => id === Number(sid))) return { state: role_creation.taken_by_other }
    if (everybody(world).some((other) => other.name === name)) return { state: role_creation.taken }
    // Without a `share_id` the number is NaN, which equals no id, so there is no host.
    const host = world.players.find(({ user_id }) => user_id === Number(share_id))
    // A role she already has on that server is returned as it is, and the asked name is then
    // unused.
    const player = account.players[String(sid)] ?? world.create(account, Number(sid), name)
    // Only a member's first role makes her a guest, even if she deletes it.
    if (host && !account.last) welcome(host, player, visit.now)
    // Set after the guest check, which reads the old value to tell a first role from a later one.
    account.last = player.sid
    return role_data(player, visit)
  },

  CS_DELETE_ACCOUNT({ user_id }, { account }) {
    // Searches her own account alone, so another member's id matches nothing; the answer is `done`
    // all the same.
    for (const [sid, player] of Object.entries(account.players))
      if (player.user_id === Number(user_id)) delete account.players[sid]
    return { state: plain_outcome.done }
  },

  CS_NOTICE_INFO: () => ({ plat_id: 0, is_seven: 0, data: NOTICES }),

  // The three texts are parallel lists split at the bar. With msg `a|b`, type `1|0` and expire
  // `500|0`, dot a is set to 1 until 500, and dot b is put out with its end set to now.
  CS_PUSH_TISHI({ msg, type, expire }, { player, now }) {
    const { dots, dots_end } = profile(player)
    const [values = [], ends = []] = [type, expire].map((list) => list.split('|').map(Number))
    for (const [place, key] of msg.split('|').entries()) {
      dots[key] = Number(values[place])
      dots_end[key] = dots[key] ? Number(ends[place]) : now
    }
    return { state: plain_outcome.done }
  },
}
