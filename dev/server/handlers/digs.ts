/*
 * Runs two digs, each a board of tablets and stones with towers standing over some of it. An
 * action first finds the running dig, then checks the cell, the cost and the heroes it needs, and
 * only then takes the cost and changes the board. Players can plant demons on each other's cells,
 * and a demon spoils the next probe or blow there until it is met or driven out. Board, towers,
 * demons, feats and finds belong to a dig, while the chosen hammer and the daily count of demons
 * belong to the player.
 */
import { item } from '#core/growth/cost'
import { acty_type } from '#core/names/activity'
import type { Hammer } from '#core/names/messages/team'
import { OZ_ITEM } from '#core/names/named-items'
import { error_code } from '#core/names/outcomes'
import { awards } from '#core/tools/awards'
import {
  blow_of_tool,
  DIG_GIFTS,
  DIGS,
  dig_action,
  dig_feat,
  digging,
  exorcising,
  ground,
  in_reach,
  is_covered,
  planting,
  RUINS,
  TOWERS,
} from '#team/state/digs/rules'
import { EXPLORER_COIN, OVER, RUNNING } from '#team/state/explorations/rules'
import { event_look } from '#team/state/outcomes'
import type { Held, Run } from '../calendar'
import { daily } from '../daily'
import type { Handlers, Visit } from '../define'
import { count_feat, type Dig, dig_of, end_demons, note_find, own_dig, send_demon, sent_demons } from '../digs'
import { draw } from '../draws'
import { energy_of } from '../energies'
import { add_score, claimed_feats, exploration_run, explorations } from '../explorations'
import { finds } from '../finds'
import { add_gifts } from '../gifts'
import { give, spent, take, thing_text } from '../give'
import { keepsakes } from '../keepsakes'
import { player_of } from '../others'
import { packs_of_act } from '../packs'
import { zone_names } from '../rivals'
import { rows } from '../rows'
import { corner, type Player } from '../World'
import { bag } from './bag'
import { hero_of } from './heroes'

const DIG = { kind: acty_type.xianshi, days: 7 }

export const runs: Run[] = [
  { ...DIG, act_id: RUINS, name: '古迹寻珍', text: '石头比你急，你慢慢敲', banner: 3 },
  { ...DIG, act_id: TOWERS, name: '塔下探幽', text: '塔很老，脾气也很老', banner: 6 },
]

for (const channel of DIG_GIFTS) add_gifts(channel)

const BEST = 4000
// The exploration of each act learns here how to count a feat: it reads the tally in her dig, and
// a feat she has never done counts 0.
for (const act of [RUINS, TOWERS])
  explorations.set(act, { best: BEST, count: (visit, run, type) => own_dig(visit, run).feats[type] ?? 0 })

/** Kinds of antiques by their quality, and how good one is of its kind: the best is rare. */
const BY_QUALITY = [0, 0, 40, 26, 15, 8, 4]
/**
 * Read at level - 1, so level 1 weighs 40 and level 5 weighs 4. The weights by quality are read at
 * the quality itself, where 0 and 1 weigh nothing. Anything outside either list weighs 0 as well.
 */
const BY_LEVEL = [40, 30, 17, 9, 4]
const DEMONS_A_DAY = 10
const MOST_DEMONS = 8
/** Points of an exorcism, without a keepsake. */
const EXORCISM = 5
/** What a fallen tower gives. */
const TOWER_POINTS = 60
const TOWER_COINS = 10

/**
 * The count is not split by act, so the daily limit is shared by both digs.
 */
const today = daily('demons', () => ({ sent: 0 }))
/** By dig: the hammer in use. It stays hers between the runs. */
const hammers = corner('hammers', (): Record<number, number> => ({}))

/**
 * Without a choice of her own, the first tool of the dig is in use; an act that is no dig has tool
 * 0.
 */
const tool_of = (player: Player, act: number): number => hammers(player)[act] ?? DIGS[act]?.tools[0] ?? 0

function tools(player: Player, act: number): Record<string, Hammer> {
  // A tool that names an item is unlocked by having it in the bag, and a count of 0 keeps it
  // locked. A tool that names none counts as 1 and is open to everybody.
  const own = rows('FISHEQUIP').filter(({ id }) => DIGS[act]?.tools.includes(id))
  return Object.fromEntries(
    own.map(({ id, equip }) => [
      id,
      { weapon_id: id, unlock_num: equip ? (bag(player)[equip] ?? 0) : 1, state: Number(id === tool_of(player, act)) },
    ]),
  )
}

