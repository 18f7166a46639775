import type { Track } from '#engine/motion/armature'

/** To one side and back within so many frames, slower at both ends. It turns round half way, or at the frame `turned`. */
export const sway = (frames: number, from: number, to: number, turned = frames / 2): Track<number> => [
  [0, from],
  [turned, to, 'both'],
  [frames, from, 'both'],
]
