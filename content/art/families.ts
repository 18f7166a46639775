/*
 * Finds out from the name of a picture what to draw and how large. Each row of the tables joins a
 * pattern to a natural size and a draw function, which gets the id caught by the pattern and the
 * caller's wish. The small makers before the tables turn these two into calls of the drawing
 * modules: they look up rows in `told` or `MENU`, change numbers and set defaults. Where a row of
 * `told` and a wish are merged, the wish comes last and wins. Nothing is drawn while the tables
 * are built; that happens when a row's function is called.
 */
import { COURT_PICTURES } from './court/pictures'
import { FEAST } from './feast/pictures'
import { likeness } from './likeness'
import { MENU } from './menu'
import { bar, carpet, shadow } from './motion/fight'
import { OPENING } from './opening'
import { disc, svg } from './paper'
import { PASTIMES } from './pastimes/pictures'
import { type FigureKind, figure } from './people/figure'
import { piece } from './people/piece'
import { wings } from './people/wings'
import { BEASTS, beast, guardian, pet, unreal } from './places/beasts'
import { BUILDINGS, building } from './places/buildings'
import { cloud, LIGHT, type Time } from './places/land'
import { chapter_map, medallion } from './places/map'
import { precinct } from './places/precinct'
import { rain } from './places/rain'
import { type Format, PLACES, scene } from './places/scene'
import { trapping } from './places/trappings'
import { portrayed } from './portraits'
import { RACE_PICTURES } from './race/pictures'
import { REALM } from './realm/pictures'
import { albumCover, albumPage, albumWindow } from './things/album'
import { arm, equipment, vessel } from './things/arms'
import { formation } from './things/formations'
import { guildBadge, guildFrame } from './things/guild'
import { FORMS, item } from './things/item'
import { ACTS, badge, doorway, halo, heart, plainRing, ring, skill, sun } from './things/marks'
import { pin, pinnedSheet, sheet } from './things/papers'
import { cardBack, prizeFrame, prizeGround } from './things/prizes'
import { grade, medal, round } from './things/signs'
import { VILLA } from './villa/room'
import { grown_up, person, told, type Wish, wishes } from './wishes'

/**
 * The id is text even when it looks like a number, so whoever counts with it converts it first. A
 * function that needs no wish may leave the second parameter out.
 */
type Draw = (id: string, wish: Wish) => string
/** Pictures that are drawn alike: their keys, natural width and height, and how. The first group of the pattern is the id. */
export type Family = [keys: RegExp, width: number, height: number, draw: Draw]

/** The hallows of space. The number of a skin begins with that of its hallow, and its second digit gives the colour. */
const HALLOWS = ['bell', 'lantern', 'mirror']
/**
 * The place in this list is the second digit: "12" is a bell in rose, while "1" and "10" keep the
 * form's own colour. The first digit counts from 1, hence the - 1 below.
 */
const HALLOW_DYES = [undefined, 'jade', 'rose']
const hallow: Draw = (id) =>
  item(`hallow${id}`, { form: HALLOWS[Number(id[0]) - 1], dye: HALLOW_DYES[Number(id[1] ?? 0)] })

/**
 * A wish can also be a bare true, which is no use as a name; it becomes undefined here, so that a
 * following ?? can step in. The cast in `time` below checks nothing at run time.
 */
const text = (value: string | boolean | undefined) => (typeof value === 'string' ? value : undefined)
const time = (wish: Wish) => text(wish.time) as Time | undefined

/**
 * `own` holds defaults, as the wish is spread after it: a row made with mood "sad" still shows
 * another mood when the wish names one, and keeps its ground.
 */
const people =
  (kind: FigureKind, own: Wish = {}): Draw =>
  (id, wish) =>
    likeness(id, kind, { ...own, ...wish })

/**
 * Changes the id and hands the wish on untouched. So "12" is translated in a row made with
 * byPortrait, but goes straight through byPerson, where "12_1" would be translated.
 */
const byPortrait =
  (draw: Draw): Draw =>
  (id, wish) =>
    draw(portrayed(id), wish)
