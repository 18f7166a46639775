import { dark, EMBLEMS, type Emblem, entry, GOLD, seeded } from '../paper'
import type { MOODS } from './faces'
import { FINE_HAIR } from './finery'
import { BEARD, HAIR } from './hair'

export type Sex = 'woman' | 'man' | 'child'
export type Mood = 'calm' | keyof typeof MOODS

/** What somebody looks like, in words; `words.ts` lists those that can be drawn. */
export interface Look {
  sex: Sex
  build: string
  robe: string
  scheme: string
  emblem: string
  hair: string
  crown: string
  skin: string
  hairColour: string
  eyes: string
  brows: string
  /** Wears the emblem on her forehead. */
  mark: boolean
  beard: string | false
  face: string
  age: string
  temper: string
  fringe?: string
  sign?: string
  /** Shown in the poses that hold something, and in battle. */
  prop: string
  /** What only the empress's wardrobe says. A tone is the scheme of that one piece. */
  hairTone?: string
  crownTone?: string
  propTone?: string
  jewel?: string
  jewelTone?: string
  makeup?: string
  mask?: string
  veil?: string
  veilTone?: string
  coat?: string
  coatTone?: string
  mood: Mood
  pose: string
  /** Stands before the ring and flags of a boss. */
  boss?: boolean
  /** Turns head and arms, never the collar. */
  faces?: 'left' | 'right'
  /** Paints the ground behind half figures and heads. */
  ground?: boolean
}

// robe, trimming, what is worn below, accent, ground behind a portrait
export const SCHEMES: Record<string, [string, string, string, string, string]> = {
  vermilion: ['#C4321F', '#F4E3C3', '#EDBB7C', '#2F7F74', '#4A1B3A'],
  plum: ['#7A2C5C', '#F3D9BF', '#E8A98F', '#D49A3E', '#D9A48C'],
  jade: ['#2F7F74', '#F4E6CB', '#E4E7CC', '#C4321F', '#C9705A'],
  indigo: ['#33508A', '#EDE3CF', '#A9C6CC', '#C8452F', '#8FB0B5'],
  apricot: ['#DF8646', '#F9EAD0', '#F8DFB6', '#7A2C4C', '#5A2A4A'],
  rose: ['#CF6176', '#F9E7D6', '#F7D6C8', '#2F6F6A', '#2F5F62'],
  ink: ['#41344F', '#DCC8A6', '#9A86A0', '#B9382A', '#B08A5A'],
  celadon: ['#86B49C', '#F7EEDB', '#F3ECD6', '#8A3558', '#6B2F50'],
  amber: ['#C78A2B', '#F8E8C8', '#7C2434', '#2B5F70', '#274F5C'],
  wisteria: ['#8668AD', '#F4E6DA', '#E6D6EA', '#DB9C3E', '#E0B46A'],
  snow: ['#F0E5D3', '#BD4556', '#C7D8D3', '#37506E', '#37506E'],
  lake: ['#21606C', '#EADFC4', '#D98E6A', '#E0B057', '#B9573F'],
  wood: ['#A9713F', '#F0D9AE', '#5E3D3A', '#2F7F74', '#2F5F62'],
  gold: ['#E3B45C', '#FBF0D6', '#B9382A', '#B9382A', '#5A2A4A'],
  stone: ['#8F9296', '#E3DFD4', '#5C6470', '#3F7F63', '#B9573F'],
  pearl: ['#EFE4DA', '#FBF4E8', '#E6D8CE', '#DDB8B0', '#8A6A7A'],
  blush: ['#E8879A', '#FDF1E6', '#FAD9D6', '#6FAE98', '#7A2C5C'],
  peacock: ['#17787C', '#F3E2B4', '#BFE0D2', '#3FA386', '#27408A'],
  midnight: ['#2E2F6E', '#EFE6F2', '#A99AD8', '#7FB2DC', '#E0B46A'],
  ice: ['#7FB2DC', '#FBF6EE', '#E2EEF4', '#4A6CA8', '#33508A'],
  crimson: ['#A51E36', '#F8DFA8', '#F3C9A0', '#1F5F7C', '#E0B46A'],
  lagoon: ['#3C9FB0', '#FDF1E6', '#D6EFE8', '#EE8672', '#21606C'],
  orchid: ['#B0609F', '#FBEDE6', '#F0D6EA', '#5B4A9C', '#E0B46A'],
}
/** Their accent is gold already, so what is laid into it is dark. */
const GOLDEN = ['plum', 'wisteria', 'lake']
export const SKINS: Record<string, [string, string]> = {
  fair: ['#F8E3CC', '#E6B99C'],
  warm: ['#F5D9BD', '#DFAC8C'],
  tan: ['#EBC6A3', '#CF9878'],
  deep: ['#C99670', '#A8714F'],
  frost: ['#DCE9EC', '#A9C6CC'],
  ink: ['#9A8CB4', '#71628F'],
}
export const HAIR_COLOURS: Record<string, [string, string]> = {
  black: ['#2B1830', '#5A3558'],
  blue: ['#26203A', '#4D4A70'],
  brown: ['#4A2320', '#7E4638'],
  white: ['#D8D0D0', '#F7F2EE'],
  grey: ['#857C8A', '#B9B4BE'],
  red: ['#8E3422', '#C4653A'],
}

