import type { Num } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'

interface Friend {
  user_id: Num
  name: string
  /** How they are tied to her. */
  guanxi?: number
}

/** Ends a friendship, once she has confirmed it. Her companion can't be removed. */
export function remove_friend({ user_id, name, guanxi = 0 }: Friend): void {
  if (Tools.check_guanxi(guanxi, 'tongpao')) Tools.float(Lang.hy114)
  else
    Tools.ask_first(
      Tools.setStrColor(Lang.hy020, [name, Lang.friend_list]),
      { t: OZ_NETS.CS_FRIEND_REMOVE, to_id: user_id },
      { danger: true },
    )
}
