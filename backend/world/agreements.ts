/**
 * Holds the texts of the agreements as ready HTML, built once when the module loads. Each chapter
 * becomes a heading with one paragraph for each further argument, and tables stand between the
 * chapters as plain markup. Titles and texts are inserted without escaping, so a "<" or "&" in
 * them would count as HTML. The keys are the types as text, so a lookup with 1 or "1" finds the
 * same agreement.
 */
const chapter = (title: string, ...texts: string[]) =>
  `<h3>${title}</h3>${texts.map(text => `<p>${text}</p>`).join('')}`

/** The agreements by type: the user agreement, the privacy policy, and the requirements for freight jobs. */
export const agreements: Record<string, string> = {
  1: `<h2 style="text-align:center">用户服务协议</h2>
    ${chapter('一、服务内容', '本平台为货主、物流商和司机提供货源发布、在线询价、车货匹配、计划提报、预约排队、运输跟踪和在线结算服务。')}
    ${chapter('二、账号', '您应当使用本人的手机号码注册，并妥善保管密码和验证码。', '您可以随时在设置中注销账号。')}
    ${chapter('三、运输责任', '承运人应当持有有效的道路危险货物运输资质，并按照装卸场所的安全要求作业。')}
    <table><thead><tr><th>环节</th><th>责任方</th></tr></thead>
    <tbody><tr><td>装货过磅</td><td>发货单位</td></tr><tr><td>在途运输</td><td>承运单位</td></tr><tr><td>卸货签收</td><td>收货单位</td></tr></tbody></table>
    ${chapter('四、其他', '未尽事宜由双方协商解决。')}`,
  2: `<h2 style="text-align:center">隐私政策</h2>
    ${chapter('一、我们收集的信息', '注册时的姓名和手机号码；接单、取号和装卸货时的位置；您上传的证件和单据照片。')}
    ${chapter('二、信息的用途', '核验身份和资质，记录运输过程，保障装卸场所的安全。')}
    ${chapter('三、信息的保存', '运输单据按照法律规定的期限保存，期满后删除。')}`,
  3: `<h2 style="text-align:center">网络货运服务要求</h2>
    ${chapter('一、出车前', '检查车辆、罐体和阀门，携带行驶证、道路运输证和从业资格证。')}
    ${chapter('二、装卸货', '服从现场人员指挥，穿戴防护用品，如实填写毛重和皮重，并上传单据照片。')}
    ${chapter('三、运输途中', '保持手机定位开启，按照规划路线行驶，连续驾驶不超过四小时。')}
    <table><thead><tr><th>路段</th><th>限速</th></tr></thead><tbody><tr><td>高速公路</td><td>80 km/h</td></tr><tr><td>其他道路</td><td>60 km/h</td></tr></tbody></table>`,
}
