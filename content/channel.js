// The settings of one channel. The page reads this file before the game; docs/shipping.md lists the options.
Object.assign(window, {
  // OZTag: 'vivo_wd',
  // OZGameLanguage: 'zh-cn',
  // OZ_SERVER: 'https://game.example/',
  // OZ_SOCKET: 'wss://game.example/ws',
  // MGZ_PATH: 'words.txt',
  // getmidbyoid: () => Main.initgame({ id: 'the member', key: 'her login key' }),
})
