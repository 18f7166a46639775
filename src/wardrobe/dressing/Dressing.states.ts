/*
 * Names the states in which the dressing views can be shown, each with the member who enters, the
 * parameters of the view and the taps that lead there. The two helpers cover the main screen; the
 * popups are opened directly.
 */
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import { cloth_of } from '#dev/server/handlers/wardrobe'
import type { States } from '#engine/skin/States'

const screen = (who: string, ...taps: string[]) =>
  member('NHZhuangBanScreen', { who, walk: (game: Game) => game.tap(...taps) })
const DYE = ['时空', 'ranse_b', '云片礼服', '服饰']
/**
 * The lists joined by `|` have one place for each dye: `colorid` 3 reads the third, so 300
 * experience and level 3, while the first two dyes stay at 0.
 */
const DYED = { colorid: 3, colors: '3', color_exp: '0|0|300', color_level: '0|0|3' }

const dyed = (...taps: string[]) =>
  member('NHZhuangBanScreen', {
    who: 'old1',
    param: { sindex: 1 },
    // Without cloth 111001 the values would land in an object that nothing reads, so this member
    // has to own it.
    prepare: ({ player }) => Object.assign(cloth_of(player, 111001) ?? {}, DYED),
    walk: (game) => game.tap('ranse_b', '云片礼服', ...taps),
  })

export const states: States = {
  base: screen('m1', '服饰'),
  space: screen('top1', '时空', '服饰'),
  outfits: member('NHZhuangBanScreen', {
    // An outfit has to be saved under a name first; only then does its tab have a card to show.
    walk: async (game) => {
      await game.tap('savetz_b')
      await game.type('name_et', '听雨')
      await game.tap('save_b', '套装')
    },
  }),
  no_outfits: screen('m1', '套装'),
  alone: screen('old1', 'bg_rect'),
  filter: screen('m1', 'shaixuan_b', '清雅'),
  shown: screen('old1', 'changexx_b'),
  outfit: screen('m1', 'savetz_b'),
  adds: screen('m1', 'xiang_g'),
  saved: member('TZShowAlert', { param: { issk: 0 }, who: 'top1' }),
  suits: screen('top1', '时空', 'ranse_b'),
  dye: screen('old1', ...DYE),
  dyed: dyed(),
  dye_level: dyed('sj_b'),
  detail: member('ClothDetailView', { param: { id: 141005 }, who: 'old1' }),
  stars: member('ClothStarAddTiShiAlert', { param: 7 }),
  preview: member('ClothYLAlert', {
    param: {
      suit_name: '丹凤朝阳',
      suit_description: '穿上它，天亮得比别处早。',
      talent: 6,
      cloth_id: '111005|121005|131005|141005|181005',
    },
  }),
}
