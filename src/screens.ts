/*
 * Ties the path of each screen to a function that fetches its component, and derives the app's
 * type of valid paths from that same map. Home and Welcome are imported statically but wrapped in
 * async functions, so a caller awaits them just like the screens behind a dynamic import. The map
 * is checked against the route table both ways: a route without a loader fails the type check, and
 * so does a loader without a route. The table is imported as a type only, so this check loads
 * nothing at run time. When a screen is needed, loadScreen looks up its path and runs the loader.
 */
import type { Component } from 'vue'
import Home from './pages/tabbar/home/index.vue'
import Welcome from './pages/welcome/index.vue'
import type { routeTable } from './routeTable'

/** The screen at each path. The first two come with the app; the others are loaded when they are opened. */
const screens = {
  'pages/welcome/index': async () => ({ default: Welcome }),
  'pages/index/index': () => import('./pages/index/index.vue'),
  'pages/select_role/index': () => import('./pages/select_role/index.vue'),
  'pages/companySettled/index': () => import('./pages/companySettled/index.vue'),
  'pages/tabbar/resetPass/index': () => import('./pages/tabbar/resetPass/index.vue'),
  'pages/tabbar/home/index': async () => ({ default: Home }),
  'pages/tabbar/workBench/index': () => import('./pages/tabbar/workBench/index.vue'),
  'pages/tabbar/my/index': () => import('./pages/tabbar/my/index.vue'),
  'pages/tabbar/my/userDetail': () => import('./pages/tabbar/my/userDetail.vue'),
  'pages/tabbar/my/updateDetail': () => import('./pages/tabbar/my/updateDetail.vue'),
  'pages/tabbar/news_message/index': () => import('./pages/tabbar/news_message/index.vue'),
  'pages/tabbar/companyInfo/index': () => import('./pages/tabbar/companyInfo/index.vue'),
  'pages/tabbar/companyInfo/myCompanyDetail': () => import('./pages/tabbar/companyInfo/myCompanyDetail.vue'),
  'pages/tabbar/setting/index': () => import('./pages/tabbar/setting/index.vue'),
  'pages/tabbar/cancelAccount/index': () => import('./pages/tabbar/cancelAccount/index.vue'),
  'pages/public/transportTeam/index': () => import('./pages/public/transportTeam/index.vue'),
  'pages/public/publicChoose/index': () => import('./pages/public/publicChoose/index.vue'),
  'pages/public/chooseLocation/index': () => import('./pages/public/chooseLocation/index.vue'),
  'pages/public/scanCode/index': () => import('./pages/public/scanCode/index.vue'),
  'pages/tabbar/aboutUs/index': () => import('./pages/tabbar/aboutUs/index.vue'),
  'pages/tabbar/agreement/index': () => import('./pages/tabbar/agreement/index.vue'),
  'pages/tabbar/searchCompany/index': () => import('./pages/tabbar/searchCompany/index.vue'),
  'pageA/pages/supplygoods/supplygoodsList': () => import('./pageA/pages/supplygoods/supplygoodsList.vue'),
  'pageA/pages/supplygoods/supplygoodsDetails': () => import('./pageA/pages/supplygoods/supplygoodsDetails.vue'),
  'pageA/pages/supplygoods/supplygoodsTransactionDetails': () =>
    import('./pageA/pages/supplygoods/supplygoodsTransactionDetails.vue'),
  'pageA/pages/supplygoods/supplygoodsQuotePrice': () => import('./pageA/pages/supplygoods/supplygoodsQuotePrice.vue'),
  'pageA/pages/supplygoods/supplygoodsPrice': () => import('./pageA/pages/supplygoods/supplygoodsPrice.vue'),
  'pageA/pages/requirement/index': () => import('./pageA/pages/requirement/index.vue'),
  'pageA/pages/vehicle/vehicleAdd': () => import('./pageA/pages/vehicle/vehicleAdd.vue'),
  'pageA/pages/vehicle/addTrailer': () => import('./pageA/pages/vehicle/addTrailer.vue'),
  'pageA/pages/vehicle/vehicleDetails': () => import('./pageA/pages/vehicle/vehicleDetails.vue'),
  'pageA/pages/vehicle/trailerDetail': () => import('./pageA/pages/vehicle/trailerDetail.vue'),
  'pageA/pages/vehicle/vehicleList': () => import('./pageA/pages/vehicle/vehicleList.vue'),
  'pageA/pages/vehicle/vehicleDispatchSearch': () => import('./pageA/pages/vehicle/vehicleDispatchSearch.vue'),
  'pageA/pages/search/index': () => import('./pageA/pages/search/index.vue'),
  'pageA/pages/seachVehicle/index': () => import('./pageA/pages/seachVehicle/index.vue'),
  'pageA/pages/driver/driverDetails': () => import('./pageA/pages/driver/driverDetails.vue'),
  'pageA/pages/driver/driverAdd': () => import('./pageA/pages/driver/driverAdd.vue'),
  'pageA/pages/driver/driverDispatchSearch': () => import('./pageA/pages/driver/driverDispatchSearch.vue'),
  'pageA/pages/driver/driverList': () => import('./pageA/pages/driver/driverList.vue'),
  'pageA/pages/shippingInformation/index': () => import('./pageA/pages/shippingInformation/index.vue'),
  'pageA/pages/receivingInformation/index': () => import('./pageA/pages/receivingInformation/index.vue'),
  'pageA/pages/goodsInfo/index': () => import('./pageA/pages/goodsInfo/index.vue'),
  'pageA/pages/priceInfomation/index': () => import('./pageA/pages/priceInfomation/index.vue'),
  'pageA/pages/priceInformation_order/index': () => import('./pageA/pages/priceInformation_order/index.vue'),
  'pageA/pages/transport/transportList': () => import('./pageA/pages/transport/transportList.vue'),
  'pageA/pages/transport/takedeliverGoods': () => import('./pageA/pages/transport/takedeliverGoods.vue'),
  'pageA/pages/transport/signinGoods': () => import('./pageA/pages/transport/signinGoods.vue'),
  'pageA/pages/transport/schedulingDetails': () => import('./pageA/pages/transport/schedulingDetails.vue'),
  'pageA/pages/transport/realVideo': () => import('./pageA/pages/transport/realVideo.vue'),
  'pageA/pages/transport/playback': () => import('./pageA/pages/transport/playback.vue'),
  'pageA/pages/transport/schedulingCountEdit': () => import('./pageA/pages/transport/schedulingCountEdit.vue'),
  'pageA/pages/quickOrder/index': () => import('./pageA/pages/quickOrder/index.vue'),
  'pageA/pages/releaseSource/index': () => import('./pageA/pages/releaseSource/index.vue'),
  'pageA/pages/vehicleTeam/vehicleTeamAdd/index': () => import('./pageA/pages/vehicleTeam/vehicleTeamAdd/index.vue'),
  'pageA/pages/vehicleTeam/vehicleTeamDetails/index': () =>
    import('./pageA/pages/vehicleTeam/vehicleTeamDetails/index.vue'),
  'pageA/pages/vehicleTeam/vehicleTeamList/index': () => import('./pageA/pages/vehicleTeam/vehicleTeamList/index.vue'),
  'pageA/pages/notice/noticeList': () => import('./pageA/pages/notice/noticeList.vue'),
  'pageA/pages/notice/detail': () => import('./pageA/pages/notice/detail.vue'),
  'pageA/pages/order/orderList/index': () => import('./pageA/pages/order/orderList/index.vue'),
  'pageA/pages/order/orderDetail/index': () => import('./pageA/pages/order/orderDetail/index.vue'),
  'pageA/pages/order/selectionofgoods/index': () => import('./pageA/pages/order/selectionofgoods/index.vue'),
  'pageA/pages/order/newscheduling/index': () => import('./pageA/pages/order/newscheduling/index.vue'),
  'pageA/pages/order/speedprogress/index': () => import('./pageA/pages/order/speedprogress/index.vue'),
  'pageA/pages/logManager/index': () => import('./pageA/pages/logManager/index.vue'),
  'pageA/pages/rechargeApplication/index': () => import('./pageA/pages/rechargeApplication/index.vue'),
  'pageA/pages/rechargeApplication/addApplication': () =>
    import('./pageA/pages/rechargeApplication/addApplication.vue'),
  'pageA/pages/rechargeApplication/detail': () => import('./pageA/pages/rechargeApplication/detail.vue'),
  'pageA/pages/rechargeApplication/recharge': () => import('./pageA/pages/rechargeApplication/recharge.vue'),
  'pageA/pages/pressToReport/index': () => import('./pageA/pages/pressToReport/index.vue'),
  'pageA/pages/reportDetail/index': () => import('./pageA/pages/reportDetail/index.vue'),
  'pageA/pages/refuelingRegistration/index': () => import('./pageA/pages/refuelingRegistration/index.vue'),
  'pageA/pages/maintenanceApplication/index': () => import('./pageA/pages/maintenanceApplication/index.vue'),
  'pageA/pages/maintenanceManagement/index': () => import('./pageA/pages/maintenanceManagement/index.vue'),
  'pageA/pages/maintenanceManagement/detail': () => import('./pageA/pages/maintenanceManagement/detail.vue'),
  'pageA/pages/maintenanceManagement/addUnit': () => import('./pageA/pages/maintenanceManagement/addUnit.vue'),
  'pageA/pages/maintenanceManagement/IncomingMaintenance': () =>
    import('./pageA/pages/maintenanceManagement/IncomingMaintenance.vue'),
  'pageA/pages/maintenanceManagement/choice': () => import('./pageA/pages/maintenanceManagement/choice.vue'),
  'pageA/pages/maintenanceManagement/projectDetail': () =>
    import('./pageA/pages/maintenanceManagement/projectDetail.vue'),
  'pageA/pages/maintenanceManagement/settlement': () => import('./pageA/pages/maintenanceManagement/settlement.vue'),
  'pageA/pages/pressToReportRecord/index': () => import('./pageA/pages/pressToReportRecord/index.vue'),
  'pageA/pages/oilingRecord/index': () => import('./pageA/pages/oilingRecord/index.vue'),
  'pageA/pages/pressToReportList/index': () => import('./pageA/pages/pressToReportList/index.vue'),
  'pageA/pages/oilCardManagement/index': () => import('./pageA/pages/oilCardManagement/index.vue'),
  'pageA/pages/oilCardManagement/newOilCard': () => import('./pageA/pages/oilCardManagement/newOilCard.vue'),
  'pageA/pages/oilCardManagement/detail': () => import('./pageA/pages/oilCardManagement/detail.vue'),
  'pageA/pages/oilCardManagement/operatingCard': () => import('./pageA/pages/oilCardManagement/operatingCard.vue'),
  'pageA/pages/oilCardManagement/slave_card': () => import('./pageA/pages/oilCardManagement/slave_card.vue'),
  'pageA/pages/payment/index': () => import('./pageA/pages/payment/index.vue'),
  'pageA/pages/examine/index': () => import('./pageA/pages/examine/index.vue'),
  'pageA/pages/examine/detail': () => import('./pageA/pages/examine/detail.vue'),
  'reservationQueue/pages/delivery_plan/index': () => import('./reservationQueue/pages/delivery_plan/index.vue'),
  'reservationQueue/pages/delivery_plan/add': () => import('./reservationQueue/pages/delivery_plan/add.vue'),
  'reservationQueue/pages/delivery_plan/batchVehicles': () =>
    import('./reservationQueue/pages/delivery_plan/batchVehicles.vue'),
  'reservationQueue/pages/myCompany/myCompanyDetail': () =>
    import('./reservationQueue/pages/myCompany/myCompanyDetail.vue'),
  'reservationQueue/pages/myCompany/index': () => import('./reservationQueue/pages/myCompany/index.vue'),
  'reservationQueue/pages/apply_records/index': () => import('./reservationQueue/pages/apply_records/index.vue'),
  'reservationQueue/pages/employee_management/employeeList': () =>
    import('./reservationQueue/pages/employee_management/employeeList.vue'),
  'reservationQueue/pages/employee_management/employeeDetail': () =>
    import('./reservationQueue/pages/employee_management/employeeDetail.vue'),
  'reservationQueue/pages/employee_management/addEmployee': () =>
    import('./reservationQueue/pages/employee_management/addEmployee.vue'),
  'reservationQueue/pages/chooseAddress/index': () => import('./reservationQueue/pages/chooseAddress/index.vue'),
  'reservationQueue/pages/driverJoinManager/index': () =>
    import('./reservationQueue/pages/driverJoinManager/index.vue'),
  'reservationQueue/pages/joinCompnay/index': () => import('./reservationQueue/pages/joinCompnay/index.vue'),
  'reservationQueue/pages/planned_route/index': () => import('./reservationQueue/pages/planned_route/index.vue'),
  'reservationQueue/pages/certificate_information/index': () =>
    import('./reservationQueue/pages/certificate_information/index.vue'),
  'reservationQueue/pages/navigation_car_detail/index': () =>
    import('./reservationQueue/pages/navigation_car_detail/index.vue'),
  'reservationQueue/pages/queue_management/index': () => import('./reservationQueue/pages/queue_management/index.vue'),
  'reservationQueue/pages/appointmentQueuing/index': () =>
    import('./reservationQueue/pages/appointmentQueuing/index.vue'),
  'reservationQueue/pages/address_management/index': () =>
    import('./reservationQueue/pages/address_management/index.vue'),
  'reservationQueue/pages/add_address/index': () => import('./reservationQueue/pages/add_address/index.vue'),
  'reservationQueue/pages/line_up/index': () => import('./reservationQueue/pages/line_up/index.vue'),
  'reservationQueue/pages/selectLocation/index': () => import('./reservationQueue/pages/selectLocation/index.vue'),
  'reservationQueue/pages/line_upForm/index': () => import('./reservationQueue/pages/line_upForm/index.vue'),
  'reservationQueue/pages/examine/index': () => import('./reservationQueue/pages/examine/index.vue'),
  'reservationQueue/pages/security_check/index': () => import('./reservationQueue/pages/security_check/index.vue'),
  'reservationQueue/pages/uploadImage/index': () => import('./reservationQueue/pages/uploadImage/index.vue'),
  'reservationQueue/pages/object_list/index': () => import('./reservationQueue/pages/object_list/index.vue'),
  'reservationQueue/pages/choiceDriver/index': () => import('./reservationQueue/pages/choiceDriver/index.vue'),
  'reservationQueue/pages/appointment_schedule/index': () =>
    import('./reservationQueue/pages/appointment_schedule/index.vue'),
  'reservationQueue/pages/appointment_schedule/bill': () =>
    import('./reservationQueue/pages/appointment_schedule/bill.vue'),
  'reservationQueue/pages/loadingCar/index': () => import('./reservationQueue/pages/loadingCar/index.vue'),
  'reservationQueue/pages/pick_upShipment/index': () => import('./reservationQueue/pages/pick_upShipment/index.vue'),
  'reservationQueue/pages/change_history/index': () => import('./reservationQueue/pages/change_history/index.vue'),
  'reservationQueue/pages/add_company/index': () => import('./reservationQueue/pages/add_company/index.vue'),
  'reservationQueue/pages/IdCardUpload/index': () => import('./reservationQueue/pages/IdCardUpload/index.vue'),
  'reservationQueue/pages/plan_notice/index': () => import('./reservationQueue/pages/plan_notice/index.vue'),
  'reservationQueue/pages/delivery_planDriver/index': () =>
    import('./reservationQueue/pages/delivery_planDriver/index.vue'),
  'reservationQueue/pages/driverVehicleList/vehicleList': () =>
    import('./reservationQueue/pages/driverVehicleList/vehicleList.vue'),
  'reservationQueue/pages/queue_settings/index': () => import('./reservationQueue/pages/queue_settings/index.vue'),
  'reservationQueue/pages/add_queue/index': () => import('./reservationQueue/pages/add_queue/index.vue'),
  'reservationQueue/pages/shipManager/index': () => import('./reservationQueue/pages/shipManager/index.vue'),
  'reservationQueue/pages/add_ship/index': () => import('./reservationQueue/pages/add_ship/index.vue'),
  'reservationQueue/pages/railway_platform/index': () => import('./reservationQueue/pages/railway_platform/index.vue'),
  'reservationQueue/pages/choiceVehicle/index': () => import('./reservationQueue/pages/choiceVehicle/index.vue'),
  'reservationQueue/pages/new_announcement/index': () => import('./reservationQueue/pages/new_announcement/index.vue'),
  'reservationQueue/pages/notice_detail/index': () => import('./reservationQueue/pages/notice_detail/index.vue'),
  'reservationQueue/pages/vehicle_blacklist/index': () =>
    import('./reservationQueue/pages/vehicle_blacklist/index.vue'),
  'reservationQueue/pages/lift_a_banDetail/index': () => import('./reservationQueue/pages/lift_a_banDetail/index.vue'),
  'reservationQueue/pages/set_up_vehicle/index': () => import('./reservationQueue/pages/set_up_vehicle/index.vue'),
  'reservationQueue/pages/addressChoose/index': () => import('./reservationQueue/pages/addressChoose/index.vue'),
  'reservationQueue/pages/partChoose/index': () => import('./reservationQueue/pages/partChoose/index.vue'),
  'reservationQueue/pages/black_record/index': () => import('./reservationQueue/pages/black_record/index.vue'),
  'reservationQueue/pages/pound_room_duty/index': () => import('./reservationQueue/pages/pound_room_duty/index.vue'),
  'reservationQueue/pages/searchCompany/index': () => import('./reservationQueue/pages/searchCompany/index.vue'),
  'reservationQueue/pages/succeeded/index': () => import('./reservationQueue/pages/succeeded/index.vue'),
  'reservationQueue/pages/orderSplit/index': () => import('./reservationQueue/pages/orderSplit/index.vue'),
  'reservationQueue/pages/orderSubcontract/index': () => import('./reservationQueue/pages/orderSubcontract/index.vue'),
  'reservationQueue/pages/receipt_management/index': () =>
    import('./reservationQueue/pages/receipt_management/index.vue'),
  'reservationQueue/pages/receipt_management/detail': () =>
    import('./reservationQueue/pages/receipt_management/detail.vue'),
  'reservationQueue/pages/business_statistics/index': () =>
    import('./reservationQueue/pages/business_statistics/index.vue'),
  'reservationQueue/pages/chooseMap/index': () => import('./reservationQueue/pages/chooseMap/index.vue'),
  'reservationQueue/pages/commonAddress/list': () => import('./reservationQueue/pages/commonAddress/list.vue'),
  'reservationQueue/pages/commonAddress/addAddress': () =>
    import('./reservationQueue/pages/commonAddress/addAddress.vue'),
  'reservationQueue/pages/recovery_registration/index': () =>
    import('./reservationQueue/pages/recovery_registration/index.vue'),
  'reservationQueue/pages/mailing_registration/index': () =>
    import('./reservationQueue/pages/mailing_registration/index.vue'),
  'reservationQueue/pages/express_tracking/index': () => import('./reservationQueue/pages/express_tracking/index.vue'),
  'reservationQueue/pages/pdfPreview/index': () => import('./reservationQueue/pages/pdfPreview/index.vue'),
  'reservationQueue/pages/expediting_receipt/index': () =>
    import('./reservationQueue/pages/expediting_receipt/index.vue'),
  'reservationQueue/pages/Vehicle_position/index': () => import('./reservationQueue/pages/Vehicle_position/index.vue'),
  'reservationQueue/pages/launchSign/index': () => import('./reservationQueue/pages/launchSign/index.vue'),
  'reservationQueue/pages/launchSign/pdf': () => import('./reservationQueue/pages/launchSign/pdf.vue'),
  'reservationQueue/pages/OpenMiniProgram/index': () => import('./reservationQueue/pages/OpenMiniProgram/index.vue'),
  'reservationQueue/pages/queueDetail/index': () => import('./reservationQueue/pages/queueDetail/index.vue'),
  'reservationQueue/pages/gas_station/index': () => import('./reservationQueue/pages/gas_station/index.vue'),
  'reservationQueue/pages/driver_refuelingRegistration/first': () =>
    import('./reservationQueue/pages/driver_refuelingRegistration/first.vue'),
  'reservationQueue/pages/driver_refuelingRegistration/second': () =>
    import('./reservationQueue/pages/driver_refuelingRegistration/second.vue'),
  'reservationQueue/pages/driver_refuelingRegistration/refuelingCode': () =>
    import('./reservationQueue/pages/driver_refuelingRegistration/refuelingCode.vue'),
  'reservationQueue/pages/driver_refuelingRegistration/successs': () =>
    import('./reservationQueue/pages/driver_refuelingRegistration/successs.vue'),
  'reservationQueue/pages/refuelingDetails/index': () => import('./reservationQueue/pages/refuelingDetails/index.vue'),
  'reservationQueue/pages/myCard/index': () => import('./reservationQueue/pages/myCard/index.vue'),
  'reservationQueue/pages/tireManagement/index': () => import('./reservationQueue/pages/tireManagement/index.vue'),
  'reservationQueue/pages/tireManagement/tyreApplication': () =>
    import('./reservationQueue/pages/tireManagement/tyreApplication.vue'),
  'reservationQueue/pages/tireManagement/detail': () => import('./reservationQueue/pages/tireManagement/detail.vue'),
  'reservationQueue/pages/tireManagement/projectDetail': () =>
    import('./reservationQueue/pages/tireManagement/projectDetail.vue'),
  'reservationQueue/pages/tireManagement/replacementRegistration': () =>
    import('./reservationQueue/pages/tireManagement/replacementRegistration.vue'),
  'reservationQueue/pages/driver_tireManagement/index': () =>
    import('./reservationQueue/pages/driver_tireManagement/index.vue'),
  'reservationQueue/pages/driver_tireManagement/add': () =>
    import('./reservationQueue/pages/driver_tireManagement/add.vue'),
  'reservationQueue/pages/driver_tireManagement/detail': () =>
    import('./reservationQueue/pages/driver_tireManagement/detail.vue'),
  'reservationQueue/pages/rechargeOilAccount/index': () =>
    import('./reservationQueue/pages/rechargeOilAccount/index.vue'),
  'reservationQueue/pages/productAccount/index': () => import('./reservationQueue/pages/productAccount/index.vue'),
  'reservationQueue/pages/capitalAccount/index': () => import('./reservationQueue/pages/capitalAccount/index.vue'),
  'reservationQueue/pages/capitalAccount/recharge': () =>
    import('./reservationQueue/pages/capitalAccount/recharge.vue'),
  'reservationQueue/pages/capitalAccount/addAccount': () =>
    import('./reservationQueue/pages/capitalAccount/addAccount.vue'),
  'reservationQueue/pages/capitalAccount/submitRemittance': () =>
    import('./reservationQueue/pages/capitalAccount/submitRemittance.vue'),
  'reservationQueue/pages/capitalAccount/success': () => import('./reservationQueue/pages/capitalAccount/success.vue'),
  'reservationQueue/pages/securityFiling/index': () => import('./reservationQueue/pages/securityFiling/index.vue'),
  'reservationQueue/pages/securityFiling/addSecurityFiling': () =>
    import('./reservationQueue/pages/securityFiling/addSecurityFiling.vue'),
  'reservationQueue/pages/securityFiling/detail': () => import('./reservationQueue/pages/securityFiling/detail.vue'),
  'reservationQueue/pages/securityFiling/example': () => import('./reservationQueue/pages/securityFiling/example.vue'),
  'reservationQueue/pages/securityFiling/saveAs': () => import('./reservationQueue/pages/securityFiling/saveAs.vue'),
  'reservationQueue/pages/securityFiling/driverSecurity': () =>
    import('./reservationQueue/pages/securityFiling/driverSecurity.vue'),
  'reservationQueue/pages/securityFiling/recording': () =>
    import('./reservationQueue/pages/securityFiling/recording.vue'),
  'reservationQueue/pages/ShootVideo/index': () => import('./reservationQueue/pages/ShootVideo/index.vue'),
  'reservationQueue/pages/paymentPassword/index': () => import('./reservationQueue/pages/paymentPassword/index.vue'),
  'reservationQueue/pages/queuedRecord/index': () => import('./reservationQueue/pages/queuedRecord/index.vue'),
  'platform/pages/purchaseOrder/index': () => import('./platform/pages/purchaseOrder/index.vue'),
  'platform/pages/purchaseOrder/detail': () => import('./platform/pages/purchaseOrder/detail.vue'),
  'platform/pages/purchaseOrder/add': () => import('./platform/pages/purchaseOrder/add.vue'),
  'platform/pages/purchaseReceipt/index': () => import('./platform/pages/purchaseReceipt/index.vue'),
  'platform/pages/purchaseReceipt/detail': () => import('./platform/pages/purchaseReceipt/detail.vue'),
  'platform/pages/purchaseReceipt/add': () => import('./platform/pages/purchaseReceipt/add.vue'),
  'platform/pages/skidMounted/index': () => import('./platform/pages/skidMounted/index.vue'),
  'platform/pages/skidMounted/add': () => import('./platform/pages/skidMounted/add.vue'),
  'platform/pages/skidMounted/detail': () => import('./platform/pages/skidMounted/detail.vue'),
  'platform/pages/siteOilPrice/index': () => import('./platform/pages/siteOilPrice/index.vue'),
  'platform/pages/userOilPrice/index': () => import('./platform/pages/userOilPrice/index.vue'),
  'platform/pages/priceApplication/index': () => import('./platform/pages/priceApplication/index.vue'),
  'platform/pages/priceApplication/add': () => import('./platform/pages/priceApplication/add.vue'),
  'platform/pages/priceApplication/detail': () => import('./platform/pages/priceApplication/detail.vue'),
  'platform/pages/pressToReportList/index': () => import('./platform/pages/pressToReportList/index.vue'),
  'safetyManagement/pages/dailyInspection/index': () => import('./safetyManagement/pages/dailyInspection/index.vue'),
  'safetyManagement/pages/dailyInspection/add': () => import('./safetyManagement/pages/dailyInspection/add.vue'),
  'safetyManagement/pages/dailyInspection/detail': () => import('./safetyManagement/pages/dailyInspection/detail.vue'),
  'safetyManagement/pages/emergencyDutyForm/index': () =>
    import('./safetyManagement/pages/emergencyDutyForm/index.vue'),
  'safetyManagement/pages/examination/index': () => import('./safetyManagement/pages/examination/index.vue'),
  'safetyManagement/pages/examination/answer': () => import('./safetyManagement/pages/examination/answer.vue'),
  'safetyManagement/pages/examination/first': () => import('./safetyManagement/pages/examination/first.vue'),
  'safetyManagement/pages/examination/detail': () => import('./safetyManagement/pages/examination/detail.vue'),
  'safetyManagement/pages/examination/success': () => import('./safetyManagement/pages/examination/success.vue'),
  'safetyManagement/pages/fileConfirmation/index': () => import('./safetyManagement/pages/fileConfirmation/index.vue'),
  'safetyManagement/pages/fileConfirmation/detail': () =>
    import('./safetyManagement/pages/fileConfirmation/detail.vue'),
  'safetyManagement/pages/sign/sign': () => import('./safetyManagement/pages/sign/sign.vue'),
  'safetyManagement/pages/gpsMonitoring/index': () => import('./safetyManagement/pages/gpsMonitoring/index.vue'),
  'safetyManagement/pages/gpsMonitoring/detail': () => import('./safetyManagement/pages/gpsMonitoring/detail.vue'),
  'safetyManagement/pages/gpsMonitoring/add': () => import('./safetyManagement/pages/gpsMonitoring/add.vue'),
  'safetyManagement/pages/gpsMonitoring/deal': () => import('./safetyManagement/pages/gpsMonitoring/deal.vue'),
  'safetyManagement/pages/hazardInvestigation/add': () =>
    import('./safetyManagement/pages/hazardInvestigation/add.vue'),
  'safetyManagement/pages/hazardInvestigation/detail': () =>
    import('./safetyManagement/pages/hazardInvestigation/detail.vue'),
  'safetyManagement/pages/hazardInvestigation/index': () =>
    import('./safetyManagement/pages/hazardInvestigation/index.vue'),
  'safetyManagement/pages/hazardInvestigation/rectification': () =>
    import('./safetyManagement/pages/hazardInvestigation/rectification.vue'),
  'safetyManagement/pages/hazardInvestigation/acceptanceRegistration': () =>
    import('./safetyManagement/pages/hazardInvestigation/acceptanceRegistration.vue'),
  'safetyManagement/pages/labourProtection/index': () => import('./safetyManagement/pages/labourProtection/index.vue'),
  'safetyManagement/pages/labourProtection/add': () => import('./safetyManagement/pages/labourProtection/add.vue'),
  'safetyManagement/pages/managementSystem/index': () => import('./safetyManagement/pages/managementSystem/index.vue'),
  'safetyManagement/pages/managementSystem/detail': () =>
    import('./safetyManagement/pages/managementSystem/detail.vue'),
  'safetyManagement/pages/rewardsPunishment/index': () =>
    import('./safetyManagement/pages/rewardsPunishment/index.vue'),
  'safetyManagement/pages/rewardsPunishment/detail': () =>
    import('./safetyManagement/pages/rewardsPunishment/detail.vue'),
  'safetyManagement/pages/safetyNotification/detail': () =>
    import('./safetyManagement/pages/safetyNotification/detail.vue'),
  'safetyManagement/pages/safetyNotification/index': () =>
    import('./safetyManagement/pages/safetyNotification/index.vue'),
  'safetyManagement/pages/securityDynamics/index': () => import('./safetyManagement/pages/securityDynamics/index.vue'),
  'safetyManagement/pages/securityDynamics/detail': () =>
    import('./safetyManagement/pages/securityDynamics/detail.vue'),
} satisfies Record<keyof typeof routeTable, () => Promise<{ default: Component }>>

