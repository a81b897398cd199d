/*
 * Gives the way to a page that needs an id in its address, and names three pages in the list of
 * guests.
 */
import type { Ways } from './kit_client';

export const ways: Ways = {
  InformationDetailPage: (_, open) => open('InformationDetailPage?pageId=1'),
};

export const guests = ['LoginPage', 'RegistrationPage', 'ResetPasswordPage'];