/** By the person's own number; only another dress goes by the portrait's. */
const byPerson =
  (draw: Draw): Draw =>
  (id, wish) =>
    (id.includes('_') ? byPortrait(draw) : draw)(id, wish)

/**
 * A form in the wish beats the one given here, unlike in the "thing" row of the table, where the
 * key's form is spread last. Without a form, the choice is left to the wish or to item.
 */
const thing =
  (form?: string): Draw =>
  (id, wish) =>
    item(id, { form, ...wish })

/** The head of a hero, a spirit or a guardian. */
function portrait(key: string): string {
  // Drops everything before the first digit, so "guard12" becomes "12" and "role3_1" becomes
  // "3_1". The test for guardians must therefore look at the key, as the id no longer tells them
  // apart.
  const id = key.replace(/^\D+/, '')
  if (key.startsWith('guard')) return guardian(id, { ground: '#552445' })
  return likeness(id, 'head', { ground: true })
}

/** A row of a table of things, by its key without the ending. */
const listed: Draw = (key, wish) => {
  // `like` and `head` are taken out because item must not get them as they stand: the first
  // replaces the id, so that one thing is drawn as another, and the second is still the key of a
  // picture.
  const { like, head, ...look } = { ...wishes(told.things[key]), ...wish }
  // The head goes in as a finished drawing: "guard5" becomes what guardian makes for "5". It
  // stands after the spread, and is undefined when no head was asked for.
  return item(text(like) ?? key, { ...look, head: head ? portrait(String(head)) : undefined })
}

/** Heirs of the palaces, grown up unless `own` says otherwise: their numbers are not those of people. */
const child =
  (kind: FigureKind, own: Wish = {}): Draw =>
  (id, wish) =>
    figure(`child${id}`, kind, { ...grown_up(id), ...own, ...wish })

/**
 * All clothes are cut for the same person, number 1, so that pieces differ by their own row alone.
 * The wish is not used.
 */
const clothes: Draw = (id) => piece(id, person('1'), wishes(told.clothes[id]))

/** Skills have numbers of their own; the icon of a hero's ultimate goes by the hero. */
const act: Draw = (id, wish) => skill(id, text(wish.act) ?? told.acts[id] ?? told.acts[`${id}01`])

/**
 * The name serves as id and as place. It is spread after the wish, so neither a wish nor the table
 * of scenes can change the place that the key names. No number is added, since names can't be
 * counted with.
 */
const named =
  (format?: Format): Draw =>
  (name, wish) =>
    place(format)(name, { ...wish, place: name })

/** `first` is added to the id: chapter 3 shows scene 203. */
const place =
  (format?: Format, first = 0): Draw =>
  (id, wish) => {
    // With `first` at 0 the id stays as it is, because ids such as "home5" would turn into NaN.
    // Otherwise leading zeros vanish: "03" and "3" both give "203".
    const number = first ? String(first + Number(id)) : id
    const look = { ...wishes(told.scenes[number]), ...wish }
    return scene(number, { place: text(look.place), time: time(look), thing: text(look.thing) }, format)
  }

/**
 * Reads the same row of scenes as the chapter's banner, but takes just the place from it. Road and
 * time come from the wish alone, so a time in the table has no effect on the map.
 */
const map: Draw = (chapter, wish) =>
  chapter_map(text(wishes(told.scenes[200 + Number(chapter)]).place) ?? '', text(wish.road) ?? '', time(wish))

/**
 * `feet` is a list in one text: "3,5" becomes [3, 5]. If it is missing or a bare true, the chain
 * stops at ?. and an empty list is used.
 */
const palace: Draw = (id, wish) => precinct(Number(id), text(wish.feet)?.split(',').map(Number) ?? [], time(wish))

