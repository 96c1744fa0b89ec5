/*
 * Binds a text area to the comment in OrderCommentStateService and cuts what is entered to a fixed
 * length. The title and placeholder come from OrderParamsAndPageService, and the star and the
 * aria-required mark follow requiredComment. Whether the field looks invalid is decided by the
 * parent.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { ValidateService } from '../../../core/phone/validate-service';
import { OrderCommentStateService } from '../../../order/customer/order-comment-state-service';
import { OrderParamsAndPageService } from '../order-params-and-page-service';

/**
 * One limit serves both the maxlength attribute and the cut in take, so the two cannot drift
 * apart.
 */
const maxLength = 500;

/** What the guest wants the kitchen or the courier to know; for some orders, the number of the table. */
@Component({
  selector: 'app-comment-field',
  template: `
    <label>
      {{ texts.getCommentAreaName('title') }}{{ comment.requiredComment ? '*' : '' }}
      <textarea
        #field
        rows="3"
        [attr.maxlength]="maxLength"
        [attr.aria-invalid]="invalid() || null"
        [attr.aria-required]="comment.requiredComment || null"
        [class.invalid]="invalid()"
        [placeholder]="texts.getCommentAreaName('placeholder')"
        [value]="comment.comment"
        (input)="take(field)"
      ></textarea>
    </label>
  `,
  styles: `
    label {
      display: block;
    }

    textarea {
      display: block;
      width: 100%;
      margin-top: var(--app-space-8);
      padding: var(--app-space-12);
      border: 1px solid var(--app-line-color);
      border-radius: var(--app-radius);
      background: var(--app-surface-color);
      color: var(--app-surface-text-color);
      font: inherit;
      outline: none;
      resize: none;

      &::placeholder {
        color: var(--app-surface-muted-color);
        opacity: 1;
      }

      &:focus {
        border-color: var(--app-link-color);
      }

      &.invalid {
        border-color: var(--app-danger-color);
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CommentField {
  private readonly validate = inject(ValidateService);
  protected readonly comment = inject(OrderCommentStateService);
  protected readonly texts = inject(OrderParamsAndPageService);

  /**
   * A required but empty comment does not turn the field red by itself; the parent has to set
   * this. When false, the template passes null, which removes aria-invalid altogether.
   */
  readonly invalid = input(false);

  /**
   * Templates reach only members of the class, so the constant is exposed through one.
   */
  protected readonly maxLength = maxLength;

  /** The field's own limit stops typing, but not what the browser or a script fills in. */
  protected take(field: HTMLTextAreaElement) {
    // The cut text goes back into the element before it is stored, so the guest sees exactly what
    // the order will hold. Assigning value fires no input event, so take does not call itself.
    field.value = this.validate.validateMaxLength(field.value, maxLength);
    this.comment.setComment(field.value);
  }
}
