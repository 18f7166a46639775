import { found, leave_out } from '#boot/found'
import { prepare_commands } from '#core/facade/commands'
import type { Feature } from '#core/facade/feature'
import { find_proxy, type Proxies, register_proxy, retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { GuideCommand } from '#core/guide/GuideCommand'
import { GuideProxy } from '#core/guide/GuideProxy'
import { SoundCommand } from '#core/sound/Sound'

function add({ state = {}, command = {} }: Feature): void {
  for (const [name, make] of Object.entries(state) as [keyof Proxies, () => object][])
    register_proxy(name, join(find_proxy(name) ?? {}, make()) as Proxies[typeof name])
  prepare_commands([command])
}

function start(feature: Feature): void {
  if (feature.events) retrv('Acty2Proxy').add_events(feature.events)
  feature.start?.()
}

/** The state of every feature, and which answers and notices change it. Here before anybody enters the game. */
export function add_features(features = found): void {
  register_proxy('GuideProxy', new GuideProxy())
  prepare_commands([SoundCommand, GuideCommand])
  const sound = new Map(Object.entries(features))
  for (const step of [add, start])
    for (const [file, feature] of sound)
      try {
        step(feature)
      } catch (error) {
        sound.delete(file)
        leave_out(file, error)
      }
}
