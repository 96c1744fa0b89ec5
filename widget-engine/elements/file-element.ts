/*
 * Lets the guest choose files, checks their number and endings, and reports the content of each as
 * a data URL. A choice first blanks the items reported before, then starts one reader per file;
 * each reports its own item when it is done, in whatever order. The set of unread files ties this
 * together: it keeps the element invalid while reading goes on and tells late readers that they no
 * longer count.
 */
import type { WidgetDataItem } from '../model/widget-props.ts';
import { make, px } from '../names.ts';
import { InputElementComponent, type InputProps } from './input-element.ts';
import { setLook, sizeOf, type TextLook } from './look.ts';

interface FileText extends TextLook {
  text: string;
}

export interface FileProps extends InputProps {
  elementType: 'fileInput';
  file: {
    /** Endings of accepted files, to the letter: where ".jpg" is listed, ".JPG" is refused. */
    formats: string[];
    button: FileText;
    hint: FileText;
    fileCnt?: 'multiple' | string;
  };
}

const maxFileElements = 10;

/**
 * "a.tar.gz" gives ".gz"; a name without a dot, such as "readme", gives ".readme".
 */
const endingOf = ({ name }: File) => `.${name.split('.').pop()}`;

/** Files are reported with all that is in them, each under a name of its own. */
export class FileElementComponent extends InputElementComponent<FileProps> {
  private readonly chooser = make('input', 'file__input');
  private readonly hint = make('span', 'file__hint');
  /** How many files are reported; without any, there is one without content. */
  private currentFilesLength = 1;
  private unread = new Set<File>();

  /** A form that is sent sooner would lack its files. */
  override getValid(): boolean {
    return !this.unread.size && super.getValid();
  }

  protected firstValue(): string {
    return '';
  }

  protected problem(): string | undefined {
    const files = [...(this.chooser.files ?? [])];
    const formats = this.props.file.formats ?? [];
    // An empty list of formats accepts every file.
    const isAccepted = (file: File) => !formats.length || formats.includes(endingOf(file));
    if (!files.length) return this.missing(true);
    if (files.length > maxFileElements) return `Количество файлов не должно превышать ${maxFileElements}`;
    if (files.every(isAccepted)) return undefined;
    const allowed = formats.map((format) => format.replace('.', '').toUpperCase());
    return `Разрешенные форматы файлов: ${allowed.join(', ')}`;
  }

  protected override reportFirst() {
    // The first report bears the same id, ending in _0, as the first file will later.
    this.page.reportFirst(this.fileItem(0, ''));
  }

  protected override fill(content: HTMLElement) {
    const { name = '', file, size, border } = this.props;
    const label = make('span', 'file__button');
    label.textContent = file.button.text;
    this.hint.textContent = file.hint.text;
    setLook(label, file.button);
    setLook(this.hint, file.hint);
    // One line fills the height inside the border: with a height of 40 and a border size of 2 it
    // is 36.
    label.style.lineHeight = this.hint.style.lineHeight = px(size.height - 2 * sizeOf(border));
    Object.assign(this.chooser, {
      type: 'file',
      id: this.inputId,
      name,
      accept: file.formats?.join(','),
      multiple: file.fileCnt === 'multiple',
      ariaLabel: file.button.text,
    });
    // Opening the chooser counts as touching, so a required field shows its message even if the
    // guest picks nothing.
    this.chooser.addEventListener('click', () => this.markInputAsTouched());
    this.chooser.addEventListener('change', () => this.onChoice([...(this.chooser.files ?? [])]));
    const box = make('div', 'widget-element__input', 'file');
    box.append(label, this.hint, this.chooser);
    content.append(box);
  }

  protected override setElementStyles() {
    super.setElementStyles();
    setLook(this.element, { border: this.props.border });
  }

  private onChoice(files: File[]) {
    this.hint.textContent = files[0]?.name ?? this.props.file.hint.text;
    this.markInputAsTouched();
    this.unread = new Set(files);
    // After three files, _0 to _2 are reported empty, so a new choice of one file leaves no
    // content under _1 and _2. This needs the old count, which is therefore replaced only
    // afterwards.
    for (let place = 0; place < this.currentFilesLength; place++) this.page.report(this.fileItem(place, ''));
    this.currentFilesLength = files.length || 1;
    files.forEach((file, place) => {
      const reader = new FileReader();
      // Runs after success and failure alike; a failed read has a null result and is reported as
      // an empty string. The file leaves the set before its report, so the last report finds
      // nothing unread.
      reader.onloadend = () => {
        // A file that the guest has replaced meanwhile comes too late.
        if (this.unread.delete(file)) this.page.report(this.fileItem(place, reader.result ?? ''));
      };
      reader.readAsDataURL(file);
    });
  }

  private fileItem(place: number, value: unknown): WidgetDataItem {
    return { ...this.item(value), id: `${this.inputId}_${place}` };
  }
}
