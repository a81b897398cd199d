/** The colours are from the middle of the scale: they stand on a dark tile and on a light one. */
const LOGOS: Record<string, [color: string, name: string, mark: string]> = {
  larkpay: ['#12a071', 'larkpay', 'M2 15c6 1 9-2 11-7 1-3 4-5 7-4l2 1-2 2c0 7-5 12-11 12-3 0-6-1-7-4z'],
  card: [
    '#7d8794',
    'Bank card',
    'M3 5h18a1.5 1.5 0 0 1 1.5 1.5v2h-21v-2A1.5 1.5 0 0 1 3 5zm-1.500 6h21v6.500A1.500 1.500 0 0 1 21 19H3a1.500 1.500 0 0 1-1.500-1.500zM5 14.500v2h5v-2z',
  ],
  moorbank: [
    '#3f7fe0',
    'Moorbank',
    'M12 3 2 9v2h20V9zM4 13h3v6H4zm6.500 0h3v6h-3zM17 13h3v6h-3zM2 20h20v2H2z',
  ],
  tamberly: ['#e0692a', 'tamberly', 'M3 4h18v5h-6.500v12h-5V9H3z'],
  zibbit: [
    '#8a63ee',
    'zibbit',
    'M12 2l9 5v10l-9 5-9-5V7zm-4 6v2.500h4.500L8 15v1.500h8V14h-4.500L16 9.500V8z',
  ],
  ferrocoin: [
    '#b8860f',
    'Ferrocoin',
    'M12 2a10 10 0 1 0 0 20 10 10 0 0 0 0-20zM9 7h7v2.500h-4.300V11H15v2.500h-3.300V17H9z',
  ],
  veltoro: ['#dd4478', 'veltoro', 'M2 5h5.500L12 14l4.500-9H22l-8 15h-4z'],
  okarina: [
    '#1b93b4',
    'okarina',
    'M12 3c6 0 10 4 10 9s-4 9-10 9S2 17 2 12s4-9 10-9zM8 10a2 2 0 1 0 0 4 2 2 0 0 0 0-4zm8 0a2 2 0 1 0 0 4 2 2 0 0 0 0-4z',
  ],
  harrow: ['#5673d6', 'Harrow', 'M3 3h5v7h8V3h5v18h-5v-7H8v7H3z'],
  mintling: ['#2f9a3f', 'mintling', 'M21 3c0 11-5 16-13 16l-3 3-2-2 3-3C6 9 11 4 21 3z'],
  cornercash: ['#cf5046', 'Cornercash', 'M3 3h18v6H9v12H3z'],
  overbridge: ['#4c88a8', 'Overbridge', 'M2 8c6-5 14-5 20 0v3H2zm0 5h3v7H2zm8.500 0h3v7h-3zM19 13h3v7h-3z'],
  betshop: ['#7d8794', 'Betting shop', 'M4 3h16l2 6a3 3 0 0 1-2 2.800V21h-8v-6H8v6H4v-9.200A3 3 0 0 1 2 9z'],
};

/** The logos, by the path under which the catalogue names them. */
export const paymentLogos = Object.entries(LOGOS).map(([id, [color, name, mark]]): [string, string] => [
  `payments/${id}.svg`,
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 92 50" fill="${color}">
  <path transform="translate(32 0) scale(1.1667)" d="${mark}"/>
  <text x="46" y="46" text-anchor="middle" font-family="Inter, system-ui, sans-serif" font-size="${name.length > 10 ? 12.5 : 14}" font-weight="700" letter-spacing="-.3">${name}</text>
</svg>`,
]);
