import type { Ways } from '../../../e2e/kit_client';

export const ways: Ways = {
  InformationDetailPage: (_, open) => open('InformationDetailPage?pageId=1'),
};

export const guests = ['LoginPage', 'RegistrationPage', 'ResetPasswordPage'];
