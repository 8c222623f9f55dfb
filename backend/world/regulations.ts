/*
 * Holds a fixed tree of folders and regulations next to a map of their texts, joined by id.
 * Folders have no entry in the map, so a lookup by a folder's id gives undefined, while 2515 gives
 * an empty object. Ids have to stay the same on both sides, as nothing here checks that they
 * match.
 */
import type { RegulationNode } from '../../src/records/safety/regulation'
import type { Regulation } from '../../src/records/safety/safetyNews'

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
  {
    id: '2503',
    name: '应急预案',
    children: [{ id: '2515', name: '道路危险货物运输高温沥青泄漏、烫伤及火灾事故现场应急处置方案' }],
  },
  // an empty folder
  { id: '2504', name: '职业健康' },
]

/**
 * Points go into the list as markup without escaping, so a literal < has to be written as an
 * entity. It has to stay above the map, whose initialiser calls it while the module loads.
 */
const text = (...points: string[]) => `<ol>${points.map(point => `<li>${point}</li>`).join('')}</ol>`

/** The texts of the regulations, by id. */
export const regulationTexts: Record<string, Omit<Regulation, 'name'>> = {
  2511: revision(
    '2025-03-01 09:00:00',
    text('建立、健全并落实全员安全生产责任制。', '保证安全生产投入的有效实施。', '每季度至少组织一次安全检查。'),
  ),
  2521: revision(
    '2025-08-18 15:20:00',
    `<h3>出车前</h3><p>检查车辆、罐体和随车证件，不合格不得出车。</p><h3>行车中</h3>${text(
      '连续驾驶不超过四小时，每次休息不少于二十分钟。',
      '隧道、桥梁和居民区减速慢行，不得停靠。',
    )}<h3>装卸时</h3><p>穿戴防护服、面罩和手套，人员站在上风处。</p>`,
  ),
  2522: revision(
    '2025-08-18 15:40:00',
    text('随车监管货物，不得擅离职守。', '装卸前核对货物名称、数量和罐体编号。', '发生泄漏时设置警戒，并立即报告。'),
  ),
  2513: revision(
    '2025-06-10 10:05:00',
    `<p>装车温度按下表控制，超过上限时不得装车。</p>
<table><thead><tr><th>货物</th><th>装车温度</th><th>卸车温度</th></tr></thead><tbody>
<tr><td>70号道路石油沥青</td><td>130℃ ~ 160℃</td><td>不低于120℃</td></tr>
<tr><td>SBS改性沥青</td><td>160℃ ~ 180℃</td><td>不低于150℃</td></tr></tbody></table>
<p>罐内有水时严禁装车。</p>`,
  ),
  2514: revision(
    '2024-12-30 17:30:00',
    text('出车前填写日检查。', '每行驶两小时停车查看轮胎和罐体。', '收车后登记故障。'),
  ),
  // announced, but without a text yet
  2515: {},
}

/**
 * Wraps a text as a single record under a fixed editor's name. The map above can call it because
 * function declarations are hoisted; a const arrow function here would fail on load.
 */
function revision(updateTime: string, content: string) {
  return { updateName: '王海波', updateTime, records: [{ content }] }
}
