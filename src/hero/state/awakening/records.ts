import type { AttrObject } from '#core/battle/attr/keys'

/** A keepsake. Seats are numbered from 1, their locks are listed in the same order. */
export const new_keepsake = () => ({
  /** Of the record, of its row in KEEPSAKE, and the kind of its hero. */
  id: 0,
  keepsake_id: 0,
  hero_id: 0,
  level: 1,
  exp: 0,
  star: 1,
  talent_star: 0,
  refining: 0,
  add_pro: {} as Record<string, AttrObject>,
  lock_opt: [0, 0, 0, 0],
})
export type KeepsakeRecord = ReturnType<typeof new_keepsake>

/** A roll of a keepsake's seat that waits for her choice; `k_id` is the record's. */
export const new_roll = () => ({ k_id: 0, seat: 0, pro_v: {} as AttrObject })
export type KeepsakeRoll = ReturnType<typeof new_roll>

/** A composed formation: `id` is the record's, `way_id` the row's in WAR_LAYOUT. */
export const new_formation = () => ({
  id: 0,
  way_id: 0,
  level: 1,
  refine_level: 1,
  zhenjue_level: 0,
  eye: [0, 0, 0, 0, 0, 0],
})
export type FormationRecord = ReturnType<typeof new_formation>

/** The formation, by its record id, that a lineup uses. */
export const new_team_formation = () => ({ team_id: 0, id: 0 })
export type TeamFormation = ReturnType<typeof new_team_formation>

/** How far a line of BARRIERMAIN has advanced. */
export const new_barrier = () => ({ en_id: 0, en_level: 0 })
export type Barrier = ReturnType<typeof new_barrier>

/** An assist team; `unlock_hero` joins the kinds of its heroes who have joined it by "|". */
export const new_assist_team = () => ({ assist_team_id: 0, level: 1, unlock_hero: '' })
export type AssistTeam = ReturnType<typeof new_assist_team>
export const new_assist_binding = () => ({ team_id: 0, assist_team_id: 0 })
export type AssistBinding = ReturnType<typeof new_assist_binding>

/** An heir skill. On a hero it has a slot from 1 to 8; a free one has neither. */
export const new_heir_skill = () => ({ type: 0, mid: 0, pos: 0, shine: 0, advance: 1, level: 1 })
export type HeirSkillRecord = ReturnType<typeof new_heir_skill>

/** A mayfly, by its own kind, and the hero to whom it is bound. */
export const new_mayfly = () => ({ mayfly_mid: 0, mid: 0, level: 1, advance: 0 })
export type MayflyRecord = ReturnType<typeof new_mayfly>

/** An embodiment: attributes by their names. A roll that waits for her choice stands in the records. */
export const new_embodiment = () => ({
  heroID: 0,
  level: 1,
  epitome_good_attr: {} as AttrObject,
  epitome_evil_attr: {} as AttrObject,
  good_attr_record: {} as AttrObject,
  evil_attr_record: {} as AttrObject,
})
export type EmbodimentRecord = ReturnType<typeof new_embodiment>

/** What comes with the heroes. */
export interface LateLines {
  arr_info_id: FormationRecord[]
  user_zf_m: TeamFormation[]
  zhenfa_jjie: Barrier[]
  assist_team_info: AssistTeam[]
  assist_team_binding_info: AssistBinding[]
  heir_skill: HeirSkillRecord[]
  /** Kind of hero > the highest slot for heir skills that was bought. */
  unlock_ccs_cfg: Record<string, number>
  mayfly_heros: MayflyRecord[]
  /** Bond > level. */
  yw_data: Record<string, number>
  /** Costume effect > kind of its wearer, 0 for nobody. */
  all_ycfs: Record<string, number>
  rapt_total: number
}
