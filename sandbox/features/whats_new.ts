import type { Sandbox } from '../core/sandbox';

/** What the example partner tells of the client. `setNotices` puts other notices in place. */
export function enter({ content, control }: Sandbox): void {
  let notices: unknown = [
    {
      id: 1,
      title: 'Stories on the first page',
      content: '<p>Short looks at what is on today. <b>Hold</b> to pause, tap to go on.</p>',
    },
    {
      id: 2,
      title: 'All live matches on one page',
      href_type: 'link',
      deep_links: { href: { type: 'live', params: {} } },
    },
  ];
  content.set('notifications', () => ({ data: notices }));
  control.set('setNotices', (changes) => {
    notices = changes.notices;
  });
}
