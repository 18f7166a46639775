import { with_cause } from '#core/cause'
import { AppConfig } from '#core/config/AppConfig'
import { oz_get_opt } from '#core/config/options'
import { NetLoader } from '#core/net/NetLoader'
import { ApiTool } from './ApiTool'
import { Lang } from './Lang'

/** Fetches a table or a bundle. False when it could not be had: who has asked for it has been told. */
export const load_table = (t: string): Promise<boolean> =>
  with_cause(
    new Promise((done) => {
      NetLoader.GET_OZ_LOADER({ type: 'json', param: { t }, cb: (name) => done(name !== undefined) })
    }),
  )

async function take_texts(t: string): Promise<boolean> {
  const loaded = await load_table(t)
  if (loaded) Object.assign(Lang, ApiTool.getAPI2(t))
  return loaded
}

/** Parts of the language table that are there, or on their way. */
const parts = new Map<string, Promise<boolean>>()

const name_of = (part: string): string => `${AppConfig.Lang_Name}_${part.toUpperCase()}`

/** Where the version file lists no such part, the whole table stands in. */
const take_part = (part: string): Promise<boolean> =>
  take_texts(ApiTool.source(name_of(part)) ? name_of(part) : AppConfig.Lang_Name)

/** The texts that all but the features' views need. An owner's skins may name any text. */
export const load_language = (): Promise<boolean> =>
  oz_get_opt('generateSkin') || oz_get_opt('generateSkin2') ? take_texts(AppConfig.Lang_Name) : take_part('home')

async function take_once(name: string): Promise<void> {
  const coming = parts.get(name) ?? take_texts(name)
  parts.set(name, coming)
  if (await coming) return
  parts.delete(name)
  throw new Error(`${name} has not come`)
}

/** The texts of a feature's views, where they come apart. Rejects when they could not be had. */
export async function load_view_texts(feature: string): Promise<void> {
  const names = [name_of('common'), name_of(feature)]
  if (ApiTool.source(name_of(feature))) await Promise.all(names.map(take_once))
}

/** The version file, which says where all tables lie, and the texts of the first screen. False when either is missing. */
export const load_texts = async (): Promise<boolean> => (await load_table('JSONVER')) && take_part('start')
