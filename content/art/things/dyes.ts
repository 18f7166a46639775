/** Main colour and accent of a thing. */
export const DYES = {
  red: ['#C4321F', '#E3B45C'],
  jade: ['#2F7F74', '#F4E3C3'],
  blue: ['#33508A', '#E88C84'],
  purple: ['#7A4F9F', '#E3B45C'],
  orange: ['#DF8646', '#7A2C4C'],
  rose: ['#CF6176', '#F9E7D6'],
  white: ['#F0E5D3', '#C4321F'],
  black: ['#4A3A5E', '#E3B45C'],
  green: ['#86B49C', '#8A3558'],
  teal: ['#1E7894', '#E0B057'],
  gold: ['#D39C36', '#A32A26'],
  ice: ['#9CC8DC', '#33508A'],
  brown: ['#8A5A3C', '#F4E3C3'],
  silver: ['#B6B3C2', '#4A3A5E'],
} satisfies Record<string, [string, string]>
export type Dye = keyof typeof DYES

/** Forms that have a colour of their own, unless another is asked for. */
export const NATURAL: Record<string, Dye> = {
  ingot: 'gold',
  key: 'gold',
  bell: 'gold',
  peach: 'rose',
  steamer: 'gold',
  map: 'gold',
  talisman: 'gold',
  jadering: 'jade',
  seal: 'jade',
  letter: 'white',
  lotus: 'rose',
  candle: 'red',
  papercut: 'red',
  bolt: 'orange',
}

/** Forms that show little or nothing of their dye: only a second sign tells two of them apart. */
export const UNDYED = new Set([
  ...['coins', 'taels', 'calendar', 'mirror', 'comb', 'crown', 'packet', 'skewer', 'zongzi', 'dice'],
  ...[
    'mooncake',
    'map',
    'mask',
    'rouge',
    'ginseng',
    'drum',
    'zither',
    'gate',
    'sword',
    'swords',
    'spear',
    'axe',
    'hammer',
    'shovel',
    'pickaxe',
  ],
  ...[
    'rod',
    'torch',
    'hive',
    'boat',
    'chair',
    'table',
    'logs',
    'broom',
    'pipa',
    'ring',
    'bow',
    'pearl',

    'people',
    'shoes',
  ],
])
