/** What features have running beside all pages. */
import.meta.glob('../features/*/register.ts', { eager: true });
