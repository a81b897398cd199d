/** Stands in for the page that an identity service shows in a frame. It speaks as the service's own package expects. */
export const identityServicePage = `<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>Identity check</title><style>
  :root { color-scheme: light dark } body { margin: 0; padding: 16px; font: 16px/24px system-ui }
  h1 { margin: 0 0 8px; font-size: 20px } button, label { display: block; box-sizing: border-box; width: 100%; margin-top: 16px;
    padding: 12px; border: 1px solid; border-radius: 12px; background: none; color: inherit; font: inherit; text-align: center }
  button:disabled { opacity: .4 } input { display: none }
</style><main hidden><h1>Identity check</h1><p>This page stands in for an identity service. Nothing that you choose leaves it.</p>
<label><span>Photo of your document</span><input type="file" accept="image/*" capture="environment"></label>
<button disabled>Send</button></main><script>
  const frameId = new URLSearchParams(location.search).get('_');
  const say = (method, data) => parent.postMessage({ method: 'idCheck.' + method, frameId, sessionId: 'sandbox', ...data }, '*');
  const [main, button, input] = ['main', 'button', 'input'].map((name) => document.querySelector(name));
  let token = '';
  const ask = async (isDone) => {
    const answer = await fetch('/token', { method: 'POST', body: JSON.stringify({ token, isDone }) });
    const { isKnown } = await answer.json();
    if (!isKnown) say('onError', { code: 'invalid-token', error: 'The token has expired' });
    return isKnown;
  };
  const open = async () => {
    if (!(await ask(false))) return;
    main.hidden = false;
    button.disabled = !input.files[0];
    say('onInitialized');
    say('onResize', { height: document.documentElement.scrollHeight });
  };
  onmessage = ({ data }) => {
    if (data.method === 'idCheck.init') document.documentElement.style.colorScheme = data.theme || '';
    if (data.accessToken) token = data.accessToken;
    if (/init$|updateAccessToken$/.test(data.method)) open();
  };
  input.onchange = () => { button.disabled = false; document.querySelector('span').textContent = input.files[0].name; };
  button.onclick = async () => {
    button.disabled = true;
    if (!(await ask(true))) return;
    main.innerHTML = '<h1>Thank you</h1><p>We are looking at your document.</p>';
    say('onStepCompleted', { idDocSetType: 'IDENTITY' });
    say('onApplicantSubmitted');
  };
  say('onReady');
</script>`;
