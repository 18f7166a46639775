/*
 * Draws a player as a row of the plunder lists, and holds the helpers with which other views
 * refuse a raid or show a bounty. For each row, approach_to picks one way to approach the target
 * and perhaps a refusal; the way selects the label and, on a tap, the request that set_out sends.
 * Her own row has neither buttons nor a number. The rows change nothing in the proxy until such a
 * tap.
 */
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { itemtype } from '#core/names/items'
import type { Bounty, PlunderTarget } from '#core/names/messages/social'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Countdown } from '#ui/text/CountdownUI'
import { type PlayerRow, PlayerRowRender } from '../common/PlayerRowRender'
import { approach, approach_to, OPEN_RANK, type Refusal } from '../state/plunder/rules'

const plunder = () => retrv('LueDuoProxy')
/**
 * Ids are compared as numbers, so that '12' and 12 are the same player.
 */
const is_hers = ({ user_id }: PlunderTarget): boolean => Number(user_id) === Number(Main.USER_ID)
/**
 * Her enemy counts as such while she rests, and not afterwards. Without an enemy the left side is
 * NaN, which equals no id.
 */
const is_enemy = ({ user_id }: PlunderTarget): boolean => {
  const { is_resting, chouren } = plunder()
  return is_resting && Number(chouren?.user_id) === Number(user_id)
}

const LABELS = {
  [approach.raid]: () => Lang.ld102,
  [approach.revenge]: () => Lang.ld113,
  [approach.sanction]: ({ zc_user_id }: PlunderTarget) => Lang.plunder_sanction[zc_user_id ? 1 : 0],
  [approach.log]: () => Lang.ld107,
}

/**
 * One refusal is an entry inside a list of texts and cannot be looked up by its name like the
 * others.
 */
export const refuse = (refusal: Refusal): void => Tools.float(refusal === 'ld157.5' ? Lang.ld157[5] : Lang[refusal])

export const show_bounty = (reward_info: Bounty, name: string): void =>
  Tools.pop_view('LDInfoAlertView', { ...reward_info, name })

/** Do both rank high enough for one to capture somebody of the other's? */
export const can_capture = ({ xian_level }: PlunderTarget): boolean =>
  Math.min(retrv('GameProxy').user_xlv, xian_level) >= OPEN_RANK

/** Is there somebody to capture? */
const is_open = (target: PlunderTarget): boolean => can_capture(target) && (target.haizi_num > 0 || target.edf_num > 3)

function set_out({ user_id, name, reward_info }: PlunderTarget, way: approach): void {
  const raids = plunder()
  // A missing bounty is stored as null, so the one of a player chosen earlier does not linger.
  raids.set_cur_user({ user_id, name, reward_info: reward_info ?? null })
  if (way === approach.sanction)
    Tools.cs_data({ t: OZ_NETS.CS_LUEDUO_SANCTION, to_user: user_id, from_user: Main.USER_ID ?? 0 })
  else if (way === approach.log) Tools.cs_data({ t: OZ_NETS.CS_LUEDUO_XIANGQ, id: user_id })
  else {
    raids.fight_type = way === approach.revenge ? 'revenge' : 'fight'
    // The number of her enemy's raid goes along whichever way was chosen; without an enemy it is
    // 0.
    raids.fuchou_id = raids.chouren?.id ?? 0
    Tools.cs_data({ t: OZ_NETS.CS_LUEDUO_TRXQ, id: user_id })
  }
}

function standing(target: PlunderTarget): string {
  // Protection hides everything else. Otherwise, if both ranks suffice, no children and an edf_num
  // of 3 give ld080, while an edf_num of 4 or a single child gives ld079.
  if (target.baohu > Tools.s_time) return Lang.plunder_state[1]
  return is_open(target) ? Lang.ld079 : Lang.ld080
}

/** Somebody to plunder. Its screen preloads TAIMIAO and LDVIPLIMIT. */
export class LueduoRender extends PlayerRowRender<PlunderTarget> {
  protected look(target: PlunderTarget): PlayerRow {
    const { fangyu, xian_level, xiuyang, qinmi, reward_info, rank, total = 0 } = target
    // The mark below appears under half of the full defence: of 100, 49 has it and 50 has not. A
    // rank without an entry in the table gives 0, so a defence of 0 or more is left unmarked.
    const full = ApiTool.getAPINode('TAIMIAO', { id: xian_level })?.defense_num ?? 0
    const rests = xiuyang > Tools.s_time
    return {
      fate: { attack_by: { time: xiuyang }, ...(fangyu < full / 2 && { is_biguo: 1 }) },
      line: `${rank ? Lang.hd139.join(String(rank)) : standing(target)} · ${Tools.format(Lang.ld020, fangyu)}`,
      countdown: this.countdown(target),
      ...(!is_hers(target) && {
        number: rank
          ? { icon: Tools.get_item_res(itemtype.ZIJIN, 0), value: total }
          : { icon: 'intimacy_png', value: qinmi },
      }),
      head: { t: OZ_NETS.CS_PLAYER_INFO, other_id: target.user_id },
      buttons: is_hers(target)
        ? []
        : [
            this.offer(target, rests),
            ...(reward_info ? [{ label: Lang.plunder_post, action: () => show_bounty(reward_info, target.name) }] : []),
          ],
    }
  }

  private offer(target: PlunderTarget, rests: boolean) {
    const { is_resting: resting, is_closed: closed } = plunder()
    // Each row is judged anew from the proxy and the clock. A sanction needs a target who rests,
    // so check_ldzc is not even asked about one who is awake.
    const { way, refusal } = approach_to({
      rests,
      resting,
      closed,
      is_enemy: is_enemy(target),
      sanctioned: !!target.zc_user_id,
      may_sanction: rests && Tools.check_ldzc(target),
    })
    return {
      label: LABELS[way](target),
      dimmed: !!refusal,
      action: () => (refusal ? refuse(refusal) : set_out(target, way)),
    }
  }

  /** Her rest, or who holds her palace. */
  private countdown({ xiuyang, guishu }: PlunderTarget): Countdown | undefined {
    // A rest goes before a holder if both run. When either ends, `done` draws the row again, which
    // may bring up the other one or change the button.
    const now = Tools.s_time
    const done = (): void => this.oz_dataChanged()
    if (xiuyang > now) return { until: xiuyang, text: `${Lang.ld123} {0}`, done }
    // Written as a negation so that a missing time, too, counts as run out.
    if (!guishu || !(guishu.time > now)) return undefined
    const text = (left: number): string => Tools.format(Lang.ld077, guishu.name, Tools.format_second(left, { full: 1 }))
    return { until: guishu.time, text, done }
  }
}
