/*
 * Makes one wardrobe object out of seven parts, so that callers find all their members under a
 * single proxy.
 */
import { join } from '#core/facade/topics'
import { Dressing } from './Dressing'
import { Outfits } from './Outfits'
import { Owned } from './Owned'
import { Pets } from './Pets'
import { Suits } from './Suits'
import { Sums } from './Sums'
import { Transformation } from './Transformation'

/** The wardrobe. */
export interface ClothesProxy extends Dressing, Owned, Outfits, Sums, Suits, Pets, Transformation {}

/**
 * A part named in the interface above must be created here as well.
 */
export const clothes_proxy = () =>
  join({}, new Dressing(), new Owned(), new Outfits(), new Sums(), new Suits(), new Pets(), new Transformation())
