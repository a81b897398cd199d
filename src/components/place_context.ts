import { createContext } from 'react';

interface Place {
  /** Tells a page from all others that are open, also after a reload. */
  name: string;
  /**
   * The page has only just been opened. What is kept for its place then is from before a reload that led elsewhere, and
   * the page begins with what it was opened for.
   */
  isNew?: boolean;
}

/** The page in which a view stands. */
export const PlaceContext = createContext<Place>({ name: '' });
