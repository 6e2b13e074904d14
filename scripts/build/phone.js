// The layout follows the window: on a developer's wide screen the app stands in a window as large as a phone.
if (innerWidth > 600 && self === top) {
  stop()
  document.documentElement.innerHTML = `<body style="margin: 0; height: 100vh; display: grid; place-items: center; background: #dfe3ea">
    <iframe style="width: 390px; height: min(844px, 100vh); border: 0; background: #fff"></iframe>
  </body>`
  const phone = document.querySelector('iframe')
  phone.src = location.href
  // The address stays that of the screen.
  setInterval(() => history.replaceState(null, '', phone.contentWindow.location.hash || '#/'), 500)
}
