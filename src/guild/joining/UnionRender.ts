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

/** What she has searched for stands out in the name. */
function marked(name: string, sought: string): TextRun[] {
  const at = sought ? name.indexOf(sought) : -1
  if (at < 0) return [{ text: name }]
  const runs = [
    { text: name.slice(0, at) },
    { text: sought, style: { textColor: colors.red } },
    { text: name.slice(at + sought.length) },
  ]
  return runs.filter(({ text }) => text)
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
    this.badge_ui.set_data(guild.logo, guild.frame_id)
    this.name_t.textFlow = marked(guild.name, retrv('UnionProxy').key_word)
    this.lv_t.text = `${guild.level}${Lang.ji}`
    this.leader_t.text = `${Lang.jz009} ${guild.hz_name}`
    this.count_t.text = `${Lang.jz012} ${guild.ren}/${guild.maxren}`
    this.count_t.textColor = guild.ren < guild.maxren ? colors.jade : colors.red
    this.notice_t.text = Tools.cut_name(guild.gonggao || Lang.jz004, NOTICE)
    this.join_b.label = label
    this.join_b.dimmed = !!refusal
  }
}