/** What an action costs; nothing while a hero is missing whom it needs. */
function cost_of({ player }: Visit, act: number, action: dig_action) {
  // The action serves as an index into the rows of that act, so the order of those rows has to
  // follow the numbers of dig_action.
  const row = rows('KAOGUUNLOCK').filter(({ act_id }) => act_id === act)[action]
  const open = row && (!row.hero_id || hero_of(player, { mid: row.hero_id }))
  // Undefined means locked and has to stay distinct from a list of costs; the handlers test for it
  // before they take anything.
  return open ? awards.get_award(row.cost) : undefined
}

/** The dig of that act, while it goes on. */
function dig_run(visit: Visit, act: unknown): { run: Held; own: Dig } | undefined {
  const run = DIGS[Number(act)] && exploration_run(visit, Number(act))
  // An act that is no dig and a run that is over both end here, so the handlers below need only
  // one test for closed.
  if (!run?.running) return undefined
  energy_of(visit, DIGS[run.act_id]?.energy ?? 0)
  return { run, own: own_dig(visit, run) }
}

const energy_left = (visit: Visit, { act_id }: Held): number => energy_of(visit, DIGS[act_id]?.energy ?? 0).num

/** The demon of a cell spoils what she does there. */
function meet_demon(visit: Visit, run: Held, own: Dig, cell: number) {
  // Undefined tells the caller to go on as usual. Otherwise the demons of this cell are used up,
  // and the answer names the last player in the list that end_demons returns.
  if (!own.demons[cell]) return undefined
  const by = end_demons(visit, run, [String(cell)], true)
  return { over_state: 0, lastZMName: player_of(visit.world, by.at(-1))?.name ?? '' }
}

/** Draws what lies below a tablet, and writes it into her collection. */
function find_antique(visit: Visit, { act_id }: Held) {
  // The draw has two steps, first the kind and then one antique of that kind. How many antiques a
  // kind has therefore does not change how often the kind comes up.
  const [kind] = draw(
    rows('KAOGUANTIQUETYPE')
      .filter((row) => row.act_id === act_id)
      .map((row) => ({ ...row, rate: BY_QUALITY[row.quality] ?? 0 })),
    1,
  )
  const [antique] = draw(
    rows('KAOGUANTIQUE')
      .filter((row) => row.act_id === act_id && row.type === kind?.type)
      .map((row) => ({ ...row, rate: BY_LEVEL[row.level - 1] ?? 0 })),
    1,
  )
  if (!antique) return undefined
  const own = finds(visit.player).antiques
  const before = own[antique.type]
  // A find with the same talent is not better, so the best talent and level stay, and only the
  // total rises.
  const better = !before || antique.talent > before.max_talent
  // The top is recognised by the lack of a next id: 105 is the top of its kind if no antique has
  // the id 106. New rows must keep such a gap between kinds.
  const is_top = !rows('KAOGUANTIQUE').some(({ id }) => id === antique.id + 1)
  own[antique.type] = {
    antique_type: antique.type,
    max_talent: better ? antique.talent : before.max_talent,
    max_level: better ? antique.level : before.max_level,
    total_num: (before?.total_num ?? 0) + 1,
  }
  // A first find is new but never best, even at the top; best needs an earlier, weaker find of the
  // same kind.
  return { antique, is_new: !before, is_best: !!before && better && is_top }
}

