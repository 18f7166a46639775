import { CardRender } from '#activity/common/CardRender'

/**
 * What is on the cards: the treasures of the palace in their order, and two more. They need no table, so that a game can be
 * tried before anybody logs in.
 */
const FACES = ['vase', 'screen', 'chair', 'kite', 'mooncake', 'mirror', 'lantern', 'foldingfan']

/** A card of the park. */
export class SweetCardRender extends CardRender {
  static override readonly S_NAME = 'SweetCardRender'

  /** Puts one of the eight pictures on its face. */
  picture(card: number): void {
    this.ground_p.source = `prize-${1 + (card % 6)}_png`
    this.frame_p.source = `prize-frame-${1 + (card % 6)}_png`
    this.thing_p.source = `thing-${FACES[card - 1]}_png`
    this.name_t.text = ''
  }
}
