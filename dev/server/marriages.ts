/** The grown-up children who have left a player's palaces: married, or living with another player. */
import { itemtype } from '#core/names/items'
import { hz_zt } from '#core/names/palace'
import { REDEMPTION } from '#palace/state/event_lines'
import { type ChildRecord, full_name, is_child, type Person } from '#palace/state/records'
import { SEATS } from '#palace/state/seats'
import { starting } from './accounts'
import { DAY } from './daily'
import { deed } from './deeds'
import type { Visit } from './define'
import { retired } from './gardens'
import { send_mail } from './handlers/mail'
import { carried_by, FAMILY, free_seats, household, join_palace, new_child, unused } from './household'
import { manner, player_of, residents } from './others'
import { log_of, tell } from './palace_log'
import { rows } from './rows'
import { tie } from './ties'
import { corner, type Player, seconds } from './World'

/** Seconds that a resident thinks about a proposal, or about a redemption. */
export const DELIBERATION = 300

/** What the log tells: a proposal and a gift, which she may answer, a marriage that is agreed, and the next generation. */
export const PROPOSAL = 3
export const BARGAIN = 5
const AGREED = 7
const HEIR = 208

interface Wedding {
  child: ChildRecord
  time: number
  /** The player whose child the spouse is. */
  family?: number
  /** Born a day later. */
  heir?: ChildRecord
}

interface Departed {
  weddings: Wedding[]
  away: ChildRecord[]
  /** By child: when it was proposed, and to whom if not to all. */
  proposals: Record<string, { time: number; to_id: number }>
}

const SPOUSES = ['温如晦', '岑望舒', '裴照晚']
const SOME_RESIDENT = 9001
const RANSOM = 60

export const departed = corner('departed', (player: Player): Departed => {
  const gone: Departed = { weddings: [], away: [], proposals: {} }
  if (!starting(player, { fresh: false, played: true })) return gone
  const grown = (name: string, fenghao: string, fields: Partial<ChildRecord>) =>
    new_child(household(player), { xing: FAMILY, name, fenghao, guanxi: 100, user_id: player.user_id, ...fields })
  const muzu = household(player).consorts[0]?.name ?? ''
  for (const [place, hunpei] of SPOUSES.entries()) {
    const { name = '', fenghao = '' } = rows('ZINVNAME').at(-1 - place) ?? {}
    const child = grown(name, fenghao, { zhuangtai: hz_zt.marry, hunpei, muzu })
    gone.weddings.push({ child, time: seconds() - place * DAY, family: SOME_RESIDENT + place })
  }
  gone.away.push(grown('远山', '定远', { zhuangtai: hz_zt.adult, sisheng: SOME_RESIDENT, jiage: RANSOM, muzu }))
  return gone
})

/** The latest first. */
export const married = (player: Player): ChildRecord[] => departed(player).weddings.map(({ child }) => child)

/** All her children, wherever they live now. */
export function all_children(player: Player): ChildRecord[] {
  const own = [...household(player).children, ...married(player), ...departed(player).away]
  return [...own, ...retired(player).filter(is_child)]
}

/** The player into whose family a child has married. */
export const family_of = (player: Player, child: Person): number | undefined =>
  departed(player).weddings.find((wedding) => wedding.child === child)?.family

/** Another family asks for a child that has a title. */
export function propose({ world, player }: Visit, child: ChildRecord): void {
  const families = residents(world).filter(({ user_id }) => user_id !== player.user_id)
  const turn = Number(child.id)
  const { user_id: to_id = 0, name: to_name = '' } = families[turn % families.length] ?? {}
  tell(household(player), child, PROPOSAL, { to_id, to_name, pinli: 3 + (turn % 2) })
}

/** She asks another player for one of that family's grown-up children: its own palace decides. */
export function propose_to(family: Player, { player, now }: Pick<Visit, 'player' | 'now'>, child: ChildRecord): void {
  const is_free = (each: ChildRecord): boolean =>
    each.zhuangtai === hz_zt.adult &&
    !!each.fenghao &&
    Math.max(each.res, each.hei_res, each.heishi_appoint_res) <= now &&
    !each.is_associated[0] &&
    !each.hy_state
  const free = household(family).children.filter(is_free)
  const spouse = free.find(({ sex }) => sex !== child.sex) ?? free[0]
  const { user_id: to_id, name: to_name } = player
  if (spouse) tell(household(family), spouse, PROPOSAL, { to_id, to_name, pinli: child.pinli, str: child.id })
}

