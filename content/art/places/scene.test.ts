/*
 * Checks that scenes name existing entries, that finished drawings hold no broken values, and that
 * keys meant to agree give the same art.
 */
import { expect, test } from 'vitest'
import { artwork } from '../artwork'
import { first } from '../first'
import { FORMS } from '../things/item'
import { told, wishes } from '../wishes'
import { PLACES } from './scene'

test('scenes name places and things that exist, since a wrong name would quietly draw another', () => {
  const wrong = Object.entries(told.scenes).filter(([, look]) => {
    const { place, thing } = wishes(look)
    return !(String(place) in PLACES) || (thing && !(String(thing) in FORMS))
  })
  // Comparing lists makes a failure print the scenes at fault.
  expect(wrong).toEqual([])
})

test('every place is drawn whole in each format, by day and by night', () => {
  const keys = Object.keys(PLACES)
    .flatMap((place) => [`scene-${place}_jpg`, `banner-${place}_png`, `tile-${place}_png`])
    .flatMap((key) => [`${key}?time:day`, `${key}?time:night`])
  // A failed sum or lookup shows up as a word in the SVG text, and a key that draws nothing is
  // counted as broken too.
  expect(keys.filter((key) => /NaN|undefined|false/.test(artwork.draw(key) ?? 'undefined'))).toEqual([])
})

test('an event has one banner, in the hall and at home', () => {
  for (const number of [2, 3002])
    expect(artwork.draw(`actyxbanner${number}_png`)).toBe(artwork.draw(`actybanner${number}_jpg`) ?? 'missing')
})

// The fallback stops two absent drawings from passing as equal.
test.each(['scene-cover_jpg', 'gamebtitw_png', 'gamebtijwflj_png', 'logo_png', 'plate_png'])(
  '%s is the same before and after the rest of the art has come',
  (key) => expect(first.draw(key)).toBe(artwork.draw(key) ?? 'missing'),
)
