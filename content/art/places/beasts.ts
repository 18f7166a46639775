import { cutout, disc, EMBLEMS, entry, name, seeded, stack, svg } from '../paper'
import { type Beast, coat_of, SITTING_FORMS, sitting } from './animals'
import { crane, horse, tortoise } from './mounts'
import { worn } from './trappings'

const COATS: [string, string][] = [
  ['#C4321F', '#E3B45C'],
  ['#2F7F74', '#E0B057'],
  ['#33508A', '#E88C84'],
  ['#F0E5D3', '#C4321F'],
  ['#DF8646', '#7A2C4C'],
  ['#7A4F9F', '#E3B45C'],
  ['#4A3A5E', '#C4321F'],
  ['#86B49C', '#8A3558'],
  ['#C78A2B', '#2B5F70'],
  ['#CF6176', '#2F6F6A'],
]
export const BEASTS: Record<string, Beast> = {
  ...Object.fromEntries(Object.entries(SITTING_FORMS).map(([form, shape]) => [form, sitting(shape)])),
  horse,
  crane,
  tortoise,
}

interface BeastWish {
  form?: string
  /** Main colour and accent. */
  coat?: [string, string]
  /** Colour of a disc behind it. */
  ground?: string
  /** What it wears, drawn on its body. */
  clothes?: string
}

/** The guardian beasts, from number 1 on. */
const GUARDIANS: BeastWish[] = [
  { form: 'lion', coat: ['#9AA0A8', '#C4321F'] },
  { form: 'tortoise', coat: ['#86B49C', '#2F6F6A'] },
  { form: 'stag', coat: ['#F0E5D3', '#C4321F'] },
  { form: 'crane', coat: ['#E3B45C', '#C78A2B'] },
  { form: 'tiger' },
  { form: 'fox', coat: ['#C4321F', '#E3B45C'] },
  { form: 'rabbit', coat: ['#4A3A5E', '#C4321F'] },
  { form: 'cat' },
  { form: 'dragon', coat: ['#2F7F74', '#E0B057'] },
  { form: 'horse', coat: ['#33508A', '#E88C84'] },
]

/** The three colours in which guardian beasts can be dyed. */
const DYED: readonly [string, string][] = [
  ['#C4321F', '#F4E3C3'],
  ['#33508A', '#E88C84'],
  ['#D39C36', '#A32A26'],
]

/** "3_2" is the third beast in its second colour; `clothes` are the ids of what it wears. */
export function guardian(key: string, { ground, clothes }: { ground?: string; clothes?: string } = {}): string {
  const [id = '1', colour] = key.split('_')
  const look = { ...GUARDIANS[Number(id) - 1], ground, ...(clothes && { clothes: worn(id, clothes.split(',')) }) }
  return beast(id, colour ? { ...look, coat: DYED[Number(colour) - 1] } : look)
}

/** The beasts of space, from number 1 on, and their coats from stage to stage. */
const UNREAL: { form: string; coats: [string, string][] }[] = [
  {
    form: 'stag',
    coats: [
      ['#B9C7C4', '#2F6F6A'],
      ['#86B49C', '#2F6F6A'],
      ['#2F7F74', '#E0B057'],
      ['#33508A', '#E3B45C'],
    ],
  },
  {
    form: 'dragon',
    coats: [
      ['#CF9A6C', '#7A2C4C'],
      ['#DF8646', '#7A2C4C'],
      ['#C4321F', '#E3B45C'],
      ['#7A2C4C', '#E3B45C'],
    ],
  },
  {
    form: 'tortoise',
    coats: [
      ['#9AA0A8', '#4A3A5E'],
      ['#7A6FA0', '#E0B057'],
      ['#4A3A5E', '#E3B45C'],
      ['#33508A', '#F0E5D3'],
    ],
  },
]
/** The pets that have names. */
const PETS: Record<string, BeastWish> = {
  cat_wuyan: { form: 'cat', coat: ['#DF8646', '#2F6F6A'] },
  cat_rongqiu: { form: 'cat', coat: ['#F0E5D3', '#CF6176'] },
  dog_meituan: { form: 'fox', coat: ['#4A3A5E', '#C4321F'] },
}
export const pet = (name: string): string => beast(name, PETS[name] ?? { form: 'cat' })

/** Behind the last two stages. */
const GLOW = ['', '', '#7A4F9F', '#E3B45C']

/** "2_3" is the second beast at its third stage. */
export function unreal(key: string): string {
  const [id, stage] = key.split('_').map(Number)
  const { form, coats = [] } = UNREAL[((id ?? 1) - 1) % UNREAL.length] ?? {}
  const place = Math.min(coats.length, stage || 1) - 1
  return beast(`space${id}`, { form, coat: coats[place], ground: GLOW[place] })
}

export function beast(id: string, { form, coat, ground, clothes }: BeastWish): string {
  const r = seeded(`beast${id}`)
  const [main, accent] = coat ?? r.pick(COATS)
  const e = r.pick(Object.values(EMBLEMS))
  const draw = form ? entry(BEASTS, form) : r.pick(Object.values(BEASTS))
  return svg(
    [-200, -200, 400, 400],
    stack(
      ground && disc(0, 0, 200, ground),
      cutout(name('beast', id, form ?? '', clothes ?? ''), stack(draw(coat_of(main, accent), e), clothes), 4),
    ),
  )
}
