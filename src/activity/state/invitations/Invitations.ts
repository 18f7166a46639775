import { retrv } from '#core/facade/proxies'
import type { Told } from '#core/names/messages'
import type { PlayerCard } from '#core/names/messages/player'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { at_time } from '#core/time'
import { any_ready } from '#core/tools/claims'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { state_changed } from '#core/views/changed'
import { invitation, invitation_exchange, invitation_step } from '../outcomes'
import { CARDS, COUNTED, INVITES, REST } from './rules'

/** By type of the steps: how far she has come. In `lq` the steps that she has claimed, joined by ",". */
type Progress = Record<number, number> & { lq: string }

/** A friend who has come by her invitation; `lq`: 1 her gift can be claimed, 2 it has been. */
export interface Guest extends Partial<PlayerCard> {
  to_id: number
  lq: number
  paid?: number
  /** On how many days she has been here. */
  days: number
}

const ids_in = (text = ''): string[] => text.split(',').filter(Boolean)

/** What is marked at her of the cards that she writes, and of her guests. */
export class InvitationMarks {
  /** Cards written today and when the next may be; then 1 while a guest's gift waits. */
  yb_biaoji = { nuli: [0, 0] as [done: number, next: number], arr: [0] }
}

/** Friends whom she invites, and what that brings her. */
export class Invitations {
  yqth_info: Progress | undefined = undefined
  jinlan_num = 0
  ybnlyqjl_info: Guest[] = []

  #call_off = () => {}

  /** Who has claimed a step has also had those of its type before it. */
  yqth_sy_cb(reply: Told<'SC_YQTH_MAIN'>): void {
    if (COUNTED.every((name) => reply[name] === undefined)) return
    const rows = ApiTool.getAPI('YQTH')
    const claimed = ids_in(reply.lq).flatMap((id) => rows.find((row) => row.id === Number(id)) ?? [])
    const had = rows.filter(({ type, id }) => claimed.some((row) => row.type === type && id <= row.id))
    const counts = COUNTED.map((name, place) => [place + 1, reply[name] ?? 0])
    this.yqth_info = { ...Object.fromEntries(counts), lq: had.map(({ id }) => id).join(',') }
    this.jinlan_num = reply.jinlan_num ?? 0
    this.#changed()
  }

  yqth_lq_cb = answer<'SC_YQTH_LQ'>({
    [invitation_step.bad]: 'err01',
    [invitation_step.few_guests]: 'tuhao005',
    [invitation_step.twice]: 'p0045',
    [invitation_step.early]: 'acty_ty010',
    [invitation_step.done]: (_, { request }) => {
      if (!this.yqth_info) return
      this.yqth_info.lq += `,${request.act_id}`
      this.#changed()
    },
  })

  yqth_dh_cb = answer<'SC_YQTH_DH'>({
    [invitation_exchange.bad]: 'err01',
    [invitation_exchange.short]: 'tuhao006',
    [invitation_exchange.sold_out]: 'dbxys01',
    [invitation_exchange.done]: ({ jinlan_num }) => {
      if (jinlan_num === undefined) return
      this.jinlan_num = jinlan_num
      this.#changed()
    },
  })

  init_guests({ nuli, list }: Told<'SC_YBNL_MAIN'>): void {
    if (!nuli || !list) return
    retrv('GameProxy').yb_biaoji.nuli = nuli
    this.ybnlyqjl_info = list
    this.#mark_guests()
  }

  init_ybnl_jllq = answer<'SC_YBNL_JLLQ'>({
    [invitation.closed]: 'fx007',
    [invitation.bad]: 'fx008',
    [invitation.early]: 'fx009',
    [invitation.twice]: 'fx010',
    [invitation.used_up]: 'fx011',
    other: 'err01',
    [invitation.written]: () => {
      const marks = retrv('GameProxy').yb_biaoji
      marks.nuli = [marks.nuli[0] + 1, server_clock.s_time + REST]
      this.#ask_progress()
      this.#changed()
    },
    [invitation.claimed]: ({ to_id }) => {
      for (const guest of this.ybnlyqjl_info) if (guest.to_id === to_id) guest.lq = 2
      this.#ask_progress()
      this.#mark_guests()
    },
  })

  /** Of each type the step that she has come to; the last one when she has claimed them all. */
  get invite_steps(): (Row<'YQTH'> & { now: number; done: boolean })[] {
    const { yqth_info } = this
    if (!yqth_info) return []
    const claimed = ids_in(yqth_info.lq).map(Number)
    return COUNTED.flatMap((_, place) => {
      const steps = ApiTool.getAPI('YQTH').filter(({ type }) => type === place + 1)
      const step = steps.find(({ id }) => !claimed.includes(id)) ?? steps.at(-1)
      return step ? { ...step, now: yqth_info[step.type] ?? 0, done: claimed.includes(step.id) } : []
    })
  }

  /** Can she write a card, or claim what a guest has brought? */
  get guests_ready(): boolean {
    const { nuli, arr } = retrv('GameProxy').yb_biaoji
    return !!arr[0] || (nuli[0] < CARDS && nuli[1] <= server_clock.s_time)
  }

  get invites_ready(): boolean {
    return this.guests_ready || any_ready(this.invite_steps)
  }

  /** Cards and guests bring her closer to her next step. */
  #ask_progress(): void {
    fronts.cs_data({ t: OZ_NETS.CS_YQTH_MAIN, skip: true })
  }

  #mark_guests(): void {
    retrv('GameProxy').yb_biaoji.arr = [Number(this.ybnlyqjl_info.some(({ lq }) => lq === 1))]
    this.#changed()
  }

  /** The red dot comes back when she may write again. */
  #changed(): void {
    const [, rested] = retrv('GameProxy').yb_biaoji.nuli
    const light = () => retrv('Acty2Proxy').check_act(INVITES)
    this.#call_off()
    if (rested > server_clock.s_time) this.#call_off = at_time(rested, light)
    light()
    state_changed()
  }
}
