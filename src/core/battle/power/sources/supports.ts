import { ApiTool } from '#core/tables/ApiTool'
import type { AttrObject } from '../../attr/keys'
import { stepped } from './rules'

/** The levels of a spirit's bond with the hero whom it can call. */
export const get_elf_supportlv_apis = (elf_id: number) => ApiTool.getAPINodes('ELFSUPPORTLEVEL', { elf_id }) ?? []

export interface Supported {
  mid: number
  assist_level: number
}

export const can_call = ({ assist_level }: Supported): boolean => assist_level > 0

/** What such a bond gives all spirits of its player. */
export const support_add = ({ mid, assist_level }: Supported): AttrObject =>
  stepped(get_elf_supportlv_apis(mid), assist_level)
