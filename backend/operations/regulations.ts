/*
 * Serves the tree of regulations and, by id, the name and text of a node at any depth.
 */
import type { RegulationNode } from '../../src/records/safety/regulation'
import { found, type Handlers } from '../call'
import { regulations as tree, regulationTexts } from '../world/regulations'

/**
 * Flattens the tree, with each node ahead of its children.
 */
const all = (nodes: RegulationNode[]): RegulationNode[] => nodes.flatMap(node => [node, ...all(node.children ?? [])])

export const regulations: Handlers = {
  regulationTree: () => tree,

  regulationDetail({ id }) {
    const { name } = found(all(tree).find(node => node.id === id))
    return { name, ...regulationTexts[id] }
  },
}
