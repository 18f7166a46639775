/*
 * Handles the summons of a consort, the children they bring and the rest that follows a birth. A
 * batch is first decided by brings_child, because the first birth ends it; summon then books
 * favour and skills for each one that took place, and bear makes the child at the very end. They
 * change the consort record in place, so the order matters: dew_num and the gift counts have to be
 * read before they are used up.
 */
import { chance } from '#core/chance'
import { item } from '#core/growth/cost'
import { weekend_act } from '#core/names/activity'
import { itemtype } from '#core/names/items'
import type { SummonResult } from '#core/names/messages/palace'
import { OZ_ITEM } from '#core/names/named-items'
import { fz_skill, fz_zt } from '#core/names/palace'
import { charm_tier } from '#core/tools/colours'
import { birth_weights, can_be_favoured } from '#palace/state/odds'
import { type ChildRecord, type ConsortRecord, check_fz_sbing } from '#palace/state/records'
import { SEATS } from '#palace/state/seats'
import { FzSkillTools } from '#palace/state/skill_texts'
import { rest_speeding, summoning } from '#palace/state/summons/outcomes'
import type { SkillDetails, SkillResult } from '#stage/state/scripts/param'
import { HOUR, is_running } from '../calendar'
import { daily, day_start } from '../daily'
import { deed, deeds } from '../deeds'
import type { Handlers, Visit } from '../define'
import { draw } from '../draws'
import { friends_of } from '../friendships'
import { give, lacking, take } from '../give'
import { add_child, FAMILY, free_seats, household, let_time_pass } from '../household'
import { drops, start_buff, start_child_buff, steps } from '../racial_skills'
import { rows } from '../rows'
import { may_share } from '../share_events'
import { tie } from '../ties'
import { bag } from './bag'
import { is_favoured } from './blood'
import { speed_ups } from './palace'
import { is_on_visit } from './palace_visits'
import { purse } from './purse'

/** By the request's type. */
const TIMES = [1, 10, 100]
const FAVOUR = 5
const ODDS = { skill: 0.25, child: 0.02, favourite_child: 0.08 }
/** After so many births she is no new favourite any more. */
const SETTLED = 3
const REST = 4 * HOUR
const SPEED_UP = 2 * HOUR
/** The classes of charm, the best first. */
const CHARM = [
  { least: 100, span: 20 },
  { least: 81, span: 19 },
  { least: 61, span: 20 },
  { least: 40, span: 21 },
]
const TEMPERS = 5
const FRIENDSHIPS_A_DAY = 10
/** What gifts do: dew to the odds of a child, the lock to those of the two best classes, tea to its charm, the powder to her rest. */
const GIFTS = { dew: 2, lock: 1.2, tea: 3, powder: 0.5 }
/** By the field that counts it: the line of the child that is born under a gift. She keeps one kind at most. */
const LINE_GIFTS = { tianshi: 1, cmn: 2, tianzhao: 3, aiji: 4, cthf: 5, maya: 6, duotianshi: 7, viking: 8 }
const LINE_COUNTS = Object.keys(LINE_GIFTS) as (keyof typeof LINE_GIFTS)[]
/** A birth uses one of each. */
const BIRTH_GIFTS = ['daoju1', 'daoju2', 'is_num', ...LINE_COUNTS] as const

/** While the letter works, so many summons of its consort take no tablet on a day. */
const SPARED = 3
/**
 * Counted by consort id, so each consort has her own three.
 */
const spared = daily('spared_summons', (): Record<string, number> => ({}))

const happens = (odds: number): boolean => chance.next() < odds
const STATUS = ['id', 'status', 'zyz_time', 'ill_value', 'haizi', 'is_birth', ...BIRTH_GIFTS] as const
const status_of = (consort: ConsortRecord) => Object.fromEntries(STATUS.map((field) => [field, consort[field]]))

