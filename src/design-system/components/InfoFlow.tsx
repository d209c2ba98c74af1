/*
 * Places slides side by side in a horizontal, paging scroll view and moves between them on
 * request. The scroll position is the only record of the current slide, so swiping and the buttons
 * can't disagree.
 */
import { useRef } from 'react'
import {
  ScrollView,
  type ScrollViewInstance,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native'
import { CarouselSlideItem, type InfoFlowSlide, type SlideControls } from './CarouselSlideItem'
import { Flowbase } from './Flowbase'

type InfoFlowProps = SlideControls & { backgroundColor?: string; data: InfoFlowSlide[] }

/** Explains something on one or more slides, which the user swipes or pages through. */
export function InfoFlow({ backgroundColor, data, ...controls }: InfoFlowProps) {
  const { width } = useWindowDimensions()
  const carousel = useRef<ScrollViewInstance>(null)
  // Works because each slide is as wide as the window: at a width of 390, index 2 scrolls to 780.
  // Slides offer no way back from the first and no next on the last, so the index stays in range.
  const showSlide = (index: number) => carousel.current?.scrollTo({ x: index * width })

  return (
    <Flowbase backgroundColor={backgroundColor}>
      <ScrollView ref={carousel} horizontal pagingEnabled showsHorizontalScrollIndicator={false}>
        {data.map((slide, index) => (
          <View key={index} style={[styles.slide, { width }]}>
            <CarouselSlideItem
              {...controls}
              data={slide}
              itemIndex={index}
              numberOfItems={data.length}
              onNextClick={() => showSlide(index + 1)}
              onPreviousClick={() => showSlide(index - 1)}
            />
          </View>
        ))}
      </ScrollView>
    </Flowbase>
  )
}

const styles = StyleSheet.create({ slide: { flexGrow: 1 } })
