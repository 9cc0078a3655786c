import vue from 'eslint-plugin-vue'
import typescript from 'typescript-eslint'

/** Imports go one way: apps → frame, components, router, utils, api, common → platform. */
const rooms = ['platform', 'common', 'api', 'utils', 'router', 'components', 'frame', 'apps']
const mayUse: Record<string, string[]> = {
  platform: [],
  common: ['platform'],
  api: ['platform', 'common'],
  utils: ['platform', 'common', 'api'],
  router: ['platform', 'common'],
  components: ['platform', 'common', 'api', 'utils'],
  frame: ['platform', 'common', 'api', 'utils', 'router', 'components']
}

type Ban = { regex: string; message: string }
const banned = (...patterns: Ban[]): ['error', { patterns: Ban[] }] => ['error', { patterns }]

export default typescript.config(
  { ignores: ['dist', '.simulator', 'node_modules', 'test-results', 'playwright-report'] },
  ...typescript.configs.recommended,
  ...vue.configs['flat/recommended'],
  {
    files: ['**/*.vue'],
    languageOptions: { parserOptions: { parser: typescript.parser } }
  },
  {
    rules: {
      'no-console': 'error',
      'no-undef': 'off',
      '@typescript-eslint/no-unused-expressions': 'off',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
      // How a template is laid out is left to its writer.
      'vue/max-attributes-per-line': 'off',
      'vue/singleline-html-element-content-newline': 'off',
      'vue/multiline-html-element-content-newline': 'off',
      'vue/html-self-closing': 'off',
      'vue/html-indent': 'off',
      'vue/html-closing-bracket-newline': 'off',
      'vue/first-attribute-linebreak': 'off',
      'vue/multi-word-component-names': 'off',
      'vue/no-reserved-component-names': 'off',
      'vue/require-default-prop': 'off',
      'vue/attributes-order': 'off'
    }
  },
  { files: ['scripts/**', 'simulator/**', 'build/**', 'tests/**'], rules: { 'no-console': 'off' } },
  ...Object.entries(mayUse).map(([room, used]) => ({
    files: [`src/${room}/**`],
    rules: {
      'no-restricted-imports': banned(
        ...rooms.filter(other => other !== room && !used.includes(other)).map(other => ({
          regex: `^(\\.\\./)+(src/)?${other}/`,
          message: `${room} does not import ${other}.`
        })),
        { regex: 'simulator/', message: 'The program does not know the simulator.' }
      )
    }
  })),
  {
    files: ['src/apps/**'],
    rules: {
      'no-restricted-imports': banned(
        { regex: 'simulator/', message: 'The program does not know the simulator.' },
        { regex: '^(\\.\\./)+apps/', message: 'A mini-app never imports another one.' }
      )
    }
  }
)
