import type { RegulationNode } from '../../src/utils/api/security'

/** The safety regulations of a carrier, in folders. */
export const regulations: RegulationNode[] = [
  {
    id: '2501',
    name: '安全生产责任制',
    children: [
      { id: '2511', name: '主要负责人安全职责' },
      {
        id: '2512',
        name: '岗位安全职责',
        children: [
          { id: '2521', name: '驾驶员安全职责' },
          { id: '2522', name: '押运员安全职责' },
        ],
      },
    ],
  },
  {
    id: '2502',
    name: '运输作业管理',
    children: [
      { id: '2513', name: '高温沥青装卸作业规程' },
      { id: '2514', name: '出车前、行车中、收车后车辆检查制度' },
    ],
  },
  { id: '2503', name: '应急预案' },
]
