// @vitest-environment jsdom
import { renderHook } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { LanguageSystem } from '@/core/language/language_system';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { CasinoProduct } from './casino_product';
import { useOpenCategory } from './use_open_category';

// The spied `open` stands in for loading, so its calls count the runs of the effect. A plain
// rerender leaves the count at 1; once `getLangCode` answers 'ger', the address differs and the
// count becomes 2.
it('asks for the games of a category once in each language', () => {
  const product = new CasinoProduct(new ScriptedOrbel(), '');
  const open = vi.spyOn(product, 'open').mockResolvedValue();
  const { rerender } = renderHook(() => useOpenCategory(product, '5'));
  rerender();
  expect(open).toHaveBeenCalledTimes(1);
  vi.spyOn(LanguageSystem, 'getLangCode').mockReturnValue('ger');
  rerender();
  expect(open).toHaveBeenCalledTimes(2);
});
