import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Replies } from '#core/names/messages'
import { lists } from '#core/tools/lists'
import type { GuardClothRecord, GuardEquipRecord, WeaponFormRecord } from './records'

/** What her guardian beasts wear and carry. */
export class Possessions {
  beast_cloth_info: Record<string, GuardClothRecord> = keyed()
  beastHuanhuaData: WeaponFormRecord[] = []
  beast_eqiup_infos: GuardEquipRecord[] = []

  init_possessions({ beast_cloth_info, beastHuanhuaData, beastEquipData }: Replies['SC_TEMPLE_MAIN']): void {
    this.beast_cloth_info = lists.arr2obj(beast_cloth_info ?? [], 'cloth_id')
    this.beastHuanhuaData = beastHuanhuaData ?? []
    this.beast_eqiup_infos = beastEquipData ?? []
  }

  /** Her beasts and all that is theirs, as power and battles read it. */
  get guardian_side() {
    return {
      guard_info: Object.values(retrv('TempleProxy').guard_infos),
      beast_cloth_info: Object.values(this.beast_cloth_info),
      beastHuanhuaData: this.beastHuanhuaData,
      beast_eqiup_infos: this.beast_eqiup_infos,
    }
  }
}
