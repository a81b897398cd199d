import type { ComponentType } from 'react';
import type { FormElementType } from '../engine/form_document';
import { AmountsElement, CheckBoxElement, RadioElement } from './choice_elements';
import { InfoElement, NumberElement, SeparatorElement, SubmitElement } from './display_elements';
import type { ElementProps } from './element_props';
import { PhoneElement } from './phone_element';
import { DateElement, FileElement } from './picked_elements';
import { LocationElement, SelectElement } from './select_element';
import { TextAreaElement } from './text_area_element';
import { TextElement } from './text_element';

/** From the type of an element to what is drawn for it. */
export const controls: Record<FormElementType, ComponentType<ElementProps> | null> = {
  agree: CheckBoxElement,
  bankName: SelectElement,
  checkbox: CheckBoxElement,
  city: LocationElement,
  country: SelectElement,
  cpf: TextElement,
  currency: SelectElement,
  custom: AmountsElement,
  date: DateElement,
  email: TextElement,
  file: FileElement,
  hidden: null,
  info: InfoElement,
  number: NumberElement,
  password: TextElement,
  paymentCustomSubmit: SubmitElement,
  phone: PhoneElement,
  radio: RadioElement,
  radioGroup: RadioElement,
  region: LocationElement,
  select: SelectElement,
  separator: SeparatorElement,
  submit: SubmitElement,
  text: TextElement,
  textarea: TextAreaElement,
};
