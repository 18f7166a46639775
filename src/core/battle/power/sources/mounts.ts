import { ApiTool } from '#core/tables/ApiTool'
import type { AttrObject } from '../../attr/keys'
import { cal_fd_sx } from '../../attr/strings'

/** An unsealed mount strengthens all her heroes, whether she rides it or not. */
export interface OwnedMount {
  mount_id: number
  level: number
}

export const mount_add = ({ mount_id, level }: OwnedMount): AttrObject =>
  cal_fd_sx(ApiTool.getAPINodes('MOUNTLEVEL', { mount_id }) ?? [], level, 'add')
