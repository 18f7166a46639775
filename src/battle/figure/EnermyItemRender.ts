import { HeroItemRender } from './HeroItemRender'

/** A combatant of the other side. */
export class EnermyItemRender extends HeroItemRender {
  static override readonly S_NAME: string = 'EnermyItemRender'
  override readonly dir = -1
}
