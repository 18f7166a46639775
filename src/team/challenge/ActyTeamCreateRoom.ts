/*
 * Popup that opens a room. It offers the stages of the current run, whether the room is open or by
 * invitation, and the least power for an open one. Confirming checks the stage, the chat
 * connection and the energy in that order, and only then sends the request.
 */
import { chat_socket } from '#core/chat/socket'
import { retrv } from '#core/facade/proxies'
import { lingyao_team } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { personal_title } from '#ui/text/personal_title'
import { stages_of_run } from '../state/challenge/stages'
import { variant_of } from '../state/challenge/variants'
import skin from './ActyTeamCreateRoom.skin.xml'
import { StageRender } from './StageRender'

/**
 * Sent as zhaomu in place of a power, to mark a room that is entered by invitation.
 */
const BY_INVITATION = -1
/**
 * Index of the rule in Lang.room_rules, so it depends on the order of those texts.
 */
const PRIVATE = 1

const challenge = () => retrv('ActyTeamProxy')

/** Opens a room: which stage, and whom it lets in. */
export class ActyTeamCreateRoom extends popup(skin) {
  static override readonly oz_support = () => ['api.zudui_cig']

  private readonly stages = stages_of_run()

  override init_view_by_type(): void {
    const { stages, stage_list } = this
    const last = stages.findIndex(({ id }) => id === challenge().last_stage)
    personal_title(this.alert_title_t, Tools.format(Lang.zdtz9, retrv('GameProxy').user_name))
    stage_list.renderer = StageRender
    stage_list.data = stages
    // findIndex gives -1 when the last stage is not in this run; the first stage is chosen then.
    stage_list.selectedIndex = Math.max(0, last)
    this.open_ui.set_list(
      { data: Lang.room_rules.map((txt: string, type: number) => ({ txt, type })) },
      this.rule_click,
      this,
    )
    // The first stage gives way to "any power" with type 0, and the others offer their own power.
    // The second entry thus stands for stages[1], and its type is the number that is sent.
    this.power_ui.set_list({
      data: [
        { txt: Lang.room_any_power, type: 0 },
        ...stages.slice(1).map(({ combat_power_value: type }) => ({ txt: amount_text(type), type })),
      ],
    })
    this.oz_evter(this.create_b, 'touchTap', this.confirm)
    Tools.cs_data({ t: OZ_NETS.CS_QUEUE_INFO, team_id: lingyao_team.zuduitz, skip: true })
  }

  private get is_private(): boolean {
    return this.open_ui.selectedIndex === PRIVATE
  }

  /** Whoever is invited needs no power. */
  private rule_click(): void {
    this.power_g.present = !this.is_private
  }

  private confirm(): void {
    const stage = this.stages[this.stage_list.selectedIndex]
    const { act_id } = challenge()
    const { energy_item, lacking } = variant_of(act_id)
    if (!stage || !chat_socket.check(false)) return
    // Having exactly the cost is enough: with a cost of 10, an amount of 10 passes and 9 is
    // refused.
    if (Tools.get_item_num(energy_item) < stage.cost) {
      Tools.float(Lang[lacking])
      return
    }
    const zhaomu = this.is_private ? BY_INVITATION : Number(this.power_ui.type)
    // Remembered even before the server answers, so the next opening starts at this stage.
    challenge().last_stage = stage.id
    Tools.cs_data({ t: OZ_NETS.CS_ZDTZ_CR_ROOM, zhaomu, stage: stage.id, act_id })
  }
}
