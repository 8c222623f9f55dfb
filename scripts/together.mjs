// Runs scripts of package.json side by side, and shows what those that fail have said.
import { spawn } from 'node:child_process'

function run(name) {
  const child = spawn('npm', ['run', '--silent', name], { shell: process.platform === 'win32' })
  let output = ''
  for (const stream of [child.stdout, child.stderr]) stream.setEncoding('utf8').on('data', text => (output += text))
  child.on('close', code => {
    console.log(code === 0 ? `✓ ${name}` : `✗ ${name}\n${output}`)
    if (code !== 0) process.exitCode = 1
  })
}
process.argv.slice(2).forEach(run)
