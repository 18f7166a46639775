/*
 * Follows taps to where they lead without letting a view open. `stay` puts recorders in place of
 * the two LayerManager calls that show pop-ups and screens, and returns a function that runs one
 * deed, waits for the game to settle and answers with a view's name, a toast, an empty name or
 * nothing. The first test sends it the ways from three tables and the listed events; the second
 * touches the red dots of a scene. There the scene is opened before `stay` is called, so the
 * recorders see just the taps.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { get_way } from '#core/names/items'
import { scene_type } from '#core/names/modules'
import { OZ_NOTICE } from '#core/names/notices'
import { xztask_type } from '#core/names/social'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import { views } from '#core/views/registry'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { reach, shown, within } from '#dev/member/screen'
import { TASK_WAYS } from '#social/companion/task_ways'
import { go } from '#ui/alerts/ways'
import { find_dot } from '#ui/buttons/red_dot'

/** Lets her ask for views without opening them. Answers to which one a deed leads: an empty name when there is none yet. */
function stay(game: Game): (deed: () => void) => Promise<string | undefined> {
  // Undefined while no view has been asked for; an empty string once one was asked for that the
  // registry does not have. The tests tell these two apart.
  let asked: string | undefined
  const ask = (name: string) => {
    asked = views.has(name) ? name : ''
  }
  game.watch.borrow(LayerManager, { pre_pop: ({ name }) => ask(name), pre_screen: ask })
  return async (deed) => {
    // Cleared for each deed; otherwise a deed that asks for nothing would answer with the name
    // from the deed before.
    asked = undefined
    game.page.hush()
    deed()
    await game.settle()
    // The toast Lang.p0006, which `go` shows for a way with nothing at its end, counts as an empty
    // name. Without a view, the first toast is the answer, so a way that says why it is closed is
    // not silent.
    return game.page.floats().includes(Lang.p0006) ? '' : (asked ?? game.page.floats()[0])
  }
}

type Deeds = [name: string, deed: () => void][]
/** Names to which nothing leads. */
const NOWHERE = ['login_day', 'zxd']
/**
 * A numeric enum also maps its numbers back to names: `{ A: 3 }` has the entries ['A', 3] and
 * ['3', 'A']. The check for a number keeps the first and drops the second.
 */
const all = (names: object, lead: (value: number) => void): Deeds =>
  Object.entries(names).flatMap(([name, value]) =>
    typeof value === 'number' && !NOWHERE.includes(name) ? [[name, () => lead(value)]] : [],
  )

test.each(['m1', 'top1'])('every way tells %s where it leads, or why it is closed', async (who) => {
  const game = await enter(who)
  const follow = stay(game)
  const events = retrv('Acty2Proxy')
  const rows = events.listed_runs().flatMap(({ id }): Deeds => {
    const row = events.find_row(id)
    return row ? [[id, () => events.enter_acty(row)]] : []
  })
  const silent: string[] = []
  const unbuilt: string[] = []
  for (const [name, deed] of [
    ...all(scene_type, Tools.jump),
    ...all(get_way, (way) => go({ way, ext: 901, s_id: 901 })),
    ...all(xztask_type, (task) => TASK_WAYS[task]?.()),
    ...rows,
  ]) {
    // One at a time, because all deeds write to the same `asked`.
    const found = await follow(deed)
    if (found === undefined) silent.push(name)
    if (found === '') unbuilt.push(name)
  }
  expect({ silent, unbuilt }).toEqual({ silent: [], unbuilt: [] })
})

test.each(['MainScreen', 'JingChengScreen', 'PalaceScreen', 'ActyScreen', 'FubenScreen', 'TeamScreen'] as const)(
  'every red dot of %s leads somewhere, when all are lit',
  async (scene) => {
    const game = await enter('top1')
    // Lights every dot that asks the proxy, whatever the state of the player.
    game.watch.borrow(retrv('DataProxy'), { get_tishi: () => 1 })
    await game.open(scene)
    Tools.notice(OZ_NOTICE.NEW_XIAOHONGDIAN)
    await game.settle()
    const follow = stay(game)
    const dotted = shown()
      .flatMap(within)
      .filter((node) => find_dot(node)?.visible)
    const refused: string[] = []
    for (const node of dotted) {
      // Nodes without a point to touch are passed over, and a tap that asks for no view is
      // accepted; only an empty name is a refusal.
      const point = reach(node)
      if (point && (await follow(() => game.touch_at(point))) === '') refused.push(node.name)
    }
    // With no dots found the list of refusals would be empty too, so more than two must have been
    // there.
    expect([dotted.length > 2, refused]).toEqual([true, []])
  },
)
