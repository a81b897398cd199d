/** A line may end within "Brandvik/Castellane", which browsers take for one word, and within "Brandvik-Moreau". */
export const withBreaks = (name: string): string => name.replace(/[/-](?=\p{L}{2})/gu, '$&\u200b');
