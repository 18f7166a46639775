/** Avatars, frames, titles and scenes: what the player owns and what she shows. */
export class Looks {
  user_avatar: number | string = 1
  /** Her own avatar while a special one covers it. */
  user_avatar0: number | string = ''
  user_txkuang = 0
  user_qpao = 0
  user_title = 0
  user_vipframe = 9001
  user_grade_id = 11001
  /** Home scene, and the one behind the space clothes. */
  user_scene = 1
  user_space_scene = 1
}
