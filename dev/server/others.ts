/** The residents: ordinary players whom no member plays. Every ranking, list and arena shows these. */
import { generator } from '#core/chance'
import type { Num } from '#core/names/messages/fields'
import { origin } from './accounts'
import { profile } from './profile'
import { type Player, seconds, shared, type World } from './World'

const NAMES = `
顾晚棠 裴春晓 许朝颜 林午晴 夏初荷 周暮云 孟秋分 唐小寒 韩惊蛰 宋清明 柳如烟 江听橹 苇青青 沈渡 何采菱 叶轻舟 温汀兰 池半夏 陶听雨 洛浮萍
松不语 白栖鹤 岑闭月 杉千寻 关山雀 梅藏雪 乔望桐 鹿衔枝 云守拙 谷眠鸥 祝红炉 霍丹砂 钟鸣晚 烛摇红 炎小椒 朱笑笑 窑上月 金叩瓷 罗绯衣 彤一鼓
阿依朵 娜仁花 赫连驼 沙里雁 古丽铃 尉迟风 萨日朗 呼延杏 慕容笳 拓跋星 夜未央 半枝莲 苏合眠 艾半盏 宵灯灯 蓝忘忧 甘草梦 月见 薄荷凉 辛半更
海无涯 潮生 鲸万里 贝满舱 汪大澜 帆千叠 珊瑚 洪听螺 屿长风 汐望洋 白檐铃 霜小禾 素听钟 冷玉阶 银铃晚 雪压竹 凌冰弦 寒鸦渡 皑如初 檐下燕
卖伞的皇帝 今日不早朝 朕要吃糖画 纸鸢不肯落 御膳房常客 奏折明日批 一碗桂花酿 七年没晒被 灯下剪凤凰 三更数铜板 雨停再说 借过一下 半块月饼 春市第一秤 猫在龙椅上 迟到的史官 折柳不送人 茶凉了再续 渡口等船人 不写错字`
  .trim()
  .split(/\s+/)

const GUILDS = `晴光阁 春市商会 折柳山庄 纸鸢社 七灯会 听雨楼 云脊镖局 赤窑坊 沙铃驼队 月沼诗社
雾螺船帮 霜铃书院 渡口茶棚 柳津水寨 千帆盟 芦花荡 守灯人 不夜坊 倒影斋 新晴社`.split(/\s+/)

/** What her guild is called; players may have given it another name. */
export function guild_name(player: Player): string {
  const { union_id, union_name } = profile(player)
  return union_name || (GUILDS[union_id - 1] ?? '')
}

/** How a resident takes what players ask of her, so that every outcome can be met. Most are willing. */
const UNUSUAL = ['unwilling', 'silent', 'full', 'protected', 'resting', 'secluded', 'claimed', 'absent'] as const
export type Manner = 'willing' | (typeof UNUSUAL)[number]

export const FIRST_ID = 9001
/** She leads the first guild, and has not been seen for so long that its members may choose another. */
export const LOST_LEADER = FIRST_ID
/** How many residents a server has, their levels, and its guilds. The first guild of all is larger than the others. */
const SERVERS = [
  { sid: 1, count: 60, levels: [70, 8], guilds: [1, 12] },
  { sid: 2, count: 20, levels: [68, 20], guilds: [13, 16] },
  { sid: 3, count: 20, levels: [62, 12], guilds: [17, 20] },
] as const
const DAY = 86_400

export const is_resident = ({ user_id }: Player): boolean => user_id >= FIRST_ID

/** Every fourth resident has one of the unusual manners. A member's role decides for herself. */
export function manner(player: Player): Manner | undefined {
  if (!is_resident(player)) return undefined
  const place = player.user_id - FIRST_ID
  return place % 4 === 3 ? UNUSUAL[(place >> 2) % UNUSUAL.length] : 'willing'
}

/** The list in an order that is the same for the same seed, such as a player's id. */
export function shuffled<T>(list: readonly T[], seed: number): T[] {
  const next = generator(seed)
  return list
    .map((each) => ({ each, place: next() }))
    .sort((a, b) => a.place - b.place)
    .map(({ each }) => each)
}

/** The guilds that residents of a server have founded. */
export function first_guilds(sid: number): number[] {
  return SERVERS.flatMap((server) => {
    const [first, last] = server.guilds
    return server.sid === sid ? Array.from({ length: last - first + 1 }, (_, place) => first + place) : []
  })
}

/** The server and name of such a guild. */
export function first_guild(id: number): { sid: number; name: string } | undefined {
  const server = SERVERS.find(({ guilds: [first, last] }) => first <= id && id <= last)
  const name = GUILDS[id - 1]
  return server && name ? { sid: server.sid, name } : undefined
}

/** Some of the first server have no guild: they apply to those of players. */
const is_alone = (place: number): boolean => place % 10 === 7

function guild_of({ guilds: [first, last] }: (typeof SERVERS)[number], place: number): number {
  if (first > 1) return first + (place % (last - first + 1))
  if (is_alone(place)) return 0
  return place % 5 ? 2 + (place % (last - 1)) : 1
}

function settle(server: (typeof SERVERS)[number], place: number, index: number, name: string): Player {
  const [highest, lowest] = server.levels
  const level = Math.round(highest - ((highest - lowest) * place) / (server.count - 1))
  const next = generator(FIRST_ID + index)
  const player = { user_id: FIRST_ID + index, sid: server.sid, name, since: seconds() - level * 3 * DAY, corners: {} }
  origin(player).start = level < 20 ? 'fresh' : level < 55 ? 'played' : 'veteran'
  Object.assign(profile(player), {
    user_lv: level,
    user_vip: Math.floor((next() * level) / 5),
    user_xlv: Math.floor(level / 6),
    tg_stage_id: Math.min(96, Math.floor(level * 1.5 + next() * 4)),
    union_id: guild_of(server, place),
    guide: null,
  })
  return player
}

/** All of them, server by server, the highest level first. Their other corners are made when somebody looks. */
export const residents = shared('residents', (): Player[] => {
  const names = shuffled(NAMES, FIRST_ID)
  const seats = SERVERS.flatMap((server) => Array.from({ length: server.count }, (_, place) => ({ server, place })))
  return seats.map(({ server, place }, index) => settle(server, place, index, names[index] ?? ''))
})

/** Members' roles and residents, of one server or of all. */
export const everybody = (world: World, sid?: number): Player[] =>
  [...world.players, ...residents(world)].filter((player) => sid === undefined || player.sid === sid)

export const player_of = (world: World, id: Num | undefined): Player | undefined =>
  everybody(world).find(({ user_id }) => user_id === Number(id))
