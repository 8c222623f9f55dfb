/** A regulation, or a folder with regulations. */
export interface RegulationNode {
  id: string
  name: string
  children?: RegulationNode[]
  /** Whether the folder is open at first. */
  isExpand?: boolean
}
