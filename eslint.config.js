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
  {
    // Imports run downwards: the request layer tells what it hears (`util/events`), and the session acts on it.
    files: ['src/{types,util,platform}/**'],
    rules: {
      'no-restricted-imports': ['error', { patterns: ['@/store', '@/composables', '@/components'] }],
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
