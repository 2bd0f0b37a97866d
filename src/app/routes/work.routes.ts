/*
 * Ties the addresses of approvals, expenses, products and the diary to functions that load their
 * pages on demand, and has `screens` make routes of them.
 */
import { screens } from '~/core/routes/screens';

/**
 * `workflow-list` and `tmc-approval-task` come from the `approval` folder, the rest from
 * `workbench`. No key has a suffix, so each screen has one page for all styles and languages.
 */
export const workScreens = screens({
  'workflow-list': () => import('~/approval/workflow-list/workflow-list.page'),
  'tmc-approval-task': () => import('~/approval/tmc-approval-task/tmc-approval-task.page'),
  'add-diary': () => import('~/workbench/add-diary/add-diary.page'),
  'bpm-expense-invoice-detail': () =>
    import('~/workbench/bpm-expense-invoice-detail/bpm-expense-invoice-detail.page'),
  'bpm-expense-invoice-list': () =>
    import('~/workbench/bpm-expense-invoice-list/bpm-expense-invoice-list.page'),
  'bpm-order-detail': () => import('~/workbench/bpm-order-detail/bpm-order-detail.page'),
  'bpm-product-addmodify': () =>
    import('~/workbench/bpm-product-addmodify/bpm-product-addmodify.page'),
  'quotation-detail': () => import('~/workbench/quotation-detail/quotation-detail.page'),
  'bpm-home': () => import('~/workbench/bpm-home/bpm-home.page'),
  'bpm-expense-home': () => import('~/workbench/bpm-expense-home/bpm-expense-home.page'),
  'bpm-products': () => import('~/workbench/bpm-products/bpm-products.page'),
});
