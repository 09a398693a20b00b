// Old web views can't read the app's own scripts, and would show the launch picture for ever. This one is written for them.
if (!('replaceChildren' in Element.prototype)) {
  document.getElementById('launch').textContent = '请更新手机系统，或更新“Android System WebView”，然后重新打开Quvera。'
  if (window.Capacitor) window.Capacitor.nativePromise('SplashScreen', 'hide')
}
