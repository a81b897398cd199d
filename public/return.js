// Pages of others end here: payments, games, identity checks. What they add to the address goes to the client
// around the frame, and to nobody else. Between the two there may be frames of theirs.
if (parent !== window) top.postMessage({ type: 'return', query: location.search }, location.origin);
// In a tab of its own there is none: the client's wallet tells what has become of a payment.
else location.replace(new URLSearchParams(location.search).has('paymentType') ? '/#/WalletsPage' : '/');
