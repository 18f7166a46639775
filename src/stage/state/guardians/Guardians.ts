import { keyed } from '#core/keyed'
import type { Replies } from '#core/names/messages'
import { lists } from '#core/tools/lists'
import {
  type GuardClothRecord,
  type GuardEquipRecord,
  type GuardRecord,
  new_guardian,
  type WeaponFormRecord,
} from './records'

/** The guardian beasts that she owns, with all that they wear and carry. */
export class Guardians {
  guard_infos: Record<string, GuardRecord> = keyed()
  beast_cloth_info: Record<string, GuardClothRecord> = keyed()
  beastHuanhuaData: WeaponFormRecord[] = []
  beast_eqiup_infos: GuardEquipRecord[] = []

  init_guardians({ beast, beast_cloth_info, beastHuanhuaData, beastEquipData }: Replies['SC_TEMPLE_MAIN']): void {
    const owned = (beast ?? []).map(({ beast_id, ...sent }) => ({ ...new_guardian(beast_id), ...sent }))
    this.guard_infos = lists.arr2obj(owned, 'id')
    this.beast_cloth_info = lists.arr2obj(beast_cloth_info ?? [], 'cloth_id')
    this.beastHuanhuaData = beastHuanhuaData ?? []
    this.beast_eqiup_infos = beastEquipData ?? []
  }

  /** As power and battles read them. */
  get guardian_side() {
    return {
      guard_info: Object.values(this.guard_infos),
      beast_cloth_info: Object.values(this.beast_cloth_info),
      beastHuanhuaData: this.beastHuanhuaData,
      beast_eqiup_infos: this.beast_eqiup_infos,
    }
  }
}
