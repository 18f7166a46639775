import type { Handlers } from '../define'
import { profile } from '../profile'
import { rows } from '../rows'
import { corner } from '../World'

const SPACE = 100_000

/** Her clothes: suits in the order of the table, one for each ten levels. The last piece of each type is worn. */
const clothes = corner('clothes', (player) => {
  const count = 1 + Math.floor(profile(player).user_lv / 10)
  const suits = [false, true].map((space) => {
    const all = rows('CLOTH').filter(({ id }) => id > SPACE === space)
    return [...new Set(all.map(({ id }) => id % 1000))].slice(0, count)
  })
  const owned = rows('CLOTH').filter(({ id }) => suits[Number(id > SPACE)]?.includes(id % 1000))
  const last = new Map(owned.map(({ id, type }) => [type, id]))
  return owned.map(({ id, type }, place) => ({
    ...{ id: place + 1, cloth_id: id, type: Number(type), worn: last.get(type) === id },
    ...{ dress: 1, jindu: 1, qianghua: 0, colorid: 0, colors: '', color_exp: '0|0|0', color_level: '0|0|0' },
  }))
})

export const handlers: Handlers = {
  CS_CLOTH_DRESSED(_, { player }) {
    const worn = clothes(player).filter((cloth) => cloth.worn)
    return {
      ...{
        data: worn.filter(({ cloth_id }) => cloth_id < SPACE),
        skdata: worn.filter(({ cloth_id }) => cloth_id > SPACE),
      },
      ...{ pet: {}, pet_lq: {} },
    }
  },
  CS_CLOTH_GET_BY_TYPE(_, { player }) {
    const type = [...new Set(clothes(player).map((cloth) => cloth.type))]
    return { type, data: type.map((each) => clothes(player).filter((cloth) => cloth.type === each)), qh_level: 0 }
  },
  CS_PET_INFO: () => ({ data: [] }),
  CS_BZHUANG_INFO: () => ({ state: 0, cardNum: 0, show_id: 0, remain_time: 0 }),
}
