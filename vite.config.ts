import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import { defineConfig } from 'vitest/config'
import { sampleGateway } from './gateway/vitePlugin.ts'
import phone from './capacitor.config.json' with { type: 'json' }
import { pagePolicies } from './scripts/pagePolicies.ts'

const { version, versionCode } = phone.app
const port = Number(process.env.PORT) || 5173

export default defineConfig({
  // two servers may run side by side
  cacheDir: `node_modules/.vite/${port}`,
  plugins: [vue(), sampleGateway(), pagePolicies()],
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  define: {
    __APP__: JSON.stringify({ version, versionCode }),
    // for index.html, where scripts/phone.mjs reads it
    'import.meta.env.VERSION': JSON.stringify(`${version} (${versionCode})`),
    // neither we nor Vant write components in the older style, which is left out
    __VUE_OPTIONS_API__: 'false',
  },
  server: { port, strictPort: true },
  preview: { port, strictPort: true },
  // found only when its page opens, which would then load the app anew
  optimizeDeps: { include: ['@vant/area-data'] },
  build: {
    // iOS 15 and the Android web views of the last years
    target: ['chrome87', 'safari15'],
    // the chart library is one large file, loaded only by pages with charts
    chunkSizeWarningLimit: 600,
    rolldownOptions: {
      input: ['index.html', 'hybrid/html/agreement.html', 'hybrid/html/index.html'],
      output: {
        codeSplitting: {
          // A file for all that the first page needs, as forty small ones weigh a tenth more. Then one for what its first tap waits
          // for, and one for the tab pages: they come sooner than in sixty.
          groups: [
            { name: 'start', priority: 3, test: /src\/(main\.ts|pages\/transaction\/index\.vue)$/ },
            { name: 'launch', priority: 2, test: /src\/(shell\/launch\.ts|components\/ModalDialog\.vue)$/ },
            { name: 'tabs', priority: 1, test: /src\/pages\/(worktable|enterpriseAssistant|dataAnalysis|my)\/index\.vue$/ },
          ],
        },
      },
    },
  },
  test: {
    include: ['tests/{unit,phone}/**/*.test.ts'],
    // half of the tests need no page, which takes a second to make: the others ask for it in their first line
    environment: 'node',
    setupFiles: 'tests/support/setup.ts',
    // a busy machine takes its time; only what fails waits this long
    testTimeout: 30_000,
  },
})
