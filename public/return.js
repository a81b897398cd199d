// Pages of others end here: payments, games, identity checks. What they add to the address goes to the client at the
// top, and to nobody else: between it and this frame there may be frames of theirs.
if (parent !== window) top.postMessage({ type: 'return', query: location.search }, location.origin);
// In a tab of its own this page has no client around it. After a payment it leads to the wallet, which tells how that
// has ended.
else location.replace(new URLSearchParams(location.search).has('paymentType') ? '/#/WalletsPage' : '/');
