/*
 * Names views of the stage map and the popups that open from it, each with the progress to prepare
 * and the taps that lead there. Most differ only in how far the player has come.
 */
import { FBTYPE } from '#core/names/stage'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { guardians } from '#dev/server/handlers/guardians'
import { profile } from '#dev/server/profile'
import type { States } from '#engine/skin/States'

/**
 * Gives back a function that writes the last cleared stage of both lines into the profile; without
 * a second number the elite line stands at 10000.
 */
const at =
  (tg_stage_id: number, tg_jying_stage = 10_000) =>
  ({ player }: Visit) =>
    void Object.assign(profile(player), { tg_stage_id, tg_jying_stage })
/**
 * The elite line is the same for all of these, and only the easy one varies.
 */
const map = (stage: number, ...taps: string[]) =>
  member('FubenScreen', { who: 'old1', prepare: at(stage, 10_006), walk: (game) => game.tap(...taps) })

export const states: States = {
  market: map(2),
  ferry: map(13),
  mill: map(19),
  kiln: map(44),
  dunes: map(55),
  frost: map(77),
  end: map(96),
  elite: map(20, '精英'),
  story: map(8, 'next_b'),
  boss: map(6, 'next_b', 'zhuzhan_list.1'),
  elite_stage: map(20, '精英', 'stage_list.0'),
  awards: map(20, '精英', 'stage_list.0', 'award_b'),
  story_task: map(44, 'next_b'),
  task: map(44, 'next_b', 'tzhan_b'),
  trial_awards: member('TMTZhanAlert', {
    who: 'top1',
    param: { stage_type: FBTYPE.tmtest, type: 1, stage: 107, state: 3 },
    prepare: ({ player }) => {
      for (const beast of guardians(player).beasts) beast.star = 7
    },
    walk: (game) => game.tap('award_b'),
  }),
  trial: member('TMTZhanAlert', { who: 'top1', param: { stage_type: FBTYPE.tmtest, type: 1, stage: 101, state: 3 } }),
  suit: member('FubenSkinYLView', { param: 3 }),
  sweep: map(20, '精英', 'stage_list.0', 'sdang10_b', 'skip_t'),
  achievements: map(9, '成就'),
}
