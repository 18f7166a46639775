/** What plays, by name: the current music, the one to play again after a pause, that of most scenes; and the current voice. */
export const music = { now_music: '', pre_music: 'base', dft_music: 'base', now_yuyin: '' }

/** What to go on with: the current music, or the one that was stopped last. */
export const resumed_music = (): string => music.now_music || music.pre_music
