import { forget_all } from '#core/net/throttle'
import { load_tools } from '#core/tools/Tools'
import { clock } from '#engine/clock'
import { fetch_rest } from '#ui/home/support'
import { enter_game } from '../server/playing'

/** A member enters the game on the open page, and waits until all features have their state. She may do so again. */
export async function come_home(member: string): Promise<void> {
  await load_tools()
  forget_all()
  enter_game(member)
  let complete = false
  void fetch_rest().then(() => {
    complete = true
  })
  while (!complete) {
    clock.step(500)
    await new Promise((done) => setTimeout(done, 0))
  }
}
