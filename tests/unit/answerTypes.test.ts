import { readdirSync, readFileSync } from 'node:fs'
import ts from 'typescript'
import { expect, it } from 'vitest'
import { readValue } from '@/api/answers'

// What an answer holds is read by the names of its fields; the types say what the pages may expect of it. A new field whose
// name says something else than its type stands in the list that this test shows.

const sourcesOf = (folder: string) =>
  readdirSync(folder).map((file) => ts.createSourceFile(file, readFileSync(`${folder}/${file}`, 'utf8'), ts.ScriptTarget.Latest, true))

/** How a field of each type reads what the gateway's services write in its place. */
const READINGS: Record<string, [written: unknown, read: unknown][]> = {
  boolean: [
    ['1', true],
    [0, false],
    ['false', false],
  ],
  number: [['3', 3]],
  Flag: [
    ['0', 0],
    [true, true],
  ],
  Id: [[7, '7']],
  'Id[]': [[[7], ['7']]],
}

it('the name of each field of an answer tells its type', () => {
  const declared = new Map<string, ts.Node>()
  for (const source of sourcesOf('src/records')) {
    source.forEachChild((node) => {
      if (ts.isInterfaceDeclaration(node) || ts.isTypeAliasDeclaration(node)) declared.set(node.name.text, node)
    })
  }

  const seen = new Set<string>()
  const wrong = new Set<string>()
  function check(node: ts.Node, owner: string): void {
    if (ts.isPropertySignature(node) && node.type) {
      const [name, type] = [node.name.getText(), node.type.getText().replace(' | null', '')]
      const isRead = (READINGS[type] ?? []).every(([written, read]) => JSON.stringify(readValue(written, name)) === JSON.stringify(read))
      if (!isRead) wrong.add(`${owner}.${name}: ${type}`)
    }
    const reference = ts.isTypeReferenceNode(node) ? node.typeName : ts.isExpressionWithTypeArguments(node) ? node.expression : undefined
    const name = reference?.getText() ?? ''
    if (declared.has(name) && !seen.has(name)) {
      seen.add(name)
      check(declared.get(name)!, name)
    }
    node.forEachChild((child) => check(child, owner))
  }
  function findAnswers(node: ts.Node): void {
    if (
      ts.isCallExpression(node) &&
      ts.isPropertyAccessExpression(node.expression) &&
      /^(record|list|page)$/.test(node.expression.name.text)
    ) {
      for (const type of node.typeArguments ?? []) check(type, node.getSourceFile().fileName)
    }
    node.forEachChild(findAnswers)
  }
  sourcesOf('src/api').forEach(findAnswers)

  expect(seen.size).toBeGreaterThan(100)
  expect([...wrong]).toEqual([])
})
