import { retrv } from '#core/facade/proxies'
import { tz_type } from '#core/names/hero'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { is_built, is_locked, popup, type Way, within } from '#ui/base/ways'
import { painted } from '#ui/buttons/picture_key'
import { may_assist } from '../state/lineups'
import { ToolRender } from './ToolRender'
import skin from './TZDLUI.skin.xml'

interface TeamInfo {
  team_id: number
  /** The kind of its editor, where that is not the lineup's id. */
  team_type?: number
  act_id?: number
}

/** The pages of the lineup editor. */
const SPIRITS = 1
const HEROES = 2
/** In the order of `tz_type`. */
const ART = ['helmet', 'orb', 'banner', 'boots', 'sword', 'drum']

function ways({ team_id, team_type = team_id, act_id }: TeamInfo): Way[] {
  const weapons = popup('SpaceWeaponTZAlert', { team_id })
  const net = [{ t: OZ_NETS.CS_ZHENFA_GET_DUILIE, team_arr: team_id }]
  return [
    ...[HEROES, SPIRITS].map((type) => popup('LYaoTeamAlert', { type, team_type, team_id, act_id })),
    popup('ZhenFaTeamAlert', { net, team_type, team_id, act_id }),
    within(MODULE_NAME.speed, popup('TZSpeedView', { team_id })),
    {
      ...weapons,
      enter: () => (retrv('ClothesProxy').get_spaceweapons().length ? weapons.enter() : Tools.float(Lang.spacewp102)),
    },
    popup('TeamZYXZAlert', { team_id }),
  ]
}

/** The tools below a lineup: its heroes, spirits, formation, speeds, weapon and assist team. */
export class TZDLUI extends widget(skin) {
  private team_info: TeamInfo = { team_id: 1 }
  private assists = false
  private readonly bres = ART.map((form) => `thing-${form}_png`)

  override pre_init(): void {
    this.list.renderer = ToolRender
    this.fresh_list()
  }

  set_team_info(team_info: TeamInfo): void {
    this.team_info = team_info
    this.fresh_list()
  }

  /** This lineup may have an assist team. */
  set_type(): void {
    this.assists = true
    this.fresh_list()
  }

  /** Another picture for a tool, if it is painted. */
  set_bres(tool: tz_type, picture: string): void {
    const own = painted(picture)
    if (own) this.bres[tool] = own
    this.fresh_list()
  }

  private fresh_list(): void {
    this.when_ready(() => {
      this.list.data = ways(this.team_info)
        .map((way, key) => ({ ...way, key, art: this.bres[key], name: Lang.lineup_tools[key] }))
        .filter((tool) => is_built(tool) && !is_locked(tool))
        .filter(({ key }) => key !== tz_type.zy || (this.assists && may_assist()))
    })
  }
}
