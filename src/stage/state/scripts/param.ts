import type { Request } from '#core/names/messages'
import type { Award } from '#core/names/messages/fields'
import type { OZ_AVG } from '#core/names/stage'
import type { ScenePreloadParam } from '#core/preload/view_order'
import type { Cell } from '#core/tables/rows/cells'
import type { ChildRecord, ConsortRecord } from '#palace/state/records'
import type { SkillInfo } from '#palace/state/skill_texts'
import type { ScriptLine } from './line'

/** Whom or what a dialogue is about: a consort, a child, or a chapter of an activity. */
export interface Subject extends Partial<ConsortRecord>, Partial<Omit<ChildRecord, keyof ConsortRecord>> {
  use_skin?: number
  /** She lives in the garden. */
  yhy_fz?: unknown
  /** Of a friend's consort: how fond she is of the visitor, and whether she was born in a palace. */
  rate?: number
  zinv?: number
  act_id?: Cell
  chapter?: Cell
}

export interface SkillDetails extends Omit<SkillInfo, 'awards'> {
  awards?: readonly Award[]
  dropNum?: Cell
  /** Seconds by which the wounded empress recovers sooner. */
  reduce_time?: Cell
  itemType?: Cell
  finish_task_id?: Cell
  feizi_name?: string
  user_name?: string
}

/** A skill that worked at a summons. What it did stands under its own id. */
export interface SkillResult {
  id: Cell
  awards?: readonly Award[]
  huaiyun?: { zhengchang_name: string }
  feizi_info?: { name: string }
  [id: number]: SkillDetails | Cell | readonly Cell[]
}

/** Which dialogue is played, with what its kind needs, and what follows its end. */
export interface DialogueParam extends Pick<ScenePreloadParam, 'net' | 'loadAni'> {
  type?: OZ_AVG
  title?: string
  cd?: Subject | Cell
  id?: Cell

  /** Asked for, and done, when it was read or skipped. */
  request?: Request
  success?: () => void
  /** The same when she left it. */
  request_exit?: Request
  cancel?: () => void
  no_close?: boolean
  /** Shown with its last line: what she is given in it. */
  awards?: readonly Award[]

  /** Who stands for "{10}". */
  role_p?: Cell
  role_name?: string
  role_rname?: string
  name?: string
  uname?: string
  avatar?: Cell
  scene?: Cell

  /** Keys of chapters. */
  api?: { name?: string; key?: string; value: string }
  atype?: Cell
  avg_info?: string
  avg_type?: Cell
  chapter?: Cell
  day?: Cell
  ret?: Cell
  type1?: string
  /** The line before a question of the guide. */
  last?: ScriptLine

  /** A summons. */
  pet?: Cell
  show_add?: number
  new_yun?: unknown
  child?: ChildRecord
  shicong?: unknown
  yxd_sq?: number
  racial_skill?: Readonly<Record<string, SkillDetails>>
  skill?: readonly SkillResult[]
  xm_skill?: readonly SkillResult[]
  heroBloodRelation?: { name: string; avatar: Cell; flag: Cell }

  /** A child. */
  zhuangtai?: number
  zn?: { sex: Cell }
  zn_data?: { shine_avatar?: Cell; sisheng?: Cell; qizhi?: Cell; hunpei?: string }
  xuanze?: Cell

  /** A gift. */
  item_id?: Cell
  sctype?: string
  liaoxiao?: Cell
  liaoxiao_info?: { item: Cell; old_value: number; now_value: number; true_liaoxiao: Cell }

  /** A visit to a friend's consort. */
  result?: number
  skip?: unknown
  rateup?: unknown
  content?: string

  /** A captive. */
  user?: { name: string }
  info?: { name: string; avatar: Cell }
  res?: Cell

  /** A spirit that is being caught. */
  state?: 'init' | 'succ' | 'fail'
  elf_id?: Cell
  diamond?: number

  /** A treasure. */
  award?: readonly Award[]
  add_num?: Cell

  /** A journey. */
  yh?: number
  jg?: number
  dst?: Cell
}

export const subject = ({ cd }: DialogueParam): Subject => (typeof cd === 'object' ? cd : {})

export function details_of(result?: SkillResult): SkillDetails {
  const details = result?.[Number(result.id)]
  return typeof details === 'object' && !('length' in details) ? details : {}
}

export const result_of = ({ skill, xm_skill }: DialogueParam, id: number): SkillResult | undefined =>
  (skill ?? xm_skill)?.find((result) => Number(result.id) === id)
