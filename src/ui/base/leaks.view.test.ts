/*
 * Opens and closes views many times over and has `findLeaks` count what remains afterwards. A view
 * that registers through its own `oz_` methods must leave nothing, while one that listens to the
 * stage directly must be found, which proves that the count notices a leak at all. Scene changes
 * and the effects in the layer above the game are measured in the same way.
 */
import { beforeEach, expect, test } from 'vitest'
import { OZ_NOTICE } from '#core/names/notices'
import { tween_type } from '#core/names/views'
import { fresh_page } from '#core/testing'
import { fronts } from '#core/tools/fronts'
import { layers } from '#core/views/layers'
import { type ViewClass, views } from '#core/views/registry'
import { app } from '#engine/app'
import { findLeaks } from '#engine/leaks'
import { animations } from '#engine/motion/animations'
import { resources } from '#engine/pictures/resources'
import type { Skin } from '#engine/skin/Skin'
import { openStage, type TestStage, tap } from '#engine/testing'
import { art } from '../../../content/art/art'
import { cast } from '../../../content/art/motion/cast'
import { GeneralEffect } from '../controls/GeneralEffect'
import { type AlertParam, AlertView } from './AlertView'
import { change_scenes } from './measures'
import { OZSimpleMediator } from './OZSimpleMediator'
import { open_game } from './testing'

let stage: TestStage

beforeEach(async () => {
  stage = await openStage()
  fresh_page()
  resources.open(art)
  animations.open(cast)
  await Promise.all([resources.load('thing-vase_png'), animations.load('role1')])
})

/** Uses everything that a view can register. */
class Busy extends AlertView {
  /**
   * None of the callbacks gets to close the view by itself: both timers need 1000 ms, and a round
   * steps only 30 ms before it removes the view.
   */
  static override readonly S_NAME = 'Busy'
  override init_view_by_type(): void {
    super.init_view_by_type()
    this.oz_evter(app.stage, 'resize', this.close_self)
    this.oz_interval(this.close_self, this, 1000)
    this.oz_time(this.close_self, this, 1000)
    this.oz_tween(this, { type: tween_type.breath })
    this.oz_mediator(new OZSimpleMediator(this))
    void this.oz_image('thing-vase_png')
    void this.as_dragon('role1').then((empress) => empress && this.addChild(empress).play('idle'))
    void this.as_spine({ name: 'role1', ani: 'idle' }).then((empress) => empress && this.addChild(empress))
  }
}

/** Forgets that the stage outlives it. */
class Careless extends AlertView {
  static override readonly skin: Skin = { name: '' }
  override init_view_by_type(): void {
    // Registered on the stage directly, so the view has no record of it to undo on leaving, and
    // the stage goes on holding the view through `this`.
    app.stage.on('resize', this.close_self, this)
  }
}

const open_and_close = (Made: new (param: AlertParam) => AlertView) => async () => {
  const alert = stage.stage.addChild(new Made({ param: 'once more' }))
  // Lets the promises for picture and animations settle, so that their results are in the view
  // before it is removed.
  await new Promise((turn) => setTimeout(turn))
  stage.step(30)
  expect(alert.oz_record()).toBe(Made === Busy ? 1 : 0)
  alert.removeSelf()
  stage.step(30)
}

test('a view that uses everything leaves nothing behind', async () => {
  expect(await findLeaks(open_and_close(Busy), 100)).toEqual({})
})

test('one that forgets something is found', async () => {
  // One listener for each of the 100 rounds.
  expect(await findLeaks(open_and_close(Careless), 100)).toEqual({ listener: 100 })
})

test('changing scenes leaves nothing behind', async () => {
  const game = await open_game({})
  const there_and_back = async () => {
    // Two changes, first to TwoScreen and then to OneScreen, so each round ends in the scene where
    // the next one expects to start.
    await change_scenes(2)
    game.step(300)
  }
  expect(await findLeaks(there_and_back, 50)).toEqual({})
})

test('effects above the game go when they have played, also one for each tap', async () => {
  const game = await open_game({ GeneralEffect: GeneralEffect as unknown as ViewClass })
  await views.load('GeneralEffect')
  const { toast_g } = layers()
  const tap_and_rise = () => {
    tap(360, 600)
    fronts.notice(OZ_NOTICE.SHOW_TOP_UI, { type: 'mc', mc: 'sjdh1' })
    // One effect comes from the tap and one from the notice. An effect left over from an earlier
    // round would make the array longer and fail here as well.
    expect(toast_g.children.map((effect) => (effect as GeneralEffect).playing)).toEqual([true, true])
    game.step(3000)
  }
  expect(await findLeaks(tap_and_rise, 3)).toEqual({})
})
