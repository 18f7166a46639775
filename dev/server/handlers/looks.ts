import { itemtype } from '#core/names/items'
import type { Handlers, Visit } from '../define'
import { rows } from '../rows'
import { corner } from '../World'

/** Avatar > when it ends. */
const lent = corner('lent_avatars', (): Record<number, number> => ({}))

/** Gives her an avatar for its time, which counts from `since`. The answer shows it. */
export function lend_avatar(visit: Visit, id: number, since: number): void {
  const [own, row] = [lent(visit.player), rows('TXNAME').find((each) => each.id === id)]
  own[id] = Math.max(own[id] ?? 0, since + Number(row?.limit_time))
  visit.say('SC_DATA_AWARD', { awards: [{ type: itemtype.HICON, id, shuliang: 1 }], type: 'add' })
}

export const handlers: Handlers = {
  CS_TOUXIANG_INFO: (_, { player, now }) => ({
    ex_avatar: [1, 2, 3],
    limit_avatar: Object.entries(lent(player))
      .filter(([, end]) => end > now)
      .map(([id, expire_time]) => ({ avatar_id: Number(id), expire_time })),
    ...{ head_frame: [], chat_bubble: [], title_info: [], scene: [1], space_scene: [1] },
    ...{ noble_frame_info: [], grade_frame_info: [] },
  }),
}
