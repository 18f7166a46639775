import { pace } from '#core/battle/pace'
import { records } from '#dev/battle/specimens'
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'
import type { FightView } from './FightView'

/** Lets the battle run slowly until one of these is on the screen. */
const until =
  (part: string, more = 0) =>
  async (game: Game) => {
    pace.speed = 0.4
    for (let left = 600; left > 0 && !part.split('|').some((one) => game.sees(one)); left--) await game.pass(80)
    if (more) await game.pass(more)
  }

export const states: States = {
  story: member('FightView', { param: records.story, walk: (game) => game.pass(2400) }),
  opening: member('FightView', { param: records.arena, walk: until('Announcement') }),
  ultimate: member('FightView', { param: records.arena, walk: until('CutInBand') }),
  blows: member('FightView', { param: records.arena, walk: until('ozTweenObj') }),
  contest: member('FightView', { param: records.arena, walk: until('DuelView', 3000) }),
  trial: member('FightView', { param: records.trial, walk: until('Announcement', 500) }),
  boon: member('FightView', { param: records.brawl, walk: until('ActySelectZY', 800) }),
  costume: member('FightView', { param: records.arena, walk: until('照影', 600) }),
  embodiment: member('FightView', { param: records.arena, walk: until('安抱月的影子', 500) }),
  mayfly: member('FightView', { param: records.arena, walk: until('蜉蝣', 1800) }),
  joint: member('FightView', { param: records.arena, walk: until('并肩旗', 500) }),
  guardian: member('FightView', { param: records.arena, walk: until('逐云', 900) }),
  talk: member('FightView', { param: records.arena, walk: until('左边归我|今晚这出|他们说只来看看', 240) }),
  banner: member('FightView', { param: records.story, walk: until('FightSkill') }),
  second_wave: member('FightView', { param: records.waves, walk: until('第 2 波') }),
  boss: member('FightView', { param: records.boss, walk: until('BossJianJie') }),
  barriers: member('FightView', {
    param: records.arena,
    walk: async (game) => {
      await until('ozTweenObj')(game)
      for (const camp of [1, 2] as const)
        game.part<FightView>('FightView').play({ kind: 'barrier', camp, change: 'up', left: 1 })
    },
  }),
  paused: member('FightView', { param: records.story, walk: (game) => game.tap('暂停') }),
  rules: member('FightView', { param: records.story, walk: (game) => game.tap('sming_b') }),
  side: member('FightView', {
    param: records.arena,
    walk: async (game) => {
      await game.pass(4000)
      await game.tap('finfo.atk')
    },
  }),
  speeds: member('ZhandouJiasuView'),
}
