import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { FESTIVALS } from '../bloodgoods/feats'
import { blood_acts, favours, heroes_of, is_contained } from './acts'

type BloodRow = Row<'BLOODHERO'>

const activities = () => retrv('Acty2Proxy')

/** Does a cell have that value? It may hold several. */
const has = (cell: unknown, value: Id): boolean => String(cell).split('|').includes(String(value))

/** What other features ask about the activities of the blood lines. */
export class BloodActs {
  /** Those with a record of their own that are listed. */
  get act_arr(): number[] {
    return blood_acts().filter((act) => !is_contained(act) && activities().check_act_open_by_type(act))
  }

  /** The listed one of the container. */
  get act_21(): { act_id: Id } | undefined {
    const act_id = activities().current_act(blood_acts().filter(is_contained))
    return act_id ? { act_id } : undefined
  }

  /** The listed festival among them. */
  get hh_actid(): number {
    return activities().current_act(FESTIVALS) ?? 0
  }

  /** The row of one that can be played and has these values, with all its heroes. */
  get_blood(match: Readonly<Record<string, Id>> = {}, mode = 2): BloodRow | null {
    const rows = ApiTool.getAPI('BLOODHERO')
      .filter(({ act_id }) => activities().check_act_open_by_type(act_id, mode))
      .map((row) => ({ ...row, hero_id: heroes_of(row.act_id).join('|') }))
    const fits = (row: BloodRow) =>
      Object.entries(match).every(([column, value]) => has(row[column as keyof BloodRow], value))
    return rows.find(fits) ?? null
  }

  /** Does one that can be played favour that blood line? */
  favours_line(line: number): boolean {
    const owns = (hero: number) => !!retrv('HeroProxy').get_hero_by_mid(hero)
    return blood_acts().some((act) => activities().check_act_open_by_type(act, 2) && favours(act, line, owns))
  }
}
