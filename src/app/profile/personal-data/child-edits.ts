import type { ChildInfo } from '../../core/buyer/profile-common-service';

/** The buyer has added a child, or taken one away. */
export interface ChildEdit {
  child: ChildInfo;
  isAdded: boolean;
}

export function childEditsBetween(before: ChildInfo[], after: ChildInfo[]): ChildEdit[] {
  const removed = before.filter((child) => !after.includes(child));
  const added = after.filter((child) => !before.includes(child));
  return [
    ...removed.map((child) => ({ child, isAdded: false })),
    ...added.map((child) => ({ child, isAdded: true })),
  ];
}

/** Who is added may be there already: perhaps only the reply to the last save was lost. */
export function withChildEdit(children: ChildInfo[], { child, isAdded }: ChildEdit): ChildInfo[] {
  const place = children.findIndex((other) => isSameChild(child, other));
  if (isAdded) return place < 0 ? [...children, child] : children;
  return place < 0 ? children : children.toSpliced(place, 1);
}

function isSameChild(one: ChildInfo, other: ChildInfo): boolean {
  const fields = ['name', 'birthDate', 'gender'] as const;
  return fields.every((field) => (one[field] || null) === (other[field] || null));
}
