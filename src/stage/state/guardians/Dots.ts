import { retrv } from '#core/facade/proxies'
import { shortage } from '#core/growth/cost'
import { can_step } from '#core/growth/ladder'
import { ApiTool } from '#core/tables/ApiTool'
import { light } from '#core/tools/dots'
import { check_guardz_open, cloth_price } from './conditions'
import { ARMED, beast_colour, beast_row, COLOURS, dyes_for, form_levels } from './lines'

const temple = () => retrv('TempleProxy')
const owned = () => Object.values(temple().guard_infos)

/** The dot of a beast's clothes of one type, or of one of its colours. */
export const looks_dot = (beast: number, type: number): string => `risk_tm_guard_${beast}_zb_${type}`
/** The dot of the door to all weapon forms, and that of one of them. */
export const FORMS_DOT = 'risk_tm_guard_hh'
export const form_dot = (form: number): string => `${FORMS_DOT}_${form}`

/** What waits for her on the screens where beasts are dyed, dressed and armed. */
export class Dots {
  /** Which clothes can be unlocked, and which colours are full. */
  check_zb_red(): void {
    if (!ApiTool.getAPI2('GUARDCLOTH') || !ApiTool.getAPI2('GUARD_COLOR')) return
    const beasts = owned()
    const clothes = Object.values(temple().beast_cloth_info)
    const ready = ApiTool.getAPI('GUARDCLOTH').filter(
      (row) =>
        !temple().beast_cloth_info[row.id] &&
        !!temple().guard_infos[row.guardian_id] &&
        check_guardz_open(row, beasts, clothes) &&
        !shortage(cloth_price(row)),
    )
    for (const { guardian_id, type } of ApiTool.getAPI('GUARDCLOTH'))
      light(
        looks_dot(guardian_id, type),
        ready.some((row) => row.guardian_id === guardian_id && row.type === type),
      )
    for (const beast of beasts)
      if (dyes_for(beast.id).length)
        for (const colour of COLOURS) {
          const { curve, exp } = beast_colour(beast, colour)
          light(looks_dot(beast.id, colour), !beast[`color_lv${colour}`] && exp >= curve.total(1))
        }
  }

  /** Which forms of their weapon can be unlocked or raised. */
  check_hh_red(): void {
    if (!ApiTool.getAPI2('GUARDIAN_HUANHUA') || !ApiTool.getAPI2('GUARDIAN_HUANHUA_LEVEL')) return
    const armed = owned().some(({ id }) => Number(beast_row(id)?.Talent) >= ARMED)
    for (const { id } of ApiTool.getAPI('GUARDIAN_HUANHUA')) {
      const form = temple().beastHuanhuaData.find(({ huanhua_id }) => huanhua_id === id)
      light(form_dot(id), armed && can_step(form_levels(id), form?.level ?? 0), { kept: true })
    }
  }
}
