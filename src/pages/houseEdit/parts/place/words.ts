import { watch } from 'vue';
import type { EntryFieldMap } from '@/services/house/entry';
import { isEmpty } from '@/utils/emptiness';
import { useEntry } from '../../model/entry';
import { isNew, type ListingForm } from '../../model/form';

const words = [
  { number: 'blockNo', word: 'blockName', usual: '栋' },
  { number: 'unitNo', word: 'unitName', usual: '单元' },
] as const;

/** Sets the word after a number to the first one that the company offers. */
function fill(form: ListingForm, fieldMap: EntryFieldMap, { word, usual }: (typeof words)[number]) {
  form[word] ||= (fieldMap[word]?.optionList ?? [usual])[0];
}

/** The words after the building and unit numbers that are still to be entered. */
export function fillWords(form: ListingForm, fieldMap: EntryFieldMap) {
  for (const one of words) if (isEmpty(form[one.number])) fill(form, fieldMap, one);
}

/** A new listing starts with all words. A stored or copied one keeps its numbers as they are, and gets a word only with a new number. */
export function useWords() {
  const { form, fieldMap } = useEntry();
  for (const one of words) {
    if (isNew(form)) fill(form, fieldMap, one);
    else if (isEmpty(form[one.number]))
      watch(
        () => form[one.number],
        () => fill(form, fieldMap, one),
        { once: true },
      );
  }
}
