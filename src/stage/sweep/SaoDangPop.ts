/*
 * Turns the result of a sweep into a list of runs with a total, a closing note and, where it makes
 * sense, a button to go on. The result brings the awards by run; FubenProxy adds the item being
 * gathered, how much of it is missing and how many runs were asked for. Experience is kept out of
 * the award icons and shown as a line of text. Closing the window sends at most one crafting
 * request for what the sweep has completed.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { weekend_act } from '#core/names/activity'
import { itemtype } from '#core/names/items'
import type { Award } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { yjsaodang_end_type as ended } from '#core/names/stage'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards as things } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import type { Run } from '#ui/fights/RunRender'
import { type Runs, RunsAlert } from '#ui/fights/RunsAlert'
import type { SweepResult } from '../state/progress/Sweeps'
import { SWEEPS } from '../state/stage_lines'

/**
 * Without an id, everything of the type is counted. Two awards of item 7 with 3 and 2 pieces give
 * 5.
 */
const count = (won: readonly Award[], type: itemtype, id?: number): number =>
  won.reduce((sum, award) => sum + (award.type === type && (!id || award.id === id) ? award.shuliang : 0), 0)

/** Ids of what equipment is made of. */
const is_material = (id: number): boolean => id > 300_000 && id < 400_000

/** The event that doubles an award; in the story only a stage's own drop, and in a sweep for equipment its materials. */
function doubled_by({ type, id, acty_id }: Award, { stage, equip_saodang }: SweepResult): number | undefined {
  // An award that names its event keeps it. Anything else that is not an item has none, and
  // returns undefined.
  if (acty_id || Number(type) !== itemtype.ITEM) return acty_id
  // A stage sweep looks for the item that the stage table names as its first reward. With neither
  // an equipment sweep nor a stage, nothing is doubled.
  const twice = equip_saodang ? is_material(Number(id)) : stage && ApiTool.getStageNode({ id: stage })?.UIreward1 === id
  return twice ? weekend_act.ljing : undefined
}

function marked(won: readonly Award[], result: SweepResult) {
  return won.map((award) => {
    const act = doubled_by(award, result)
    // The mark depends on whether the event is open now. The award is copied, so the result itself
    // stays unchanged.
    return { ...award, sbei: !!act && !!retrv('ActyProxy').check_act_open(act) }
  })
}

const cost_of_run = (stage = 0): number => ApiTool.getStageNode({ id: stage })?.VitalityCost ?? 0

function run_of(result: SweepResult, index: number): Run {
  const { awards, awards2, fb_num } = result
  // The same index leads to the run's awards, its extra awards and its trial. A run without an
  // entry counts as empty.
  const won = awards[index] ?? []
  const trial = fb_num && ApiTool.getAPINode('TAIMIAOTEST', { id: fb_num[index] ?? 0 })?.name
  // Added up into one line here, and filtered out of the icons below so that it does not show
  // twice.
  const exp = count(won, itemtype.NWJY)
  return {
    title: Tools.format(Lang.fb027_1, index + 1) + (trial ? `-${trial}` : ''),
    lines: exp ? [Tools.format(Lang.fb_sweep_exp, exp)] : [],
    groups: [
      {
        awards: marked(
          won.filter(({ type }) => type !== itemtype.NWJY),
          result,
        ),
      },
      { caption: Lang.fb_guardians_add, awards: marked(awards2?.[index] ?? [], result) },
    ],
  }
}

/** What she has of the item that she gathers. */
function target_lines(won: readonly Award[]): string[] {
  // With an amount needed, a second line follows: how much is missing, or that nothing is. Without
  // one, only what was gained is told, and without a target nothing.
  const { sd_tar_info: target, missing } = retrv('FubenProxy')
  if (!target) return []
  const name = Tools.get_item_name(itemtype.ITEM, target.tar_id)
  const gained = `${Lang.fb054} ${name}　${Lang.fb028} ${count(won, itemtype.ITEM, target.tar_id)}`
  return target.tar_need ? [gained, missing ? `${Lang.fb029} ${missing}` : Lang.fb052] : [gained]
}

