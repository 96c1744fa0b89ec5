/** The steps of a guest that marketing counts. */
export enum EcomGoal {
  VisitMainPage = 'main',
  VisitCatalogPage = 'catalog',
  VisitProductPage = 'product',
  VisitCartPage = 'cart',
  VisitDeliveryPage = 'delivery',
  VisitPaymentPage = 'payment',
  AddProductToCart = 'add_to_cart',
  SelectPaymentMethod = 'select_payment_method',
  SelectDeliveryAddress = 'select_delivery_address',
  PlaceOrder = 'place_order',
  PayOrder = 'pay_order',
}
