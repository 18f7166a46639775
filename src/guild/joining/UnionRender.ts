import { retrv } from '#core/facade/proxies'
import type { GuildEntry } from '#core/names/messages/guild'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { act } from '#ui/base/act'
import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { way_into } from '../state/joining'
import skin from './UnionRender.skin.xml'

/** Characters of the notice that find room. */
const NOTICE = 14

const red = (text: string): TextRun => ({ text, style: { textColor: colors.red } })

/** What she has searched for stands out in the name. */
function marked(name: string, sought: string): TextRun[] {
  const at = sought ? name.indexOf(sought) : -1
  if (at < 0) return [{ text: name }]
  const runs = [{ text: name.slice(0, at) }, red(sought), { text: name.slice(at + sought.length) }]
  return runs.filter(({ text }) => text)
}

/** What a guild says of itself; among those that she has searched for, its number, by which it can be found, too. */
function last_line({ gh_id, gonggao }: GuildEntry, sought: string): TextRun[] {
  if (!sought) return [{ text: Tools.cut_name(gonggao || Lang.jz004, NOTICE) }]
  const id = String(gh_id)
  return [{ text: `${Lang.jz018} ` }, id === sought ? red(id) : { text: id }]
}

/** Applies to the guild, joins it or withdraws; or says why not. */
export function take_way(guild: GuildEntry): void {
  const { request, refusal } = way_into(guild)
  if (refusal) Tools.float(refusal)
  else act(request)
}

export class UnionRender extends row(skin)<GuildEntry> {
  override init_render(): void {
    this.oz_evter(this.join_b, 'touchTap', (event) => {
      event.stop()
      if (this.data) take_way(this.data)
    })
  }

  override oz_dataChanged(): void {
    const { data: guild } = this
    if (!guild) return
    const { label, refusal } = way_into(guild)
    const { key_word, randten_list } = retrv('UnionProxy')
    const sought = randten_list.includes(guild) ? key_word : ''
    this.badge_ui.set_data(guild.logo, guild.frame_id)
    this.name_t.textFlow = marked(guild.name, sought)
    this.lv_t.text = `${guild.level}${Lang.ji}`
    this.leader_t.text = `${Lang.jz009} ${guild.hz_name}`
    this.count_t.text = `${Lang.jz012} ${guild.ren}/${guild.maxren}`
    this.count_t.textColor = guild.ren < guild.maxren ? colors.jade : colors.red
    this.notice_t.textFlow = last_line(guild, sought)
    this.join_b.label = label
    this.join_b.dimmed = !!refusal
  }
}
