import { useEffect, useState } from 'react';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { Frame } from '@/components/frame/frame';
import { FrameLine } from '@/components/frame/frame_line';
import { sendForm } from '@/components/frame/send_form';
import { useNotifier, useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { isClientInSight } from '@/line/line_feed';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { ask } from '@/navigation/ask';
import { offerHere, openOutside } from '@/navigation/links/open_outside';
import { ForeignPage } from '@/navigation/page/foreign_page';
import { useBackGuard, useClose } from '@/navigation/route_context';
import { isOfAnApp } from './payment_answer';
import { Payments } from './payments';
import type { SentPayment } from './sent_payment';
import { type CallbackUrlStatus, readStatus } from './status_urls';

const TEXTS = {
  deposit: {
    arrival: 'WALLET.DEPOSIT.SUCCESS_ALERT.TITLE',
    switch: 'WALLET.PAYMENT_OUTSIDE.SWITCH',
    outside: 'WALLET.PAYMENT_OUTSIDE.TITLE',
    outsideAbout: 'WALLET.PAYMENT_OUTSIDE.SUB_TITLE',
  },
  withdrawal: {
    arrival: 'WALLET.WITHDRAWAL_REQUEST.SUCCESS_TITLE',
    switch: 'WALLET.PAYMENT_OUTSIDE.WITHDRAWAL',
    outside: 'WALLET.PAYMENT_OUTSIDE.WITHDRAWAL',
    outsideAbout: 'WALLET.PAYMENT_OUTSIDE.WITHDRAWAL_SUB_TITLE',
  },
};

/** What a payment page in another tab has led to. Whether the money is there yet, only the books say. */
function endOf({ state, isHidden }: SentPayment): CallbackUrlStatus {
  if (state !== 'failed') return 'success';
  return isHidden ? 'cancel' : 'fail';
}

/** Shows the page of the payment service. Closes with what that page says of the payment, which is no proof. */
export function PaymentFrame({ id }: { id: string }) {
  const tr = useTr();
  const payments = useProviderItself(Payments);
  const close = useClose();
  const [page] = useState(() => payments.pageOf(id));
  const isOfApp = page !== undefined && isOfAnApp(page.url);
  const [isOutside, setOutside] = useState(page?.isOutside ?? false);
  const payment = useProvider(Payments, (own) => own.find(id));
  const { system: name = '', type = 'deposit', state } = payment ?? {};
  const texts = TEXTS[type];
  const hasArrived = state === 'arrived';
  // Who comes back from the tab in which they have paid isn't asked to open that page again.
  const isInSight = useNotifier(isClientInSight, ({ value }) => value);
  const [first] = useState(state);
  const end = isOutside && isInSight && payment && state !== first ? endOf(payment) : undefined;
  useEffect(() => {
    if (end) close(end);
  }, [end, close]);
  // The player leaves the page. If the page has said before how the payment ended, that holds.
  useEffect(() => () => payments.leavePage(id, 'left'), [payments, id]);
  const isLeaving = () =>
    ask(tr('WALLET.PAYMENT_PAGE.LEAVE.TITLE'), {
      subTitle: tr('WALLET.PAYMENT_PAGE.LEAVE.SUB_TITLE'),
      confirmButton: { title: tr('COMMON.UNSAVED.LEAVE'), style: 'destructive' },
      cancelButton: { title: tr('COMMON.UNSAVED.STAY'), style: 'ok' },
    });
  // Asks the player before a link leads them away, like one in a message. A player who goes back means to.
  useBackGuard((isAway) => !isAway || isOutside || isLeaving());
  const finish = (status?: CallbackUrlStatus) => {
    payments.leavePage(id, status ?? 'left');
    close(status);
  };
  const arrival = tr(texts.arrival);
  return (
    <ForeignPage appBar={<MainAppBar title={name} isCancel />}>
      {/* Some payment pages try to lead back in a way that browsers forbid, and stay open. */}
      {hasArrived && !isOutside && (
        <FrameLine text={arrival}>
          <NorvoButton style="quiet" text={tr('COMMON.DONE')} onTap={() => finish('success')} />
        </FrameLine>
      )}
      {/* Others refuse to be shown in a frame, which stays empty then. The client can't find out which. */}
      {page && !hasArrived && !isOutside && (
        <FrameLine text={tr('WALLET.PAYMENT_OUTSIDE.TROUBLE')}>
          <NorvoButton style="quiet" text={tr(texts.switch)} onTap={() => setOutside(true)} />
        </FrameLine>
      )}
      {page && !isOutside && (
        <Frame
          title={name}
          url={page.url}
          fields={page.fields}
          // The line above says what to do where nothing comes.
          asksHost={false}
          allow="payment; fullscreen; camera; publickey-credentials-get; otp-credentials"
          // A game that still lies below can end by itself meanwhile, and lead the window out.
          onReturn={(query) => query.has('game') || finish(readStatus(query))}
        />
      )}
      {page && isOutside && (
        <EmptySection
          title={tr(isOfApp ? 'WALLET.PAYMENT_OUTSIDE.APP' : texts.outside)}
          description={
            // Browsers inside other apps often open none.
            isOfApp
              ? `${tr(texts.outsideAbout)} ${tr('WALLET.PAYMENT_OUTSIDE.NO_APP')}`
              : tr(texts.outsideAbout)
          }
        >
          {page.fields ? (
            <OutsideForm url={page.url} fields={page.fields} />
          ) : (
            <NorvoButton
              text={tr(isOfApp ? 'WALLET.PAYMENT_OUTSIDE.OPEN_APP' : 'WALLET.PAYMENT_OUTSIDE.OPEN')}
              onTap={() => openOutside(page.url)}
            />
          )}
          {/* This says nothing of the payment: the player may have come back without paying, or never have left. */}
          <NorvoButton style="quiet" text={tr('COMMON.DONE')} onTap={() => close()} />
        </EmptySection>
      )}
    </ForeignPage>
  );
}

/** The player sends this form themselves: a browser opens a tab only after a tap. */
function OutsideForm({ url, fields }: { url: string; fields: Readonly<Record<string, string>> }) {
  const tr = useTr();
  const sendHere = (form: HTMLFormElement) => {
    form.target = '_self';
    sendForm(form);
  };
  return (
    <form
      id="payment"
      action={url}
      method="post"
      target="_blank"
      rel="noopener"
      onSubmit={({ currentTarget }) => offerHere(() => sendHere(currentTarget))}
    >
      {Object.entries(fields).map(([field, value]) => (
        <input key={field} type="hidden" name={field} value={value} />
      ))}
      <NorvoButton text={tr('WALLET.PAYMENT_OUTSIDE.OPEN')} form="payment" />
    </form>
  );
}