/**
 * An interface can extend a named type but not a typeof expression, so the type of the map needs
 * this name. Because the map is checked with satisfies and not annotated, the type keeps each path
 * as a literal key together with the exact module that its loader gives. An annotation would have
 * replaced these with the general Component.
 */
type AllScreens = typeof screens

/**
 * Merges the paths and their loaders into the Screens interface of the stack module. Types
 * declared there can then depend on the real screens, while the stack needs no import of this map
 * and so no circular import at run time. The block is erased when the code is built and has no
 * effect on loading. The interface adds no members of its own, which is why the lint rule against
 * empty ones is switched off: an interface merges with a declaration in another module, and a type
 * alias can't. A path that is added to the map or renamed there changes this interface without
 * further work.
 */
declare module '@/phone/stack' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type
  interface Screens extends AllScreens {}
}

/**
 * Takes any string, so the cast only satisfies the compiler and checks nothing: a path that isn't
 * in the map makes the call throw, and as the function is async, the caller sees a rejected
 * promise. A dynamic import that fails, for example without a network, rejects in the same way.
 * For 'safetyManagement/pages/sign/sign', the loader imports sign.vue, and the default export of
 * that module is the component. The inner parentheses matter, since the promise must be awaited
 * before default is read. The module system keeps a loaded module, so opening the same path again
 * gives the same component.
 */
export const loadScreen = async (path: string): Promise<Component> =>
  (await screens[path as keyof AllScreens]()).default
