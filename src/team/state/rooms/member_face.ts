import type { Row } from '#core/names/messages/fields'
import { type Face, face_of } from '#social/state/face'

/** A member of a challenge's room, as everybody else is shown. Her record has names of its own for some fields. */
export const member_face = (member: Row): Face =>
  face_of({ ...member, user_id: member.uid, level: member.user_level, vip: member.user_vip, name: member.user_name })
