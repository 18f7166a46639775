/** The role that is being played. */
export class Profile {
  user_name = ''
  /** 1 or 2. */
  user_sex = 1
  user_lv = 0
  user_vip = 0
  /** Gold paid for so far. */
  user_payall = 0
  /** Rank in the temple. */
  user_xlv = 0
  /** Days since the role was created, the first included. */
  day_num = 1
  /** May not write to others. */
  isJinyan = false
  /** The figure that shows the player: 0 the animated empress, 1 the dressed figure, 2 the space clothes. */
  cloth_flag = 0
  /** Gifts fill the stamina up to here. */
  max_tili = 4000

  /** The newest stage reached, and the last one won, of the story and of its hard side (ids from 10001). */
  normal_fb_stage = 0
  jying_fb_stage = 0
  tg_stage_id = 0
  tg_jying_stage = 0

  /** Layout of the villa on the home screen. */
  by_detail = ''
}
