import type { Feature } from '#core/facade/feature'
import { fronts } from '#core/tools/fronts'

const act_app = 900

/** The gift for those who fetch the game from a store. */
export const feature: Feature = {
  events: [{ acts: [act_app], enter: ({ showExtra }) => fronts.pop_view('ActyApp', { award: showExtra }) }],
}
