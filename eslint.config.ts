/*
 * Sets the project's lint rules and adds one of its own, which keeps imports between the top
 * folders of src/, called rooms, going one way. ESLint calls create for a file, and that looks up
 * the file's room in mayUse. The listeners it returns resolve the path of an import or re-export
 * and compare its room with that list. Files whose room mayUse doesn't name may import anything.
 * The exported configuration registers the rule under the prefix local and turns it on as an
 * error.
 */
import { dirname, relative, resolve } from 'node:path'
import stylistic from '@stylistic/eslint-plugin'
import type { Rule } from 'eslint'
import vue from 'eslint-plugin-vue'
import typescript from 'typescript-eslint'

/** Imports go one way: apps → families → frame, components → composables → utils, api, common → platform. */
const mayUse: Record<string, string[]> = {
  platform: [],
  common: ['platform'],
  api: ['platform', 'common'],
  utils: ['platform', 'common', 'api'],
  composables: ['platform', 'common', 'api', 'utils'],
  components: ['platform', 'common', 'api', 'utils', 'composables'],
  frame: ['platform', 'common', 'api', 'utils'],
  families: ['platform', 'common', 'api', 'utils', 'composables', 'components', 'frame'],
  apps: ['platform', 'common', 'api', 'utils', 'composables', 'components', 'frame', 'families']
}

const src = resolve(import.meta.dirname, 'src')

const isMiniApp = (name: string) => !name.includes('.')

/** Checks which rooms a file may import from, in static and dynamic imports. */
const roomImports: Rule.RuleModule = {
  create(context) {
    // Takes the first two parts of the path below src/: src/apps/catalogue.ts gives room apps and
    // app catalogue.ts, while a file in tests/ gives room .. and app tests.
    const placeOf = (file: string) => {
      const [room = '', app = ''] = relative(src, file).split(/[\\/]/)
      return { room, app }
    }
    const here = placeOf(context.filename)
    // Undefined for files outside src/ or directly in it, such as src/main.ts, whose room would be
    // main.ts. The check then returns at once.
    const used = mayUse[here.room]
    function check(node: Rule.Node & { source?: unknown }) {
      const name = (node.source as { value?: unknown } | null)?.value
      // Packages such as vue, computed paths and exports without a source are passed over. Only
      // names that start with a dot or @/ are resolved.
      if (!used || typeof name !== 'string' || !/^(\.|@\/)/.test(name)) return
      const file = name.startsWith('@/') ? resolve(src, name.slice(2)) : resolve(dirname(context.filename), name)
      const there = placeOf(file)
      const report = (message: string) => context.report({ node, message })
      if (there.room === '..') {
        const forTests = there.app === 'tests' && context.filename.endsWith('.test.ts')
        return forTests ? undefined : report('Files in src/ only import from src/.')
      }
      if (there.room === 'apps' && here.room === 'apps') {
        // Files beside the mini-apps' folders, such as the catalogue, may import all of them.
        if (there.app !== here.app && isMiniApp(here.app)) report('A mini-app can\'t import another one.')
      } else if (there.room !== here.room && !used.includes(there.room)) {
        // A room isn't in its own list, so the condition compares the two rooms first. For
        // example, utils may import api, but @/utils/x imported in api ends here.
        report(`${here.room} can't import ${there.room}.`)
      } else if (there.room !== here.room && !name.startsWith('@/')) {
        report(`Import other rooms by their alias: @/${relative(src, file)}`)
      }
    }
    return { ImportDeclaration: check, ImportExpression: check, ExportNamedDeclaration: check, ExportAllDeclaration: check }
  }
}

/**
 * Later entries override earlier ones for the files they match, so the project's rules follow the
 * presets, and the entry that allows console output in tools and tests comes last.
 */
export default typescript.config(
  { ignores: ['dist', '.simulator', 'node_modules', 'test-results', 'playwright-report'] },
  ...typescript.configs.recommended,
  ...vue.configs['flat/recommended'],
  stylistic.configs.customize({ indent: 2, quotes: 'single', semi: false, commaDangle: 'never', braceStyle: '1tbs' }),
  {
    files: ['**/*.vue'],
    languageOptions: { parserOptions: { parser: typescript.parser } }
  },
  {
    plugins: { local: { rules: { 'room-imports': roomImports } } },
    rules: {
      'local/room-imports': 'error',
      '@stylistic/arrow-parens': ['error', 'as-needed'],
      '@stylistic/member-delimiter-style': ['error', { multiline: { delimiter: 'none' }, singleline: { delimiter: 'semi' } }],
      '@stylistic/quotes': ['error', 'single', { avoidEscape: true, allowTemplateLiterals: 'always' }],
      // Line breaks are up to the author.
      '@stylistic/list-style': 'off',
      '@stylistic/max-statements-per-line': 'off',
      '@stylistic/multiline-ternary': 'off',
      '@stylistic/operator-linebreak': 'off',
      '@stylistic/quote-props': 'off',
      'no-console': 'error',
      'no-undef': 'off',
      '@typescript-eslint/no-unused-expressions': 'off',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
      // The layout of templates is up to the author.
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
  { files: ['scripts/**', 'simulator/**', 'build/**', 'tests/**'], rules: { 'no-console': 'off' } }
)
