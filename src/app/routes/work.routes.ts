import { screens } from '~/core/routes/screens';

export const workScreens = screens({
  'workflow-list': '~/approval/workflow-list/workflow-list.page',
  'tmc-approval-task': '~/approval/tmc-approval-task/tmc-approval-task.page',
  'add-diary': '~/workbench/add-diary/add-diary.page',
  'bpm-expense-invoice-detail':
    '~/workbench/bpm-expense-invoice-detail/bpm-expense-invoice-detail.page',
  'bpm-expense-invoice-list': '~/workbench/bpm-expense-invoice-list/bpm-expense-invoice-list.page',
  'bpm-order-detail': '~/workbench/bpm-order-detail/bpm-order-detail.page',
  'bpm-product-addmodify': '~/workbench/bpm-product-addmodify/bpm-product-addmodify.page',
  'quotation-detail': '~/workbench/quotation-detail/quotation-detail.page',
  'bpm-home': '~/workbench/bpm-home/bpm-home.page',
  'bpm-expense-home': '~/workbench/bpm-expense-home/bpm-expense-home.page',
  'bpm-products': '~/workbench/bpm-products/bpm-products.page',
});
