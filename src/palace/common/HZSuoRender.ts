/*
 * Decides what a child's card says and where a tap on it leads. The badge comes from the first
 * state that fits, in a fixed order, and the treasure depends on the scene that is open. A tap
 * first settles a name or title still due through `ask_for_need`, and only when nothing is due
 * does it change to the child's own scene.
 */
import { AppConfig } from '#core/config/AppConfig'
import { Main } from '#core/Main'
import { hz_zt } from '#core/names/palace'
import { Lang, text_of } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { colors } from '#ui/theme/colors'
import { BUSY, check_hz_jieyuan, treasure_of } from '../state/busy'
import { growth_end, next_need } from '../state/childhood'
import { type ChildRecord, is_small } from '../state/records'
import { type Badge, FeiziRender } from './FeiziRender'

/** Opens the pop-up for the name or the title that it waits for. False if it waits for neither. */
export function ask_for_need(child: ChildRecord): boolean {
  // A child who passes `check_sisheng` is never asked for a name or title here, so the result is
  // false for it.
  const need = Tools.check_sisheng(child) ? undefined : next_need(child)
  if (need === 'name') Tools.pop_view('HzEditPop', { type: 1, data: child })
  else if (need === 'title') Tools.pop_view('ZinvGrowup', Number(child.id))
  else return false
  return true
}

/** A child's card in the quarters and in the imperial garden. */
export class HZSuoRender extends FeiziRender<ChildRecord> {
  static override readonly S_NAME: string = 'HZSuoRender'

  protected override treasure(child: ChildRecord): number {
    // Elsewhere the 0 leaves the treasure picture empty.
    return AppConfig.CURR_SCENE_ID === 'HZSuoScreen' ? treasure_of(child) : 0
  }

  protected override check_property(child: ChildRecord): TextRun[] {
    return is_small(child) ? [{ text: Lang.hzs106, style: { textColor: colors.gold } }] : super.check_property(child)
  }

  protected override check_djs(child: ChildRecord): Badge | undefined {
    const { zhuangtai, sex, sisheng, is_associated } = child
    // The order is the priority, since the first match returns: a child who is both growing and
    // ill shows the growth countdown, and the illness only once `growth_end` has passed.
    if (growth_end(child) > Tools.s_time) return { text: Lang.child_growing, until: growth_end(child) }
    // `check_hz_jieyuan` is added to the present time because `until` is a point in time, not a
    // duration.
    if (BUSY.offer(child)) return { text: Lang.child_proposed, until: Tools.s_time + check_hz_jieyuan(child) }
    if (BUSY.ill(child)) return { text: text_of(`hzsb${zhuangtai}`) }
    if (BUSY.linked(child)) return { text: Lang.gltxtlist[is_associated[1] ?? 0] }
    if (zhuangtai === hz_zt.xiaoer_jieyuan) return { text: Lang.child_proposed }
    if (zhuangtai === hz_zt.baby) return { text: sex === 1 ? Lang.hzs03 : Lang.hzs04 }
    return sisheng && sisheng === Number(Main.USER_ID) ? { text: Lang.child_own } : undefined
  }

  protected override render_click(child: ChildRecord): void {
    // The scene is tested first, so inside HzHudongScreen a tap opens no pop-up either. Elsewhere
    // `ask_for_need` has already opened one when it returns true, and the scene must then stay.
    if (AppConfig.CURR_SCENE_ID === 'HzHudongScreen' || ask_for_need(child)) return
    Tools.scene_change('HzHudongScreen', child)
  }
}
