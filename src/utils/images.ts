/*
 * Turns one long text of names into a list of addresses, from which a picture is taken by its
 * number. The text is split at white space once, when the module loads, and each word goes through
 * `address` together with its position, counted from 0. That position is the number, so a word put
 * in or taken out shifts all that follow; new names belong at the end. `firstVideo`, `unversioned`
 * and `stationPicture` depend on the same count. As the addresses are built at loading, later
 * changes to `config` don't reach them.
 */
import { config } from './config'

/*
 * The pictures on the back-end's server, by the number with which screens name them; "-" stands where
 * there is none. A name without an ending is a .png file.
 */
const names = `
  logo login_back bankIcon@2x lightIcon@2x wx_login shipper provider driver asterisk resetPass_login homeBack
  banner notice notice_Manager customer vehicle_blacklist zhiban release_goods transportlist bell common_address
  call_back call_image consignorLogo certified uploadDefault executedOrder quotation transitWaybill call
  homeBack1 home goodsdetailBack deadline goodsifm priceifm receivingifm shippingifm location address_icon
  call_phone concat add_icon id_frot id_back default_upload logisticiansLogo time_icon rightArrow icon_msg_query
  cameraadd videoadd star_high type_icon btn_down car_icon queue_call people_icon goods_icon security_checked
  org people ash_org ash_people driver_license qualification_certificate btn_camera notice_workspace
  consumption_account oil_add assent_account icon_bg2 banner1 banner2 banner3 banner4 me_card - transportlist
  me_photo me_appraise - me_card_nostatus evaluate setting consume engine_driver engine_car consoltation - - - -
  line more service scan - car phone - - expense search supply_goods - vehicle_manage - - add adiversing back -
  carriage change consoltation consume create_path divider engine_car engine_driver evaluate expense forward
  gasoline_gas gasoline goods - list - me_card_nostatus authentication me_photo more order orderlist
  orderposition phone - quickorder scan search-none search service servicestart setting start_five start_four
  start_three start_two start_one call_phone tracking_photo appointmentQueuing noNumber timed_out
  break_appointment call_phone driver_back edit empty placeholder-img vehicle_back selectIcon driver_icon
  vehicle_icon employeedetail_back vehicle_board vehicle_car arrow-right default_idfrot default_idback
  address-list bofang car_right track-end.jpg end-icon map_line tracking.jpg pause phone start-icon consignor
  track-start.jpg tracking_photo consigor_call box_more check_order consignee entrust driving_licensefrot
  driving_licenseBack transport_back vehicleDetail_back screen statistic_back del defaultCompanyBack
  orderDetail_back orderDetail_backTop step1 step2 step3 step2_active step3_active place_order waybill_execution
  line_up updete_icon no_check check booking_Management shipped new_appointment address_management urgency_icon
  admission_management in_line shipper_icon announcement notice_management vehicle_blacklist my_vehicleIcon
  navigationMap transport_image my_driverIcon owner_management notice delivery_plan driverHome_back
  driverHome_lineBack delivery_%20plan carrier_icon my_back rechargeApplication pressToReport
  refuelingRegistration tire_management oilCardManagement maintenace - repair repairRegistration icon1 icon2
  icon3 icon4 icon5 icon6 icon7 icon8 icon9 del form1 form2 add del_icon location form_back pick_indexBack
  notice_index add on_lineBack none_lineBack line_msg idcardback idcardfrot driverHome_back_1 peeding success
  fail ship_num car_num ship_back car_back driverHome_dataBack driverLogo form4 form5 upload3 add1 yuyue del2
  tongzhi line_check bg3 form6 form7 form8 logo.jpg time ship danwei upload_health upload form3 goods nochoice
  zhiban customer fence enclosure cancelAccount restPass weixiujilu pettyCashApplication baozhangjilu jiayoujilu
  noPass pass /static/track/rise@3x.png /static/track/end@3x.png /static/track/pretend@3x.png
  /static/track/discharge@3x.png traffic call companyInfo consignorIcon driverJoinManager noneUpload
  employee_management receipt_management business_statistics line_back line_back1 sign schedule-back
  schedule-back1 map_carIcon track_1 track_2 track_3 track_4 track_5 marker map_location choice_true
  chooseMap_location location_golden track_location driver-vehicleIcon tip_back /static/marker1.png voided
  succeeded card_edit card_recharge card_more loop_back card_distribution card card1 gas_location default_gasImg
  time-icon registration_success fueljam tireApply tireRecord track_2_1 track_3_1 track_4_1 track_5_1 track_6
  track_6_1 tyreAPP tyre_replace tyreBack tyreBack_top oil oilcard capitalAccount productAccount driverAccount
  oilBack my_right codeBack ostrevanLogo deleteIcons add_icons securityFiling checked - - - - - bofang-video
  upload-video video-bofang video-del security1 security2 security3 purchaseOrder purchaseReceipt siteOilPrice
  skidMounted userOilPrice priceApplication 1.gif rise end pretend discharge /static/track/car_top@3x.png
  managementSystem safetyNotification gpsMonitoring securityDynamics emergencyDutyForm dailyInspection
  hazardInvestigation rewardsPunishment labourProtection fileConfirmation examination sign1 sfIcon1 sfIcon2
  sfIcon3 hege buhege examRemark submit dui cuo duiCheck m-check common-address editSettlement examine addE1
  addE2 examine1 examine2 myExamine1 myExamine2 realvideo playback pathBack del_icon1
  /static/track/car_top@app.png`

/**
 * These stand in for the five dashes between `checked` (381) and `bofang-video` (387). The texts
 * become part of the address, so they have to match the stored files' names to the letter.
 */
const exampleVideos = ['1器材证件', '2灯光', '3车辆外观', '4轮胎', '5油箱及阀门']
/**
 * The position of the first of those dashes: number 384 gives 384 - 382 = 2, which is 3车辆外观. It
 * has to move along if the text before it grows or shrinks.
 */
const firstVideo = 382
/** These are asked for without the version. */
const unversioned = [175, 178, 183]

/**
 * The order of the checks matters: the videos come first, because their words in the text are
 * dashes and would otherwise end as empty addresses.
 */
function address(name: string, i: number) {
  // Positions below 382 give a negative index and those above 386 one past the end. Both read as
  // undefined, and the word is treated as a picture.
  const video = exampleVideos[i - firstVideo]
  if (video) return `${config.exampleVideoUrl}${encodeURIComponent(video)}.mp4`
  // An empty address keeps the place taken, so that the numbers after it stay right.
  if (name === '-') return ''
  // Paths such as /static/marker1.png (342) are used as they stand, without the server's address,
  // an added ending or a version.
  if (name.startsWith('/')) return name
  const file = name.includes('.') ? name : `${name}.png`
  // A new `versionTime` changes the address, so a picture cached under the old one is loaded
  // again. The three without it are track-end.jpg, tracking.jpg and track-start.jpg. Names aren't
  // encoded here: `delivery_%20plan` already holds its escape, and encoding would turn its percent
  // sign into %25.
  return config.imgUrl + file + (unversioned.includes(i) ? '' : `?t=${config.versionTime}`)
}

/** The address of every picture, by its number. */
export const allImgUrl = names.trim().split(/\s+/).map(address)

/** Stands for a fuel station without a picture. */
export const stationPicture = allImgUrl[353]
