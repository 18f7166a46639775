/** What players tell each other through the chat, as far as no other feature has it. */
import { AppConfig } from '#core/config/AppConfig'
import type { Feature } from '#core/facade/feature'
import { find_proxy, retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { mute_seconds } from '../mutes'
import { whole, word } from './foreign'
import {
  ask_about,
  count,
  type Field,
  type Heard,
  message,
  name_by,
  name_told,
  named_in,
  type Person,
  person,
  player,
  server_told,
} from './message'
import { announcement, sentence, thing } from './sentences'

/** Nobody looks wounded for more seconds because another player says so. */
const LONGEST_WOUND = 86_400

const chat = () => retrv('ChatProxy')

/** A line of the world channel, by its author and its time. */
const ban_key: Field<{ author: Person; time: number }> = {
  read(sent) {
    // '9001_1' gives author 9001 and time 1. A key without the underscore leaves the time at its
    // default of 0.
    const [author = 0, time = 0] = word(sent).split('_').map(whole)
    return { author: person(author), time }
  },
  names: (sent) => whole(word(sent).split('_')[0]),
  example: () => '9001_1',
}

/** Who is silenced, the game server says. */
const silence_of = ({ user_id }: Person) =>
  ask_about<'SC_USER_ZHANLI'>({ t: OZ_NETS.CS_USER_ZHANLI, to_id: user_id, all_in: '' })

/**
 * to_time is the moment at which the silence ends, not its length. Once s_time has reached it she
 * may speak again, and a missing to_time counts as 0, so as no silence.
 */
const is_silent = ({ to_time }: { to_time?: unknown }): boolean => whole(to_time) > chat().s_time

/** Something has befallen that player: her record tells what. */
const look_again = ({ user_id }: Person): void => {
  // Herself and a player without a number are passed over.
  if (user_id && user_id !== Main.USER_ID) chat().look_up([user_id])
}

/** Not every client tells the id of whom a message is about: then the name that it tells is all there is. */
const name_or_told = ({ user_id, name }: Person, told: string): string => (user_id ? name : told || name)

/** Only the giver tells how many fireworks there were. */
const MOST_FIREWORKS = 99
/**
 * A message that claims 500 is told as 99.
 */
const fireworks: Field<number> = { read: (sent) => Math.min(whole(sent), MOST_FIREWORKS), example: () => 2 }

/** What a treasure map led to. */
const find = (type: number, id: number, num: number): string => `${thing(type, id)}×${num}`

/** A hunt with many maps, by their grade and about how many they were. */
const HUNT: Field<string> = {
  read(sent) {
    // The first entry of unitword is skipped. Each grade that has a name is joined with the second
    // and with the third entry, and the sent text must equal one of these joined words. Anything
    // else gives undefined, so no free text of a player gets through here.
    const [, ten, hundred] = Lang.unitword
    return Lang.ntask02
      .flatMap((grade: string) => (grade ? [grade + ten, grade + hundred] : []))
      .find((hunt: string) => hunt === sent)
  },
  example: () => Lang.ntask02[2] + Lang.unitword[1],
}

const SKIN = named_in([['SKINSHOP', 'skin_name']], 'chat_skin')
const ARENA_PALACE = named_in([['KFJJCBUILD', 'name']], 'chat_palace')

/** News of the arenas between servers: who has won which palace, and of whom. */
const conquest = (type: number, slots: (name: string, palace: string, other: string) => string[]): Heard =>
  message({
    // Her own name counts most.
    fields: {
      user_name: name_told,
      server_name: server_told,
      gh_name: name_told,
      palace_name: ARENA_PALACE,
      user_name2: name_told,
    },
    // Server and gh_name always fill the first two slots; the rest depend on the kind: news 28
    // adds the palace, news 27 the name before it, news 29 also the loser. An empty gh_name still
    // takes its slot, so the later ones keep their places, and the words of Lang.jz230 are cut out
    // of the row's text.
    means: ({ server_name, gh_name, user_name, palace_name, user_name2 }, { sender }) =>
      announcement(
        type,
        [
          server_name,
          gh_name,
          ...slots(name_or_told(sender, user_name), palace_name, user_name2 || Lang.chat_somebody),
        ],
        gh_name ? '' : Lang.jz230,
      ),
  })

const streak = (type: number): Heard =>
  message({
    fields: { user_name: name_told, server_name: server_told },
    means: ({ server_name, user_name }, { sender }) =>
      announcement(type, [server_name, name_or_told(sender, user_name)]),
  })

/**
 * An entry names the fields it reads, and means turns them and the sender into a line to show, or
 * gives undefined where just some state changes. With a proof, the game server's answer comes as
 * the third argument of means, and the entry acts on that answer instead of the message's word. An
 * entry with asks holds requests to send and no line.
 */
export const feature: Feature = {
  heard: {
    'chat zhangzui': message({
      fields: { to_id: player },
      proof: ({ to_id }) => silence_of(to_id),
      means: ({ to_id }, { sender }, { to_time }) => {
        const seconds = mute_seconds(sender.vip, to_id.vip)
        // Both must hold: the VIP levels of the two allow the muting, and the game server says
        // that the silence still lasts.
        if (!seconds || !is_silent({ to_time })) return undefined
        // Her own silence goes to the countdown of the chat; that of another is noted in what the
        // chat knows of her. Both take the end from the server's answer, not from the message.
        if (to_id.user_id === Main.USER_ID) chat().set_djs('zz', whole(to_time))
        else chat().amend(to_id.user_id, { ban_time: whole(to_time) })
        // The notice counts in minutes: 300 seconds are told as 5.
        const content = sentence(Lang.lt028, [to_id.name, sender.name, `${seconds / 60}${Lang.ld042}`])
        return { to_id: to_id.user_id, content }
      },
    }),
    'chat ban_msg': message({
      fields: { bankey: ban_key },
      proof: ({ bankey }) => silence_of(bankey.author),
      means: ({ bankey: { author, time } }, { sender }, answer) => {
        // A line goes only while its author is silenced by the server's own account, so a message
        // alone can't take away somebody's words. Nothing is shown for it.
        if (mute_seconds(sender.vip, author.vip) && is_silent(answer)) chat().delete_one_world_msg(author.user_id, time)
        return undefined
      },
    }),
    'chat stranger': message({ live: true, means: (_, { sender }) => void look_again(sender) }),
    'chat shps_zz': message({ live: true, means: (_, { sender }) => void look_again(sender) }),
    'chat shps_lt': message({
      fields: { to_id: player, cd: count, time: count },
      live: true,
      means({ to_id: { user_id }, cd, time: until }, { sender }) {
        // cd comes first, and time stands in when cd is 0. Both are moments, not lengths: with
        // s_time at 1000, an end of 200000 is cut to 1000 + 86400 = 87400.
        const time = Math.min(cd || until, chat().s_time + LONGEST_WOUND)
        // Another player's wound is noted as told, up to the limit. Her own is not taken from the
        // message: LueDuoProxy is made to look for it, and a message that she sent about herself
        // does nothing.
        if (user_id !== Main.USER_ID) chat().amend(user_id, { attack_by: { user_id: sender.user_id, time } })
        else if (sender.user_id !== user_id) retrv('LueDuoProxy').look_for_wounds()
        return undefined
      },
    }),

    'world gift': message({
      fields: { to_id: player, to_name: name_told, num: fireworks },
      means: ({ to_id, to_name, num }, { sender }) => ({
        system_type: 30,
        content: sentence(Lang.sli14, [sender.name, name_or_told(to_id, to_name), num]),
      }),
    }),
    'world lingtugift': message({
      fields: { to_id: player, to_name: name_told },
      // The receiver fills the first slot and the giver the second, the other way round than in
      // 'world gift'. The number is fixed at 1, as the message has no field for it.
      means: ({ to_id, to_name }, { sender }) => ({
        system_type: 49,
        content: sentence(Lang.ltuzl17, [name_or_told(to_id, to_name), sender.name, 1]),
      }),
    }),

    'system 17': message({
      fields: { id: count },
      means: ({ id }, { sender }) => announcement(17, [sender.name, thing(itemtype.XINWU, id)]),
    }),
    'system 20': message({
      fields: { item_type: count, item_id: count, item_num: count },
      means: ({ item_type, item_id, item_num }, { sender }) =>
        announcement(20, [sender.name, find(item_type, item_id, item_num)]),
    }),
    'system 21': message({
      fields: { to_id: player, to: name_told, skin: SKIN },
      means: ({ to_id, to, skin }, { sender }) => announcement(21, [sender.name, name_or_told(to_id, to), skin]),
    }),
    'system 22': message({
      fields: { name: named_in([['EQUIPINLAY', 'name']], 'chat_treasure') },
      means: ({ name }, { sender }) => announcement(22, [sender.name, name]),
    }),
    'system 23': message({
      fields: { role: count, address: name_by('TRAVELNATION', 'nation_id', 'name', 'chat_far_away') },
      // A role that has no entry is told by the first one.
      means: ({ role, address }, { sender }) =>
        announcement(23, [sender.name, Lang.chat_travellers[role] ?? Lang.chat_travellers[0], address]),
    }),
    'system 24': message({
      fields: {
        item_type1: count,
        item_id1: count,
        item_num1: count,
        item_type2: count,
        item_id2: count,
        item_num2: count,
        xbao_num: HUNT,
      },
      // Taking xbao_num out leaves the six numbers in all, three for each find.
      means: ({ xbao_num, ...all }, { sender }) => {
        const first = find(all.item_type1, all.item_id1, all.item_num1)
        const second = find(all.item_type2, all.item_id2, all.item_num2)
        return announcement(24, [sender.name, xbao_num, first, second])
      },
    }),
    'system 33': message({
      fields: { to_id: player, to_name: name_told },
      means: ({ to_id, to_name }, { sender }) => announcement(33, [sender.name, name_or_told(to_id, to_name)]),
    }),
    'system 34': message({
      fields: { ly_name: named_in([['ELF', 'elf_name']], 'chat_spirit') },
      means: ({ ly_name }, { sender }) => announcement(34, [sender.name, ly_name]),
    }),
    ...Object.fromEntries(
      [50, 51, 52].map((type) => [
        `system ${type}`,
        message({ means: (_, { sender }) => announcement(type, [sender.name]) }),
      ]),
    ),
    'system 101': message({
      fields: { cloth_id: count },
      means: ({ cloth_id }, { sender }) => announcement(101, [sender.name, thing(itemtype.CLOTH, cloth_id)]),
    }),

    'news 27': conquest(27, (name, palace) => [name, palace]),
    'news 28': conquest(28, (_, palace) => [palace]),
    'news 29': conquest(29, (name, palace, other) => [name, palace, other]),
    'news 35': streak(35),
    'news 36': streak(36),
    'news 37': streak(37),
    /** Somebody has come to the boss: the screen that counts them asks how many there are. */
    'news first': message({
      live: true,
      // A function, so the scene is looked up when it is called and not when this table is built.
      // On another screen nothing is asked.
      asks: () => (AppConfig.CURR_SCENE_ID === 'JJCKuaFuPVEScreen' ? [{ t: OZ_NETS.CS_ASURA_MAIN }] : []),
    }),
    'union asura_quit': message({ live: true, asks: () => [{ t: OZ_NETS.CS_ASURA_MAIN }] }),

    'chat cat': message({
      fields: { num: count, id: count, step_id: count },
      live: true,
      // Name and number come from the sender and the time from the line, not from the fields of
      // the message. Where the proxy or its method is lacking, the record is dropped quietly.
      means: (record, { sender: { name, user_id }, line: { time } }) =>
        void find_proxy('Acty2Proxy')?.push_cat_record?.({ ...record, name, user_id, time }, String(record.id)),
    }),
  },
}
