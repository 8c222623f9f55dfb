/** A regulation, or a folder of them. */
export interface RegulationNode {
  id: string
  name: string
  children?: RegulationNode[]
  /** Whether the folder starts open. */
  isExpand?: boolean
}
