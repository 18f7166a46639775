import { type ChildRecord, full_name } from './records'

/** What the chat is told of a child on offer. Other clients may show it; this one asks the game server who she is. */
export const told_of = (child: ChildRecord) => ({
  avatar: child.shine_avatar || child.avatar,
  hname: full_name(child),
  meili: child.meili,
  skill: child.skill,
  skill_level: child.skill_level,
  zinv_id: child.id,
  strengthen_lvl: Math.trunc(child.strengthen_level),
  daishu: child.daishu,
  blood_potential: String(child.blood_potential),
})
