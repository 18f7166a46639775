/*
 * Lists the situations in which the story screens can be looked at, each by its screen,
 * parameters, preparation and steps to walk. The helpers write into the player's side story of
 * type 1 before the screen is shown.
 */
import { Tools } from '#core/tools/Tools'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { side_story } from '#dev/server/handlers/story'
import { by_rules } from '#dev/server/rows'
import type { States } from '#engine/skin/States'
import { boss_life, SLOTS } from '../state/battle_setup/blood'
import { BOSSES_A_STAGE } from '../state/side_stories'

/**
 * A 0 in blood is a fallen boss, so this row mixes dead and living ones.
 */
const wounded = ({ player }: Visit) =>
  void Object.assign(side_story(player, 1), { stage: 3, purify_num: 14, blood: [0, 9000, 28_600, 0, 20_000, 28_600] })
const side = (type: number) => member('StoryFubenScreen', { param: { type }, prepare: wounded })
const fought = (stage: number) =>
  member('StoryFubenScreen', {
    param: { type: 1 },
    prepare: ({ player }) => {
      const blood = SLOTS.map(() => by_rules(() => boss_life(1, stage)))
      // The count covers the stages already behind her: none at stage 1, five stages' worth at
      // stage 6.
      Object.assign(side_story(player, 1), { stage, blood, purify_num: BOSSES_A_STAGE * (stage - 1) })
    },
    async walk(game) {
      await game.tap('tz_b', 'quere_b')
      // Ends the running fight at once, so that what follows it can be seen without playing it
      // out.
      Tools.fresh_view('force_end', 'FightView')
      await game.settle()
      await game.pass(2000)
    },
  })

export const states: States = {
  unread: member('FubenScreen', { walk: (game) => game.tap('纪事') }),
  chapters: member('FubenScreen', { who: 'old1', walk: (game) => game.tap('纪事') }),
  sides: member('StoryScreen'),
  wounded: side(1),
  item: side(4),
  wanderers: side(7),
  first_stage: fought(1),
  hard_stage: fought(6),
  alone: side(12),
  awards: member('StoryFubenScreen', { param: { type: 2 }, walk: (game) => game.tap('info_b') }),
}
