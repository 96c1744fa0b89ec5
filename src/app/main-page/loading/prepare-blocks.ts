import { mergeShtampsBlocks } from '../../core/page-data/stamp-blocks';
import type {
  BlockStyle,
  MainPageBlock,
  RecommendedProduct,
  Slide,
  SliderBlock,
} from '../../core/records/main-page';

type Margins = Pick<BlockStyle, 'marginHorizontal' | 'marginVertical'>;

/** The blocks as the main page shows them. Margins of the theme take the place of those of the blocks. */
export function prepareBlocks(blocks: readonly MainPageBlock[], themeMargins?: Margins): MainPageBlock[] {
  return mergeShtampsBlocks(blocks).map((block) => {
    const styled = themeMargins ? { ...block, style: { ...block.style, ...themeMargins } } : block;
    return styled.type === 'slider' ? prepareSlider(styled) : styled;
  });
}

/** A slider with products to recommend becomes an offer to add them to the order. */
function prepareSlider(slider: SliderBlock): SliderBlock {
  const { cashbox_products, slider_content, slider_options, style } = slider;
  if (!cashbox_products) return { ...slider, is_from_main_recommendation: false };
  return {
    type: 'slider',
    title: 'Добавьте к заказу',
    slider_options,
    style,
    image_param: { width: 200, height: 200 },
    is_from_main_recommendation: true,
    slider_content: [
      ...(slider_content ?? []),
      ...cashbox_products.map((product) => productSlide(product, slider.id)),
    ],
  };
}

function productSlide(product: RecommendedProduct, parent_slider_id: SliderBlock['id']): Slide {
  return {
    file: product.images_url?.[0],
    name: product.name,
    action_code: 'shop_product',
    action_params: product.id,
    price: product.price,
    image_height: 200,
    image_width: 200,
    parent_slider_id,
    showcase_id: product.product_showcase_id,
    element_code: product.element_code,
  };
}
