/** A duel that can be watched again. */
export interface Duel {
  id: number
  update_time: number
  total_score: number
  win_user_id: number
  user_id1: number
  user_id2: number
  name1: string
  name2: string
  avatar1: number
  avatar2: number
  frame_id1: number
  frame_id2: number
  zhanli1: number
  zhanli2: number
  /** By user id: with which career she fought. */
  career: Record<string, { career_id: number; level: number }>
}
