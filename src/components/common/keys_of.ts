/**
 * Keys for a list that others have written: an item that an editor has put there twice has two. With equal keys, one of
 * the two elements would stay for as long as the list does.
 */
export function keysOf<T>(items: readonly T[], nameOf: (item: T) => string | number): readonly string[] {
  const counts = new Map<string | number, number>();
  return items.map((item) => {
    const name = nameOf(item);
    const count = counts.get(name) ?? 0;
    counts.set(name, count + 1);
    return `${name} ${count}`;
  });
}
