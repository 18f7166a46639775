/*
 * Maps kinds of weekly task to the scene where they are done and, for some, to an argument that
 * picks the side or page there. ActyWeekRender looks up both tables by the id of the task and
 * hands the pair to Tools.jump, so the ids of WEEKLYACT and the values of weekly_type must agree.
 * Both tables are partial: a kind missing from WAYS gets no way at all, and one missing from PAGES
 * jumps with undefined. fuben1 and fuben2 both lead to ljing2, but only fuben2 brings a
 * stage_type, fb_mode.hard.
 */
import { scene_type } from '#core/names/modules'
import { weekly_type } from '#core/names/player'
import { Transfer_Jz_Go_Type } from '#core/names/social'
import { fb_mode } from '#core/names/stage'
import { training } from '#hero/state/to_training'

const { yxd, hzs, hero, heropy, pick, nsf, jiazu, jjc, ljing2, sq, tower, xyd, qifu, jfs, pickcloth } = scene_type

/** Where each kind of task is done. */
export const WAYS: Partial<Record<weekly_type, scene_type>> = {
  [weekly_type.fz_xq]: sq,
  [weekly_type.hz_xq]: sq,
  [weekly_type.level_up]: heropy,
  [weekly_type.jz_donate]: jiazu,
  [weekly_type.sc_wqj]: yxd,
  [weekly_type.hz_speed]: hzs,
  [weekly_type.tower]: tower,
  [weekly_type.jinfeng]: yxd,
  [weekly_type.jjc]: jjc,
  [weekly_type.skill_up]: heropy,
  [weekly_type.fz_jieyuan]: xyd,
  [weekly_type.hz_jieyuan]: hzs,
  [weekly_type.qifu]: qifu,
  [weekly_type.jfs]: jfs,
  [weekly_type.fz_sq]: yxd,
  [weekly_type.fuben1]: ljing2,
  [weekly_type.fuben2]: ljing2,
  [weekly_type.jjc_win]: jjc,
  [weekly_type.jinfeng_kuizeng]: yxd,
  [weekly_type.lingxi]: hero,
  [weekly_type.star_up]: heropy,
  [weekly_type.pick]: pick,
  [weekly_type.sc_jtyn]: yxd,
  [weekly_type.quality_up]: heropy,
  [weekly_type.hz_jiaoyang]: hzs,
  [weekly_type.nsf_ybi]: nsf,
  [weekly_type.ybi]: pick,
  [weekly_type.ybao]: pick,
  [weekly_type.baimei]: yxd,
  [weekly_type.sc_jxy]: yxd,
  [weekly_type.ncg_pick]: pickcloth,
  [weekly_type.nsf_ybao]: nsf,
  [weekly_type.jz_pp]: jiazu,
  [weekly_type.jz_trial]: jiazu,
}

/** Which side or page of the place it is. */
export const PAGES: Partial<Record<weekly_type, unknown>> = {
  [weekly_type.fuben2]: { stage_type: fb_mode.hard },
  [weekly_type.level_up]: training.level,
  [weekly_type.skill_up]: training.skills,
  [weekly_type.star_up]: training.star,
  [weekly_type.quality_up]: training.equipment,
  [weekly_type.jz_donate]: Transfer_Jz_Go_Type.jz_juanxian,
  [weekly_type.jz_pp]: Transfer_Jz_Go_Type.jz_jgsl,
  [weekly_type.jz_trial]: Transfer_Jz_Go_Type.jz_jzsl,
}
