import { fileURLToPath } from 'node:url'
import uniPlugin from '@dcloudio/vite-plugin-uni'
import phonesOf from 'browserslist-to-esbuild'
import { defineConfig } from 'vite'
import { devServer } from './scripts/build/dev-server'
import { facesVariable } from './scripts/build/faces'
import { nativeScreens, nativeTexts } from './scripts/build/native-screens'
import { quickStart } from './scripts/build/start'
import { mendFramework } from './scripts/build/framework'
import { vendors } from './scripts/build/vendors'

// The package is CommonJS: its default export arrives wrapped.
const uni = ((uniPlugin as unknown as { default?: typeof uniPlugin }).default ??
  uniPlugin) as typeof uniPlugin

const isApp = process.env.UNI_PLATFORM === 'app'
const platform = `./src/platform/${isApp ? 'app' : 'web'}/index.ts`

export default defineConfig(({ mode }) => ({
  plugins: [
    uni(nativeTexts()),
    mendFramework(),
    devServer(),
    vendors(),
    nativeScreens(),
    isApp ? [] : quickStart(),
  ],
  resolve: { alias: { '@platform': fileURLToPath(new URL(platform, import.meta.url)) } },
  server: { port: 5173, host: '127.0.0.1' },
  css: {
    preprocessorOptions: {
      scss: { silenceDeprecations: ['legacy-js-api'], additionalData: facesVariable(mode) },
    },
  },
  build: { target: phonesOf(), chunkSizeWarningLimit: 1000 },
}))
