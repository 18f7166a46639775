/** Treasure maps: composed of scraps, dug alone or by the dozen; and secret ones, which open by themselves. */
import { generator } from '#core/chance'
import { item } from '#core/growth/cost'
import { lingyao_team } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import type { Num } from '#core/names/messages/fields'
import type { MapFighter, MapHelp, SecretMap, TreasureMap } from '#core/names/messages/games'
import type { Ranked } from '#core/names/messages/player'
import { OZ_ITEM } from '#core/names/named-items'
import type { Row } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { get_re_time } from '#games/state/maps/haste'
import {
  AT_ONCE,
  map_composing,
  map_digging,
  secret_claim,
  secret_fight,
  secret_use,
  token_switching,
} from '#games/state/maps/outcomes'
import {
  GRADES,
  is_great,
  MOST_MAPS,
  MOST_SECRETS,
  SECRET,
  SECRET_TIME,
  SITES,
  secret_awards,
  things_in,
  tokens_for,
} from '#games/state/maps/rules'
import { HELP_INTIMACY } from '#team/state/fishing/rules'
import { believed_damage } from '../blows'
import { DAY, daily, day_of, week_start } from '../daily'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { entry_of, friends_of } from '../friendships'
import { type Gives, give, owned, take } from '../give'
import { guild_places } from '../guild_places'
import { guild_of } from '../guilds'
import { is_resident, player_of, shuffled } from '../others'
import { profile } from '../profile'
import { guild_sums, ranking } from '../ranks'
import { repeat_best } from '../repeats'
import { rows } from '../rows'
import { find_tie } from '../ties'
import { vip_limit } from '../vip'
import { corner, type Player } from '../World'

/** What lies under the ground, by grade. A guardian's hoard is twice as large. */
const HOARDS: Readonly<Record<number, readonly string[]>> = {
  1: ['1#0#160000', '4#901#40', '4#1011#4', '4#902#10', '4#91201#10'],
  2: ['1#0#160000', '4#904#1', '4#1041#2', '4#1015#4', '4#91201#4'],
  5: ['2#0#30', '4#974#1', '4#953#1', '4#904#4', '4#47004#1'],
}
/** What a secret map holds. */
const SECRETS = 'TREASUREMIBAOAWARD'
/** So many days the almanac names of each kind. */
const EVENTS = 3

/** What a member finds when she first looks. */
const FIRST_SCRAPS = '4#3119#15|4#3120#3|4#3121#3|4#3122#3|4#3123#3|4#3124#3|4#3457#5|4#10278#10|4#1064#20'

/**
 * Everything one player has of treasure maps. Plain and secret maps draw their ids from the same
 * `last_id`; `open` is 1 while digging uses up compasses and 0 otherwise; `best` is her highest
 * damage on a secret map.
 */
interface Chest {
  last_id: number
  maps: TreasureMap[]
  open: number
  secrets: SecretMap[]
  best: number
  help: MapHelp[]
  /** The season of secret maps, and which of its great prizes she has had. */
  season: number
  /**
   * Ids of the things in great prizes already won, emptied when `season_of` meets a new season.
   */
  won: number[]
  started?: true
}

/**
 * The first scraps are not put in here but given by `chest_of`, where there is a visit to give
 * them through.
 */
const chest = corner(
  'treasure_maps',
  (): Chest => ({ last_id: 0, maps: [], open: 0, secrets: [], best: 0, help: [], season: 0, won: [] }),
)
/**
 * Counted per day: her own fights and those for friends, each against its own VIP limit, and
 * whether a friend has helped her today.
 */
const fights = daily('secret_maps', () => ({ own: 0, help: 0, helped: 0 }))

const WEEK = 7 * DAY
/** After so many weeks secret maps hold something else. */
const SEASON = 4
const POOLS = 2

