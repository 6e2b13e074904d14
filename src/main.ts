import * as Pinia from 'pinia'
import { createSSRApp } from 'vue'
import './composables/screen-below'
import App from './App.vue'

// #ifdef H5
// By such messages the framework lets any page within the app open its screens, also one that signs out.
addEventListener('message', (message) => {
  if (message.data?.type === 'WEB_INVOKE_APPSERVICE') message.stopImmediatePropagation()
})
// #endif

export function createApp() {
  const app = createSSRApp(App)
  app.use(Pinia.createPinia())
  // Natively rendered screens take the stores from here.
  return { app, Pinia }
}
