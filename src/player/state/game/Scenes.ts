/*
 * Keeps the backgrounds in use at home and in space, with the lists of those unlocked for each,
 * and updates them from server answers. Both unlock answers end in one shared step that passes on
 * the cost, extends the right list and refreshes the views. A change of place only stores the new
 * id and tells the player.
 */
import { find_proxy } from '#core/facade/proxies'
import type { Told } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { answer, entry_by_state } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { state_changed } from '#core/views/changed'
import { SPACE } from '../looks'
import { home_scene, space_scene } from './outcomes'

/** The places behind the player, at home and in space. */
export class Scenes {
  user_scene = 1
  user_space_scene = 1
  ex_scene: number[] = []
  space_scene: number[] = []

  /** The places in space that she owns, also those that are free. */
  get has_scene(): number[] {
    const free = (ApiTool.getAPINodes('SCENE', { type: SPACE }) ?? []).filter(({ unlock_cost }) => !unlock_cost)
    // The set drops a place that is both unlocked and free: [3, 5] with 1 and 3 free gives [3, 5,
    // 1].
    return [...new Set([...this.space_scene, ...free.map(({ id }) => id)])]
  }

  duihuan_bg = answer<'SC_DH_BG'>({
    [home_scene.bad]: 'err01',
    [home_scene.short]: 'err01',
    [home_scene.owned]: 'err01',
    // The place is taken from the request, not from the answer.
    [home_scene.done]: (_, { request }) => this.#unlock(request.id, 'ex_scene'),
  })

  duihuan_skbg = answer<'SC_DH_SKBG'>({
    [space_scene.done]: (_, { request }) => {
      fronts.float(Lang.scene05[0])
      this.#unlock(request.id, 'space_scene')
    },
    other: entry_by_state('scene05'),
  })

  /** An answer without a scene has changed nothing. */
  change_bg({ id }: Told<'SC_CHANGE_BG'>): void {
    if (!id) return
    this.user_scene = id
    fronts.close_pop('UserSceneDetail')
    fronts.pop_view('SceneAlert', { id, t: OZ_NETS.CS_CHANGE_BG })
  }

  change_skbg({ id }: Told<'SC_CHANGE_SKBG'>): void {
    if (!id) return
    this.user_space_scene = id
    fronts.close_pop('UserSceneDetail')
    fronts.float(Lang.tx049)
  }

  #unlock(id: unknown, list: 'ex_scene' | 'space_scene'): void {
    const row = ApiTool.getAPINode('SCENE', { id: Number(id) })
    // An id without a row in SCENE stops here, before any cost is passed on or the list grows.
    if (!row) return
    awards.check_xh(awards.get_award(row.unlock_cost))
    this[list] = [...this[list], row.id]
    fronts.float(Lang.pick019)
    state_changed()
    fronts.fresh_view(true, 'UserSceneDetail')
    find_proxy('HeroProxy')?.addzl?.()
  }
}
