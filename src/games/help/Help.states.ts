/*
 * Builds the two help alerts with fixed contents, one builder for each state. `fights` only
 * returns an async function, so an alert is constructed after `open_content` has resolved and not
 * while the table of states is being set up.
 */
import type { States } from '#engine/skin/States'
import { open_content } from '#ui/testing'
import { BZMWenYZJLAlert } from './BZMWenYZJLAlert'
import { BZMWenYZYJAlert } from './BZMWenYZYJAlert'

const won = [
  { type: 12, id: 0, shuliang: 60 },
  { type: 4, id: 1098, shuliang: 2 },
]

const fights = (param: ConstructorParameters<typeof BZMWenYZYJAlert>[0]) => async () => {
  await open_content()
  return new BZMWenYZYJAlert(param)
}

export const states: States = {
  async log() {
    await open_content()
    const lines = ['顾晚棠替你打了三场', '你替半夏打了一场', '朕今日不想早朝替你打了十场，一场也没赢']
    return new BZMWenYZJLAlert({ lines: () => lines.map((text, at) => ({ text, time: `${at + 1}小时前` })) })
  },
  own: fights({ awards: [won, won], damage: 8_640_000 }),
  helped: fights({ awards: [won], damage: 96_000, to_id: 7, real_del: [1200] }),
}
