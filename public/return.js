// Pages of others end here: payments, games, identity checks. What they add to the address goes to the client at the
// top, and to nobody else: between it and this frame there may be frames of theirs.
if (parent !== window) top.postMessage({ type: 'return', query: location.search }, location.origin);
// In a tab of its own this page has no client around it. After a payment it leads to the wallet's page for such payments,
// which tells how that has ended; after a game to the wallet or the other games.
else {
  const query = new URLSearchParams(location.search);
  const page = { deposit: 'deposit', withdrawal: 'withdraw' }[query.get('paymentType') ?? query.get('game')];
  try {
    if (query.has('paymentType')) sessionStorage.setItem('player.payment_return', JSON.stringify(location.search));
  } catch {
    // Where storage is refused, the payment's card waits for the books.
  }
  const others = query.has('game') ? '/#/CasinoPage' : '/';
  location.replace(page ? `/#/WalletsPage?page=${page}` : others);
}
