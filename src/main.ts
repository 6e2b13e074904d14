import * as Pinia from 'pinia'
import { createSSRApp } from 'vue'
import './composables/screen-below'
import App from './App.vue'

export function createApp() {
  const app = createSSRApp(App)
  app.use(Pinia.createPinia())
  // Natively rendered screens take the stores from here.
  return { app, Pinia }
}
