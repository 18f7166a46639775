/*
 * Draws one lamp and decides what a tap on it does. GameProxy.huyao, the evening reached so far,
 * governs both: the lamps up to it are lit, and a value above DAYS means that the evenings are
 * over. It is read again at the tap, so the answer does not depend on the last drawing.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_AVG } from '#core/names/stage'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import { DAYS, DOTS, story_mark } from '../state/evenings/rules'
import skin from './YHJSUI.skin.xml'

/** The lamp of an evening. The first time its story is told before its tasks are shown. */
export class YHJSUI extends row(skin)<{ day: number }> {
  override init_render(): void {
    this.oz_evter(this.lamp_b, 'touchTap', this.open)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { day } = this.data
    // With huyao at 3, lamps 1 to 3 are lit and lamp 4 is not.
    const lit = day <= retrv('GameProxy').huyao
    this.day_t.text = Tools.format(Lang.evening_day, Lang.evening_days[day - 1])
    this.glow_p.visible = lit
    oz_grayfy(this.lamp_b, lit)
    set_tishi(this.lamp_b, Tools.get_tishi(`${DOTS}_${day}`))
  }

  private open(): void {
    if (!this.data) return
    const { day } = this.data
    const { huyao } = retrv('GameProxy')
    // One request serves both ways: it is sent at once if the story has been told, or handed to
    // AVGView with the story. Asking with set: false leaves the mark alone, so a story that is
    // broken off is told again.
    const request = { t: OZ_NETS.CS_HUYAO_DAY_DATA, kaiqi: day }
    // The end has to be asked for first: past the last evening no day is above huyao, and the
    // later branches would open the lamp.
    if (huyao > DAYS) Tools.float(Lang.hd043)
    else if (day > huyao) Tools.float(Tools.format(Lang.yhu002, day))
    else if (!Tools.check_user_locals(story_mark(day), { set: false })) Tools.cs_data(request)
    else Tools.pop_view('AVGView', { type: OZ_AVG.HY, day, request })
  }
}
