import { call_external } from './external'

/** Why the game does not go on by itself. The page knows what to do: `boot/recover.ts`. */
export type Fault =
  /** A file of the game has not come: perhaps there is a new version, and this one's are gone. */
  | 'gone'
  /** Nothing can be drawn, or no longer. After a crash of the GPU a new page can. */
  | 'blank'
  /** She has logged out, was told that only a new page helps, or has tapped the page's own button. */
  | 'asked'
  /** One view after the other lacks a file, and she tries again. Without a line she keeps the game. */
  | 'vain'

export const recover = (fault: Fault): void => void call_external('oz_recover', fault)
