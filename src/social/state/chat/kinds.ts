/** What a message is, by its channel and the kind that its payload names. Any other is a plain line. */

import type { ChatMessage } from '#core/chat/messages'
import { find_proxy, retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { Main } from '#core/Main'
import { MSG_TYPE, system_type, WEB_CHAT } from '#core/names/chat'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { players } from '#core/tools/players'
import { mute_seconds } from '../mutes'
import { emoji_word } from './emoji'
import {
  award_text,
  deal_post,
  express_in,
  type Fields,
  fields_of,
  type Line,
  type RedPacket,
  whole,
  word,
} from './foreign'
import { ask_again } from './notices'
import { cal_sys, log_row, name_of, sentence } from './sentences'

/** Gives what the line is kept with. Nothing: it has done its work and is gone. */
type Kind = (sent: Fields, line: Line) => Partial<Line> | undefined

const LONGEST_REST = 8 * 3600
const STAR_SEA = 512
const RECRUITING = 19

const chat = () => retrv('ChatProxy')
const is_me = (id: unknown): boolean => whole(id) === Main.USER_ID

/** A message that only tells another feature; what is replayed has been told before. */
const signal =
  (tell: (sent: Fields, sender: number, line: Line) => unknown): Kind =>
  (sent, line) =>
    void (line.user_id && !line.hist && tell(sent, line.user_id, line))

const notice =
  (text: () => string, ...names: string[]): Kind =>
  (sent) => ({
    content: sentence(
      text(),
      names.map((name) => word(sent[name])),
    ),
  })

const prize =
  (kind: number | string, text: () => string): Kind =>
  ({ name }, { user_id }) => ({ system_type: kind, content: sentence(text(), [name_of(user_id), word(name)]) })

/** The sender has left a mark on somebody else, for no longer than a rest lasts. */
function mark(field: 'attack_by' | 'xy_info', { to_id, cd, time }: Fields, user_id: number): void {
  const until = Math.min(whole(cd) || whole(time), chat().s_time + LONGEST_REST)
  chat().amend(whole(to_id), { [field]: { user_id, time: until } })
}

/** What the game server says of the two decides, not what the sender says of herself. */
function punishing(target: number, { user_id = 0 }: Line, punish: (seconds: number) => void): undefined {
  if (!chat().get_common_info(target)) return
  chat().ask_vips([user_id, target], ([by = 0, of = 0]) => {
    const seconds = mute_seconds(by, of)
    if (seconds) punish(seconds)
  })
}

const mute: Kind = (sent, line) => {
  const to_id = whole(sent.to_id)
  return punishing(to_id, line, (seconds) => {
    const ban_time = Math.min(whole(sent.ban_time), (line.time ?? 0) + seconds)
    if (is_me(to_id)) chat().set_djs('zz', ban_time)
    else chat().amend(to_id, { ban_time })
    const content = sentence(Lang.lt028, [name_of(to_id), name_of(line.user_id), `${seconds / 60}${Lang.ld042}`])
    chat().saveMessage({ ...line, to_id, content, other: WEB_CHAT.zhangzui })
  })
}

const strike: Kind = ({ bankey }, line) => {
  const [author = 0, time = 0] = word(bankey).split('_').map(whole)
  return punishing(author, line, () => chat().delete_one_world_msg(author, time))
}

/** It stands under its owner's name, so it has none of the sender's words. */
function packet(type: RedPacket['type'], { hb_id, hb_info }: Fields): Partial<Line> & { other: RedPacket } {
  const { id, user_id } = fields_of(hb_info)
  return { content: '', other: { type, hb_id: whole(hb_id), hb_info: { id: whole(id), user_id: whole(user_id) } } }
}

const pair_packet: Kind = (sent, { hist }) => {
  const kept = packet('hongbao', sent)
  const { user_id } = kept.other.hb_info
  if (!user_id) return undefined
  if (hist) return { ...kept, user_id }
  const [accept_name = '', launch_name = ''] = Array.isArray(sent.names) ? sent.names.slice(0, 2).map(word) : []
  const sid_name = word(fields_of(sent.hb_info).sid_name)
  retrv('Acty153Proxy').add_msg_record({ sid_name, accept_name, launch_name })
  if (!chat().get_common_info(user_id)) fronts.cs_data({ t: OZ_NETS.CS_USER_CHAT, other_id: String(user_id) })
  return { ...kept, user_id }
}

const SERVER = keyed<Kind>({
  [WEB_CHAT.zhaomu]: ({ id, name }) => {
    const row = log_row(RECRUITING)
    return row && whole(id) ? { union_id: whole(id), content: sentence(row.str, [word(name)], row.colours) } : undefined
  },
  [WEB_CHAT.zhangzui]: mute,
  [WEB_CHAT.ban_msg]: strike,
  [WEB_CHAT.pay]: signal(({ num }, sender) => {
    if (!is_me(sender)) fronts.notice(OZ_NOTICE.CHECK_REDPOINT, { id: 54, add: whole(num), type: 'server' }, 'acty')
  }),
  [WEB_CHAT.acty146]: signal(({ big, act_id }, sender) =>
    retrv('Acty146Proxy').add_big_record(sender, { big: award_text(big), act_id: whole(act_id) }),
  ),
  [WEB_CHAT.acty230]: signal(({ big }, sender) =>
    retrv('Acty230Proxy').add_big_record(sender, { big: award_text(big) }),
  ),
  [WEB_CHAT.acty240]: signal(({ big }, sender) =>
    find_proxy('Acty2Proxy')?.add_big_record?.(sender, { big: award_text(big) }),
  ),
  [WEB_CHAT.cat]: signal(({ num, id, step_id }, user_id, { time }) => {
    const record = { name: name_of(user_id), user_id, time, num: whole(num), id: whole(id), step_id: whole(step_id) }
    find_proxy('Acty2Proxy')?.push_cat_record?.(record, String(record.id))
  }),
  [WEB_CHAT.shps_lt]: signal((sent, sender) =>
    is_me(sent.to_id) ? ask_again([{ t: OZ_NETS.CS_LUEDUO_MINE }]) : mark('attack_by', sent, sender),
  ),
  [WEB_CHAT.shps_zz]: signal((sent, sender) => mark('xy_info', sent, sender)),
  [WEB_CHAT.send_union]: signal(({ to_id }) => {
    if (is_me(to_id)) light('jiazu_pvp_sszf_sslz_sqkz', true)
  }),
  [WEB_CHAT.stranger]: signal(({ stranger }, sender) => chat().amend(sender, { stranger: whole(stranger) })),
  [WEB_CHAT.xteam_changehero]: signal(({ room_id, mid }, sender) =>
    chat().change_room_hero(word(room_id), sender, whole(mid)),
  ),
  [WEB_CHAT.xteam_lt]: (sent, line) => {
    const said = talk(sent, line)
    return said && { other: '', ...said }
  },
})

const GUILD = keyed<Kind>({
  asura_quit: signal(({ point }) => find_proxy('JingJiProxy')?.quit_asurajjc?.(whole(point))),
  sugarjx: signal(({ exp }, sender) => is_me(sender) || find_proxy('UnionProxy')?.fresh_exp?.({ exp: whole(exp) })),
  tanhe: notice(() => Lang.jz045[10], 'name1', 'name2'),
  appoint: notice(() => Lang.jz045[11], 'name1', 'name2'),
  jzmjkaiqi: notice(() => Lang.mijing022, 'name1', 'name2', 'name3', 'name4'),
  jzmjwin: notice(() => Lang.mijing023, 'name1'),
  jzmjlose: ({ name1, boss_id }) => ({ content: sentence(Lang.mijing024, [word(name1)]), boss_id: whole(boss_id) }),
  uniontlkaiqi: notice(() => Lang.shilain38, 'name1', 'name2', 'name3'),
  uniontlttz: ({ zhiwu, boss_name, stage_id }, { user_id }) => {
    const office = zhiwu === undefined ? '' : (Lang.jz087[whole(zhiwu)] ?? '')
    const stage = ApiTool.getAPI2('GHTLSTAGE') ? ApiTool.getAPINode('GHTLSTAGE', { id: whole(stage_id) }) : undefined
    const slots = [office, name_of(user_id), word(boss_name) || (stage?.trial_name ?? '')]
    fronts.notice(OZ_NOTICE.TRIAL_TZZ)
    return { content: sentence(Lang.uniontrail04, slots), stage_id: whole(stage_id) }
  },
  union_hb: (sent, { hist }) => {
    const act_id = chat().assembly_id
    if (act_id && !hist) fronts.cs_data({ t: OZ_NETS.CS_ASSEMBLY_HB_MAIN, act_id })
    return packet('union_hb', sent)
  },
})

const WORLD = keyed<Kind>({
  gift: ({ to_name, num }, { user_id }) => ({
    system_type: 30,
    content: sentence(Lang.sli14, [name_of(user_id), word(to_name), whole(num)]),
  }),
  lingtugift: ({ to_name, num }, { user_id }) => ({
    system_type: 49,
    content: sentence(Lang.ltuzl17, [word(to_name), name_of(user_id), whole(num)]),
  }),
  sszf: prize(system_type.sszf, () => Lang.uniontrail503),
  hysz: prize(77, () => Lang.gx004),
  hzsz: prize(83, () => Lang.gx005),
  xhsy: (sent, line) =>
    (whole(sent.act_id) === STAR_SEA ? prize(87, () => Lang.xxiusy10) : prize(73, () => Lang.xxiusy08))(sent, line),
  hongbao: pair_packet,
})

const FIGHT_AREA = keyed<Kind>({
  fight_tg: ({ boss_name }, { user_id }) => ({
    content: sentence(Lang.chat_cleared, [name_of(user_id), word(boss_name)]),
  }),
  fight_zj: ({ boss_name, zhanli, room_id }, { user_id }) => ({
    content: sentence(Lang.chat_room_wanted, [name_of(user_id), word(boss_name), whole(zhanli)]),
    room_id: whole(room_id),
  }),
})

/** Only the customer service sends these. */
const SERVICE = keyed<Kind>({
  chatlibao: ({ libaoid }) => ({ libaoid: whole(libaoid) || 1 }),
  chatyuyin: ({ yuyin, yuyintime }) => ({ yuyin: word(yuyin), yuyintime: whole(yuyintime) }),
})

const KINDS = keyed<Record<string, Kind>>({
  [MSG_TYPE.chat]: SERVER,
  [MSG_TYPE.public]: SERVER,
  [MSG_TYPE.xteam]: SERVER,
  [MSG_TYPE.union]: GUILD,
  [MSG_TYPE.world]: WORLD,
  [MSG_TYPE.fightarea]: FIGHT_AREA,
})

/** Words, or a big emoji. */
const talk: Kind = (sent, { content }) => {
  const express = express_in(sent)
  if (express) return { content: emoji_word(express), other: { express } }
  return String(content).trim() ? {} : undefined
}

/** A gift is seen by its two parties only. */
const deal: Kind = (sent, { user_id, hist }) => {
  const post = deal_post(sent)
  if (post?.kjia_id && is_me(post.to_id) && !hist) ask_again([{ t: OZ_NETS.CS_SHIJIAN_INFO }])
  return post && (!post.kjia_id || is_me(user_id) || is_me(post.to_id)) ? { content: '', other: post } : undefined
}

/** Does what the message says, and gives the line that is kept of it, if any. */
export function read_kind(line: Line, said: ChatMessage): Line | undefined {
  const { type, user_id } = line
  const kept = (more: Partial<Line> | undefined): Line | undefined => more && { ...line, ...more }
  // A payload's fields stand inside it, in the content, or beside both.
  const sent = { ...said, ...fields_of(said.content), ...fields_of(said.other) }
  const name = word(typeof said.other === 'string' ? said.other : fields_of(said.other).type)
  if (name === 'fzp' && !user_id) return kept({ other: name })
  if (type === MSG_TYPE.deal) return kept(deal(sent, line))
  if (type === MSG_TYPE.system) {
    const content = chat()._msg_que[type] && cal_sys(name_of(user_id), fields_of(said.content))
    return kept(content && { content })
  }
  const kind = (players.check_is_zskf(user_id ?? 0) ? SERVICE : KINDS[type])?.[name]
  const more = (kind ?? talk)(sent, line)
  return kept(more && kind ? { other: name, ...more } : more)
}
