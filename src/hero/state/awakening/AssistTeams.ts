import { shaped_all } from '../shaped'
import { type AssistBinding, type AssistTeam, type LateLines, new_assist_binding, new_assist_team } from './records'

/** Fixed groups of heroes who stand by a lineup. */
export class AssistTeams {
  assist_team_info: AssistTeam[] = []
  assist_team_binding_info: AssistBinding[] = []

  init_assist_teams({ assist_team_info, assist_team_binding_info }: Partial<LateLines>): void {
    if (assist_team_info) this.assist_team_info = shaped_all(new_assist_team, assist_team_info)
    if (assist_team_binding_info)
      this.assist_team_binding_info = shaped_all(new_assist_binding, assist_team_binding_info)
  }
}
