import { OZ_NETS } from '#core/names/nets'

interface Scene {
  oz_mediator(mediator: { listNotificationInterests(): string[]; handleNotification(): void }): void
}

/** How a hero stands in an event is told only once he is hers: if she wins him while its scene is open, it asks again. */
export function renew_with_heroes(scene: Scene, renew: () => void): void {
  scene.oz_mediator({ listNotificationInterests: () => [OZ_NETS.SC_HERO_NEW], handleNotification: renew })
}
