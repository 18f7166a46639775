import { build } from '#core/config/build'
import { OZ_TAG } from '#core/names/tags'

/** Texts that must be there before, or without, the language table. A message's id or a full stop follows most of them. */
const SIMPLIFIED = {
  btn: ['确定', '取消'],
  ner: '网络不太稳定，请检查后再试 ',
  ner1: '服务器没有处理好这次请求，请稍后再试 ',
  ner2: '服务器正在更新：oz',
  ner3: '登录已经失效，请重新进入游戏',
  ner4: '{0}',
  ner6: '这个账号已被停用，如有疑问请联系客服',
  ner7: '您的角色已经迁到其他服务器，请重新选择服务器',
  ner10: '依照防沉迷规定，现在不能进入游戏',
  retry: '网络不畅，正在重试',
  ner12: '依照防沉迷规定，这个账号现在不能登录',
  ner13: '服务器暂时没有回应，请稍后再试',
  cat: '\n女皇大人可以先点击左侧摄政王头像，体验小游戏等待更新完成哦~',
  // The kinds of a hit, for the letters in its number.
  hits: { d: '盾', p: '破', s: '神', r: '灵', z: '折', f: '反', g: '挡', c: '毒', x: '愈', h: '愈' },
}

const TRADITIONAL: typeof SIMPLIFIED = {
  btn: ['確定', '取消'],
  ner: '網路不太穩定，請檢查後再試 ',
  ner1: '伺服器沒有處理好這次請求，請稍後再試 ',
  ner2: '伺服器正在更新：oz',
  ner3: '登入已經失效，請重新進入遊戲',
  ner4: '{0}',
  ner6: '這個帳號已被停用，如有疑問請聯絡客服',
  ner7: '您的角色已經遷到其他伺服器，請重新選擇伺服器',
  ner10: '依照防沉迷規定，現在不能進入遊戲',
  retry: '網路不暢，正在重試',
  ner12: '依照防沉迷規定，這個帳號現在不能登入',
  ner13: '伺服器暫時沒有回應，請稍後再試',
  cat: '\n女皇大人可以先點擊左側攝政王頭像，體驗小遊戲等待更新完成哦~',
  hits: { d: '盾', p: '破', s: '神', r: '靈', z: '折', f: '反', g: '擋', c: '毒', x: '癒', h: '癒' },
}

export const start_texts = {
  get ILANG(): typeof SIMPLIFIED {
    return build.GameLanguage === OZ_TAG.GT_LAN_TW ? TRADITIONAL : SIMPLIFIED
  },
}