/**
 * Lets time pass before the list is handed out, so the handlers should get consorts from here;
 * read directly, status and zyz_time could still be those of an earlier moment.
 */
function consorts({ player, now }: Visit): ConsortRecord[] {
  let_time_pass(household(player), now)
  return household(player).consorts
}

/**
 * The leading digits of the avatar win: 30012 gives 3. If they yield 0 or NaN, the line is looked
 * up by mid in both tables, and 1 is the last resort.
 */
const line_of = ({ mid, avatar }: ConsortRecord): number =>
  Math.floor(Number(avatar) / 10000) ||
  ([...rows('SYSFZINFO'), ...rows('HEROHOUGONG')].find(({ id }) => id === mid)?.wenhua ?? 1)

/**
 * Needs a generation below the line's skill_d and then a roll of one in four. While the drop limit
 * allows it, a second such roll turns the drop into a buff, so a summon brings a drop in 18.75%
 * and a buff in 6.25% of cases. Beyond the limit each success is a buff.
 */
function racial_skill(visit: Visit, consort: ConsortRecord): SummonResult['racial_skill'] {
  const line = line_of(consort)
  const skill = rows('RACIALSKILL').find(({ daishu }) => daishu === line)
  const lost_from = rows('XUETONG').find(({ wh }) => wh === line)?.skill_d ?? 0
  if (!skill || Number(consort.daishu.split('_')[1]) >= lost_from || !happens(ODDS.skill)) return undefined
  const { racial } = drops(visit)
  const count = (racial[skill.mid] ?? 0) + 1
  if (count > Number.parseInt(FzSkillTools.racial_skill_limit[skill.mid] ?? '0', 10) || happens(ODDS.skill)) {
    start_buff(visit, skill)
    return { [skill.id]: { type: steps(skill.effectType)[1] ?? 0 } }
  }
  // Stored only when something drops, so buffs use up none of the limit.
  racial[skill.mid] = count
  return { [skill.id]: { alreadyDrop: `${count}|0`, awards: give(visit, item(steps(skill.value2)[0] ?? 0), 'add') } }
}

/** With a consort of a friend's; the two players are closer for it. */
function make_up({ world, player }: Visit): SkillDetails | undefined {
  const friend = chance.pick(friends_of(world, player))
  const consort = friend && chance.pick(household(friend).consorts)
  if (!consort) return undefined
  tie(world, player, friend).qinmi++
  return { user_name: friend.name, feizi_name: consort.name }
}

/** Silver and favour the client books itself. */
function child_skill(visit: Visit, consort: ConsortRecord, id: number, level: number): SkillResult | undefined {
  const row = rows('ZINVSKILL').find((each) => each.id === id)
  if (row?.effectType) return { id, [id]: start_child_buff(visit, row, level) }
  const value = Number(row?.value2)
  const { child } = drops(visit)
  if (id === fz_skill.mytx || id === fz_skill.dc) {
    consort.pet += id === fz_skill.mytx ? 1 : -1
    return { id }
  }
  if (id === fz_skill.bjz) {
    const own = purse(visit.player)
    // A value2 of 500 at level 3 adds 1500, written straight to the purse and not told as an
    // award.
    own[itemtype.YINBI] = (own[itemtype.YINBI] ?? 0) + value * level
    return { id, [id]: { itemType: itemtype.YINBI, theValue: value * level } }
  }
  const alreadyDrop = (child[id] ?? 0) + 1
  if (id === fz_skill.bnsf) {
    const met = alreadyDrop > FRIENDSHIPS_A_DAY ? undefined : make_up(visit)
    // Counted only when a friend with a consort was found, so a vain attempt leaves the ten of the
    // day untouched.
    if (met) child[id] = alreadyDrop
    return met && { id, [id]: met }
  }
  // In this form a skill without a numeric limit gives nothing either, since a comparison with NaN
  // is false.
  if (!(alreadyDrop <= Number(FzSkillTools.zinv_limit_skill[id]))) return undefined
  child[id] = alreadyDrop
  return { id, awards: give(visit, item(value, level), 'add'), [id]: { alreadyDrop } }
}

