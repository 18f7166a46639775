/** Keys that look like others and name nothing: views take another way when they are missing. */
export const MISSING: RegExp[] = [
  // the pages of an animation, and what hangs behind or before it, belong to the animations
  /_tex(?:_\d+)?_png$|^(?:a|zn|role)\d+\w*_(?:di|up)_(?:png|jpg)$|^eff_/,
  // these are counted up until one is missing
  /banner\d+_[4-9]_|dl2tab[4-9]\d_png$/,
  // made of a value that was not there
  /undefined|NaN/,
]

/** Keys that name a part of the kit in the words of the views. `$1` is the first group of the pattern. */
export const ALIASES: [keys: RegExp, part: string][] = [
  [/^\w*name\d+_png$/, 'nameplate_png'],
  [/^xdzi-\w+_png$/, 'empty_png'],
  [/^xbskhst1_png$/, 'bar-jade_png'],
  [/^xbskhst\d_png$/, 'button-secondary_png'],
  [/(?:itembg|kuang|txgdi|heropz|ykuang|zspzhi)_?([1-6])(?:_1)?_png$/, 'cell-$1_png'],
  [/(?:suo|lock|wkqi?)\d?_png$/, 'lock_png'],
  [/(?:^|_)ts\d?_png$|^tishi\w*_png$/, 'dot_png'],
  [/close\d?_png$/, 'button-close_png'],
  [/(?:ylqu?|lqu?_?gou|duigou|_gou|done|_js)_png$/, 'check_png'],
  [/(?:add|jia)\d?_png$/, 'button-plus_png'],
  [/(?:jiantou|jtou|next|prev)\w{0,4}_png$/, 'arrow_png'],
  [/(?:sming|shuoming|help|wenhao)\w{0,3}_png$/, 'sign-help_png'],
  [/(?:dchen|jdtdi|bar_?di|bar_?bg)\d?_png$/, 'bar_png'],
  [/(?:jdt|jdtiao|jdu|jindu|bar)\w{0,3}_png$/, 'bar-jade_png'],
  [/tab\w*(?:_1|up|[^w]xz)\w?_png$/, 'tab-on_png'],
  [/tab\w{0,4}_png$/, 'tab_png'],
  [/(?:btn|button|aniu|anniu)\w*(?:hong|qd)\w*_png$|(?:hong|qd)btn_png$/, 'button-primary_png'],
  [/(?:btn|button|aniu|anniu)\w*hui\w*_png$/, 'button-disabled_png'],
  [/(?:btn|button|aniu|anniu)\w{0,6}_png$/, 'button-secondary_png'],
  [/(?:qpao|qipao)\w{0,3}_png$/, 'bubble_png'],
  [/(?:bqian|bq|biaoqian|new)\d?_png$/, 'flag_png'],
  [/(?:mp|mpai|name|title|tit|bti|zi)\d?_png$/, 'nameplate_png'],
  [/(?:kuang)\w{0,3}_png$/, 'panel-dark_png'],
  [/(?:di|diban|dban|ban)\d?_png$/, 'inset_png'],
  [/bg\d?_png$/, 'panel_png'],
]
