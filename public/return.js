// Pages of others end here: payments, games, identity checks. What they add to the address goes to the client
// around the frame, and to nobody else.
parent.postMessage({ type: 'return', query: location.search }, location.origin);
