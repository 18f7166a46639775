import { AppConfig } from '#core/config/AppConfig'
import { OZ_COMMON } from '#core/names/common'
import { scene_type } from '#core/names/modules'
import { text_of } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { widget } from '#ui/base/view'
import { go, scene, type Way } from '#ui/base/ways'
import { BUILDINGS, leads_in, waits } from '#ui/hub/buildings'
import type { HomeEntry } from './entry'
import skin from './MainTabMenu.skin.xml'
import { PlateRender } from './PlateRender'

const HUBS: Record<string, Way> = {
  risk: scene('JingChengScreen'),
  xuxiu: { to: 'XXiuNewScreen', enter: () => Tools.jump(scene_type.pick) },
  huangyu: scene('HYMainScreen'),
  palace: scene('PalaceScreen'),
}

/** The city is not lit for buildings that would only refuse her, and masters and pupils have an icon of their own. */
const city_lit = (): boolean => BUILDINGS.filter(waits).some(leads_in)

const lit = (name: string): boolean => (name === 'risk' ? city_lit() : !!Tools.get_tishi(name))

function to_entry(name: string): HomeEntry[] {
  const hub = HUBS[name]
  if (!hub || !Tools.check_fun_open(name, false)) return []
  const art = name === 'xuxiu' && Tools.shh ? 'xyxxuxiu' : name
  return [{ art, name: text_of(`home_entries.${name}`), ts: lit(name), ...hub }]
}

/** The hubs that `MAIN_TAB` lists. */
export class MainTabMenu extends widget(skin) {
  override pre_init(): void {
    this.tab_list.renderer = PlateRender
    this.oz_evter(this.tab_list, 'itemTap', this.onTabChange)
    this.fresh_tab()
  }

  /** Outside the home screen it keeps what it shows. */
  fresh_tab(): void {
    if (AppConfig.CURR_SCENE_ID === 'MainScreen') this.tab_list.data = OZ_COMMON.MAIN_TAB.flatMap(to_entry)
  }

  private onTabChange({ item }: ListEvent<HomeEntry>): void {
    if (item) go(item)
  }
}
