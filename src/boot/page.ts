/*
 * Starts the game once what older browsers lack is added.
 */
import './older'
import './settings'

import { call_external } from '#core/host/external'
import { run } from './game'

const parent = document.getElementById('game')
if (parent) void run(parent)
call_external('checkChannel')
