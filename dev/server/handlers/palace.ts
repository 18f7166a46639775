import type { Handlers } from '../define'
import { profile } from '../profile'
import { rows } from '../rows'
import { corner } from '../World'

/** Her consorts, spread over the palaces. A new role has none. */
const consorts = corner('consorts', (player) => {
  const count = Math.floor(profile(player).user_lv / 8)
  return rows('SYSFZINFO')
    .slice(0, count)
    .map((kind, index) => ({
      id: String(kind.id),
      mid: kind.id,
      name: kind.feizi_name,
      meili: String(kind.charm),
      sex: kind.sex,
      status: 0,
      pet: 3 + index,
      weifen: 13 - (index % 6),
      daishu: kind.daishu,
      palace_id: index % 2,
      xingge: kind.xingge,
      xihao: kind.xihao,
      chushen: kind.chushen,
      skill: [],
      skill_level: [],
    }))
})

export const handlers: Handlers = {
  CS_YXD_DATA({ palace_id = 0 }, { player }) {
    const here = consorts(player).filter((consort) => consort.palace_id === Number(palace_id))
    return {
      ...{
        palace_id: Number(palace_id),
        state: 1,
        extend_max_num: 0,
        hz_kongwei: 4,
        pregnancyAccelerate: 5,
        is_open: 1,
      },
      feizi: here,
      all_id: Object.fromEntries(here.map(({ id, status }) => [id, { status, ill_value: 0 }])),
    }
  },

  CS_HZS_DATA: ({ palace_id = 0, type = 1, page = 1 }) => ({
    palace_id: Number(palace_id),
    type: Number(type),
    page: Number(page),
    extend_max_num: 0,
    zinv_num: 0,
    free_jiasu: 3,
    total1: 0,
    total2: 0,
    total3: 0,
    info1: [],
    info2: [],
    info3: [],
    all_id: {},
  }),
}
