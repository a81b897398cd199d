/** What links begin with that open an application of the phone: to write or to call, and to pay. */
export const APP_SCHEMES = [
  ...['mailto:', 'tel:', 'sms:', 'tg:', 'viber:', 'whatsapp:'],
  ...['idramapp:', 'paypayao:', 'wave:'],
];
