/*
 * Decides which targets are open, puts the condition of a closed one into words, and draws a
 * target as a row. The row and the main screen share is_open, so the first choice, the lock and
 * the tap follow one rule. A tap changes nothing here: it sends ZY_CHANGE_ID, and the screen
 * redraws its list.
 */
import { get_hero, get_talent } from '#core/battle/lookup'
import { find_proxy, retrv } from '#core/facade/proxies'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { has_reached, kin_of } from '#spirit/state/catch_rules'
import { is_elite } from '#stage/state/stage_lines'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import skin from './ZhuoYaoRender.skin.xml'

export type Target = Row<'ELFPROCESSCOST'>

export function is_open(target: Target): boolean {
  // Without kin a target needs has_reached alone. With kin it also needs progress on the kin's
  // line or the kin's hero among her own; if CangJingGeProxy is not found, the hero decides.
  const kin = kin_of(target)
  const known = !kin || find_proxy('CangJingGeProxy')?.feizi_tujian_info[kin.line]?.jindu
  return has_reached(target, retrv('GameProxy')) && !!(known || retrv('HeroProxy').get_hero_by_mid(kin.hero))
}

function requirement(target: Target): string {
  const kin = kin_of(target)
  const id = target.stageid
  if (kin) return Tools.format(Lang.zhuoyao001, Tools.get_wh_name(kin.line), get_hero(kin.hero)?.hero_name)
  const { ChapterID, StageName } = ApiTool.getStageNode({ id }) ?? {}
  const line = is_elite(id) ? Lang.elfcy038[1] : ''
  return Tools.format(Lang.zhuoyao05, `${line}${ChapterID}-${retrv('FubenProxy').get_index(id)}\u3000${StageName}`)
}

/** A spirit that she may search for. A grey one tells what opens it. */
export class ZhuoYaoRender extends row(skin)<Target & { chosen: boolean }> {
  override init_render(): void {
    this.oz_evter(this, 'touchTap', () => {
      // The data is read at the tap, because this handler is set up once while the row may be
      // given other data later.
      const { data } = this
      if (data && is_open(data)) Tools.notice(OZ_NOTICE.ZY_CHANGE_ID, { id: data.id, elf_id: data.elf_id })
      else if (data) Tools.float(requirement(data))
    })
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { elf_id, chosen } = this.data
    const open = is_open(this.data)
    this.bg_p.source = `cell-${get_talent(elf_id)}_png`
    this.head_p.source = Tools.get_elf_res(elf_id, 'tx')
    this.on_p.visible = chosen
    this.lock_p.visible = !open
    for (const part of [this.bg_p, this.head_p]) oz_grayfy(part, open)
  }
}
