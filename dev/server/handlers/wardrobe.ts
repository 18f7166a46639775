import type { Handlers } from '../define'
import { is_resident, shuffled } from '../others'
import { profile } from '../profile'
import { rows } from '../rows'
import { corner, type Player } from '../World'

const SPACE = 100_000

/**
 * Her clothes: suits in the order of the table, one for each ten levels. The last piece of each type is worn.
 * A resident has only the suit that she wears.
 */
const clothes = corner('clothes', (player) => {
  const count = 1 + Math.floor(profile(player).user_lv / 10)
  const suits = [false, true].map((space) => {
    const all = rows('CLOTH').filter(({ id }) => id > SPACE === space)
    const ids = [...new Set(all.map(({ id }) => id % 1000))]
    return is_resident(player) ? shuffled(ids, player.user_id).slice(0, 1) : ids.slice(0, count)
  })
  const owned = rows('CLOTH').filter(({ id }) => suits[Number(id > SPACE)]?.includes(id % 1000))
  const last = new Map(owned.map(({ id, type }) => [type, id]))
  return owned.map(({ id, type }, place) => ({
    ...{ id: place + 1, cloth_id: id, type: Number(type), worn: last.get(type) === id },
    ...{ dress: 1, jindu: 1, qianghua: 0, colorid: 0, colors: '', color_exp: '0|0|0', color_level: '0|0|0' },
  }))
})

/** What she wears, as she and others are told. */
export function dress(player: Player) {
  const worn = clothes(player).filter((cloth) => cloth.worn)
  const [data, skdata] = [false, true].map((space) => worn.filter(({ cloth_id }) => cloth_id > SPACE === space))
  return { data, skdata, pet: {}, pet_lq: {} }
}

export const handlers: Handlers = {
  CS_CLOTH_DRESSED: (_, { player }) => dress(player),
  CS_CLOTH_GET_BY_TYPE(_, { player }) {
    const type = [...new Set(clothes(player).map((cloth) => cloth.type))]
    return { type, data: type.map((each) => clothes(player).filter((cloth) => cloth.type === each)), qh_level: 0 }
  },
  CS_PET_INFO: () => ({ data: [] }),
  CS_BZHUANG_INFO: () => ({ state: 0, cardNum: 0, show_id: 0, remain_time: 0 }),
}
