/*
 * Sets the lint rules of the project: which syntax and globals are barred, and which folders may
 * import from which. The selectors come first with their messages, `floor` builds the import rule
 * of one folder, and the list at the end applies them all by path. Where two entries set the same
 * rule for a file, the later one replaces its options whole.
 */
import vue from 'eslint-plugin-vue'
import ts from 'typescript-eslint'

/**
 * Barred as bare names in `src`, except in `src/phone` and the unit tests, so other code has to
 * reach them through that folder.
 */
const phoneOnly = ['window', 'navigator', 'localStorage', 'sessionStorage', 'history']

/**
 * Matches a literal spread straight into another, as in `{ ...{ naem: 1 } }`, while `{ ...row }`
 * passes.
 */
const plainFields = {
  selector: 'ObjectExpression > SpreadElement > ObjectExpression',
  message: 'Write the fields plainly: a spread hides misspelt ones from the compiler.',
}
/**
 * `Object.assign(form, more)` is reported. `Object.assign({}, more)` isn't, as it fills a new
 * object.
 */
const typedAssign = {
  selector:
    'CallExpression[callee.object.name=Object][callee.property.name=assign][arguments.0.type!=ObjectExpression]',
  message: 'Call `assign` of utils/fields: it takes only fields that the record has.',
}
/**
 * `new Date()` reads the phone's clock and is reported, while `new Date(ms)` only converts a given
 * time and passes.
 */
const backendsClock = {
  selector:
    "CallExpression[callee.name='dayjs'], ImportDeclaration[source.value='dayjs'], NewExpression[callee.name='Date'][arguments.length=0]",
  message: "Call `now` or `timeOf` of utils/clock: they follow the back-end's clock, and know missing times.",
}
/**
 * Properties match by name on whatever object, so a method of one's own called `groupBy` is
 * reported too. The regex finds the lookbehinds `(?<=` and `(?<!`, and lets named groups such as
 * `(?<year>` through.
 */
const olderBrowsers = {
  selector:
    'MemberExpression[property.name=/^(toSorted|toReversed|toSpliced|groupBy|canParse|withResolvers)$/], MemberExpression[object.name=AbortSignal], Literal[regex.pattern=/\\(\\?<[=!]/]',
  message: 'The oldest browsers that the README names lack this.',
}

/* Numbers are typed in the fields made for them: only those cut what is typed, and leave the rest as it came. */
const handMadeNumber = {
  selector: 'ImportSpecifier[imported.name=limitDecimals]',
  message: 'Let AmountField take the number.',
}
/**
 * An attribute of a template, so it belongs in `vue/no-restricted-syntax`: the core rule doesn't
 * walk templates.
 */
const numberKeys = {
  selector: 'VAttribute[directive=false][key.name=inputmode][value.value=decimal]',
  message: 'Let AmountField take the number.',
}

/** The back-end, its calls and the login: records know nothing of them. */
const services = ['utils/api', 'utils/request', 'utils/session', 'utils/login', 'utils/sendOnce']

/** Lets a folder import only from the folders below it. */
const floor = (folder, above, typesOf = []) => ({
  files: [`src/${folder}/**`],
  rules: {
    '@typescript-eslint/no-restricted-imports': [
      'error',
      {
        patterns: [
          { group: above.flatMap(name => [`@/${name}`, `@/${name}/**`]) },
          ...typesOf.map(name => ({ group: [`@/${name}/**`], allowTypeImports: true })),
        ],
      },
    ],
  },
})

/**
 * The general entries must stay first. An entry that sets `no-restricted-syntax` again has to name
 * `plainFields` again to keep it. The `floor` entries set another rule, each for its own folder,
 * so their order among themselves is free.
 */
export default ts.config(
  { ignores: ['dist*/**', 'public/**', 'test-results/**'] },
  ...ts.configs.recommended,
  ...vue.configs['flat/recommended'],
  { files: ['**/*.vue'], languageOptions: { parserOptions: { parser: ts.parser } } },
  {
    rules: {
      eqeqeq: 'error',
      'no-restricted-syntax': ['error', plainFields, typedAssign, handMadeNumber],
      'vue/no-restricted-syntax': ['error', plainFields, typedAssign, numberKeys],
      'no-undef': 'off',
      'vue/multi-word-component-names': 'off',
      'vue/require-default-prop': 'off',
      // left to the formatter
      'vue/html-indent': 'off',
      'vue/html-self-closing': 'off',
      'vue/html-closing-bracket-newline': 'off',
      'vue/max-attributes-per-line': 'off',
      'vue/singleline-html-element-content-newline': 'off',
      'vue/multiline-html-element-content-newline': 'off',
      'vue/first-attribute-linebreak': 'off',
    },
  },
  {
    files: ['src/**'],
    ignores: ['src/phone/**', '**/*.test.ts'],
    rules: { 'no-restricted-globals': ['error', ...phoneOnly] },
  },
  {
    files: ['src/**'],
    ignores: ['src/utils/clock.ts', '**/*.test.ts'],
    rules: { 'no-restricted-syntax': ['error', plainFields, typedAssign, backendsClock, olderBrowsers] },
  },
  {
    files: ['src/components/fields/AmountField.vue', 'src/utils/*.test.ts'],
    rules: { 'no-restricted-syntax': ['error', plainFields, typedAssign] },
  },
  // functions that a test runs in the page can't use imports
  { files: ['tests/**'], rules: { 'no-restricted-syntax': ['error', plainFields] } },
  floor('phone', [
    'utils',
    'records',
    'components',
    'pages',
    'pageA',
    'reservationQueue',
    'platform',
    'safetyManagement',
  ]),
  floor('utils', ['components', 'pages', 'pageA', 'reservationQueue', 'platform', 'safetyManagement'], ['records']),
  floor('records', [...services, 'components', 'pages', 'pageA', 'reservationQueue', 'platform', 'safetyManagement']),
  floor('components', ['pages', 'pageA', 'reservationQueue', 'platform', 'safetyManagement']),
)
