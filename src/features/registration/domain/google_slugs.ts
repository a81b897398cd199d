/** Outside documents that the registration page links to. */
export const GoogleSlugs = {
  privacyPolicy: 'https://policies.google.com/privacy',
  termsAndConditions: 'https://policies.google.com/terms',
} as const;
