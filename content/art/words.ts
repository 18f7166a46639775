/*
 * Builds, for one sex, a record from each word of a look to the list whose keys it may take. The
 * lists come straight from the modules of the parts, so a key added there is a choice here too.
 * Just `hair` and `crown` depend on the sex given, and `sex` itself takes its choices from the
 * keys of HAIR.
 */
import { CREATURES } from './creatures/creature'
import { EMBLEMS } from './paper'
import { CROWN } from './people/crowns'
import { AGES, BROWS, EYES, FACES, FRINGES, MOODS, SIGNS, TEMPERS } from './people/faces'
import { BEARD, HAIR } from './people/hair'
import { PROPS } from './people/hands'
import { JEWELS } from './people/jewels'
import { HAIR_COLOURS, SCHEMES, type Sex, SKINS } from './people/look'
import { MAKEUPS } from './people/makeup'
import { MASKS } from './people/masks'
import { BUILDS, POSES } from './people/model'
import { ROBES } from './people/robes'
import { COATS, VEILS } from './people/wraps'

/**
 * Choices are read from keys, so these numbers merely fill a place, like the 0 of `beard: false`
 * and `calm`.
 */
const YES_OR_NO = { true: 1, false: 0 }

/** All that the column `look` can say: each word's choices are the keys of its list. */
export const vocabulary = (sex: Sex): Record<string, object | undefined> => ({
  sex: HAIR,
  build: BUILDS,
  pose: POSES,
  robe: ROBES,
  scheme: SCHEMES,
  emblem: EMBLEMS,
  prop: PROPS,
  hair: HAIR[sex],
  hairColour: HAIR_COLOURS,
  fringe: FRINGES,
  crown: CROWN[sex],
  crownTone: SCHEMES,
  propTone: SCHEMES,
  jewel: JEWELS,
  jewelTone: SCHEMES,
  makeup: MAKEUPS,
  mask: MASKS,
  veil: VEILS,
  veilTone: SCHEMES,
  coat: COATS,
  coatTone: SCHEMES,
  face: FACES,
  skin: SKINS,
  age: AGES,
  temper: TEMPERS,
  eyes: EYES,
  brows: BROWS,
  beard: { ...BEARD, false: 0 },
  sign: SIGNS,
  mark: YES_OR_NO,
  mood: { ...MOODS, calm: 0 },
  form: CREATURES,
  boss: YES_OR_NO,
})
