import { ApiTool, type Row } from '#core/tables/ApiTool'
import { buildings_of, type Cities, top_level } from './rules'

/** A building, or its free lot. */
export interface CityUnit {
  id: number
  map_id: number
  /** Its middle; y counts from the foot of the map. */
  x: number
  y: number
  area: number
  /** 0 before it is built. */
  lv: number
  max_level: number
  type: number
  flower: number
}

/** All lots of a city, with what somebody has built there. */
export const units_of = (map: Row<'CITYMAP'>, city: Cities[string] = {}): CityUnit[] =>
  buildings_of(map).map((id) => {
    const { building_xy = '1#1#1', type = 1 } = ApiTool.getAPINode('CITYBUILD', { id }) ?? {}
    const [x = 1, y = 1, area = 1] = building_xy.split('#').map(Number)
    const { level: lv = 0, flower = 0 } = city[id] ?? {}
    return { id, map_id: map.id, x, y, area, lv, type, flower, max_level: top_level(id, lv) }
  })
