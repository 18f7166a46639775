import { widget } from '#ui/base/view'
import skin from './InfoSetUI.skin.xml'

/** A setting with its switch. The owner says what a tap really changes. */
export class InfoSetUI extends widget(skin) {
  set_text(text: string): void {
    this.when_ready(() => {
      this.type_t.text = text
    })
  }

  set_data({ open }: { open: boolean }): void {
    this.when_ready(() => {
      this.switch_ui.selected = open
    })
  }
}
