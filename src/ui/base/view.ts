import type { Skin, SkinOf } from '#engine/skin/Skin'
import './drawing'
import { type AlertParam, AlertView } from './AlertView'
import { BasicRender } from './BasicRender'
import { BasicUI } from './BasicUI'
import { BasicView } from './BasicView'

/** What a class takes over from its layout: a name, the skin, and the parts with their types. */
// biome-ignore lint/suspicious/noExplicitAny: a mixin takes any constructor
function wearing(Base: new (param?: any) => object, skin: Skin): unknown {
  return class extends Base {
    static readonly S_NAME = skin.name
    static readonly skin = skin
  }
}

type Made<Base, Instance> = Omit<Base, 'prototype'> & Instance

/** A scene or full page: `class HeroTrainScreen extends view(skin)<TrainParam>`. */
export const view = <N extends string, Parts>(
  skin: SkinOf<N, Parts>,
): Made<typeof BasicView, new <P = void>(param: P) => BasicView<P> & Parts> => wearing(BasicView, skin) as never

/** A pop-up: `class HeroSortAlert extends popup(skin)<SortParam>`. */
export const popup = <N extends string, Parts>(
  skin: SkinOf<N, Parts>,
): Made<typeof AlertView, new <P = AlertParam | undefined>(param?: P) => AlertView<P> & Parts> =>
  wearing(AlertView, skin) as never

/** A widget: `class AvatarUI extends widget(skin)`. */
export const widget = <N extends string, Parts>(
  skin: SkinOf<N, Parts>,
): Made<typeof BasicUI, new <P = void>(adata: P) => BasicUI<P> & Parts> => wearing(BasicUI, skin) as never

/** A row or cell: `class MailRender extends row(skin)<MailRecord>`. */
export const row = <N extends string, Parts>(
  skin: SkinOf<N, Parts>,
): Made<typeof BasicRender, new <T>() => BasicRender<T> & Parts> => wearing(BasicRender, skin) as never

/** The same for another base, which also says what the parameter is: `class TextTip extends dressed(ImageTip<TextTipData>, skin)`. */
// biome-ignore lint/suspicious/noExplicitAny: a mixin takes any constructor
export const dressed = <B extends new (param?: any) => object, N extends string, Parts>(
  Base: B,
  skin: SkinOf<N, Parts>,
): Made<B, new (...param: ConstructorParameters<B>) => InstanceType<B> & Parts> => wearing(Base, skin) as never
