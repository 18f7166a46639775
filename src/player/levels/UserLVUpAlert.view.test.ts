/*
 * Opens the level-up pop-up over a battle with a stubbed network and stubbed proxies, closes it in
 * three ways, and checks where the player ends up. FIGHT_OVER is counted from the start, so the
 * count shows both that it waits for the closing and that it comes once. The table supplies the
 * way of closing, the jump flag and the scene expected afterwards.
 */
import { expect, test } from 'vitest'
import { AppConfig } from '#core/config/AppConfig'
import { OZ_NOTICE } from '#core/names/notices'
import { http } from '#core/net/http'
import { stand_in } from '#core/testing'
import { fronts } from '#core/tools/fronts'
import { LayerManager } from '#core/views/LayerManager'
import type { AnyView } from '#core/views/names'
import { clock } from '#engine/clock'
import type { Skin } from '#engine/skin/Skin'
import { BasicView } from '#ui/base/BasicView'
import { loaded, open_game } from '#ui/base/testing'
import { open_content } from '#ui/testing'
import { UserLVUpAlert } from './UserLVUpAlert'

class Scene extends BasicView {
  static override readonly skin: Skin = { name: '' }
}

const go_on = (alert: UserLVUpAlert) => alert.ok_b.emit('touchTap')

// The third row keeps the jump flag on and still expects 'Other': a scene chosen elsewhere wins
// over the jump home.
test.each([
  ['a tap', false, go_on, 'Battle'],
  ['a tap, with a guide waiting at home', true, go_on, 'MainScreen'],
  ['another scene', true, () => fronts.scene_change('Other' as AnyView), 'Other'],
])('closed by %s, it ends the chain of the battle once', async (_, jump_mainscreen, close, scene) => {
  let ends = 0
  const known = { UserLVUpAlert, Battle: Scene, Other: Scene, MainScreen: Scene }
  await open_game(known, [{ [OZ_NOTICE.FIGHT_OVER]: () => ends++ }])
  await open_content()
  // Answers come 10 ticks later on the engine's clock, not inside the call, so callers meet a real
  // gap between request and reply.
  http.send = (_, done) => {
    clock.after(10, () => done('{}'))
    return { abort() {} }
  }
  // The same object stands in user_info under coop_sid, so the expected level 4 can be read from
  // it once the pop-up is open.
  const role = { level: 3 }
  stand_in('GameProxy', { user_info: { 2: role }, coop_sid: 2 })
  stand_in('Acty2Proxy', { check_act_open_by_type: () => false, get_blood: () => null })
  fronts.scene_change('Battle' as AnyView)
  fronts.pop_view('UserLVUpAlert', { oldlv: 3, newlv: 4, oldtl: 1, newtl: 31, jump_mainscreen })
  await loaded()
  const alert = LayerManager.popedView.get('UserLVUpAlert') as UserLVUpAlert
  expect([alert.level_t.text, alert.open_t.text, role.level, ends]).toEqual(['4级', '英雄装备', 4, 0])
  close(alert)
  await loaded()
  expect([AppConfig.CURR_SCENE_ID, ends]).toEqual([scene, 1])
})
