import { expect, it, vi } from 'vitest';
import { Config } from '../config/config';
import { OrbelSocket } from './orbel_socket';

it('asks for refused currencies again, but ever less often', async () => {
  vi.useFakeTimers({ now: 0 });
  const asked: number[] = [];
  class RefusingSocket {
    static readonly OPEN = 1;
    readonly readyState = RefusingSocket.OPEN;
    onmessage = (_event: { data: string }) => {};

    send(text: string) {
      const { rid } = JSON.parse(text);
      const isRefused = rid.startsWith('GET_CURRENCIES_CONFIG');
      if (isRefused) asked.push(Date.now() / 1000);
      const data = { sid: 'one', partner_config: { supported_currencies: ['EUR'] } };
      const answer = JSON.stringify({ rid, code: isRefused ? 1 : 0, data });
      queueMicrotask(() => this.onmessage({ data: answer }));
    }
  }
  vi.stubGlobal('WebSocket', RefusingSocket);
  Config.updateConfig({ orbel: { urls: ['ws://back-end.example'] } });

  OrbelSocket.boot();
  await vi.advanceTimersByTimeAsync(40_000);
  expect(asked).toEqual([0, 5, 15, 35]);
});
