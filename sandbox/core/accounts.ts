export interface Account {
  id: number;
  username: string;
  password: string;
  currency: string;
  balance: number;
}

/** The players of this back-end. A test makes one of its own, so that no two share a balance. */
export class Accounts {
  private readonly accounts = new Map<string, Account>();
  private nextId = 1000;

  constructor() {
    this.create({ username: 'player', balance: 250 });
    this.create({ username: 'empty', balance: 0 });
  }

  create({ username, ...rest }: Partial<Account> & { username: string }): Account {
    const id = this.nextId++;
    const account = { id, username, password: 'sandbox', currency: 'EUR', balance: 100, ...rest };
    this.accounts.set(username, account);
    return account;
  }

  find(username: string, password: string): Account | undefined {
    const account = this.accounts.get(username);
    return account?.password === password ? account : undefined;
  }
}
