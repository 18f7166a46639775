/** What members tell their guild through the chat, and guilds everybody. */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { system_type } from '#core/names/chat'
import type { GuildEvent } from '#core/names/messages/guild'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { texts } from '#core/tools/texts'
import { word } from '#social/state/chat/foreign'
import {
  ask_about,
  count,
  type Field,
  type Heard,
  id_in,
  message,
  name_told,
  named_in,
} from '#social/state/chat/message'
import { announcement, COLOURS, sentence } from '#social/state/chat/sentences'
import { event_text, guild_event } from './events'
import { address_of, WHEEL_GIFTS } from './gifts/channels'
import { LEADER, office_name } from './offices'

/** Kind of the announcement that a guild looks for members. */
const RECRUITING = 19
/** Seconds between a deed and what is said of it. */
const SOON = 60

const TRIAL = named_in([['GHTLSTAGE', 'trial_name']], 'chat_boss')
const REALM = named_in([['GHSECRETSTAGE', 'boss_name']], 'chat_boss')
/** Its awards call whoever stands at home. */
const REALM_NOW = [{ t: OZ_NETS.CS_UNIONMJ_MAIN }]

/** The name of one of the trial's difficulties. */
const difficulty: Field<string> = {
  read: (sent) => [1, 2, 3].map((level) => retrv('UnionProxy').get_trial_name(level)).find((name) => name === sent),
  example: () => retrv('UnionProxy').get_trial_name(1),
}

/** What its sender calls a guild. */
const name_sought: Field<string> = { read: (sent) => word(sent) || undefined, example: name_told.example }

/** Offices are read from the guild's log. A message only says that there is something to read. */
const of_log = (is_it: (event: GuildEvent) => boolean): Heard =>
  message({
    asks: () => [{ t: OZ_NETS.CS_UNION_MAIN }],
    proof: () => ask_about<'SC_UNION_RIZHI'>({ t: OZ_NETS.CS_UNION_RIZHI }),
    means: (_, { line: { time = 0 } }, { data }) => {
      const event = Object.values(data ?? {}).find((each) => is_it(each) && Math.abs(each.time - time) < SOON)
      return event && { content: texts.setKeywordColor2(event_text(event), COLOURS) }
    },
  })

const becomes_leader = ({ remark, zhiwu }: GuildEvent): boolean =>
  remark === guild_event.handed_over || (remark === guild_event.office && Number(zhiwu?.split(',')[1]) === LEADER)

/** Her office, as the list of members has it. */
function office_of(user_id: number): string {
  const member = retrv('UnionProxy').union_mlist.find((each) => each.user_id === user_id)
  return member ? office_name(member.zhiwu) : ''
}

/** In a battle between guilds she has beaten somebody who counts so many times. */
const great_win = (type: number | string, text: 'uniontrail503' | 'gx004' | 'gx005'): Heard =>
  message({
    fields: { name: count },
    means: ({ name }, { sender }) => ({ system_type: type, content: sentence(Lang[text], [sender.name, name]) }),
  })

export const feature: Feature = {
  heard: {
    /** The guild that is called so has to be the one to which the button leads. */
    'chat zhaomu': message({
      fields: { id: count, name: name_sought },
      proof: ({ name }) => ask_about<'SC_UNION_SEARCH'>({ t: OZ_NETS.CS_UNION_SEARCH, name }),
      means: ({ id }, _, { data }) => {
        const guild = Object.values(data ?? {}).find(({ gh_id }) => gh_id === id)
        return guild && { union_id: id, ...announcement(RECRUITING, [guild.name]) }
      },
    }),
    /** Gifts wait in the season's supply wheel. */
    'chat send_union': message({
      fields: { to_id: count },
      live: true,
      asks: ({ to_id }) => (to_id === Main.USER_ID ? [{ t: OZ_NETS.CS_JZSZ_RANK, ...address_of(WHEEL_GIFTS) }] : []),
    }),

    'union tanhe': of_log(({ remark }) => remark === guild_event.impeached),
    'union appoint': of_log(becomes_leader),
    'union sugarjx': message({ live: true, asks: () => [{ t: OZ_NETS.CS_UNIONPP_MAIN }] }),
    'union jzmjkaiqi': message({
      fields: { name3: REALM, name4: count },
      asks: () => REALM_NOW,
      means: ({ name3, name4 }, { sender }) => ({
        content: sentence(Lang.mijing022, [office_of(sender.user_id), sender.name, name3, name4]),
      }),
    }),
    'union jzmjwin': message({
      fields: { name1: REALM },
      asks: () => REALM_NOW,
      means: ({ name1 }) => ({ content: sentence(Lang.mijing023, [name1]) }),
    }),
    'union jzmjlose': message({
      fields: { name1: REALM, boss_id: count },
      proof: () => ask_about<'SC_UNIONMJ_MAIN'>({ t: OZ_NETS.CS_UNIONMJ_MAIN }),
      means: ({ name1, boss_id }, _, { data = [] }) => {
        // The sender's clock may be a little ahead.
        const now = server_clock.s_time + SOON
        const has_escaped = data.some((boss) => boss.boss_id === boss_id && boss.hp && boss.end_time < now)
        return has_escaped ? { content: sentence(Lang.mijing024, [name1]), boss_id } : undefined
      },
    }),
    'union uniontlkaiqi': message({
      fields: { name3: difficulty },
      asks: () => [{ t: OZ_NETS.CS_UNIONTL_MAIN }],
      means: ({ name3 }, { sender }) => ({
        content: sentence(Lang.shilain38, [office_of(sender.user_id), sender.name, name3]),
      }),
    }),
    'union uniontlttz': message({
      fields: { boss_name: TRIAL, stage_id: count },
      means: ({ boss_name, stage_id }, { sender }) => {
        fronts.notice(OZ_NOTICE.TRIAL_TZZ)
        return { content: sentence(Lang.uniontrail04, [office_of(sender.user_id), sender.name, boss_name]), stage_id }
      },
    }),
    /** A packet of the assembly stands under the name of who says that there is one. */
    'union union_hb': message({
      fields: { hb_info: id_in },
      asks: () => {
        const act_id = retrv('ChatProxy').assembly_id
        return act_id ? [{ t: OZ_NETS.CS_ASSEMBLY_HB_MAIN, act_id }] : []
      },
      means: ({ hb_info: id }) => ({ content: '', other: { type: 'union_hb', hb_id: id } }),
    }),

    'world sszf': great_win(system_type.sszf, 'uniontrail503'),
    'world hysz': great_win(77, 'gx004'),
    'world hzsz': great_win(83, 'gx005'),
  },
}
