import { join } from '#core/facade/topics'
import { Dressing } from './Dressing'
import { Pets } from './Pets'
import { Transformation } from './Transformation'

/** The wardrobe. */
export interface ClothesProxy extends Dressing, Pets, Transformation {}

export const clothes_proxy = () => join({}, new Dressing(), new Pets(), new Transformation())
