import { role_type, target_type } from '#core/battle/enums'
import type { Id, RoleRecord } from '#core/battle/record'
import { PreAttack } from '../attack/begin'
import type { Entry } from '../attack/records'
import { die_clean } from '../hit/leave'
import { attributes } from '../roles/attributes'
import { init_hero } from '../roles/build'
import { cchang, dchang } from '../roles/field'
import { isDead, removeSlot } from '../roles/table'
import type { Battle, Role } from '../state'

const { mayflytemp, hstemp, lysz, zdbeast, spacehero } = target_type
const DEPUTIES = [mayflytemp, hstemp, lysz, zdbeast, spacehero]

interface Deputy {
  /** Each kind has one id a side: the next of a kind takes the place of the one before. */
  id: (typeof DEPUTIES)[number]
  mid: number
  /** Its own attributes and looks; everything else is as its owner has it now. */
  own: Partial<RoleRecord>
  /** Nobody sees it, and its owner stays. */
  unseen?: boolean
  /** Once it is there, and before it strikes. */
  before?: (deputy: Role) => void
}

/** Somebody strikes one blow in another's place, and with her attributes. */
export function stand_in(b: Battle, owner: Role, entry: Entry, { id, mid, own, unseen, before }: Deputy): void {
  const sign = owner.hero_id > 0 ? 1 : -1
  const record = {
    ...attributes(b, owner),
    LUCKY: 0,
    mid,
    hero_id: sign * id,
    pos_id: owner.hero_info.pos_id ?? 0,
    roletype: unseen ? role_type.hs : role_type.hsrole,
    hide: unseen ?? false,
    skill_list: [],
    mpmax: 0,
    ...own,
  }
  const deputy = init_hero(b, record, sign, 'deputy')
  if (!deputy) return
  deputy.own.owner = owner.hero_id
  if (!unseen) cchang(b, owner)
  before?.(deputy)
  const skill = entry.skill_info
  const struck = skill ? { ...entry, skill_info: { ...skill, hero_id: deputy.hero_id } } : entry
  b.attack = PreAttack(b, deputy, { ...struck, hero_id: deputy.hero_id, owner: owner.hero_id })
}

/** Before anybody else's turn the deputies are gone, whatever became of their blow, and their owners are back. */
export function send_home(b: Battle): void {
  for (const id of DEPUTIES) for (const sign of [1, -1]) leave(b, b.ix.roles.get(sign * id))
}

function leave(b: Battle, deputy: Role | undefined): void {
  if (!deputy) return
  die_clean(b, deputy)
  removeSlot(b, deputy.hero_id)
  const owner = b.ix.roles.get(deputy.own.owner as Id)
  if (owner && !isDead(owner) && !owner.inchang && !owner.dc_wait) dchang(b, owner)
}