/** One for each attribute of a fighter, in the order of `constants.json`. */
const ATTRIBUTES = [
  ...['peach', 'sword', 'shield', 'axe', 'helmet', 'hammer', 'spear', 'compass', 'feather', 'wine', 'lotus', 'drum'],
  ...['bell', 'banner', 'armour', 'pill', 'scroll', 'book', 'knot', 'cup', 'bottle', 'gourd', 'talisman', 'ginseng'],
  ...['hourglass', 'rod', 'dice', 'swords', 'gate', 'bow', 'torch'],
]

/**
 * The words of a menu row count by position: form, dye, sign. A row of two words leaves the sign
 * undefined, and a name without a row leaves all three so; item is still called with the name. A
 * dye can't be given without a form before it.
 */
const entry: Draw = (name) => {
  const [form, dye, sign] = MENU[name]?.split(' ') ?? []
  return item(name, { form, dye, sign })
}

/** The dyes of the heroes' lamps. */
const LAMPS = ['silver', 'jade', 'blue', 'purple', 'gold', 'red']

/** Of the hand game. */
const HANDS = ['stones', 'scissors', 'silk']

/**
 * One colour has no detail, so a tiny square is enough. The natural size comes from the row, 720
 * by 140 or 720 by 1280, and not from here.
 */
const flat = (colour: string): string => svg([0, 0, 4, 4], `<rect width="4" height="4" fill="${colour}"/>`)

/** The keys "kind-form_png" of these forms: a misspelt one is no picture. */
const keys_of = (kind: string, forms: object, ending = 'png'): RegExp =>
  new RegExp(`^${kind}-(${Object.keys(forms).join('|')})_${ending}$`)

/**
 * Some keys fit several rows, so a narrow pattern has to stand before a wide one for a search that
 * takes the first match. "fbbanner3_jpg" fits the row that adds 200 and shows scene 203, but also
 * the wide banner row further down, which would pass on "fbbanner3" as the id. Rows without an id
 * keep an empty group, so that a first group exists. Other groups before the id must be (?:...),
 * or they would take its place. The spread tables come first, ahead of all rows written here.
 */
