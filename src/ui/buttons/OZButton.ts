import { BButton } from './BButton'

/** A picture with another one on it. In a layout, `label` is both keys: "face|overlay". */
export class OZButton extends BButton {
  override get label(): string {
    return super.label
  }

  override set label(keys: string) {
    const [face = '', over] = keys.split('|')
    this.set_ssres(face, over)
  }
}
