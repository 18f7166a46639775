/** State of a secret-realm boss group. */
export enum unionmj_state {
  open = 1, // a boss is open and alive
  win = 2, // its boss fell
  lose = 3, // its time ran out
  lock = 4, // nothing open, first stage may be opened
  lack = 5, // unlock conditions not met
  end = 6, // ended
}

/** Guild jump tag set before entering the guild. */
export enum Transfer_Jz_Go_Type {
  jz_jijie = 1, // assembly
  jz_mijing = 2, // secret realm
  jz_juexing = 3, // awakening
  jz_sl = 4, // trial
  jz_main = 5, // guild hub
  jz_juanxian = 6, // donations
  jz_jzsl = 7, // the guild's own trial
  jz_jgsl = 8, // the puppet's trial
}

/** Ways to end the companion bond. */
export enum gepao_type {
  xygp = 1, // by agreement
  qzgp = 2, // forced, costs zijin
  szgp = 3, // the companion stays away
}

/** Refresh bodies of the companion screen. */
export const notice_type = {
  touwei_info: 'touwei_info', // foods loaded
  touwei: 'touwei', // fed
  gepao: 'gepao', // bond ended
  food_daoqi: 'food_daoqi', // foods expired
} as const

/** Companion weekly task kinds (task_type of IFWEEKTASK). */
export enum xztask_type {
  login_day = 1, // days logged in
  charge_day = 2, // days with a recharge
  charge_ybao = 3, // gold recharged
  task_hydu = 4, // daily-task activity
  xhao_ybao = 5, // gold spent
  xhao_union = 6, // spending in the guild shop
  xhao_jjc = 7, // spending in the arena shop
  xhao_pjjc = 8, // spending in the second arena's shop
}
