import type { Armature, Clip } from '#engine/motion/armature'
import type { Cast, Role } from '#engine/motion/cast'
import creatures from '../../../gen/creatures.json'
import { COURT } from '../court/clips'
import { courtly, keepers } from '../court/roles'
import { feasting } from '../feast/roles'
import { PLAY } from '../pastimes/clips'
import { portrayed } from '../portraits'
import { racing } from '../race/roles'
import { VILLAGER } from '../villa/clips'
import effects from './effects.json'
import fight from './fight.json'
import { type Effect, effectOf, MOVES_LIKE } from './names'
import people from './people.json'

const armatures = new Map(
  [...people.armatures, ...effects.armatures, ...fight.armatures].map((each) => [
    each.name,
    each as unknown as Armature,
  ]),
)

for (const each of [...COURT, ...PLAY, VILLAGER]) armatures.set(each.name, each)
for (const [form, each] of keepers) armatures.set(form, each)

const puppet = (id: string) => `puppet ${id.includes('_') ? portrayed(id) : id}`

/** People and creatures by the key of their still picture, what the painter cuts out, and the size at which they are as large as that picture. */
const PEOPLE: [names: RegExp, sheet: (id: string) => string, size: number][] = [
  [/^a(\d+(?:_\d+)?)$/, (id) => `full ${portrayed(id)}`, 1],
  [/^role(\d+(?:_\d+)?)$/, puppet, 0.5],
  // the same at a size whose one painting serves a whole battle, on any stage
  [/^fighter(\d+(?:_\d+)?)$/, puppet, 0.32],
  [/^zn(\d+)$/, (id) => `child ${id}`, 1],
  [/^m?nvhuang()\d?$/, () => 'full 1', 1],
  [/^guard(\d+(?:_\d)?)$/, (id) => `guardian ${id}`, 1],
  // the player at home in her villa
  [/^nnh_bieyuan()$/, () => 'villager 1', 0.155],
]

/** Rows that name a form are no people. */
const CREATURES: Readonly<Record<string, string>> = creatures

function skeleton(sheet: string): string {
  const [kind, id = ''] = sheet.split(/[ _]/)
  if (kind === 'villager') return kind
  const form = kind === 'child' ? undefined : CREATURES[id]
  if (form && keepers.has(form)) return form
  return form || kind === 'guardian' ? 'creature' : 'person'
}

/** Frames of an effect for one of a flip-book, where callers count frames: by then it has closed, or stands open. */
const PACE: Record<string, number> = { seal: 20 / 13, guard: 2 }

/** Feelings between words, one for each word that chats know; those that stand alone are some of them, larger. */
const FEELINGS = 20
const ALONE = [19, 2, 6, 7, 3, 20, 16, 13, 12, 1, 8, 14]

const endless = ({ times }: Clip) => !times

/** Other names of clips mean a beginning, what goes on, or an end. */
function clipLike({ clips }: Armature, name: string): Clip | undefined {
  if (/xh|loop|wait|stand|xunhuan|idle|stay/i.test(name)) return clips.find(endless) ?? clips[0]
  if (/end|over|close|death|xs/i.test(name)) return clips.at(-1)
  return clips[0]
}

/** What people do for clips of other names. */
const DEEDS: [names: RegExp, clip: string][] = [
  [/atk|attack|gongji/i, 'attack'],
  [/skill|ult|magic/i, 'cast'],
  [/death|die|dead/i, 'fall'],
  [/^hurt|shouji/i, 'hit'],
  [/^cx$|_start$/, 'enter'],
  [/^walk/, 'walk'],
]

function feeling(name: string): Role | null {
  const [, alone, text] = /^face(nh)?_(\d+)$/.exec(name) ?? []
  const number = alone ? ALONE[Number(text) - 1] : Number(text)
  const armature = armatures.get('face')
  if (!armature || !number || number > FEELINGS) return null
  return { armature, sheet: `face ${number}`, size: alone ? 0.8 : 0.5, clip: () => 'nod' }
}

/** What transformation cards make of the empress. */
const COSTUMES = new Map([
  [
    'tuzif',
    'hair:peaches|hairColour:white|crown:ears|crownTone:snow|robe:petals|scheme:snow|emblem:moon|coat:fur|coatTone:rose',
  ],
  [
    'xren1',
    'hair:bun|hairColour:white|crown:fur|crownTone:snow|robe:sky|scheme:ice|coat:fur|coatTone:snow|mask:laughing',
  ],
  [
    'xren2',
    'hair:peaches|hairColour:blue|crown:snowballs|crownTone:snow|robe:sky|scheme:snow|coat:fur|coatTone:crimson',
  ],
  ['helanmuchen', 'hair:braid|crown:straw|robe:tunic|scheme:ink|prop:sword|pose:raised|coat:royal|coatTone:midnight'],
])

function person(name: string): Role | null {
  const [key = '', wish = ''] = (COSTUMES.has(name) ? `a1001?${COSTUMES.get(name)}` : name).split('?')
  for (const [names, sheet, size] of PEOPLE) {
    const id = names.exec(key)?.[1]
    const armature = id !== undefined && armatures.get(skeleton(sheet(id)))
    if (!armature) continue
    const clip = (asked: string) => DEEDS.find(([deeds]) => deeds.test(asked))?.[1] ?? 'idle'
    return { armature, sheet: `${sheet(id)} ${wish}`.trimEnd(), size, clip }
  }
  return null
}

/** What moves, by name. Wishes for people may follow a question mark, as with pictures: a1001?robe:dance|scheme:rose */
export const cast: Cast = (name, variant) => {
  const found = person(name) ?? feeling(name) ?? courtly(name) ?? feasting(name) ?? racing(name)
  if (found) return found
  const own: Effect | null = armatures.has(name) ? { effect: name, size: 1, book: false } : effectOf(name, variant)
  const armature = own && armatures.get(MOVES_LIKE[own.effect] ?? own.effect)
  if (!armature) return null
  const { effect, size, book, tones = [] } = own
  return {
    armature,
    sheet: effect === 'number' ? '' : [effect, ...tones].join(' '),
    size,
    book,
    pace: PACE[effect],
    clip: (asked) => clipLike(armature, asked)?.name,
  }
}
