/*
 * Shows one secret map with its countdown, or a chest once the deadline has come. When the
 * countdown ends it hands itself the same deadline again, which changes the picture.
 */
import type { SecretMap } from '#core/names/messages/games'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import skin from './MiBaoCBTUI.skin.xml'
import { map_picture } from './pictures'

export class MiBaoCBTUI extends widget(skin) {
  set_data({ deadline }: SecretMap): void {
    this.when_ready(() => {
      const open = deadline <= Tools.s_time
      this.chest_p.source = open ? 'thing-chest_png' : map_picture()
      this.time_t.set_data({
        until: deadline,
        text: (seconds) => Tools.format_second(seconds, { full: 2 }),
        over: Lang.map_open,
        // set_data reads nothing but the deadline, so an object with that alone is enough.
        done: () => this.set_data({ deadline } as SecretMap),
      })
    })
  }
}
