import { AppConfig } from '#core/config/AppConfig'
import { text_opt } from '#core/config/options'
import { oz_log } from '#core/log'
import { ApiTool } from './ApiTool'

/** In development these tables come from the page's own folder, or the language table from where the page says. */
function folder(name: string): string {
  if (AppConfig.OZTag !== 'dev') return AppConfig.JSON_PATH
  if (name.startsWith(AppConfig.Lang_Name)) return text_opt('OZ_LANGPATH2') || 'json/'
  return name === 'ZNQREVIEWCONFIG' ? 'json/' : AppConfig.JSON_PATH
}

/** Where the table's file is fetched; "" when there is no such table. */
export function table_address(name: string): string {
  if (name === 'MGZ') return AppConfig.MGZ_PATH
  if (name === 'JSONVER') return `${folder(name)}JSONVER.json?v=${AppConfig.VERSION}`
  const source = ApiTool.source(name)
  if (!source) {
    oz_log(`不存在的静态表 : ${name}`, 'error')
    return ''
  }
  if (source.bundle) oz_log(`${name}已存在于${source.bundle}中，请勿单独加载`, 'error')
  return `${folder(name)}${name}.json?v=${source.ver}`
}
