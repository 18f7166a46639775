/*
 * Gives standing_of figures that just meet each row of GHSECRETACHIEVEMENT, so a bound that shuts
 * out its own value fails here.
 */
import { expect, test } from 'vitest'
import { ApiTool } from '#core/tables/ApiTool'
import { is_ready } from '#core/tools/claims'
import { read_table } from '#dev/content/source'
import { type RealmFeat, realm_feat, standing_of } from './rules'

const LIFE = 1_000_000

/** Just what the row names, and no more. */
const exactly = ({ type, num }: RealmFeat) => ({
  untouched: false,
  hp: type === realm_feat.life ? (LIFE * num) / 10_000 : 0,
  rank: num,
  kills: num,
  supports: num,
  own: () => num,
})

test('whoever comes just as far as an achievement names has reached it', () => {
  ApiTool.add_json(JSON.stringify(read_table('GHSECRETACHIEVEMENT')), 'GHSECRETACHIEVEMENT')
  const feats = ApiTool.getAPI('GHSECRETACHIEVEMENT')
  const missed = feats.filter((feat) => !is_ready({ ...standing_of(feat, LIFE, exactly(feat)), done: false }))
  // An empty table would leave missed empty too, so the number of rows is checked with it.
  expect([feats.length > 0, missed]).toEqual([true, []])
})
