/**
 * Fetches one of the client's own files. What comes can be a "not found", or a page of the network's, that the browser
 * has kept for a year: then the host itself is asked.
 */
export async function fetchCode(file: string): Promise<Response> {
  const answer = await fetch(file);
  const isPage = answer.headers.get('content-type')?.includes('html');
  return isPage || answer.status === 404 ? fetch(file, { cache: 'reload' }) : answer;
}
