/*
 * Sets the lint rules for the whole project as one flat config: the first entry names folders to
 * skip, and the others bind rules to file patterns. A file collects the entries whose pattern
 * matches it, in order, and a later entry replaces an earlier setting of the same rule, options
 * included. That is why the general TypeScript entry stands before the narrower ones for the app,
 * the widget engine and core/outside.
 */
import angular from 'angular-eslint';
import { defineConfig } from 'eslint/config';
import typescript from 'typescript-eslint';

/**
 * Order matters most for no-restricted-syntax, which three entries set. Under widget-engine the
 * innerHTML selector takes the place of the bypassSecurityTrust one and does not join it, while
 * core/outside switches the rule off. To forbid something more in one folder, repeat there the
 * selectors that must stay in force.
 */
export default defineConfig(
  { ignores: ['dist/**', '.angular/**', 'test-results/**', 'playwright-report/**', 'android/**', 'ios/**'] },
  {
    files: ['**/*.ts'],
    extends: [typescript.configs.recommended, typescript.configs.stylistic],
    rules: {
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', ignoreRestSiblings: true }],
      '@typescript-eslint/no-empty-function': 'off',
      'no-restricted-syntax': [
        'error',
        {
          selector: 'CallExpression[callee.property.name=/^bypassSecurityTrust/]',
          message: 'What comes from outside passes through core/outside.',
        },
      ],
      eqeqeq: ['error', 'always', { null: 'ignore' }],
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: {
      // Screens and services carry the names under which the whole team knows them.
      '@angular-eslint/component-class-suffix': 'off',
      '@angular-eslint/component-selector': 'off',
      '@angular-eslint/directive-selector': 'off',
      '@angular-eslint/no-input-rename': 'off',
      '@typescript-eslint/no-restricted-imports': [
        'error',
        {
          name: '@ionic/angular',
          allowTypeImports: true,
          message:
            "Import each control from a path of its own ('@ionic/angular/ion-button'), or all come with the first screen.",
        },
      ],
    },
  },
  {
    files: ['widget-engine/**/*.ts'],
    rules: {
      'no-restricted-syntax': [
        'error',
        {
          selector:
            "AssignmentExpression[left.property.name='innerHTML']:not([right.callee.name='cleanHtml'])",
          message: 'What the widget service sends is text, or passes through cleanHtml.',
        },
      ],
    },
  },
  { files: ['src/app/core/outside/**/*.ts'], rules: { 'no-restricted-syntax': 'off' } },
  {
    files: ['src/**/*.html'],
    extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility],
    rules: {
      // A row writes its own label into the button.
      '@angular-eslint/template/elements-content': ['error', { allowList: ['appRow'] }],
    },
  },
);