export const FAMILIES: Family[] = [
  ...OPENING,
  ...PASTIMES,
  ...REALM,
  ...FEAST,
  ...COURT_PICTURES,
  ...VILLA,
  ...RACE_PICTURES,

  // for layouts, by what they show: thing-vase_png, house-forge_png?time:day; figures are the player in these clothes:
  // figure-half_png?robe:dance|scheme:rose
  [keys_of('thing', FORMS), 128, 128, (form, wish) => item(text(wish.id) ?? form, { ...wish, form })],
  [keys_of('skill', ACTS), 128, 128, (sign, wish) => skill(text(wish.id) ?? sign, sign)],
  [keys_of('beast', BEASTS), 400, 400, (form, wish) => beast(text(wish.id) ?? form, { form })],
  [
    keys_of('house', BUILDINGS),
    260,
    260,
    (form, wish) => building(form, { form, time: time(wish), empty: !!wish.empty }),
  ],
  [keys_of('scene', PLACES, 'jpg'), 720, 1560, named()],
  [/^palacebg(\d)_jpg$/, 720, 1560, palace],
  [keys_of('banner', PLACES), 720, 216, named('banner')],
  [keys_of('tile', PLACES), 200, 200, named('tile')],
  [/^figure-full_png()$/, 600, 1000, people('full')],
  [/^figure-half_png()$/, 484, 620, people('half')],
  [/^figure-head_png()$/, 128, 128, people('head')],
  [/^figure-puppet_png()$/, 300, 460, people('puppet')],
  [/^([a-z]+)_?(?:20|28|30|36)_png$/, 36, 36, entry],

  // people
  [/^a(\d+(?:_\d+)?)_png$/, 600, 1000, byPortrait(people('full'))],
  [/^mnan(\d+(?:_\d+)?)_png$/, 484, 620, byPerson(people('half'))],
  [/^role(\d+(?:_\d+)?)_png$/, 300, 460, byPerson(people('puppet'))],
  [/^(?:sctx|tx|monstx|merchanttx)(\d+(?:_\d+)?)_png$/, 128, 128, byPerson(people('head', { ground: true }))],
  [/^zn(\d+)_png$/, 600, 1000, child('full')],
  [/^znjq(\d+)_png$/, 484, 620, child('half')],
  [/^zntx(\d+)_png$/, 128, 128, child('head', { ground: true })],
  [/^zntlh(\d+)_png$/, 600, 1000, child('full', { sex: 'child' })],
  [/^znttx(\d+)_png$/, 128, 128, child('head', { sex: 'child', ground: true })],
  [/^tx(shps|gtou)_png$/, 128, 128, people('head', { ground: true, mood: 'sad' })],
  [/^txkefu_png()$/, 128, 128, () => likeness('904', 'head', { ground: true })],
  [/^lyicon_(\d+)_png$/, 128, 128, people('head', { ground: true })],

  // animals
  [/^guardytx(\d+(?:_\d)?)_png$/, 128, 128, (id) => guardian(id)],
  [/^guard(\d+(?:_\d)?)_png$/, 400, 400, (id, wish) => guardian(id, { clothes: text(wish.clothes) })],
  [/^guard9zbicon(\d+)_png$/, 128, 128, trapping],
  [/^(?:hh|guardyhtx)(\d+)_png$/, 400, 400, arm],
  [/^sbeasttx(\d+(?:_\d+)?)_png$/, 128, 128, unreal],
  [/^spacebeast(\d+(?:_\d+)?)_png$/, 400, 400, unreal],
  [/^sweaponsq(\d+)_png$/, 400, 400, hallow],
  [/^((?:cat|dog)(?:_[a-z]+|\d+))_png$/, 400, 400, pet],

  // things
  [/^((?:item|baoju|yaoqi|fruit|spaceweapon|sq_item_)\d+)(?:_1|_120|_icon)?_png$/, 128, 128, listed],
  [/^cloth(\d+)_png$/, 128, 128, clothes],
  [/^wings-(\d)_png$/, 1000, 800, (look) => wings(Number(look))],
  [/^pairwings-(\d)_png$/, 1000, 800, (look) => wings(Number(look), true)],
  [new RegExp(`^(${Object.keys(MENU).join('|')})_png$`), 128, 128, entry],
  [/^attr(\d+)_png$/, 48, 48, (id) => item(id, { form: ATTRIBUTES[Number(id) - 1] })],
  [/^(?:hong|packet)(\d+)_png$/, 128, 128, thing('packet')],
  [/^libaoicon(\d+)_png$/, 128, 128, thing('gift')],
  [/^fish_(\w+)_png$/, 128, 128, thing('fish')],
  [/^piece-hh-(\d+)_png$/, 128, 128, thing('shard')],
  [/^g_eq_(\d+)_png$/, 128, 128, equipment],
  [/^vessel-([0-3])_png$/, 132, 150, vessel],
  [/^(?:flower|card|gj_|wing)(\d+)(?:_120)?_png$/, 128, 128, thing()],

  [/^teamzhenfa(\d+)_png$/, 300, 300, formation],

  [/^jzdskill(\d+)_png$/, 128, 128, (id) => item(`lamp${id}`, { form: 'lantern', dye: LAMPS[Number(id) - 1] })],

  // what somebody can do or has become
  [/^shenjue_(\d+)_png$/, 128, 128, (id, wish) => act(String(950_200 + Number(id)), wish)],
  [/^(?:\w{0,6}skill|zft?|zfz|cszm|cszl|ulttz|xinsc|buff_)(\w+)_png$/, 128, 128, act],
  [/^jzhz(\d+)_png$/, 128, 128, guildBadge],
  [/^(?:txmeili|weifengdi|stampdb|whq|title|gxi|zpch_)(-?\d+)_png$/, 128, 128, (id) => badge(id)],
  [/^qp(\d+)_0_png$/, 96, 60, sheet],
  [/^qp(\d+)_[12]_png$/, 128, 128, pin],
  [/^txaqp(\d+)_png$/, 128, 128, pinnedSheet],
  [/^prize-([1-6])_png$/, 340, 470, (quality) => prizeGround(Number(quality))],
  [/^prize-frame-([1-6])_png$/, 340, 470, (quality) => prizeFrame(Number(quality))],
  [/^card-back_png()$/, 340, 470, cardBack],
  [/^album-cover_png()$/, 592, 900, albumCover],
  [/^album-page_png()$/, 592, 900, albumPage],
  [/^album-window_png()$/, 536, 500, albumWindow],
  [/^doorway_png()$/, 664, 198, () => doorway(198)],
  [/^doorway-tall_png()$/, 664, 300, () => doorway(300)],
  [/^intimacy_png()$/, 128, 128, heart],
  [/^caiquan([1-3])_png$/, 128, 128, (hand) => item(`hand${hand}`, { form: HANDS[Number(hand) - 1] })],
  [/^halo_png()$/, 720, 720, halo],
  [/^sun_png()$/, 720, 720, sun],
  [/^txk_png()$/, 128, 128, plainRing],
  [/^jztxk(\d+)_png$/, 128, 128, guildFrame],
  [/^(?:txk|vip|lvdi|tx120_)(\d+)_png$/, 128, 128, (id) => ring(id)],
  [/^\w*(?:grade-|talent_?|quality|zqk|jqlv|jqmp)([1-6])_png$/, 128, 48, (level) => grade(Number(level))],
  [/^round-([1-6])_png$/, 112, 112, (level) => round(Number(level))],
  [/^(?:medal-|phangdi|phnum|\d*rank)([1-4])_png$/, 96, 96, (rank) => medal(Number(rank))],

  // places
  [/^opening-rain_jpg()$/, 720, 1560, rain],
  [/^s(\d+)_jpg$/, 720, 1560, place()],
  [/^scene(\d+)-0_jpg$/, 720, 1560, (id, wish) => place()(`home${id}`, wish)],
  [/^fbbanner(\d+)_(?:jpg|png)$/, 720, 216, place('banner', 200)],
  [/^fbmap(\d+)_jpg$/, 720, 1400, map],
  [/^medallion-(plain|current|boss|veil)_png$/, 148, 148, medallion],
  [/^medallion-(glow)_png$/, 220, 220, medallion],
  [/^fbtile(\d+)_(?:jpg|png)$/, 200, 200, place('tile', 200)],
  [/^actyx?banner(\d+)_(?:jpg|png)$/, 720, 216, (id, wish) => place('banner')(`actybanner${id}`, wish)],
  [/^(yhy_b_\d+)_jpg$/, 720, 216, place('banner')],
  [/^\w*zhezhao\w*_jpg()$/, 720, 140, () => flat('#24101F')],
  [/^(\w*banner[a-z]*(?:(?:\d+_)?[1-3])?)_(?:jpg|png)$/, 720, 216, place('banner')],
  [/^(\w*[a-z]|\w*bg[1-9])_jpg$/, 720, 1560, place()],

  // entries of events, numbered by activity
  [/^(\w*(?:rkou|rukou|yztyun)\d*)_png$/, 128, 128, entry],

  [/^cloud()_png$/, 300, 104, (_, wish) => svg([-156, -68, 300, 104], cloud(LIGHT[time(wish) ?? 'night'], 0, 0, 1))],

  // under fighters
  [/^bar-(ivory|blue)_png$/, 48, 14, bar],
  [/^shadow_png()$/, 124, 28, shadow],
  [/^carpet-(own|foe)_png$/, 330, 640, carpet],

  // covers, and shapes to cut others with
  [/^yuanzhezhao\d?_png()$/, 128, 128, () => svg([0, 0, 128, 128], disc(64, 64, 64, '#F7EAD2'))],
  [/^zhezhao\d*_png()$/, 720, 1280, () => flat('#160A17')],
  [/^open_(\w+)_png$/, 128, 128, entry],
]

/**
 * What is left: every name is a thing of its own. At most one figure may stand at its end, since views count up until a
 * picture is missing.
 */
export const OTHERS: Family[] = [[/^(\w*[a-zA-Z][_-]?\d?)_png$/, 128, 128, entry]]
