import { AppConfig } from '#core/config/AppConfig'
import { oz_get_opt } from '#core/config/options'
import { log_fault } from '#core/log'
import { http } from '#core/net/http'
import { clock } from '#engine/clock'
import { replaceSkins } from '#engine/skin/registry'

/** The game does not wait longer for it, in ms. */
const LONGEST = 3000

/** The file's text; nothing when it cannot be had in time. */
const read = (url: string): Promise<string | undefined> =>
  new Promise((done) => {
    clock.after(LONGEST, () => done(undefined))
    http.send({ url }, done)
  })

/**
 * An owner may restyle the game without a build: the page gives its skins as `generateSkin`, or asks with `generateSkin2`
 * that the file at OZ_SKINPATH be read. Either is a list of skins: plain data.
 */
export async function take_skins(): Promise<void> {
  const given = oz_get_opt('generateSkin')
  if (given) replaceSkins(given)
  if (given || !oz_get_opt('generateSkin2')) return
  const { OZ_SKINPATH, VERSION } = AppConfig
  const text = await read(OZ_SKINPATH + (OZ_SKINPATH.includes('http') ? `?v=${VERSION}` : ''))
  try {
    replaceSkins(JSON.parse(text ?? '[]'))
  } catch (error) {
    log_fault(OZ_SKINPATH, error)
  }
}
