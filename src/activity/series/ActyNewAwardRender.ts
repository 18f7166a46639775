/*
 * Draws one row in the lists that ActyQYXLWelfareUI fills: a task of a series, or a gift pack sold
 * beside the tasks. look hands each kind to its own method, and both answer with the same
 * Claimable for ClaimRender. A task takes its standing, wording, way and claim request from its
 * row and its run, while a pack takes its count from Acty146Proxy and is bought through its way,
 * not claimed.
 */
import { retrv } from '#core/facade/proxies'
import { scene_type } from '#core/names/modules'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { buy_pack, pack_of, pack_price, why_unsold } from '#core/tools/packs'
import { Tools } from '#core/tools/Tools'
import { left } from '#core/tools/wares'
import { type Claimable, ClaimRender } from '#ui/awards/ClaimRender'
import { money_text } from '#ui/trade/words'
import { task_in, why_act_closed, why_closed } from '../common/times'
import { aim_of, BOSSES, part, requests_of } from '../state/series/lines'

type Task = Row<'LABOURAWARD'>
type Pack = Row<'ACTY146_LIBAO'>

const pay = (): void => Tools.open_till()

/** What is counted, in words. */
function word_of({ type, value }: Task): string {
  const { subject } = aim_of(value)
  // Captions are stored from 0 and types start at 1, so type 1 reads entry 0; a boss's subject is
  // shifted in the same manner.
  const word: string = Lang.actyxl01[type - 1]
  if (type === part.bosses) return Lang.actyxl06 + Lang.actyxl07[subject - 1] + word
  if (type !== part.gifts) return word
  return { 1: Lang.actyxl02, 3: Lang.actyxl03 }[subject] ?? word
}

/** Where it is done. To a boss that is not there now no way leads. */
function way_of({ type, value }: Task): Pick<Claimable, 'way' | 'too_early'> {
  if (type === part.payments) return { way: pay }
  if (type === part.points) return { way: () => Tools.jump(scene_type.daytask) }
  // boss stays falsy for a type other than bosses and for a subject that BOSSES does not hold;
  // both leave the row without a way.
  const boss = type === part.bosses && BOSSES[aim_of(value).subject]
  if (!boss) return {}
  const too_early = why_act_closed(boss)
  return too_early ? { too_early } : { way: () => Tools.jump_acty(boss) }
}

/** A task of a series, or a gift pack among its awards. */
export class ActyNewAwardRender extends ClaimRender<Task | Pack> {
  static override readonly S_NAME = 'ActyNewAwardRender'

  protected override look(record: Task | Pack): Claimable {
    // The presence of the column decides, not its value, so a pack whose libao_type is 0 is still
    // a pack.
    return 'libao_type' in record ? this.look_at_pack(record as Pack) : this.look_at_task(record as Task)
  }

  private look_at_task(task: Task): Claimable {
    const { act_open_id, type, value, award } = task
    const run = retrv('Acty2Proxy').acty_time?.[act_open_id]
    const { way, too_early } = way_of(task)
    const look = {
      ...retrv('Acty2Proxy').standing_of(task),
      award,
      text: word_of(task),
      way,
      too_early,
      claim: { t: requests_of(run?.act_id ?? 0).claim, act_open_id, type, val: value },
    }
    return task_in(run, look, { late: true })
  }

  private look_at_pack(row: Pack): Claimable {
    const pack = pack_of(row, retrv('Acty146Proxy').libao[row.id])
    const run = retrv('Acty2Proxy').acty_time?.[row.act_id]
    // locked leaves the way in place and travels with the pack into buy_pack, whereas unsold takes
    // the way off and is passed as too_early.
    const locked = run && why_closed(run)
    const unsold = why_unsold(pack)
    return {
      text: row.name,
      award: pack.award,
      now: pack.bought,
      need: row.buy_num,
      reached: false,
      done: !left(pack),
      claim: () => {},
      way: unsold ? undefined : () => buy_pack({ ...pack, locked }),
      too_early: unsold,
      label: left(pack) ? Tools.format(Lang.acty102_07, money_text(pack_price(row.price).paid)) : undefined,
    }
  }
}
