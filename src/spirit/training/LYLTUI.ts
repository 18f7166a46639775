/*
 * Shows the body level of a spirit and lets it be fed, on top of the shared FedLevelUI. standing
 * reads the record and describes level, curve and request; preview and choose build on that
 * description. Feeding a chosen amount goes through LYLTSJConfirmAlert, which sends the same kind
 * of request.
 */
import type { AttrObject } from '#core/battle/attr/keys'
import { getatt } from '#core/battle/attr/strings'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { FedLevelUI, type Standing } from '#hero/common/FedLevelUI'
import { all_gains } from '#hero/common/GainRender'
import { body_line } from '#spirit/state/spirit_lines'

const adds = (level: number): AttrObject => getatt(ApiTool.getAPINode('ELF_BODY_LEVEL', { level })?.att ?? '')

/** The body of a spirit: what it is fed makes it stronger in battle. */
export class LYLTUI extends FedLevelUI<Id> {
  static override readonly S_NAME: string = 'LYLTUI'

  protected standing(id: Id): Standing {
    // A spirit that is no longer found counts as level 0 without experience, so the panel can
    // still be drawn.
    const { body_level: level = 0, body_exp = 0 } = retrv('LingYaoProxy').get_elf_by_id(id) ?? {}
    const line = body_line(body_exp)
    return {
      line,
      level,
      cap: line.curve.top,
      capped: [Lang.h0230, Lang.ly020[3] ?? ''],
      request: (target_level) => ({ t: OZ_NETS.CS_LINGYAO_LINGTI_SJ, elf_id: id, target_level }),
      judge: 'server',
    }
  }

  protected preview(id: Id, capped: boolean): void {
    const { level } = this.standing(id)
    // At the highest level there is no next row to compare with, so just the present gains are
    // shown. Below it, level 3 is set beside level 4.
    this.attr_list.data = all_gains(adds(level), capped ? undefined : adds(level + 1))
    this.sx_b.present = false
  }

  protected choose(id: Id, { level, line, cap }: Standing): void {
    // The window gets the experience as the curve reports it, and the cap so that no higher level
    // can be aimed at.
    Tools.pop_view('LYLTSJConfirmAlert', { id: Number(id), level, exp: line.exp, c_max: cap })
  }
}