export const handlers: Handlers = {
  CS_KG_INIT({ act_id }, visit) {
    const act = Number(act_id)
    const run = DIGS[act] && exploration_run(visit, act)
    // A dig that has ended can still be looked at, and is told as over; only one that has not
    // begun is closed here.
    if (!run || visit.now < run.start) return { state: digging.closed, act_id: act }
    const own = own_dig(visit, run)
    const energy = energy_of(visit, DIGS[act]?.energy ?? 0)
    return {
      state: digging.done,
      act_id: act,
      energy: energy.num,
      energy_update_time: energy.time,
      buy_num: 0,
      max_score: own.best,
      activityStatus: run.running ? RUNNING : OVER,
      serverList: zone_names(visit.world),
      userEquip: tools(visit.player, act),
      userKaoguInfo: own.board,
      mo: Object.fromEntries(Object.keys(own.demons).map((cell) => [cell, 1])),
      ta: own.towers,
      getTaskId: [...claimed_feats(run)],
      taskCountData: Object.entries(own.feats).map(([type, num]) => ({ type: Number(type), num })),
      giftData: packs_of_act(visit, act),
      stoneGetAward: own.stones,
    }
  },

  CS_KG_TC({ act_id, mapIndex }, visit) {
    const there = dig_run(visit, act_id)
    if (!there) return { state: digging.closed }
    const { run, own } = there
    const index = Number(mapIndex)
    const cost = cost_of(visit, run.act_id, dig_action.probe)
    if (own.board?.[index]?.kaogu_type !== ground.tablet) return { state: digging.gone }
    if (is_covered(index, own.towers)) return { state: digging.covered, ta: own.towers }
    if (!cost) return { state: digging.locked }
    // The cost is taken after all other checks, so a tablet that is gone, covered or locked costs
    // no energy.
    if (!take(visit, cost)) return { state: digging.tired }
    // The tablet is used up and the probe counted before the demon is looked for, so a spoiled
    // probe loses the tablet and still counts as a probe.
    own.board[index] = null
    count_feat(own, run.act_id, dig_feat.probes)
    // Built after take, so the energy told is what remains.
    const told = { state: digging.done, curr_energy: energy_left(visit, run) }
    const demon = meet_demon(visit, run, own, index)
    if (demon) return { ...told, ...demon }
    const found = find_antique(visit, run)
    if (!found) return { state: digging.wrong }
    const { antique, is_new, is_best } = found
    if (is_new) count_feat(own, run.act_id, dig_feat.kinds)
    if (is_best) count_feat(own, run.act_id, dig_feat.best)
    count_feat(own, run.act_id, dig_feat.score, antique.point)
    // This keeps the highest points of a single antique, while the score of the run gets the
    // points of every one: finds of 30 and 50 leave a best of 50 and add 80.
    own.best = Math.max(own.best, antique.point)
    add_score(run, antique.point)
    note_find(own, { update_time: visit.now, antique_id: antique.id })
    give(visit, antique.award, 'add')
    return { ...told, over_state: 1, antique_id: antique.id }
  },

  CS_KG_SS({ act_id, mapIndex }, visit) {
    const there = dig_run(visit, act_id)
    if (!there) return { state: digging.closed }
    const { run, own } = there
    const index = Number(mapIndex)
    const stone = own.board?.[index]
    const cost = cost_of(visit, run.act_id, dig_action.smash)
    if (!own.board || stone?.kaogu_type !== ground.stone) return { state: digging.gone }
    if (is_covered(index, own.towers)) return { state: digging.covered, ta: own.towers }
    if (!cost) return { state: digging.locked }
    if (!take(visit, cost)) return { state: digging.tired }
    const told = { state: digging.done, curr_energy: energy_left(visit, run) }
    // The demon comes before the blow: the energy is gone, but the stone keeps its life and place.
    const demon = meet_demon(visit, run, own, index)
    if (demon) return { ...told, ...demon }
    // Life never falls below 0. A stone of 30 under a hammer of 12 goes to 18, then 6, then 0 with
    // the third blow, and only that one empties the cell and gives the award.
    const hp = Math.max(0, stone.hp - blow_of_tool(run.act_id, tool_of(visit.player, run.act_id)))
    own.board[index] = hp ? { ...stone, hp } : null
    if (hp) return { ...told, over_state: 1, remaining_hp: hp, awards: [] }
    const award = rows('KAOGUSTONE').find(({ id }) => id === stone.id)?.award ?? ''
    count_feat(own, run.act_id, dig_feat.stones)
    // The set keeps each award text once, however many stones gave it.
    own.stones = [...new Set([...own.stones, ...awards.get_award(award).map(thing_text)])]
    note_find(own, { update_time: visit.now, award: String(award) })
    return { ...told, over_state: 1, remaining_hp: 0, awards: give(visit, award, 'add') }
  },

  /** What lies under a tower can be reached once it has fallen. */
  CS_KG_GJ_TA({ act_id, mapIndex }, visit) {
    const there = dig_run(visit, act_id)
    if (!there) return { state: digging.closed }
    const { run, own } = there
    const index = Number(mapIndex)
    const tower = own.towers[index]
    // A blow against a tower costs the same as one against a stone, but no demon is looked for
    // here.
    const cost = cost_of(visit, run.act_id, dig_action.smash)
    if (!tower) return { state: digging.gone }
    if (!in_reach(index, own.board ?? [])) return { state: digging.out_of_reach }
    if (!cost) return { state: digging.locked }
    if (!take(visit, cost)) return { state: digging.tired }
    const hp = Math.max(0, tower.hp - blow_of_tool(run.act_id, tool_of(visit.player, run.act_id)))
    const told = { state: digging.done, curr_energy: energy_left(visit, run), ta_hp: hp }
    if (hp) {
      // The tower is changed in place, so the next blow starts from the life that is left.
      tower.hp = hp
      return { ...told, awards: [] }
    }
    // With its entry gone, the tower no longer counts when a cell is tested for cover.
    delete own.towers[index]
    add_score(run, TOWER_POINTS)
    return { ...told, awards: give(visit, item(EXPLORER_COIN, TOWER_COINS), 'add') }
  },

  CS_KG_QM({ act_id }, visit) {
    const there = dig_run(visit, act_id)
    if (!there) return { state: exorcising.closed }
    const { run, own } = there
    const cells = Object.keys(own.demons)
    const cost = cost_of(visit, run.act_id, dig_action.exorcise)
    if (!cells.length) return { state: exorcising.nobody }
    if (!cost) return { state: exorcising.locked }
    // One payment drives out the demons of all cells at once, and the points below do not depend
    // on how many there were. With no demons she is turned away before paying.
    if (!take(visit, cost)) return { state: exorcising.no_charm }
    end_demons(visit, run, cells, false)
    count_feat(own, run.act_id, dig_feat.exorcisms)
    add_score(run, EXORCISM + keepsake_bonus(visit.player))
    return { state: exorcising.done, need: spent(cost), qu_index_arr: cells.map(Number) }
  },

  CS_KG_ZM({ act_id, to_user_id, mapIndex }, visit) {
    const there = dig_run(visit, act_id)
    const other = player_of(visit.world, to_user_id)
    // Naming herself leaves theirs undefined, so she cannot plant a demon on her own board.
    const theirs = there && other && other !== visit.player ? dig_of(visit, there.run, other) : undefined
    if (!there || !other || !theirs) return { state: there ? planting.wrong : planting.closed }
    const cell = Number(mapIndex)
    const { user_id } = visit.player
    // A cell that has been emptied holds null and takes no demon, nor does one below a tower.
    if (!theirs.board?.[cell] || is_covered(cell, theirs.towers)) return { state: planting.wrong }
    // Several players may share a cell, but each can have only one demon there at a time.
    if (theirs.demons[cell]?.includes(user_id)) return { state: planting.taken }
    // What is counted is cells with demons, not demons. Once 8 cells are taken, even a further
    // demon on one of those 8 is refused.
    if (Object.keys(theirs.demons).length >= MOST_DEMONS) return { state: planting.full }
    if (today(visit).sent >= DEMONS_A_DAY) return { state: planting.used_up }
    const cost = [item(OZ_ITEM.ddjs)]
    if (!take(visit, cost)) return { state: planting.no_demon }
    today(visit).sent++
    send_demon(visit, there.run, other, cell)
    count_feat(there.own, there.run.act_id, dig_feat.planted)
    return { state: planting.done, need: spent(cost), moArr: dig_of(visit, there.run, other)?.demons ?? {} }
  },

  CS_KG_OTHER({ act_id, to_user_id }, visit) {
    const there = dig_run(visit, act_id)
    const other = player_of(visit.world, to_user_id)
    const theirs = there && other && dig_of(visit, there.run, other)
    if (!theirs) return { state: error_code.refused }
    return {
      state: error_code.done,
      userKaoguInfo: theirs.board,
      moArr: theirs.demons,
      ta: theirs.towers,
    }
  },

  CS_KG_EQUIP_INFO: ({ act_id }, { player }) => ({ state: error_code.done, userEquip: tools(player, Number(act_id)) }),

  CS_KG_EQUIP_USE({ act_id, equip_id }, { player }) {
    const act = Number(act_id)
    const tool = tools(player, act)[Number(equip_id)]
    // This refuses a locked tool as well as one that does not belong to the dig, for which there
    // is no entry at all.
    if (!tool?.unlock_num) return { state: error_code.refused }
    hammers(player)[act] = tool.weapon_id
    return { state: error_code.done }
  },

  CS_KG_RECORD({ act_id }, visit) {
    const there = dig_run(visit, act_id)
    if (!there) return { state: event_look.over }
    const { own } = there
    // Gathers the ended demons of one sort by their time, each with the names of those who sent
    // them; a player who is not found gets an empty name.
    const ended = (triggered: boolean) =>
      Object.fromEntries(
        own.ended
          .filter((note) => note.triggered === triggered)
          .map(({ time, by }) => [
            time,
            by.map((user_id) => ({ user_id, user_name: player_of(visit.world, user_id)?.name ?? '' })),
          ]),
      )
    // Finds lie in one list and are told apart by their fields: a probe notes an antique_id, a
    // broken stone an award.
    return {
      state: event_look.told,
      tanchaArr: own.finds.filter(({ antique_id }) => antique_id),
      suishiArr: own.finds.filter(({ award }) => award),
      toOtherArr: [...sent_demons(visit, own)],
      toMeExpelledArr: ended(false),
      toMeTriggeredArr: ended(true),
    }
  },
}

/** Whoever has the keepsake of the hero who knows demons is thanked more. */
function keepsake_bonus(player: Player): number {
  const added = rows('KAOGUAWARDADD')
  // The hero is taken from the first row alone, so the rows of this table have to belong to one
  // hero.
  const own = keepsakes(player).find(({ hero_id }) => hero_id === added[0]?.hero_id)
  // The star has to match a row exactly. Without the keepsake, or without a row for its star, the
  // bonus is 0 and an exorcism brings the plain 5 points.
  return own ? (added.find(({ star }) => star === own.star)?.num ?? 0) : 0
}
