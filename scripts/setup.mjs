// Installs what is missing, on any machine with Node: the packages, and for the tests a browser.
// Runs before anything is installed, so it uses Node's own modules alone.
import { spawnSync } from 'node:child_process'
import { existsSync, statSync } from 'node:fs'

const time = file => (existsSync(file) ? statSync(file).mtimeMs : 0)

function run(command, args) {
  return spawnSync(command, args, { stdio: 'inherit' }).status === 0
}

function npm(...args) {
  const cli = process.env.npm_execpath
  return cli ? run(process.execPath, [cli, ...args]) : run('npm', args)
}

// npm writes this list last: if it is missing or older than the lock file, the install is incomplete
if (time('node_modules/.package-lock.json') < time('package-lock.json') && !npm('ci', '--include=dev')) process.exit(1)

if (process.argv[2] === 'browser') {
  const { findBrowser } = await import('./browser.mjs')
  const asRoot = process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')
  const installed =
    findBrowser() ||
    (asRoot &&
      run('apt-get', ['update', '-qq']) &&
      run('apt-get', [
        'install',
        '-y',
        '-qq',
        '--no-install-recommends',
        'chromium-headless-shell',
        'fonts-noto-cjk',
      ])) ||
    run(process.execPath, ['node_modules/@playwright/test/cli.js', 'install', '--only-shell', 'chromium'])
  if (!installed) {
    console.error('No browser for the tests: install Chromium, or name one in CHROMIUM.')
    process.exit(1)
  }
}