function summary({ awards, awards2 = [], xhTili, mode, stage }: SweepResult): Run {
  const won = [...awards, ...awards2].flat().filter(({ type }) => type !== itemtype.NWJY)
  // The reported stamina is preferred, even when it is 0. Otherwise it is worked out: 5 runs at 6
  // each give 30.
  const spent = xhTili ?? awards.length * cost_of_run(stage)
  return {
    title: Lang.fb_sweep_total,
    total: true,
    lines: [...(mode === battle_mode.temple_test ? [] : [`${Lang.fb051} ${spent}`]), ...target_lines(won)],
    groups: [{ awards: things.costhb(won.map(({ type, id, shuliang }) => ({ type, id, num: shuliang }))) }],
  }
}

/** Why the sweep has ended, and how to go on. */
function ending({
  awards: { length },
  mode,
  stage,
  fb_num,
  equip_saodang,
  id = 0,
  end_type = ended.complete,
}: SweepResult): Pick<Runs, 'note' | 'again'> {
  // The kinds of sweep are told apart in this order: equipment, several trials, a single trial,
  // and last a stage. Each returns early, so the stage's rules below apply to none of the others.
  const stages = retrv('FubenProxy')
  if (equip_saodang) {
    // Two endings leave nothing to repeat: completion, which is also assumed when no reason is
    // given, and wkqi.
    const more = end_type !== ended.wkqi && end_type !== ended.complete
    const again = { label: Lang.sicong_zb_yjsd, ask: () => stages.sweep_equips(id, 1) }
    return { note: Lang.fb_sweep_ends[end_type], ...(more && { again }) }
  }
  if (fb_num) return { note: Tools.format(Lang.templetest022, length) }
  if (mode === battle_mode.temple_test)
    return length < SWEEPS.of_trial ? { note: Tools.format(Lang.fb034_1, length) } : {}
  // The item sought is complete, so there is neither a note nor an offer to go on.
  if (stages.sd_tar_info?.tar_need && !stages.missing) return {}
  const tired = (retrv('DataProxy').ud_tili ?? 0) < cost_of_run(stage)
  // The note appears only when the sweep fell short: 7 runs of 10 asked name the 7, and 10 of 10
  // leave it empty. Too little stamina for another run changes the wording, not the offer.
  return {
    note: length < stages.sdtype ? Tools.format(tired ? Lang.fb034 : Lang.fb034_1, length) : '',
    again: { label: Lang.saodang_list[stages.sdtype === 1 ? 0 : 1], ask: () => stages.fuben_saodang(undefined, stage) },
  }
}

/** What a sweep has brought, run by run. What it has completed is crafted when she leaves. */
export class SaoDangPop extends RunsAlert<SweepResult> {
  static override readonly S_NAME = 'SaoDangPop'
  static override readonly oz_support = () => ['api.STAGE', 'api.EQUIPCRAFT', 'api.TAIMIAOTEST']

  protected result(result: SweepResult): Runs {
    // One entry for each run, in order; the total follows as the last.
    const runs = result.awards.map((_, index) => run_of(result, index))
    return { title: Lang.kstg, runs: [...runs, summary(result)], ...ending(result) }
  }

  override btn_click(event: TouchEvent): void {
    const stages = retrv('FubenProxy')
    // Read before the window's own handling of the button and before the list is cleared below.
    const { sd_tar_info: target, missing, equips_saodang_wc } = stages
    const whole = target?.tar_need && !missing && ApiTool.getAPINode('EQUIPCRAFT', { Component1: target.tar_id })
    const item_id_str = Object.keys(equips_saodang_wc).join('|')
    super.btn_click(event)
    // Emptied so that the next sweep does not ask for the same equipment again.
    stages.equips_saodang_wc = {}
    // The ids go out joined by "|". They take precedence, and the single piece is requested only
    // when there are none.
    if (item_id_str) Tools.cs_data({ t: OZ_NETS.CS_EQUIP_YJHC, item_id_str })
    else if (whole) Tools.cs_data({ t: OZ_NETS.CS_PACK_EQUIP_HECHENG, id: whole.id })
    // Checked after the button has been handled, whether or not anything was crafted.
    retrv('DataProxy').check_lv_up()
  }
}
