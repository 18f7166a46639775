/*
 * Pairs names of battle states with a record to open and a walk that brings the view to the moment
 * to be shown. There are two ways of walking: until lets game time pass and looks at the screen,
 * while from and round push the view's performance forward directly and only then let time pass.
 * The walks find the view by game.part, so FightView must be open before they run. They also write
 * to the shared pace, and from swaps the view's play for a while.
 */
import { skill_type } from '#core/battle/enums'
import { pace } from '#core/battle/pace'
import { records } from '#dev/battle/specimens'
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'
import type { CutInName } from '../sim/orders'
import { picture_of } from '../sim/picture'
import type { FightView } from './FightView'

/** Lets the battle run slowly until one of these is on the screen. */
const until =
  (part: string, more = 0) =>
  async (game: Game) => {
    // Written to pace directly and not through the view's set_speed, so neither the field nor the
    // speed button is told.
    pace.speed = 0.4
    // At most 600 steps of 80 ms, 48 seconds of game time. After that the walk simply goes on, so
    // a name that never appears gives a late picture and no error. The bar in part separates
    // alternatives: talk stops at whichever of its three sentences comes first.
    for (let left = 600; left > 0 && !part.split('|').some((one) => game.sees(one)); left--) await game.pass(80)
    if (more) await game.pass(more)
  }

/** Runs unseen to the first of these cut-ins, or to the first banner of such a skill, and shows the battle from there. */
const from =
  (name: CutInName | skill_type, more = 700) =>
  async (game: Game) => {
    const view = game.part<FightView>('FightView')
    // play is taken without its this. That is enough, because it is put back on the view below and
    // called from there.
    const { performance, play } = view
    let found = false
    // The performance has the view itself as its audience, so a play set on this one object
    // catches the orders before the field draws them.
    view.play = (order) => {
      found ||=
        (order.kind === 'cutin' && order.cutin.view === name) ||
        (order.kind === 'banner' && order.banner.skill_type === name)
      // Orders before the wanted one are dropped, which leaves the field behind the battle.
      if (!found) return
      view.play = play
      // The field missed all that was dropped, so it is brought up to date before the wanted order
      // plays on it. figures stands after the spread and therefore replaces those of picture_of.
      if (performance) view.sync({ ...picture_of(performance.battle), figures: performance.cast })
      view.play(order)
    }
    // Steps of 1 keep the battle from running far past the find. A battle that is decided first
    // ends the loop as well.
    while (!found && performance && !performance.decided) performance.advance(1)
    await game.pass(more)
  }

/** A banner is brief: the battle runs slowly, so that it is still there when the picture is taken. */
const banner_of = (type: skill_type) => (game: Game) => {
  pace.speed = 0.4
  // With 0 no further time is let pass after the banner has been found, unlike the 700 ms a cut-in
  // gets by default.
  return from(type, 0)(game)
}

/** Runs to a round, and on for a moment. */
const round =
  (number: number) =>
  async (game: Game): Promise<void> => {
    const { performance } = game.part<FightView>('FightView')
    // round(9) stops at the first step where round_num is 9 or more, or earlier if the battle is
    // decided. play is left alone here, so the field follows all the way.
    while (performance && !performance.decided && performance.battle.round_num < number) performance.advance(5)
    await game.pass(1600)
  }

/**
 * Many entries share the arena record and differ only in their walk. A last number is the ms to
 * wait after the find: contest waits 3000 after DuelView is seen.
 */
