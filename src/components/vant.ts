/*
 * The widgets of the library that the app uses, with their styles. They come in one file, loaded with the
 * first screen that has one. Its icon font stays out: vant.css draws the few signs that are needed.
 */
import 'vant/lib/style/base.css'
// the widgets that lie on these change them
import 'vant/lib/overlay/index.css'
import 'vant/lib/popup/index.css'
import 'vant/lib/action-sheet/index.css'
import 'vant/lib/badge/index.css'
import 'vant/lib/button/index.css'
import 'vant/lib/calendar/index.css'
import 'vant/lib/cell/index.css'
import 'vant/lib/cell-group/index.css'
import 'vant/lib/checkbox/index.css'
import 'vant/lib/collapse-item/index.css'
import 'vant/lib/field/index.css'
import 'vant/lib/image/index.css'
import 'vant/lib/image-preview/index.css'
import 'vant/lib/loading/index.css'
import 'vant/lib/number-keyboard/index.css'
import 'vant/lib/password-input/index.css'
import 'vant/lib/picker/index.css'
import 'vant/lib/picker-group/index.css'
import 'vant/lib/popover/index.css'
import 'vant/lib/radio/index.css'
import 'vant/lib/radio-group/index.css'
import 'vant/lib/rate/index.css'
import 'vant/lib/step/index.css'
import 'vant/lib/stepper/index.css'
import 'vant/lib/steps/index.css'
import 'vant/lib/swipe/index.css'
import 'vant/lib/swipe-cell/index.css'
import 'vant/lib/swipe-item/index.css'
import 'vant/lib/switch/index.css'
import 'vant/lib/tab/index.css'
import 'vant/lib/tabs/index.css'
import 'vant/lib/toast/index.css'
import './vant.css'

export {
  ActionSheet as VanActionSheet,
  Badge as VanBadge,
  Calendar as VanCalendar,
  Cell as VanCell,
  CellGroup as VanCellGroup,
  Checkbox as VanCheckbox,
  Collapse as VanCollapse,
  CollapseItem as VanCollapseItem,
  DatePicker as VanDatePicker,
  Field as VanField,
  Image as VanImage,
  ImagePreview as VanImagePreview,
  Loading as VanLoading,
  NumberKeyboard as VanNumberKeyboard,
  PasswordInput as VanPasswordInput,
  Picker as VanPicker,
  PickerGroup as VanPickerGroup,
  Popover as VanPopover,
  Popup as VanPopup,
  Radio as VanRadio,
  RadioGroup as VanRadioGroup,
  Rate as VanRate,
  Step as VanStep,
  Stepper as VanStepper,
  Steps as VanSteps,
  Swipe as VanSwipe,
  SwipeCell as VanSwipeCell,
  SwipeItem as VanSwipeItem,
  Switch as VanSwitch,
  Tab as VanTab,
  Tabs as VanTabs,
  TimePicker as VanTimePicker,
} from 'vant'
