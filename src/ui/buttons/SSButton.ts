import { styled } from '#ui/theme/styled'
import { GameButton } from './GameButton'

/** A button with words: the usual one. Its look is one of the theme's button styles. */
export class SSButton extends GameButton {
  constructor() {
    super()
    styled(this, 'smallSecondary')
  }
}