/**
 * Weeks are numbered from their Mondays and grouped by four. Week 2810 lies in season 702, which
 * began 2810 % 4 = 2 weeks earlier, and 1 + 702 % 2 gives pool 1. This also writes: in a new
 * season the list of won prizes starts empty, and `inc_id` is that very list, not a copy.
 */
function season_of(visit: Visit, own: Chest) {
  const monday = week_start(visit)
  const week = Math.floor(monday / WEEK)
  const season = Math.floor(week / SEASON)
  const start = monday - (week % SEASON) * WEEK
  if (own.season !== season) Object.assign(own, { season, won: [] })
  return { cycle: `${start}_${start + SEASON * WEEK}`, type_a: 1 + (season % POOLS), inc_id: own.won }
}

const told_secrets = (visit: Visit, own: Chest) => ({
  data: own.secrets,
  max_damage: own.best,
  assist_num: fights(visit).help,
  challenge_num: fights(visit).own,
  ...season_of(visit, own),
})

/** Her own, with what a friend has done for it today. */
function chest_of(visit: Visit): Chest {
  // Handlers that act on her own maps start here, so the first scraps and the daily help are
  // settled before they look at anything. Code that gives to her, takes from her or looks into
  // another player's chest uses `chest` instead, which has neither effect.
  const own = chest(visit.player)
  if (!own.started) {
    own.started = true
    give(visit, FIRST_SCRAPS, 'add')
  }
  be_helped(visit, own)
  return own
}

const REMEMBERED = 30
/**
 * The newest help stands first, and beyond 30 entries the oldest falls out.
 */
function thank(own: Chest, help: MapHelp): void {
  own.help = [help, ...own.help].slice(0, REMEMBERED)
}

function be_helped(visit: Visit, own: Chest): void {
  const today = fights(visit)
  // Only a map in use that has not opened yet can be helped.
  const waiting = own.secrets.find(({ is_use, deadline }) => is_use && deadline > visit.now)
  const [friend] = shuffled(friends_of(visit.world, visit.player).filter(is_resident), day_of(visit))
  // The day's help is marked as used after this test, so on a day without a waiting map it is
  // still there once she starts one.
  if (!waiting || !friend || today.helped) return
  today.helped = 1
  // The friend's level stands for damage: level 60 counts as a blow of 600,000. The deadline may
  // fall behind the present, which simply means that the map is open.
  const sooner = get_re_time(10_000 * profile(friend).user_lv)
  waiting.deadline -= sooner
  thank(own, { name: friend.name, time: visit.now, sooner })
}

/**
 * The lowest place from 1 to SITES that no map in use holds, or 1 if all are held. A map that has
 * opened but is not yet claimed still holds its place.
 */
const next_place = ({ secrets }: Chest): number =>
  Array.from({ length: SITES }, (_, place) => place + 1).find(
    (place) => !secrets.some(({ is_use, address_id }) => is_use && address_id === place),
  ) ?? 1

function new_map(own: Chest, grade: number, seed: number): TreasureMap {
  // The id rises first, so the new map's own id enters the sum. Places run from 1001 to 1000 +
  // SITES, and each further map lies five places on, wrapping round at the end.
  own.last_id++
  return { id: own.last_id, map_high: grade, address_id: 1001 + ((own.last_id * 5 + seed) % SITES) }
}

/** One thing of the hoard. */
function dig(own: Chest, map: TreasureMap, guarded: boolean) {
  // Seeded from the map alone, so what a map yields does not depend on when it is dug or how often
  // the server is asked.
  const next = generator(map.id * 977 + map.address_id)
  const hoard = HOARDS[map.map_high] ?? []
  // The map leaves the chest before the draw, so it is used up even if nothing is found.
  own.maps = own.maps.filter((other) => other !== map)
  const [found] = awards.get_award(hoard[Math.floor(next() * hoard.length)])
  // A find of 4 becomes 8 when a guardian was beaten. No find gives an empty list, which `flatMap`
  // in `hunt` passes over.
  return found ? [{ ...found, num: found.num * (guarded ? 2 : 1) }] : []
}

