/** Whether `element` stands in a page that another one covers, or in a main tab that isn't open. */
export const isOutOfSight = (element: Element): boolean =>
  element.closest('[inert], [data-still="true"], [data-state^="under"]') !== null;
