/**
 * Fetches the first tables as soon as the channel's settings say which, and that is before the game's script has come. The build
 * writes this into the page itself.
 */

/** What the page and its channel say of the tables. */
interface Settings {
  OZ_VERSION: string
  OZ_TEXTS_VERSION: string
  OZ_JSONPATH?: string
  OZGameLanguage?: string
}

function fetch_first_tables({ OZ_VERSION, OZ_TEXTS_VERSION, OZ_JSONPATH, OZGameLanguage }: Settings): void {
  const is_traditional = OZGameLanguage === 'zh-tw'
  const folder = OZ_JSONPATH || (is_traditional ? 'tw/json/' : 'json/')
  const texts = is_traditional ? 'OZLANGTW_START' : 'OZLANG_START'
  for (const file of [`JSONVER.json?v=${OZ_VERSION}`, `${texts}.json?v=${OZ_TEXTS_VERSION}`]) {
    const link = document.createElement('link')
    Object.assign(link, { rel: 'preload', as: 'fetch', crossOrigin: 'anonymous', href: folder + file })
    document.head.appendChild(link)
  }
}

function hear_settings({ target }: Event): void {
  if (target instanceof HTMLScriptElement && target.src.endsWith('channel.js'))
    fetch_first_tables(window as unknown as Settings)
}

document.addEventListener('load', hear_settings, true)

export {}
