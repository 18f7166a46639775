/*
 * Lists the states in which the formation screen and its popups can be shown, each as a member, a
 * view and the taps that lead there.
 */
import { lingyao_team, lingyao_team_type } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

/**
 * The taps run in the order given; without any, the screen stays as it opens.
 */
const at = (...taps: string[]) =>
  member('ZhenFaScreen', { who: 'top1', param: undefined, walk: (game) => game.tap(...taps) })
/**
 * The type equals the team unless it is given, as for the attack, where the two differ. The lineup
 * is requested through net for the same team that the popup shows.
 */
const pick = (team_id: number, team_type = team_id) => {
  const net = [{ t: OZ_NETS.CS_ZHENFA_GET_DUILIE, team_arr: String(team_id) }]
  return member('ZhenFaTeamAlert', { who: 'top1', param: { net, team_type, team_id } })
}

export const states: States = {
  level: at(),
  locked: member('ZhenFaScreen', { who: 'm1', param: undefined }),
  refine: at('tab_ui > 精炼'),
  eyes: at('tab_ui > 阵眼'),
  closed_eye: member('ZhenFaScreen', {
    who: 'old1',
    param: undefined,
    // The eye is tapped on the tab opened just before, so the order matters.
    walk: (game) => game.tap('tab_ui > 阵眼', '风眼'),
  }),
  art: at('tab_ui > 阵诀'),
  barriers: at('top_ui > 进阶'),
  barrier_effects: at('top_ui > 进阶', 'type_list > 效果'),
  barrier_stages: at('top_ui > 进阶', 'preview_b'),
  master: at('master_b'),
  levels: at('step.ok_b'),
  replace: at('凤回头', 'set_b'),
  opened: member('ZFYanUpAlert', {
    who: 'top1',
    param: { item: { id: 1, name: '日眼', equip_id: 81311, lv: 1 }, attr: '全体英雄 生命+160\n精炼加成+0.50%' },
  }),
  lineup: pick(lingyao_team.jjc),
  lineup_of_three: pick(lingyao_team.nhjjcs1),
  attack: pick(lingyao_team.default, lingyao_team_type.jjc_att),
}
