/** Avatars, frames, titles and scenes: what the player owns and what she shows. */
export class Looks {
  /** Home scene. */
  user_scene = 1
  user_space_scene = 1
  user_avatar: number | string = 1
  user_txkuang = 0
  user_qpao = 0
  user_title = 0
}
