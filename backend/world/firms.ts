/*
 * Joins the sample companies and a list of further names into one register, in which each firm
 * gets a credit code and a legal representative.
 */
import type { Firm } from '../../src/records/company/company'
import { companies } from './people'

/**
 * Split at white space, so a name can't contain a blank. The position sets the code: the first
 * ends in 60200317, the second in 60208236.
 */
const names = `
  重庆渝东南沥青有限公司 重庆渝东南公路养护有限公司 重庆两江源道路工程有限公司 重庆两江源沥青仓储有限公司
  重庆铜梁川路石化销售有限公司 重庆涪岸港口物流有限公司 重庆涪岸危化品运输有限公司 重庆綦黔货运有限公司
  重庆万开达公路运输有限公司 重庆北碚远程油品运输有限公司 重庆长寿晏家改性沥青有限公司 重庆巴南路友建材有限公司
  重庆江津珞璜沥青混凝土有限公司 重庆合川三江水路运输有限公司 成都蓉北路面材料有限公司 成都青白江铁运物流有限公司
  成都龙泉驿危化品运输有限公司 四川川东北沥青贸易有限公司 四川泸州纳溪港沥青有限公司 四川广安渠江水运有限公司
  贵州遵义黔北公路材料有限公司 贵州黔渝沥青运输有限公司 云南昭通滇东北路桥材料有限公司 湖北宜昌峡口沥青码头有限公司`

/**
 * Handed out in turn over the whole register, sample companies included.
 */
const people = ['何永强', '邓玉兰', '蒋国栋', '冯丽华', '唐世杰']

/** The public register of firms. Some of them are customers already. */
export const firms: Firm[] = [
  ...Object.values(companies).map(({ name, companyAgentCode }) => ({ name, creditCode: companyAgentCode })),
  ...names
    .trim()
    .split(/\s+/)
    .map((name, i) => ({ name, creditCode: `91500112MA${60200317 + 7919 * i}` })),
].map((firm, i) => ({ ...firm, legalPersonName: people[i % people.length] }))
