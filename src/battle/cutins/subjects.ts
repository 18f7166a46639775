/*
 * Turns a cut-in into keys of pictures and words. `subject_of` is the way in: it picks a function
 * from `SUBJECTS` by the cut-in's view, then settles the title and the line below it. Most of
 * those functions start from `units`, which gives portraits, names and the skill's name, and
 * change what differs. The same keys serve `CutInBand` when it draws and the lists of needs when
 * they ask for pictures early, so both must go through here.
 */
import { role_type, skill_type } from '#core/battle/enums'
import { get_elf, get_skill_group } from '#core/battle/lookup'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { guardian_picture } from '#core/tools/guardian_look'
import { look_in } from '#core/tools/look_in'
import { pictures } from '#core/tools/pictures'
import { Tools } from '#core/tools/Tools'
import { head_of } from '../common/BossTx'
import { clothes_in, costume_look } from '../common/bodies'
import { row_in, unit_name } from '../common/names'
import { type Fighter, use_xx } from '../figure/looks'
import type { CutIn, CutInName } from '../sim/orders'

/**
 * For an elf the skin is ignored and the head is taken.
 */
export const portrait_of = (mid: number, use_skin = 0): string =>
  get_elf(mid) ? head_of(mid) : pictures.get_mn_res(mid, 'dh', use_skin)

/** A fighter from the waist up, as she stands on the field. */
export function half_of(fighter: Fighter): string {
  // `use_xx` decides which body is worn, and a costume is drawn from its clothes and weapon
  // instead of a portrait.
  const body = use_xx(fighter)
  if (body.roletype === role_type.skcloth) return `figure-half_png?${costume_look(body)}`
  return portrait_of(fighter.mid, Number(fighter.use_skin) || 0)
}

/** The empress from the waist up, in a suit or in these clothes. */
export function dressed(suit_id = 0, dress?: readonly number[]): string {
  // Clothes that are given win over the suit, even an empty list. No clothes, or a suit without a
  // row, leave the plain figure.
  const clothes = dress ?? clothes_in(suit_id)
  return clothes.length ? `figure-half_png?${look_in(clothes)}` : 'figure-half_png'
}

/** What a cut-in shows. */
export interface Subject {
  /** Half figures that rise out of the band. */
  people: string[]
  /** In their place: a beast or a thing. Beside them: what they bring. */
  thing?: string | undefined
  title?: string | undefined
  /** Who it is. */
  who?: string | undefined
}

/**
 * A skill without a group leaves the title undefined, and `subject_of` then uses the kind.
 */
function units({ units, skill_id }: CutIn): Subject {
  const people = units.map(({ mid, use_skin }) => portrait_of(mid, use_skin))
  return { people, title: get_skill_group(skill_id)?.SC_name, who: units.map(({ mid }) => unit_name(mid)).join('、') }
}

/**
 * The keepsake is looked up only for a cut-in with stars, and by the first unit alone.
 */
function hero(cutin: CutIn): Subject {
  const keepsake = cutin.star ? row_in('KEEPSAKE', { hero: cutin.units[0]?.mid ?? 0 }) : undefined
  return { ...units(cutin), thing: keepsake && `item${keepsake.equip}_png` }
}

/**
 * Makes the function for one table and one type of item, so that arts and `HJMAIN` rows share the
 * same steps. Without a row there is neither title nor thing, but the people remain.
 */
const gear =
  (table: 'ZHANFAMAIN' | 'HJMAIN', type: itemtype) =>
  (cutin: CutIn): Subject => {
    const row = row_in(table, { id: cutin.skill_id })
    return { ...units(cutin), title: row?.name, thing: row && Tools.get_item_res(type, row.id) }
  }

/**
 * Without a unit it is guardian 1. The skill's own name comes before the one in the guardian's
 * row.
 */
function guardian({ units: [unit], skill_id }: CutIn): Subject {
  const id = unit?.mid || 1
  const row = row_in('GUARD', { id })
  return {
    people: [],
    thing: guardian_picture({ id, colour: unit?.use_skin, clothes: unit?.clothes }),
    title: get_skill_group(skill_id)?.SC_name ?? row?.skill_name,
    who: row?.name,
  }
}

/** A beast's skill is a hundred times its id, and its stage. */
function beast({ skill_id, skill_type: source }: CutIn): Subject {
  // A pet comes with the id of its item as it is, so it must not be split. For a beast 1203 gives
  // id 12 and stage 3, and the key `spacebeast12_3_png`.
  if (source === skill_type.skpet) return { people: [], thing: Tools.get_item_res(itemtype.MM, skill_id) }
  const id = Math.floor(skill_id / 100)
  return { people: [], thing: `spacebeast${id}_${skill_id % 100}_png`, title: row_in('UNREALBEAST', { id })?.name }
}

const suit = ({ skill_id }: CutIn): Subject => ({
  people: [dressed(skill_id)],
  title: row_in('CLOTH_SUIT_CONFIG', { suit_id: skill_id })?.suit_name,
})

/**
 * The skill's name is dropped on purpose of the title: unless the cut-in has a `skill_name`, the
 * kind of cut-in stands there.
 */
const arrival = (cutin: CutIn): Subject => ({ ...units(cutin), title: undefined })

/**
 * The `Record` type demands an entry for each name, so a new cut-in does not compile until it is
 * told here what it shows.
 */
const SUBJECTS: Record<CutInName, (cutin: CutIn) => Subject> = {
  FightHeroBig: hero,
  FightMayBig: units,
  FightSKHero: units,
  FightHSBig: units,
  FightHHuaBig: guardian,
  FightXBZS: arrival,
  FightZFBig: gear('ZHANFAMAIN', itemtype.ZF),
  // The same view serves people and a suit; without units, `skill_id` is read as the id of the
  // suit.
  FightSKBig: (cutin) => (cutin.units.length ? units(cutin) : suit(cutin)),
  FightClothBig: suit,
  FightGuardBig: guardian,
  FightSKHBig: beast,
  FightSQEF: ({ skill_id: id }) => ({
    people: [],
    thing: `sq_item_${id}_png`,
    title: row_in('HEROARTIFACTMAIN', { id })?.name,
  }),
  FightHJ: gear('HJMAIN', itemtype.HJ),
  FightTB: arrival,
  CSYWXX: arrival,
}

/** What has no name goes by its kind. */
export function subject_of(cutin: CutIn): Subject & { title: string; line: string } {
  // The kind joins the line only if a name has taken the title, else it would stand there twice,
  // and only with fewer than two people. One hero with a named skill reads "who · kind"; two
  // heroes read only their names. Empty parts are filtered out, so no separator is left over, and
  // the line may be empty.
  const subject = SUBJECTS[cutin.view](cutin)
  const kind = Lang.zd_cutins[cutin.view]
  const name = cutin.skill_name || subject.title
  const line = [
    subject.who,
    name && subject.people.length < 2 && kind,
    cutin.jie && Tools.format(Lang.fight016, [cutin.jie]),
  ]
  return { ...subject, title: name || kind, line: line.filter(Boolean).join(' · ') }
}
