/*
 * The widgets of the library that the app uses, with their styles, in one file. It is loaded with the first screen that
 * has a widget. The library's icon font isn't used: vant.css draws the few signs that are needed.
 */
import 'vant/lib/style/base.css'
// the styles that other widgets build on come first
import 'vant/lib/overlay/index.css'
import 'vant/lib/popup/index.css'
import 'vant/lib/cell/index.css'
import 'vant/lib/field/index.css'
import 'vant/lib/image/index.css'
import 'vant/lib/image-preview/index.css'
import 'vant/lib/loading/index.css'
import 'vant/lib/picker/index.css'
import 'vant/lib/popover/index.css'
import 'vant/lib/radio/index.css'
import 'vant/lib/radio-group/index.css'
import 'vant/lib/step/index.css'
import 'vant/lib/steps/index.css'
import 'vant/lib/swipe/index.css'
import 'vant/lib/swipe-item/index.css'
import 'vant/lib/stepper/index.css'
import 'vant/lib/switch/index.css'
import './vant.css'

export {
  Cell as VanCell,
  Field as VanField,
  ImagePreview as VanImagePreview,
  Picker as VanPicker,
  Popover as VanPopover,
  Popup as VanPopup,
  Radio as VanRadio,
  RadioGroup as VanRadioGroup,
  Step as VanStep,
  Steps as VanSteps,
  Stepper as VanStepper,
  Switch as VanSwitch,
} from 'vant'
