import { readdirSync, readFileSync } from 'node:fs'
import { posix } from 'node:path'

const folders = ['src', 'backend', 'tests', 'bench', 'build', 'scripts']
/** An import of a file of the project, not of a package. */
const importLine = /^(?:import|export)\b(?:[^'"]*? from)? '((?:@\/|\.)[^']*)'/gm

/**
 * Maps each file to the files that it imports, types included, and the text of each import. `import()` doesn't count.
 */
function readImports() {
  const names = folders.flatMap(folder =>
    readdirSync(folder, { recursive: true }).map(name => posix.join(folder, name)),
  )
  const files = new Set(names.filter(name => /\.(ts|vue)$/.test(name)))
  const find = (text, from) => {
    const path = text.startsWith('@/') ? `src/${text.slice(2)}` : posix.join(posix.dirname(from), text)
    return ['', '.ts', '.vue', '/index.ts'].map(ending => path + ending).find(name => files.has(name))
  }
  const importsOf = file =>
    Array.from(readFileSync(file, 'utf8').matchAll(importLine), ([, text]) => [find(text, file), text])
  return new Map(Array.from(files, file => [file, new Map(importsOf(file).filter(([imported]) => imported))]))
}

/** The shortest chain of imports that leads from a file back to itself. */
function circleOf(start, imports) {
  const seen = new Set()
  const ways = [[start]]
  for (const way of ways)
    for (const next of imports.get(way.at(-1)).keys()) {
      if (next === start) return way
      if (!seen.has(next)) ways.push([...way, next])
      seen.add(next)
    }
}

const rule = {
  meta: { schema: false },
  create: ({ options: [text, message], report }) => ({
    'ImportDeclaration, ExportNamedDeclaration, ExportAllDeclaration'(node) {
      if (node.source?.value === text) report({ node, message })
    },
  }),
}

/**
 * Reports files that import each other in a circle, at each import of the circle. ESLint caches the result of a file
 * until the file or its configuration changes, but a change in any file can close or open a circle. Therefore the
 * configuration contains the circles.
 */
export function noCircles() {
  const imports = readImports()
  const circles = Array.from(imports.keys(), file => circleOf(file, imports)).filter(Boolean)
  const configs = new Map()
  for (const circle of circles.sort((a, b) => a.length - b.length)) {
    if (circle.some(file => configs.has(file))) continue
    const message = `These files import each other in a circle: ${[...circle, circle[0]].join(' → ')}`
    circle.forEach((file, i) => {
      const text = imports.get(file).get(circle[(i + 1) % circle.length])
      const rules = { 'circles/none': ['error', text, message] }
      configs.set(file, { files: [file], plugins: { circles: { rules: { none: rule } } }, rules })
    })
  }
  return [...configs.values()]
}
