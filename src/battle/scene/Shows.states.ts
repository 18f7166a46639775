/*
 * Sets up the pictures in which a gallery shows banners, cut-ins, contests and figure badges.
 * Nearly every state goes through `after`, which waits on a night backdrop and starts its show so
 * late that the picture catches it part way through; `costume_effect` instead returns its badge at
 * once. The tables of banners and figure changes are laid out by position, which also decides the
 * side each entry belongs to. `cutins` and `duel` shorten the states that differ only in their
 * data.
 */
import { skill_type } from '#core/battle/enums'
import { pace } from '#core/battle/pace'
import type { Camp } from '#core/battle/record'
import { ApiTool } from '#core/tables/ApiTool'
import { Group } from '#engine/display/Group'
import { Picture } from '#engine/pictures/Picture'
import type { States } from '#engine/skin/States'
import { BasicUI } from '#ui/base/BasicUI'
import { FightSkill } from '../banners/FightSkill'
import { YCFSUI } from '../common/YCFSUI'
import { DuelsView } from '../contests/DuelsView'
import { DuelView } from '../contests/DuelView'
import { CutInBand } from '../cutins/CutInBand'
import { fighter, TestField } from '../figure/testing'
import type { Banner, Contest, CutIn, FigureChange } from '../sim/orders'

/** ms after which the gallery takes its picture. */
const PICTURE = 1500

/** What `fill` shows, this many ticks after it has begun. */
const after = (ticks: number, fill: (stage: Group) => void) => () =>
  new (class extends BasicUI {
    protected override onAdded(): void {
      super.onAdded()
      this.addChild(new Picture('scene-camp_jpg?time:night'))
      // The delay is the picture's time less the ticks asked for, so with 16 ticks the show begins
      // `pace.ms(16)` before 1500 ms. A larger number therefore starts it earlier and catches a
      // later moment of its motion.
      this.oz_time(() => fill(this), this, PICTURE - pace.ms(ticks))
    }
  })()

const at = (stage: Group, y: number): Group => stage.addChild(Object.assign(new Group(), { y }))

/**
 * The side is left out because `banners` deals it by position: a row put in the middle moves every
 * later banner to the other side.
 */
const BANNERS: Omit<Banner, 'hero_id'>[] = [
  { mid: 128, skill_id: 12802, snum: 2 },
  { mid: 60001, skill_id: 12801, skill_type: skill_type.lysz },
  { type: 'gem', skill_id: 101, mid: 120, stamp_jie: 3 },
  { type: 'gem', skill_id: 101, count: 5 },
  { mid: 131, skill_id: 13102, avatar: ['101'] },
  { type: 'way', skill_id: 64001 },
  { type: 'fruit', skill_id: 1 },
  ...(['shengyu', 'sswz', 'hs', 'hl', 'dx'] as const).map((type) => ({ type })),
  ...(
    ['jtuan', 'cszm', 'wing', 'guardj', 'jjie', 'jq', 'skcloth', 'skwing', 'skzh', 'ccheng', 'rapt', 'mask'] as const
  ).map((kind) => ({ skill_type: skill_type[kind], skill_id: 1 })),
  { skill_type: skill_type.sunvo, level: 80, win: true },
]

const units = (...mids: number[]) => mids.map((mid) => ({ mid, use_skin: 0 }))

const cutins = (...all: (Partial<CutIn> & Pick<CutIn, 'view'>)[]) =>
  after(15, (stage) => {
    for (const [place, cutin] of all.entries()) {
      // Defaults for what a view does not care about; the cut-in is spread after them, so its own
      // `units` or `skill_type` wins. Even places belong to hero 1, odd ones to hero -1.
      const plain = { hero_id: place % 2 ? -1 : 1, units: [], skill_id: 1, skill_type: skill_type.skill }
      at(stage, 150 + place * 305).addChild(new CutInBand({ ...plain, ...cutin }))
    }
  })

const duel = (contest: Contest, own: Camp = 1) => after(17, (stage) => stage.addChild(new DuelView({ contest, own })))
const ours = { name: '沈知微', level: 128 }
const theirs = { name: '顾晚棠', level: 96 }

/**
 * Ten changes, one for each figure that `badges` puts up. The stamp takes id 101 where the other
 * mapped kinds take 1.
 */