/** Nobody can answer a proposal that was made for that child. */
function recall_proposal({ world, player }: Pick<Visit, 'world' | 'player'>, { id }: ChildRecord): void {
  const family = player_of(world, departed(player).proposals[id]?.to_id)
  if (!family) return
  const log = log_of(household(family))
  log.events = log.events.filter(({ msg_id, to_id, str }) => {
    return msg_id !== PROPOSAL || to_id !== player.user_id || str !== id
  })
}

/** The child is free again. */
export function end_proposal(family: Pick<Visit, 'world' | 'player'>, child: ChildRecord): void {
  recall_proposal(family, child)
  child.res = 0
  child.pinli = 0
  child.to_name = ''
}

/** Another family asks for its child, who was born in the player's palace, to come home. */
export function ask_back({ world, player }: Visit, child: ChildRecord): void {
  const { user_id: to_id = 0, name: to_name = '' } = player_of(world, SOME_RESIDENT) ?? {}
  child.sisheng = player.user_id
  tell(household(player), child, REDEMPTION, { to_id, to_name })
}

/** What a betrothal gift of that level consists of, as an award. */
export const betrothal_gift = (level: number): string =>
  rows('PINLI')
    .filter(({ g_id }) => g_id === level)
    .map(({ item_id }) => `${itemtype.ITEM}#${item_id}#${level}`)
    .join('|')

/** She marries into the other player's family, or the player herself. */
export function wed(
  { world, player }: Pick<Visit, 'world' | 'player'>,
  child: ChildRecord,
  other: Player,
  time: number,
  hunpei = `${other.name}之${child.sex === 1 ? '子' : '女'}`,
): void {
  const home = household(player)
  // A treasure that she was given while she was proposed stays in the palace.
  Object.assign(carried_by(home, child) ?? {}, { type: 0, zinv_id: 0 })
  home.children = home.children.filter((each) => each !== child)
  child.zhuangtai = hz_zt.marry
  child.hunpei = hunpei
  child.res = 0
  child.to_name = ''
  recall_proposal({ world, player }, child)
  const log = log_of(home)
  log.events = log.events.filter(({ msg_id, id }) => msg_id !== PROPOSAL || id !== child.id)
  departed(player).weddings.unshift({ child, time, family: other.user_id })
  tell(home, child, AGREED, { to_id: other.user_id, to_name: other.name, pinli: Number(child.pinli) })
  tie(world, player, other).in_laws = true
  deed({ player, now: time }, 'hz_jieyuan')
  send_mail(player, {
    title: '喜结良缘',
    text: `陛下万安。\n${full_name(child)}已与${child.hunpei}完婚，聘礼在此，请陛下点收。`,
    award: betrothal_gift(child.pinli),
  })
}

/** She marries the other player herself, and is a consort there. */
export function wed_player(family: Pick<Visit, 'world' | 'player'>, child: ChildRecord, to: Player, time: number) {
  const { user_id: to_id, name: to_name } = family.player
  wed(family, child, to, time, to.name)
  const spouse = join_palace(household(to), family.player, child)
  tell(household(to), spouse, AGREED, { to_id, to_name, pinli: Number(child.pinli) })
  return spouse
}

/** Residents answer proposals and redemptions, proposals lapse, and heirs are born. */
export function settle_marriages(visit: Visit): void {
  const { world, player, now } = visit
  const home = household(player)
  const gone = departed(player)
  for (const child of home.children.filter(({ res }) => res)) {
    const { time = now, to_id = 0 } = gone.proposals[child.id] ?? {}
    const willing = residents(world).filter((other) => manner(other) === 'willing' && other.sid === player.sid)
    const other = to_id ? player_of(world, to_id) : willing[Number(child.id) % willing.length]
    if (other && manner(other) === 'willing' && now >= time + DELIBERATION)
      wed(visit, child, other, time + DELIBERATION)
    else if (child.res <= now) end_proposal(visit, child)
  }
  for (const child of gone.away.filter(({ shuhui_res }) => shuhui_res && now >= shuhui_res + DELIBERATION)) {
    if (!free_seats(home, SEATS.child, child.palace_id)) continue
    gone.away = gone.away.filter((each) => each !== child)
    home.children.push(Object.assign(child, { sisheng: 0, shuhui_res: 0, jiage: 0 }))
  }
  for (const wedding of gone.weddings.filter(({ time, heir }) => !heir && now >= time + DAY)) {
    const heir = new_child(home, { xing: FAMILY, name: unused(home, 'name'), zhuangtai: hz_zt.child })
    wedding.heir = heir
    tell(home, wedding.child, HEIR, { str: `${full_name(wedding.child)},1,${heir.sex}` })
  }
}
