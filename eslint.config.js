import { defineConfigWithVueTs, vueTsConfigs } from '@vue/eslint-config-typescript'
import vue from 'eslint-plugin-vue'

/** The folders of `src`, from the ground up: each may import from those before it. Views that are loaded on demand don't count. */
const layers = ['records', 'utils', 'platform', 'store', 'request', 'api', 'composables', 'components', 'pages', 'shell']

const importsDownwards = layers.slice(0, -1).map((folder, index) => ({
  files: [`src/${folder}/**`],
  rules: {
    'no-restricted-imports': [
      'error',
      { patterns: [{ regex: `^@/(${layers.slice(index + 1).join('|')})(/|$)`, message: `src/${folder} stands below this folder.` }] },
    ],
  },
}))

export default defineConfigWithVueTs(
  { ignores: ['dist', 'android', 'ios', 'test-results', 'playwright-report'] },
  vue.configs['flat/recommended'],
  vueTsConfigs.recommended,
  {
    rules: {
      // the formatter decides how templates are laid out
      'vue/max-attributes-per-line': 'off',
      'vue/singleline-html-element-content-newline': 'off',
      'vue/multiline-html-element-content-newline': 'off',
      'vue/html-self-closing': 'off',
      'vue/html-indent': 'off',
      'vue/html-closing-bracket-newline': 'off',
      'vue/first-attribute-linebreak': 'off',
      // pages are named as their path: index, message, info
      'vue/multi-word-component-names': 'off',
      'vue/require-default-prop': 'off',
      'vue/no-v-html': 'error',
      'vue/no-mutating-props': 'error',
      'vue/no-restricted-syntax': [
        'error',
        {
          selector: 'VElement[rawName=/^Van(Popup|Dialog)$/] > VStartTag:not(:has(VAttribute[key.name.name="bind"][key.argument=null]))',
          message: 'Bind it to what usePopup gives, or keys and screen readers reach the page below it.',
        },
      ],
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_' }],
    },
  },
  ...importsDownwards,
)
