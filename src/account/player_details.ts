import { asFlag, asInt, asMap, asText, type JsonMap } from '@/core/json';
import type { UserModel } from './user_model';

/** The ways in which a player lets the partner reach them, by the back-end's names. */
const CONSENTS = [
  'subscribe_to_internal_message',
  'subscribe_to_push_notification',
  'subscribe_to_email',
  'subscribe_to_sms',
  'subscribe_to_phone_call',
  'is_subscribe_to_casino_news_letter',
  'is_subscribe_to_casino_email',
  'is_subscribe_to_casino_sms',
  'is_subscribe_to_casino_bonus',
  'is_subscribe_to_casino_internal_message',
  'is_subscribe_to_casino_push_notification',
  'is_subscribe_to_casino_phone_call',
  'is_subscribe_to_direct_mail',
] as const;

export type SubscribesModel = Readonly<Record<(typeof CONSENTS)[number], boolean>>;

export const readConsents = ({ record }: UserModel): SubscribesModel =>
  Object.fromEntries(CONSENTS.map((name) => [name, asFlag(record[name])])) as SubscribesModel;

/** What a player does for a living, and earns in a year. */
export interface ClientInfoModel {
  occupation: string;
  salaryMin: number;
  salaryMax: number;
}

export function readClientInfo(data: JsonMap): ClientInfoModel {
  const { Occupation, SalaryMin, SalaryMax } = asMap(data.details);
  return { occupation: asText(Occupation), salaryMin: asInt(SalaryMin), salaryMax: asInt(SalaryMax) };
}
