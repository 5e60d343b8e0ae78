import { draw } from '@app/ui/testing/draw';
import { openAppraisal, type } from '../testing/open-appraisal';
import { DeductionFieldComponent } from './deduction-field.component';

describe('DeductionFieldComponent', () => {
  it.each([
    ['left', (field: HTMLInputElement) => field.blur()],
    ['confirmed', (field: HTMLInputElement) => field.dispatchEvent(enter())],
  ])(
    'tells the whole amount when it is %s, and shows what the host makes of it',
    async (_, end) => {
      openAppraisal();
      const { element, component, fixture, set } = await draw(DeductionFieldComponent, {
        value: -2450,
      });
      document.body.append(element);
      const told: (number | null)[] = [];
      component.changed.subscribe((amount) => told.push(amount));
      const field = element.querySelector('input')!;
      const typeAll = async (text: string) => {
        field.focus();
        for (let end = 1; end <= text.length; end++) type(field, text.slice(0, end));
        expect(told).toEqual([]);
        end(field);
        await fixture.whenStable();
        return told.splice(0);
      };

      expect(await typeAll('350')).toEqual([-350]);
      expect(field.value).toBe('-$2,450');
      await set({ value: -350 });
      field.blur();
      await fixture.whenStable();
      expect(field.value).toBe('-$350');
      expect(await typeAll('350')).toEqual([]);
      expect(field.value).toBe('-$350');
      field.focus();
      type(field, '');
      end(field);
      expect(told).toEqual([null]);
      element.remove();
    },
  );
});

const enter = () => new KeyboardEvent('keydown', { key: 'Enter' });
