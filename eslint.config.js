import { defineConfig } from 'eslint/config'
import vue from 'eslint-plugin-vue'
import ts from 'typescript-eslint'
import vueParser from 'vue-eslint-parser'

const browserOnly = [
  'window',
  'document',
  'location',
  'localStorage',
  'navigator',
  'fetch',
  'URL',
  'URLSearchParams',
  'FormData',
  'Blob',
  'TextEncoder',
  'TextDecoder',
  'atob',
  'btoa',
  'structuredClone',
]

const screens = ['pages', 'packageA', 'packageB', 'packageC', 'packageD', 'user']

/** The floors of the house. Imports run downwards; `util/events` tells what must be heard above. */
const floors = [
  ['types'],
  ['util', 'platform'],
  ['store'],
  ['composables', 'launch'],
  ['components'],
  screens,
]
/** Its rooms on the floor of the components, and what each may use besides itself. */
const rooms = {
  common: [],
  media: ['common'],
  people: ['common', 'media'],
  community: ['common', 'media', 'people'],
  shop: ['common', 'media', 'people'],
  writing: ['common', 'media', 'people', 'community', 'shop'],
  account: ['common', 'media'],
}

const closed = (files, folders) => ({
  files: files.map((folder) => `src/${folder}/**`),
  rules: {
    'no-restricted-imports': [
      'error',
      { patterns: [{ group: folders.map((folder) => `@/${folder}`), message: 'Imports run downwards.' }] },
    ],
  },
})
// Screens call operations at their home; the tables name what no screen needs.
const tables = 'util/http/tables'
const downwards = [
  ...floors.map((floor, at) => closed(floor, [tables, ...floors.slice(at + 1).flat()])),
  ...Object.keys(rooms).map((room) => {
    const others = Object.keys(rooms).filter((other) => other !== room && !rooms[room].includes(other))
    return closed(
      [`components/${room}`],
      [tables, ...screens, ...others.map((other) => `components/${other}`)],
    )
  }),
]

export default defineConfig(
  { ignores: ['dist', 'node_modules', 'playwright-report', 'test-results'] },
  ts.configs.recommended,
  vue.configs['flat/essential'],
  {
    files: ['**/*.{vue,nvue}'],
    processor: 'vue/vue',
    languageOptions: { parser: vueParser, parserOptions: { parser: ts.parser } },
  },
  {
    rules: {
      'vue/multi-word-component-names': 'off',
      // The app's compiler knows no other form for the slots of its own views.
      'vue/no-deprecated-slot-attribute': ['error', { ignore: ['view'] }],
      '@typescript-eslint/no-non-null-assertion': 'error',
      '@typescript-eslint/no-unused-vars': ['error', { ignoreRestSiblings: true }],
    },
  },
  ...downwards,
  {
    files: ['src/**'],
    ignores: ['src/util/navigation.ts'],
    rules: {
      'no-restricted-properties': [
        'error',
        ...['navigateTo', 'redirectTo', 'reLaunch', 'switchTab', 'navigateBack'].map((property) => ({
          object: 'uni',
          property,
          message: '`util/navigation` knows what phones make of it.',
        })),
      ],
    },
  },
  {
    // On a phone this code runs in a bare and sometimes old JavaScript engine.
    files: ['src/**'],
    ignores: [
      'src/platform/web/**',
      'src/appConstants.ts',
      'src/composables/screen-below.ts',
      'src/components/media/file-chooser/web-chooser.ts',
      'src/components/media/video-player/web-player.ts',
      'src/util/vendor-file.ts',
    ],
    rules: {
      'no-restricted-globals': ['error', ...browserOnly],
      'no-restricted-syntax': [
        'error',
        {
          selector:
            'CallExpression > MemberExpression[property.name=/^(at|hasOwn|replaceAll|findLast|findLastIndex|toSorted|toReversed)$/]',
          message: 'Older phones lack this method.',
        },
      ],
    },
  },
)