/** Of the summon at that place in a batch. The first child of all comes at once, as does one after the soup. */
function brings_child({ player }: Visit, consort: ConsortRecord, place: number): boolean {
  const { palace_id, new_favorite, is_birth, dew_num } = consort
  const home = household(player)
  // Without an open palace or a free seat even the certain births below don't happen.
  if (!home.is_open[palace_id] || !free_seats(home, SEATS.child, palace_id)) return false
  if (is_birth || (!home.children.length && !deeds(player, 'birth'))) return true
  // The odds are 0.08 while hy_num is below 3, then 0.02, and dew doubles them. The place stands
  // for the dew used by earlier summons of the batch, as dew_num itself goes down only later: with
  // a dew_num of 2, places 0 and 1 are doubled and place 2 is not.
  const odds = new_favorite.hy_num < SETTLED ? ODDS.favourite_child : ODDS.child
  return happens(odds * (place < dew_num ? GIFTS.dew : 1))
}

/**
 * Each kind of gift loses one at a birth, even a line gift that another kind overruled, and none
 * falls below 0. is_birth becomes 1 while some of is_num are left, otherwise 0.
 */
function use_gifts(consort: ConsortRecord): void {
  for (const field of BIRTH_GIFTS) consort[field] = Math.max(0, consort[field] - 1)
  consort.is_birth = Math.sign(consort.is_num)
}

function bear(visit: Visit, consort: ConsortRecord): ChildRecord {
  const weights = birth_weights(
    rows('MEILIBIRTH').find(({ meili_id }) => meili_id === charm_tier(consort.meili)),
    rows('JINJI').find(({ id }) => id === consort.weifen),
  )
  const lucky = consort.deadline > visit.now || (can_be_favoured(consort) && is_favoured(visit, consort))
  const luck = lucky ? GIFTS.lock : 1
  // CHARM and weights share their order, so the place picks the weight; the factor of 1.2 reaches
  // places 0 and 1 alone.
  const classes = CHARM.map((charm, place) => ({ ...charm, rate: (weights[place] ?? 0) * (place < 2 ? luck : 1) }))
  const [{ least, span } = { least: 0, span: 0 }] = draw(classes, 1)
  const gift = LINE_COUNTS.find((field) => consort[field])
  const line = gift ? LINE_GIFTS[gift] : line_of(consort)
  const portrait = chance.pick(rows('LIHUI').filter(({ whq_id }) => whq_id === line))
  const generation = gift ? 1 : (Number(consort.daishu.split('_')[1]) || 0) + 1
  // The classes leave no gap: 61 plus 0 to 19 ends at 80, just below 81. Tea is added after the
  // draw, so an 80 can become 83 in spite of its class.
  const meili = least + chance.below(span) + (consort.daoju2 ? GIFTS.tea : 0)
  const rest = REST * (consort.daoju1 ? GIFTS.powder : 1)
  // Has to follow the lines above, which read the gifts for line, charm and rest; used up earlier,
  // the last gift of a kind would have no effect.
  use_gifts(consort)
  consort.status = fz_zt.zyz
  consort.zyz_time = visit.now + rest
  consort.haizi++
  consort.new_favorite.hy_num++
  deed(visit, 'birth')
  may_share(visit, 'birth')
  return add_child(household(visit.player), {
    avatar: String(portrait?.lihui_id),
    daishu: `${line > 2 ? line : ''}_${generation}`,
    xing: FAMILY,
    muzu: consort.name,
    palace_id: consort.palace_id,
    meili,
    qizhi: String(1 + chance.below(TEMPERS)),
  })
}