/** Compasses that maps of that grade have used up. */
function spend_compasses(visit: Visit, own: Chest, grade: number, count: number): void {
  // Pays map by map while the switch is on and ends at the first payment she cannot make. With
  // enough for two maps out of three, two are paid and the third is dug all the same.
  for (let left = count; own.open && left > 0; left--) if (!take(visit, item(OZ_ITEM.xblp, tokens_for(grade)))) break
  // Keeps the rule that the switch is never on with no compass left; CS_CBT_LP keeps it when she
  // turns it on.
  if (!compasses(visit)) own.open = 0
}

const compasses = (visit: Visit): number => owned(visit, { type: itemtype.ITEM, id: OZ_ITEM.xblp })

/**
 * Digs several maps of one grade at once. The chosen ones are copied out first, because `dig`
 * replaces `own.maps` for each of them.
 */
function hunt(visit: Visit, own: Chest, grade: number, wanted: Num = 0, guarded: Num = 0) {
  const count = Math.floor(Number(wanted))
  const maps = own.maps.filter(({ map_high }) => map_high === grade).slice(0, count)
  // All or nothing: asking for 10 with 7 in the chest digs none. Written as `!(count > 0)`, the
  // test also catches NaN from a malformed number.
  if (!(count > 0) || maps.length < count) return { state: map_digging.gone, h_id: grade }
  // Held between 0 and the number of maps: 15 battles for 10 maps count as 10, and text that is no
  // number as 0. The first maps in the list get the doubled find.
  const battles = Math.max(0, Math.min(maps.length, Math.floor(Number(guarded)) || 0))
  spend_compasses(visit, own, grade, count)
  const found = maps.flatMap((map, place) => dig(own, map, place < battles))
  give(visit, found, 'add')
  deed(visit, 'treasure', count)
  return {
    state: map_digging.done,
    item_num: compasses(visit),
    battle_num: battles,
    treasure_arr: maps.map(({ id }) => ({ id })),
  }
}

/** Whose map it is that she fights for. */
function owner_of(visit: Visit, to_id: Num): Player | undefined {
  // An absent or zero id means herself. Another player must be a friend, else the result is
  // undefined and the fight is refused.
  const other = Number(to_id) ? player_of(visit.world, to_id) : visit.player
  return other && (other === visit.player || friends_of(visit.world, visit.player).includes(other)) ? other : undefined
}

/** Residents have one in use each day, which opens in the evening. */
function secrets_of(player: Player, now: number): SecretMap[] {
  // Uses `chest`, not `chest_of`, because the latter would give scraps to the visitor and not to
  // this player.
  const own = chest(player)
  // Members show only the maps they have put to use; those still lying in the chest are left out.
  if (!is_resident(player)) return own.secrets.filter(({ is_use }) => !!is_use)
  const today = day_of({ now })
  // A resident's map takes the day number as its id, so one from an earlier day does not match and
  // is replaced. It is made when somebody first looks that day, and its time runs from then.
  if (!own.secrets.some(({ id }) => id === today)) {
    const address_id = 1 + ((player.user_id + today) % SITES)
    own.secrets = [{ id: today, address_id, deadline: now + SECRET_TIME / 2, is_use: 1 }]
  }
  return own.secrets
}

const PLACES = 50
/**
 * The week's Monday is part of the board's name, so each week is ranked under a name of its own.
 */
const board = (visit: Visit, places: number) =>
  ranking(visit, `secret maps ${week_start(visit)}`, chest(visit.player).best, { places, across: true, best: 3e7 })

const fighter = ({ point: max_damage, ...entry }: Ranked): MapFighter => ({ ...entry, max_damage })