const CHANGES: FigureChange[] = [
  { op: 'charge', key: 'jq:1', count: 3, needs: 4 },
  { op: 'charge', key: 'guard', count: 8, needs: 8 },
  { op: 'charge', key: 'skpet', count: 1, needs: 8 },
  { op: 'badge', badge: { kind: 'bdqx', num: 5 } },
  ...(['stamp', 'baoju', 'fruit', 'fruitjl', 'rapt', 'count'] as const).map(
    (kind): FigureChange => ({ op: 'badge', badge: { kind, id: kind === 'stamp' ? 101 : 1, num: 4 } }),
  ),
]

export const states: States = {
  banners: after(16, (stage) => {
    for (const [place, banner] of BANNERS.entries()) {
      const own = { hero_id: place % 2 ? -1 : 1, flash: pace.FLASH_DESC }
      // Two banners share a height, one of each side: places 0 and 1 stand at -80, 2 and 3 at 12,
      // and the last, place 24, alone at 1024.
      at(stage, Math.floor(place / 2) * 92 - 80).addChild(new FightSkill({ ...banner, ...own }))
    }
  }),
  heroes: cutins(
    { view: 'FightHeroBig', units: units(128), skill_id: 12801, star: 9, talent_star: 1 },
    { view: 'FightZFBig', units: units(120), star: 5, jie: 2 },
    { view: 'FightHJ', units: units(131, 123, 103), star: 7 },
    { view: 'FightTB', units: units(195, 111) },
  ),
  things: cutins(
    { view: 'FightGuardBig', units: units(1), star: 4 },
    { view: 'FightClothBig' },
    { view: 'FightSKHBig', skill_id: 102, skill_type: skill_type.skzh, star: 3 },
    { view: 'FightSQEF', star: 2 },
  ),
  painting: duel({ name: 'wgdq1', sides: { 1: ours, 2: theirs }, winner: 1 }),
  suits: duel({ name: 'cloth', sides: { 1: { ...theirs, suit_id: 1 }, 2: { ...ours, suit_id: 5 } }, winner: 2 }),
  draw: duel({ name: 'fchao', sides: { 1: { ...ours, star: 9 }, 2: { level: 128, star: 7 } }, winner: 0 }),
  attacked: duel({ name: 'star', sides: { 1: theirs, 2: { level: 128 } }, winner: 2 }, 2),
  together: after(18, (stage) => {
    const names = ['cloth', 'fchao', 'jtuan', 'wgdq1', 'wgdq2', 'wgdq3', 'wgdq4'] as const
    const contests = names.map((name, place): Contest => {
      // Winners go round as 1, 2, 0, so the seven contests show both victories and a draw. The
      // fallback only satisfies the index type, since a remainder of 3 stays within the list.
      const winner = ([1, 2, 0] as const)[place % 3] ?? 0
      return { name, sides: { 1: { ...ours, suit_id: 1 }, 2: { ...theirs, suit_id: 5 } }, winner }
    })
    stage.addChild(new DuelsView({ contests, own: 1 }))
  }),
  trial: duel({
    name: 'trial',
    sides: {
      1: { ...ours, ts: '殷却红（出战）\n厉无咎（出战）\n幽问渠（未出战）' },
      2: { ...theirs, ts: '殷却红（出战）\n厉无咎（未出战）\n幽问渠（未出战）' },
    },
    winner: 1,
  }),
  alone: duel({ name: 'fchao', sides: { 1: ours }, winner: 1 }),
  costume_effect: () => {
    const badge = new YCFSUI()
    // Takes the first row that has a text, whatever its id, so the state does not hang on one
    // entry of the table; without such a row it asks for 0.
    badge.set_ycfs(ApiTool.getAPI('TXNAME').find(({ txt }) => txt)?.id ?? 0)
    return badge
  },
  badges: after(26, (stage) => {
    const field = stage.addChild(new TestField())
    for (const [place, change] of CHANGES.entries()) {
      // Within each row of four the first two ids are positive and the last two negative. Places 0
      // to 3 give 1, 2, -2, -3 and places 4 to 7 give 5, 6, -6, -7, so no id comes twice and each
      // change reaches its own figure.
      const id = place % 4 < 2 ? place + 1 : -place
      // Starting at 9 makes the `skpet` change to 1 a fall of 8, exactly what it needs.
      const figure = fighter(id, 128, { charges: { skpet: 9 } })
      // The 20 either way parts the two sides: a row stands at x 70, 250, 470 and 650, with 220 in
      // the middle and 180 elsewhere.
      const home = { x: 90 + (place % 4) * 180 + (id > 0 ? -20 : 20), y: 330 + Math.floor(place / 4) * 340 }
      field.put(figure, home).play({ kind: 'figure', id, ...change })
    }
  }),
}
