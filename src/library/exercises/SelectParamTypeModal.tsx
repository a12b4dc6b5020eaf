import { OptionSheet } from '@/common/kit/fields/OptionSheet';
import { useParamTypeOptions } from './useParamTypeOptions';

type SelectParamTypeModalProps = {
  isPickerDisplayed: boolean;
  closePicker: () => void;
  paramType: number;
  onSelect: (paramType: number) => void;
  isSecondParam: boolean;
  /** A coach plans in both units of weight. */
  isCoach?: boolean;
};

/** Chooses what one of the two values of a set measures. */
export function SelectParamTypeModal({
  isPickerDisplayed,
  closePicker,
  paramType,
  onSelect,
  isSecondParam,
  isCoach = false,
}: SelectParamTypeModalProps) {
  return (
    <OptionSheet
      isOpen={isPickerDisplayed}
      close={closePicker}
      aria-label={isSecondParam ? 'Second value' : 'First value'}
      options={useParamTypeOptions(isSecondParam, isCoach)}
      value={paramType}
      onSelect={onSelect}
      testID="ParamTypePicker"
    />
  );
}
