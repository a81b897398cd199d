import type { ComponentType } from 'react';
import type { FormElementType } from '../engine/form_document';
import { CheckBoxElement, RadioElement } from './choice_elements';
import type { ElementProps } from './element_props';
import { TextElement } from './text_element';

/** From the type of an element to what is drawn for it. */
export const controls: Partial<Record<FormElementType, ComponentType<ElementProps>>> = {
  agree: CheckBoxElement,
  checkbox: CheckBoxElement,
  cpf: TextElement,
  email: TextElement,
  number: TextElement,
  password: TextElement,
  phone: TextElement,
  radio: RadioElement,
  radioGroup: RadioElement,
  text: TextElement,
  textarea: TextElement,
};
