/*
 * Runs the shared zone alert for the asura season and adds what must be sent on entering.
 */
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { SeasonZoneAlert } from '../common/SeasonZoneAlert'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFu2XZAlert extends SeasonZoneAlert {
  static override readonly S_NAME = 'JJCKuaFu2XZAlert'

  protected readonly actid = arena_act.asura

  /**
   * The request carries the teamzl of the moment, and the list is handed on without waiting for an
   * answer.
   */
  protected override entered(): void {
    Tools.cs_data({ t: OZ_NETS.CS_ASURA_FIRST, zhanli: retrv('HeroProxy').teamzl })
    WebTool.web_fight(retrv('JingJiProxy').asurajjc_curlist, { type: 'first' })
  }
}