function guild_board(visit: Visit) {
  // Guild sums are taken over the whole ranking, not its first 50 rows, so weaker members count as
  // well. Her guild is looked up before the list is cut, so it can be told even when it stands too
  // low to be shown.
  const own = guild_of(visit)
  const sums = guild_sums(board(visit, Infinity).rows)
  const list = guild_places(visit, own, ({ id }) => sums.get(id) ?? 0, PLACES)
  return { list: list.slice(0, PLACES), own: list.find(({ id }) => id === own?.id) }
}

function told_maps(visit: Visit) {
  const { maps, open } = chest_of(visit)
  // The day number goes into the shuffle; the first three ids are the good events and the next
  // three the bad ones, so the two slices do not overlap.
  const events = shuffled(
    rows('CB_HUANGLI').map(({ id }) => id),
    day_of(visit),
  )
  return {
    data: maps,
    open,
    good_event: events.slice(0, EVENTS).join('_'),
    bad_event: events.slice(EVENTS, 2 * EVENTS).join('_'),
  }
}

export const gives: Gives = {
  // For this item type the id is the map's grade. MOST_MAPS is tested when composing, not here, so
  // given maps may go past it.
  [itemtype.BAOTU](visit, { id, shuliang }) {
    const own = chest(visit.player)
    for (let given = 0; given < shuliang; given++) own.maps.push(new_map(own, id, visit.player.user_id))
  },
}

/** Takes so many of that grade and place from her, and answers which. */
export function take_maps(player: Player, kind: Omit<TreasureMap, 'id'>, num: number): number[] | undefined {
  const own = chest(player)
  const fits = (map: TreasureMap) => map.map_high === kind.map_high && map.address_id === kind.address_id
  const taken = own.maps.filter(fits).slice(0, num)
  // Checked before anything is removed: with too few fitting maps she keeps them all and the
  // caller gets undefined.
  if (taken.length < num) return undefined
  own.maps = own.maps.filter((map) => !taken.includes(map))
  return taken.map(({ id }) => id)
}

/** What a secret map may still hold for who has won these things in that season. */
const still_hidden = (
  pool: readonly Row<'TREASUREMIBAOAWARD'>[],
  won: readonly number[],
): Row<'TREASUREMIBAOAWARD'>[] =>
  pool.filter((prize) => !is_great(prize) || !things_in(prize).some((id) => won.includes(id)))

