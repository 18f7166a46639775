import { GuideCommand } from '#core/guide/GuideCommand'
import { LoginCommand } from '#core/host/login'
import { NetCommand } from '#core/net/NetCommand'
import { GameCommand } from '#player/state/GameCommand'
import { test_answers } from './answers'

// What is heard without a feature's file.
test_answers({ ...NetCommand, ...LoginCommand, ...GameCommand, ...GuideCommand }, [
  'SC_ADD_DESKTOP',
  'SC_HEFU_AWARD',
  'SC_SHIMING',
])
