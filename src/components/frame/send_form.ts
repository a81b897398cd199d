/** Payment services may have a field that is called "submit": it would stand in for the form's own function. */
export const sendForm = (form: HTMLFormElement): void => HTMLFormElement.prototype.submit.call(form);
