import { Transfer_Jz_Go_Type } from '#core/names/social'

/** Where in a feature the player is going, set before its first request: the answer leads her on. */
export const TransferTagTools = {
  /** A side story, -1 for none. */
  lpy_go_fubenid: -1,
  /** The tab that the story screen opens with: 0 the chapters, 1 the side stories. */
  ss_tabid: 1,
  /** The place in the guild. */
  jz_go_type: Transfer_Jz_Go_Type.jz_main,
  /** A secret realm of the guild. */
  jz_mj_select_name: '',
}
