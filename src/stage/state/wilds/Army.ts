import type { Replies } from '#core/names/messages'

/** The army of the wild domain: its officers' level, its morale and how far it has turned to evil. */
export class Army {
  /** 0 until the server has told of it, as its morale. */
  gj_level = 0
  morale_lv = 0
  morale_exp = 0
  /** The evil stage; 0 for none. */
  mh_stage = 0

  init_army({ gj_info }: Replies['SC_HY_MAIN']): void {
    if (!gj_info) return
    this.gj_level = gj_info.gj_level
    this.morale_lv = gj_info.morale_lv
    this.morale_exp = gj_info.morale_exp
    this.mh_stage = gj_info.evil
  }

  /** As power and battles read it. */
  get gj_info() {
    return { gj_level: this.gj_level, morale_lv: this.morale_lv, evil: this.mh_stage }
  }
}
