/** How a guardian beast looks, as it is dyed and dressed. */

/** Beasts after this one keep their own colour. */
const LAST_DYED = 5

/** What the names of a beast's pictures end with in a colour. */
export const get_color = (guard: number, colour: number): string =>
  colour > 0 && guard <= LAST_DYED ? `_${colour}` : ''

interface GuardianLook {
  id: number
  /** 1 to 3; 0 is its own. */
  colour?: number | undefined
  /** The ids of what it wears, joined by "|". */
  clothes?: string | undefined
}

const wish = (clothes?: string): string => (clothes ? `?clothes:${clothes.replaceAll('|', ',')}` : '')

/** The name of the animation that is its body. */
export const guardian_body = ({ id, colour = 0, clothes }: GuardianLook): string =>
  `guard${id}${get_color(id, colour)}${wish(clothes)}`

export const guardian_picture = ({ id, colour = 0, clothes }: GuardianLook): string =>
  `guard${id}${get_color(id, colour)}_png${wish(clothes)}`