function summon(visit: Visit, consort: ConsortRecord, birth: boolean): SummonResult {
  consort.pet += FAVOUR * (is_running(visit, weekend_act.gxzhi) ? 2 : 1)
  consort.dew_num = Math.max(0, consort.dew_num - 1)
  // Fixed before the skills run, which may still move consort.pet by 1; the client adds that by
  // itself.
  const up = { f_add: 0, pet: consort.pet, status: String(birth ? fz_zt.yun1 : fz_zt.well) }
  const racial = racial_skill(visit, consort)
  // Each skill rolls on its own, and one that yields nothing becomes an empty list and vanishes
  // from the answer.
  const skill = consort.skill.flatMap((id, slot) =>
    happens(ODDS.skill) ? (child_skill(visit, consort, id, consort.skill_level[slot] || 1) ?? []) : [],
  )
  return { up, ...(racial && { racial_skill: racial }), ...(skill.length > 0 && { skill }) }
}

export const handlers: Handlers = {
  /** A child ends a batch, and only the summons that took place are paid. */
  CS_YXD_SHIQIN({ id, type }, visit) {
    const consort = consorts(visit).find((one) => one.id === String(id))
    const times = TIMES[Number(type)]
    if (!consort || !times) return { state: summoning.bad }
    if (consort.status !== fz_zt.well)
      return { state: check_fz_sbing(consort.status) ? summoning.ill : summoning.resting }
    if (is_on_visit(visit, consort)) return { state: summoning.on_visit }
    const today = spared(visit)
    const free = consort.jplj_res > visit.now ? SPARED - (today[consort.id] ?? 0) : 0
    // The whole batch must be covered in advance, although a birth may end it sooner: 10 summons
    // with 3 free need 7 tablets in hand.
    if (lacking(visit, item(OZ_ITEM.ltp), Math.max(0, times - free))) return { state: summoning.short }

    // Rolls all places without changing the consort; what comes after the first birth is
    // discarded.
    const births = Array.from({ length: times }, (_, place) => brings_child(visit, consort, place))
    // A child at place 3 makes 4 summons. Without a child indexOf gives -1, the sum is 0 and the
    // full number stands.
    const made = births.indexOf(true) + 1 || times
    // the totals are told before the skills add to them
    take(visit, item(OZ_ITEM.ltp), made - free)
    today[consort.id] = (today[consort.id] ?? 0) + Math.min(free, made)
    const data = births.slice(0, made).map((birth) => summon(visit, consort, birth))
    deed(visit, 'fz_sq', made)
    const last = data.at(-1)
    if (last && births.includes(true)) {
      const zinv_info = [bear(visit, consort)]
      last.new_favorite = consort.new_favorite
      // The count is read after bear has booked its deed, so it includes this birth.
      visit.add('SC_HZS_BABY', { zinv_info, today_zinv_count: deeds(visit.player, 'birth', day_start(visit)) })
    }
    return { state: summoning.done, id: Number(id), type: Number(type), ltp: bag(visit.player)[OZ_ITEM.ltp] ?? 0, data }
  },

  CS_YXD_STATE: (_, visit) => ({ feizi: consorts(visit).map(status_of) }),

  CS_CFZ_INFO: ({ id }, visit) => ({
    feizi: consorts(visit)
      .filter((one) => one.id === String(id))
      .map(status_of),
  }),

  CS_YXD_SPEED({ mid }, visit) {
    const consort = consorts(visit).find((one) => one.mid === Number(mid))
    const left = speed_ups(visit)
    if (!consort) return { state: rest_speeding.bad }
    if (consort.status !== fz_zt.zyz) return { state: rest_speeding.needless }
    if (!left.rest) return { state: rest_speeding.used_up }
    // Never moves the end before now: of three hours one remains, of 90 minutes nothing.
    consort.zyz_time = Math.max(visit.now, consort.zyz_time - SPEED_UP)
    return { state: rest_speeding.done, mid: consort.mid, num: --left.rest, res_time: consort.zyz_time - visit.now }
  },
}
