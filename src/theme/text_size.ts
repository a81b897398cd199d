/**
 * iPhones enlarge only letters, not what is measured by them, and note by how much in the style of the body. Taken as
 * the size of the root, it has rows, buttons and bars grow as well.
 */
export function followTextSize(): void {
  const { body, documentElement } = document;
  const follow = () => {
    const [, size = ''] = body.getAttribute('style')?.match(/text-size-adjust:\s*([\d.]+%)/) ?? [];
    documentElement.style.fontSize = size;
    // Style sheets that ask for `[style]` have much of a page styled anew for each frame of whatever moves.
    documentElement.toggleAttribute('data-enlarged', size !== '');
  };
  new MutationObserver(follow).observe(body, { attributeFilter: ['style'] });
  follow();
}