export const states: States = {
  story: member('FightView', { param: records.story, walk: (game) => game.pass(2400) }),
  opening: member('FightView', { param: records.arena, walk: until('Announcement') }),
  stronger: member('FightView', { param: records.rage, walk: until('AttributeStrip', 500) }),
  ultimate: member('FightView', { param: records.arena, walk: until('CutInBand') }),
  blows: member('FightView', { param: records.arena, walk: until('ozTweenObj') }),
  attacked: member('FightView', { param: records.attacked, walk: until('ozTweenObj') }),
  contest: member('FightView', { param: records.arena, walk: until('DuelView', 3000) }),
  trial: member('FightView', { param: records.trial, walk: until('Announcement', 500) }),
  boon: member('FightView', { param: records.brawl, walk: until('ActySelectZY', 800) }),
  costume: member('FightView', { param: records.arena, walk: from('FightSKBig') }),
  beast: member('FightView', { param: records.arena, walk: from('FightSKHBig') }),
  embodiment: member('FightView', { param: records.arena, walk: from('FightHSBig', 1400) }),
  mayfly: member('FightView', { param: records.arena, walk: from('FightMayBig', 2600) }),
  joint: member('FightView', { param: records.arena, walk: from('FightHJ') }),
  artifact: member('FightView', { param: records.arena, walk: from('FightSQEF') }),
  guardian: member('FightView', { param: records.arena, walk: from('FightGuardBig', 1500) }),
  shape: member('FightView', { param: records.arena, walk: from('FightHHuaBig', 1500) }),
  art: member('FightView', { param: records.arena, walk: from('FightZFBig') }),
  lamp: member('FightView', { param: records.arena, walk: from(skill_type.rapt) }),
  awakening: member('FightView', { param: records.arena, walk: from(skill_type.cszl, 1400) }),
  awakened: member('FightView', { param: records.arena, walk: from(skill_type.cszm, 900) }),
  dance: member('FightView', { param: records.arena, walk: from('CSYWXX') }),
  mount: member('FightView', { param: records.arena, walk: from(skill_type.sunvo) }),
  gem: member('FightView', { param: records.arena, walk: banner_of(skill_type.gem) }),
  contraption: member('FightView', { param: records.arena, walk: banner_of(skill_type.jq) }),
  heirs: member('FightView', { param: records.arena, walk: banner_of(skill_type.qgsy) }),
  fruit: member('FightView', { param: records.arena, walk: banner_of(skill_type.fruit) }),
  weapon: member('FightView', { param: records.arena, walk: banner_of(skill_type.yqi) }),
  talk: member('FightView', { param: records.arena, walk: until('左边归我|今晚这出|他们说只来看看', 240) }),
  banner: member('FightView', { param: records.story, walk: until('FightSkill') }),
  second_wave: member('FightView', { param: records.waves, walk: until('第 2 波') }),
  boss: member('FightView', { param: records.boss, walk: until('BossJianJie') }),
  barriers: member('FightView', {
    param: records.arena,
    walk: async (game) => {
      await until('ozTweenObj')(game)
      // The orders go straight to the view, one for each camp, so the barriers are drawn without
      // the battle having raised them.
      for (const camp of [1, 2] as const)
        game.part<FightView>('FightView').play({ kind: 'barrier', camp, change: 'up', left: 1 })
    },
  }),
  relief: member('FightView', { param: records.arena, walk: from('FightTB') }),
  rage: member('FightView', { param: records.rage, walk: round(9) }),
  stand_ins: member('FightView', { param: records.stand_ins, walk: round(3) }),
  paused: member('FightView', { param: records.story, walk: (game) => game.tap('暂停') }),
  rules: member('FightView', { param: records.story, walk: (game) => game.tap('sming_b') }),
  side: member('FightView', {
    param: records.arena,
    walk: async (game) => {
      await game.pass(4000)
      // The first ones are shielded, each by more than the one before.
      const figures = Object.values(game.part<FightView>('FightView').performance?.cast ?? {})
      // Ids 1, 2 and 3 get shields of 0.3, 0.6 and 0.9 of their maxHp. The cast is changed in
      // place, and before the tap, because the panel is handed this same cast when it opens.
      for (const { id, bars } of figures) if (id > 0 && id < 4) bars.shield = 0.3 * id * bars.maxHp
      await game.tap('finfo.atk')
    },
  }),
  speeds: member('ZhandouJiasuView'),
}
