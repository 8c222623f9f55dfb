// Shows the shortest circle of files that import each other. Imports of types count too, `import()` doesn't.
import { readdirSync, readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'

const names = ['src', 'backend', 'tests', 'bench', 'build'].flatMap(folder =>
  readdirSync(folder, { recursive: true }).map(name => join(folder, name)),
)
const files = new Set(names.filter(name => /\.(ts|vue)$/.test(name)))
/** An import of a file of the project, not of a package. */
const importLine = /^(?:import|export)\b(?:[^'"]*? from)? '((?:@\/|\.)[^']*)'/gm

function importsOf(file) {
  const texts = Array.from(readFileSync(file, 'utf8').matchAll(importLine), ([, text]) => text)
  const paths = texts.map(text => (text.startsWith('@/') ? join('src', text.slice(2)) : join(dirname(file), text)))
  return paths.flatMap(path => [path, `${path}.ts`, `${path}.vue`, join(path, 'index.ts')].filter(at => files.has(at)))
}
const imports = new Map(Array.from(files, file => [file, importsOf(file)]))

/** The shortest chain of imports that leads from a file back to itself. */
function circleOf(start) {
  const seen = new Set()
  const ways = [[start]]
  for (const way of ways)
    for (const next of imports.get(way.at(-1))) {
      if (next === start) return [...way, start]
      if (!seen.has(next)) ways.push([...way, next])
      seen.add(next)
    }
}

const circles = Array.from(files, circleOf).filter(Boolean)
if (circles.length) {
  const [shortest] = circles.sort((a, b) => a.length - b.length)
  console.log(`These files import each other in a circle: ${shortest.join(' → ')}`)
  process.exitCode = 1
}
