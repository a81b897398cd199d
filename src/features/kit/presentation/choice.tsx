/**
 * Draws a labelled select whose value the parent holds: a pick only calls onChanged, and the
 * parent must pass the new value back in.
 */
interface ChoiceProps {
  label: string;
  value: string;
  options: [value: string, text: string][];
  onChanged: (value: string) => void;
}

export const Choice = ({ label, value, options, onChanged }: ChoiceProps) => (
  <label>
    {label}
    <select aria-label={label} value={value} onChange={(event) => onChanged(event.target.value)}>
      {options.map(([option, text]) => (
        <option key={option} value={option}>
          {text}
        </option>
      ))}
    </select>
  </label>
);