export interface Colours {
  main: string
  trim: string
  under: string
  accent: string
  ground: string
  mainDark: string
  underDark: string
  accentDark: string
  inlay: string
  skin: string
  skinDark: string
  hair: string
  hairLit: string
  emblem: Emblem
  /** Of stones, petals and ribbons, where a piece has a tone of its own. */
  gem?: string
}

export function colours({
  scheme,
  skin,
  hairColour,
  hairTone,
  emblem,
}: Pick<Look, 'scheme' | 'skin' | 'hairColour' | 'hairTone' | 'emblem'>): Colours {
  const [main, trim, under, accent, ground] = entry(SCHEMES, scheme)
  const [fair, fairDark] = entry(SKINS, skin)
  const dye = hairTone && entry(SCHEMES, hairTone)[0]
  const [hair, hairLit] = dye ? [dark(dye), dye] : entry(HAIR_COLOURS, hairColour)
  return {
    main,
    trim,
    under,
    accent,
    ground,
    mainDark: dark(main),
    underDark: dark(under, 0.16),
    accentDark: dark(accent),
    inlay: GOLDEN.includes(scheme) ? dark(main, 0.2) : GOLD,
    skin: fair,
    skinDark: fairDark,
    hair,
    hairLit,
    emblem: entry(EMBLEMS, emblem),
  }
}

// What each sex may draw from; a name given twice comes twice as often.
const WARDROBE = {
  woman: {
    robe: ['court', 'court', 'dance', 'dance', 'wound', 'armour'],
    crown: ['phoenix', 'flower', 'pins', 'comb', 'ribbon', 'jewel'],
    prop: ['fan', 'lotus', 'branch', 'parasol', 'lantern', 'flute', 'ruyi'],
    face: ['oval', 'oval', 'round', 'sharp'],
    eyes: ['phoenix', 'doe', 'long', 'droop'],
    brows: ['willow', 'willow', 'moth', 'straight'],
  },
  man: {
    robe: ['official', 'official', 'scholar', 'scholar', 'armour', 'tunic'],
    crown: ['coronet', 'official', 'scholar', 'band', 'straw', 'fur'],
    prop: ['scroll', 'fan', 'flute', 'ruyi', 'branch', 'sword'],
    face: ['firm', 'firm', 'square', 'long', 'sharp'],
    eyes: ['phoenix', 'long', 'droop', 'fierce'],
    brows: ['blade', 'straight', 'thick'],
  },
  child: {
    robe: ['official', 'scholar', 'dance', 'tunic'],
    crown: ['none', 'pin'],
    prop: ['pinwheel', 'lantern', 'lotus'],
    face: ['round'],
    eyes: ['doe'],
    brows: ['willow', 'dot'],
  },
}
const HAIR_SHARES = ['black', 'black', 'black', 'black', 'blue', 'blue', 'blue', 'brown', 'brown', 'brown', 'white']
/** The colours of cloth; the others are those of things. */
const DYES = Object.keys(SCHEMES).slice(0, 12)

/** What an id looks like, the same for ever. `wish` overrules any of it. */
export function look(id: string, wish: Partial<Look> = {}): Look {
  const r = seeded(id)
  const sex = wish.sex ?? (r.chance(0.5) ? 'woman' : r.chance(0.8) ? 'man' : 'child')
  const from = WARDROBE[sex]
  const robe = wish.robe ?? r.pick(from.robe)
  // the order of these choices decides what everybody looks like
  return {
    scheme: r.pick(DYES),
    emblem: r.pick(Object.keys(EMBLEMS)),
    hair: r.pick(Object.keys(HAIR[sex]).filter((hair) => hair !== 'bald' && !(hair in FINE_HAIR))),
    crown: r.pick(from.crown),
    skin: r.pick(['fair', 'warm', 'tan']),
    hairColour: sex === 'child' ? 'black' : r.pick(HAIR_SHARES),
    eyes: r.pick(from.eyes),
    brows: r.pick(from.brows),
    mark: sex === 'woman' && r.chance(0.6),
    beard: sex === 'man' && r.chance(0.4) && r.pick(Object.keys(BEARD)),
    prop: r.pick(robe === 'armour' ? ['sword', 'spear', 'sabre'] : from.prop),
    pose: r.pick(['folded', 'salute', 'behind', 'raised', 'offer', 'cradle', 'flourish', 'ready']),
    face: r.pick(from.face),
    temper: r.pick(['calm', 'calm', 'kind', 'merry', 'sly', 'proud', 'shy']),
    build: 'slim',
    age: 'young',
    mood: 'calm',
    ...wish,
    sex,
    robe,
  }
}
