import { build } from '#core/config/build'
import { oz_get_opt } from '#core/config/options'
import { OZ_TAG } from '#core/names/tags'
import { attempt } from '#engine/attempt'

type Host = Record<string, unknown>
const page = globalThis as unknown as Host

/** A native shell offers this object to its web view, under the name `oz_shell`. */
interface Shell {
  call(name: string, argument: string): void
}

const shell_callbacks = new Map<string, (text: string) => void>()

export const host_has = (name: string): boolean => typeof page[name] === 'function'

export const has_shell = (): boolean => Boolean(page.oz_shell || oz_get_opt('peloNative'))

/** Calls the host page's function of that name. Its result; nothing when the host has no such function, or it fails. */
export function call_external(name: string, ...args: unknown[]): unknown {
  const call = page[name]
  let result: unknown
  if (typeof call === 'function')
    attempt(() => {
      result = call.apply(page, args)
    })
  return result
}

/** Calls the native shell's function of that name, with one text. Nothing happens without a shell. */
export function callNative(name: string, argument = ''): void {
  const shell = page.oz_shell as Shell | undefined
  attempt(() => shell?.call(name, argument))
  if (oz_get_opt('peloNative')) call_external('callAndroidNative', name, argument)
}

/** From now on the shell reaches `answer` by that name, with one text: oz_shell_call("payCallBack", "ozfs"). */
export function on_native(name: string, answer: (text: string) => void): void {
  shell_callbacks.set(name, answer)
  page.oz_shell_call = (asked: string, text = '') => attempt(() => shell_callbacks.get(asked)?.(String(text)))
}

/** Reports a step of the launch, a UserBehaviourField, to the host or the shell. */
export function uploadLaunchStep(step: string, state: number, extra: string | number = ' '): void {
  const result = `${state}|${extra}`
  if (build.IsTag([OZ_TAG.PF_WX_GAME, OZ_TAG.PF_QQ_GAME, OZ_TAG.PF_QQG2_GAME]))
    call_external('uploadLaunchStep', step, result)
  else if (build.GamePlatform === 'phone')
    callNative('uploadLaunchStep', `${step === 'entergame' ? 'startScene' : step}|${result}`)
}
