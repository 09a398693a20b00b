/** Stored text that would run a script wherever it is shown as HTML without being cleaned: `window.hostile` tells. */
export const HOSTILE =
  '你好<img src="x" onerror="window.hostile=1"><script>window.hostile=2</script><a href="javascript:window.hostile=3">详情</a> "&#'
