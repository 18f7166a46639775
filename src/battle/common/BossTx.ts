import { get_elf } from '#core/battle/lookup'
import { oz_log } from '#core/log'
import { Tools } from '#core/tools/Tools'
import { Picture } from '#engine/pictures/Picture'

/** The head of a hero, monster or spirit; "" when there is none. */
export function head_of(mid: number, skin = 0): string {
  if (get_elf(mid)) return Tools.get_elf_res(mid, 'tx')
  const own = { usedef: false, czn: false }
  return Tools.get_mn_res(mid, 'tx', skin, own) || Tools.get_mn_res(mid, 'monstx', skin, own)
}

/** The head of anybody who fights. */
export class BossTx extends Picture {
  set_avatar(mid: number, { skin = 0 }: { skin?: number | undefined } = {}): void {
    const head = head_of(mid, skin)
    if (!head) oz_log(`未知头像${mid}`)
    this.source = head
  }
}