export const handlers: Handlers = {
  CS_CBT_MAIN: (_, visit) => told_maps(visit),

  CS_CBT_HECHENG({ id, num }, visit) {
    const own = chest_of(visit)
    const row = rows('CB_CRAFT').find(({ treasure }) => treasure === Number(id))
    const count = Number(num)
    // Only plain maps have a grade. Without one, the id must be SECRET, and the missing grade
    // later picks the branch for secret maps.
    const grade = GRADES[Number(id)]
    if (!row || (!grade && Number(id) !== SECRET) || !(count > 0) || !Number.isSafeInteger(count))
      return { state: map_composing.bad }
    // Tested before the payment, so a full chest costs her no scraps.
    if (own.maps.length + count > MOST_MAPS) return { state: map_composing.full }
    if (!take(visit, row.craft, count)) return { state: map_composing.short }
    // Read after the payment, so it tells what is left of each scrap.
    const surplus = awards.get_award(row.craft).map((cost) => ({ item_id: cost.id, num: owned(visit, cost) }))
    if (!grade) {
      for (let made = 0; made < count; made++) {
        own.last_id++
        // A composed secret map lies idle, with neither place nor deadline, until CS_MIBAOCBT_USE
        // sets both.
        own.secrets.push({ id: own.last_id, address_id: 0, deadline: 0, is_use: 0 })
      }
      return { state: map_composing.done, map: [], surplus }
    }
    const map = Array.from({ length: count }, () => new_map(own, grade, visit.player.user_id))
    own.maps.push(...map)
    return { state: map_composing.done, map, surplus }
  },

  CS_CBT_LP({ open }, visit) {
    const own = chest_of(visit)
    // Turning it on needs at least one compass; turning it off always works.
    if (Number(open) && !compasses(visit)) return { state: token_switching.none }
    own.open = Number(!!Number(open))
    return { state: own.open ? token_switching.on : token_switching.off }
  },

  CS_CBT_USE({ h_id, sl, map_id, xunbao_num, battle_num }, visit) {
    const own = chest_of(visit)
    // Here `map_id` carries a grade and asks for many maps at once, while `h_id` below names a
    // single map.
    if (map_id !== undefined) return hunt(visit, own, Number(map_id), xunbao_num, battle_num)
    const map = own.maps.find(({ id }) => id === Number(h_id))
    if (!map) return { state: map_digging.gone, h_id: Number(h_id) }
    const told = { state: map_digging.done, h_id: map.id, ...(sl && { sl }) }
    // A lost fight costs the map, but no compass is spent, nothing is found and no deed is
    // counted. Any other non-empty `sl` doubles the find.
    if (sl === 'fail') {
      own.maps = own.maps.filter((each) => each !== map)
      return told
    }
    spend_compasses(visit, own, map.map_high, 1)
    give(visit, dig(own, map, !!sl), 'add')
    deed(visit, 'treasure')
    return { ...told, item_num: compasses(visit) }
  },

  CS_MIBAOCBT_MAIN: (_, visit) => told_secrets(visit, chest_of(visit)),

  CS_MIBAOCBT_USE({ id }, visit) {
    const own = chest_of(visit)
    const map = own.secrets.find((each) => each.id === Number(id))
    if (!map) return { state: secret_use.unknown }
    if (map.is_use) return { state: secret_use.used }
    // Opened maps count as well until they are claimed, so claiming is what makes room for
    // another.
    if (own.secrets.filter(({ is_use }) => is_use).length >= MOST_SECRETS) return { state: secret_use.too_many }
    // The place is worked out before the map is marked as in use, so it cannot collide with
    // itself.
    Object.assign(map, { is_use: 1, deadline: visit.now + SECRET_TIME, address_id: next_place(own) })
    return { state: secret_use.done, id: map.id, deadline: map.deadline, address_id: map.address_id }
  },

  // Serves both a real fight and the repeating of her best result, on her own map or a friend's.
  // All refusals come before `settle` runs, so a refused request uses up no attempt and moves no
  // deadline.
  CS_MIBAOCBT_ZD({ id, to_id, num, type, damage }, visit) {
    const own = chest_of(visit)
    const owner = owner_of(visit, to_id)
    const map = owner && secrets_of(owner, visit.now).find((each) => each.id === Number(id))
    if (!owner || !map) return { state: secret_fight.bad }
    if (map.deadline <= visit.now) return { state: secret_fight.opened }
    const helps = owner !== visit.player
    const again = !!Number(type)
    const today = fights(visit)
    const left = helps
      ? vip_limit(visit.player, 'treasure_mibao_help_challenge_limit') - today.help
      : vip_limit(visit.player, 'treasure_mibao_challenge_limit') - today.own
    // A repeat uses her stored best, which is 0 if she has never fought. A real fight must give a
    // damage that `believed_damage` accepts, else it is refused.
    const dealt = again ? own.best : believed_damage(visit.player, lingyao_team.cbtmb, damage)
    if (dealt === undefined) return { state: secret_fight.bad }
    // A real fight is passed on as its damage plus 1, so that one dealing 0 is still told apart
    // from a best of 0, which means none was fought. Time and awards are reckoned from the true
    // `dealt`.
    const repeated = repeat_best({
      damage: again ? dealt : dealt + 1,
      left,
      asked: again ? num : 1,
      // Each counted fight uses one attempt, brings the deadline nearer and yields its own award.
      // The length of `won` is therefore the number of fights, used below for intimacy and the
      // helper's entry.
      settle() {
        today[helps ? 'help' : 'own']++
        map.deadline -= get_re_time(dealt)
        return awards.get_award(secret_awards(dealt)?.award)
      },
    })
    if (repeated.outcome === 'unfought') return { state: secret_fight.unfought }
    if (repeated.outcome !== 'done') return { state: helps ? secret_fight.no_help_left : secret_fight.none_left }
    own.best = Math.max(own.best, dealt)
    // Intimacy grows per fight: three repeated at once bring three times HELP_INTIMACY. On her own
    // map there is no tie to raise.
    const tie = helps && find_tie(visit.world, visit.player, owner)
    if (tie) tie.qinmi += HELP_INTIMACY * repeated.won.length
    // One entry covers all fights of this request, with their time added up. Residents get none.
    if (helps && !is_resident(owner))
      thank(chest(owner), {
        name: visit.player.name,
        time: visit.now,
        sooner: repeated.won.length * get_re_time(dealt),
      })
    return {
      state: secret_fight.done,
      ...(helps && { to_id: owner.user_id }),
      cishu: repeated.won.length,
      type: again ? AT_ONCE : 1,
      damage: dealt,
      max_damage: own.best,
      newTimestamp: map.deadline,
      awards: give(visit, awards.costhb(repeated.won.flat()), 'add'),
    }
  },

  CS_MIBAOCBT_LQ({ id }, visit) {
    const own = chest_of(visit)
    const map = own.secrets.find((each) => each.id === Number(id) && each.is_use)
    if (!map) return { state: secret_claim.opened }
    // A deadline equal to now already counts as open, in step with the fight above, which refuses
    // from that same moment.
    if (map.deadline > visit.now) return { state: secret_claim.bad }
    own.secrets = own.secrets.filter((other) => other !== map)
    // Called before the pool is built, so that prizes won in an earlier season no longer shut
    // anything out.
    const { type_a, inc_id } = season_of(visit, own)
    const pool = still_hidden(
      rows(SECRETS).filter((prize) => prize.type_a === type_a),
      inc_id,
    )
    const next = generator(map.id * 31 + visit.player.user_id)
    // Draws by weight. With rates 10, 30 and 60 and a draw of 0.25, it starts at 25; the first
    // leaves 15, the second -15, so the second is taken. An empty pool yields no prize, and an
    // empty award text is given.
    let drawn = next() * pool.reduce((sum, { rate }) => sum + rate, 0)
    const prize = pool.find(({ rate }) => {
      drawn -= rate
      return drawn < 0
    })
    // Remembered so that `still_hidden` leaves out each great prize sharing one of these things
    // for the rest of the season.
    if (prize && is_great(prize)) own.won.push(...things_in(prize))
    give(visit, prize?.awards ?? '')
    return { state: secret_claim.done, inc_id: own.won }
  },

  CS_MIBAOCBT_PH({ type }, visit) {
    if (Number(type)) return guild_board(visit)
    const { rows: list, own } = board(visit, PLACES)
    return { list: list.map(fighter), own: fighter(own) }
  },

  CS_MB_HY(_, visit) {
    const { world, player, now } = visit
    // Each friend is told with her latest deadline, or 0 without a map in use, and the filter then
    // drops those with nothing left to fight for.
    const friends = friends_of(world, player).map((friend) => ({
      ...entry_of(visit, friend),
      deadline: Math.max(0, ...secrets_of(friend, now).map(({ deadline }) => deadline)),
    }))
    return { data: friends.filter(({ deadline }) => deadline > now) }
  },

  CS_MB_MAP({ to_id }, visit) {
    // Someone who is not a friend gets an empty list, so her maps are not told.
    const friend = friends_of(visit.world, visit.player).find(({ user_id }) => user_id === Number(to_id))
    return { data: friend ? secrets_of(friend, visit.now) : [] }
  },

  CS_MB_RZ: (_, visit) => ({ data: chest_of(visit).help }),
}
