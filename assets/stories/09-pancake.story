# The last pancake
#
# One pancake is left, and each of the two wants the other to have it. Surprise: While they are so polite, the snail arrives, slowly,
# and eats it.

story    9 Pancake
cast     A any adult, B any adult
adults   7
after    3 Hats
wait     600
price    1 reward
sign     -28.4 -6
rewards  -25.8 -3
gives    10 star

dark
         eye       new none at -27.2 0.05 0
         camera    follow eye
         camera    jump -25.9 0.2 0
         camera    zoom 0.17 in 0
         house     quiet
         tune      music music_tiptoe
         A         place -28.5 -3.6
         B         place -23.1 -3.6
         A         loop idle/bodyRightIdle01
         B         loop idle/bodyLeftIdle01
         plate     new plate at -27.3 -1.31 -3.9
         pancake   new pancake at -27.3 -1.29 -3.92
         A         look -27.3 -1.4 -3.6
         B         look -27.3 -1.4 -3.6
         snail     new snail at -33.6 -5.1
         snail     loop crawl

0        There is one pancake left.
         snail     move -26.9 -4.66 in 24 like linear
         sound     pet_hungry

1.6      Both are hungry. Both look up.
         A         look-away
         B         look-away
         A         face faceSurprised01
         B         face faceSurprised01
         sound     pet_surprise

3        You take it! One pushes the plate over.
         A         play interactions/bodyRightPoke01 then loop idle/bodyRightIdle01
         A         face facePositiveTalk01
         B         face facePositive02
         sound     pet_chirp
  +0.5   plate     move -24.3 -1.31 -3.9 in 0.55 like ease-out
  +0.5   pancake   move -24.3 -1.29 -3.92 in 0.55 like ease-out
  +0.5   sound     bottle_slide

5        No, you! The other one pushes it back.
         B         play interactions/bodyLeftPoke01 then loop idle/bodyLeftIdle01
         A         face facePositive02
         B         face facePositiveTalk01
         sound     pet_chirp
  +0.5   plate     move -27.3 -1.31 -3.9 in 0.55 like ease-out
  +0.5   pancake   move -27.3 -1.29 -3.92 in 0.55 like ease-out
  +0.5   sound     bottle_slide

7        No, really, you!
         A         play interactions/bodyRightPoke01 then loop idle/bodyRightIdle01
         A         face facePositiveTalk01
         B         face facePositive02
         sound     pet_chirp
  +0.5   plate     move -24.3 -1.31 -3.9 in 0.55 like ease-out
  +0.5   pancake   move -24.3 -1.29 -3.92 in 0.55 like ease-out
  +0.5   sound     bottle_slide

8.8      After you!
         B         play interactions/bodyLeftPoke01 then loop idle/bodyLeftIdle01
         A         face facePositive02
         B         face facePositiveTalk01
         sound     pet_chirp
  +0.5   plate     move -27.3 -1.31 -3.9 in 0.55 like ease-out
  +0.5   pancake   move -27.3 -1.29 -3.92 in 0.55 like ease-out
  +0.5   sound     bottle_slide

10.6     Meanwhile somebody is on the way. Slowly.
         camera    close 0.34 in 2 to -26.7 0.3 0
         A         play interactions/bodyRightPoke01 then loop idle/bodyRightIdle01
  +0.5   plate     move -25.6 -1.31 -3.9 in 0.55 like ease-out
  +0.5   pancake   move -25.6 -1.29 -3.92 in 0.55 like ease-out
  +0.5   sound     bottle_slide
  +0.8   sound     pet_hum

12.4     They bow to each other.
         B         face facePositive02
         A         play reactions/bodyFrontWin03 then loop idle/bodyRightIdle01
         sound     pet_hello
  +0.3   B         play reactions/bodyFrontWin03 then loop idle/bodyLeftIdle01
  +0.5   sound     pet_hello

15.6     They blow each other a kiss.
         A         play idle/bodyFrontLoveQA then loop idle/bodyRightIdle01
         sound     pet_purr
  +0.4   B         play idle/bodyFrontLoveQA then loop idle/bodyLeftIdle01

19.6     They look up at the ceiling: no, no, after you!
         A         loop idle/bodyRightIdle02
         B         loop idle/bodyLeftIdle02
         A         face facePositive03
         B         face facePositive03
         sound     pet_hum

24       And the snail has arrived.
         camera    close 0.17 in 2 to -25.9 0.2 0
         snail     loop munch
         pancake   size 0.62 0.9 in 1.2
         sound     pet_munch
  +0.9   sound     pet_munch

25.6     ...
         pancake   size 0.3 0.8 in 1
         sound     pet_munch
  +0.9   sound     pet_munch

27       All gone.
         pancake   remove
         crumbs    new crumbs at -25.6 -1.29 -3.92
         snail     loop look
         sound     pet_eat_end

28.2     They look down. Oh.
         A         loop idle/bodyRightIdle01
         B         loop idle/bodyLeftIdle01
         A         face faceSurprised01
         B         face faceSurprised01
         A         look -25.8 -2 -3.6
         B         look -25.8 -2 -3.6
         sound     pet_surprise

30       They look at the snail. The snail looks at them, and hides in its shell.
         snail     play hide
         sound     leaf_rattle

31.6     Then they have to laugh.
         A         look-away
         B         look-away
         A         loop idle/bodyRightIdle03
         B         loop idle/bodyLeftIdle04
         A         face facePositive01
         B         face facePositive01
         sound     pet_giggle
  +0.5   sound     pet_giggle

33       And then: on the table there is a whole pile!
         camera    close 0.3 in 1.2 to -26.6 0.5 0
         A         face facePositive02
         sound     pet_happy
  +0.5   A         bubble pancakes for 1.5

35       ...
         A         walk -35 -3.6 speed 1

37       Here! Enough for three.
         pile      new pancakes at -34 -1 -3.6 size 1.7
         pile      hang-on A at bodyCenter by 0.1 -0.5 -0.1
         A         walk -28.3 -3.6 speed 0.7
         sound     pet_hello

39.4     The snail looks out again.
         camera    close 0.17 in 2 to -25.9 0.2 0
         pile      let-go
         pile      throw -25.7 -1.27 -4 high 0.8 in 0.6
         pile      turn 0 in 0.6
         A         loop idle/bodyRightIdle01
         sound     jingle_done
  +0.5   snail     play peek then loop happy

41.4     Together it tastes best.
         A         loop food/bodyFrontEat01
         bite-A    new pancake at -28 0 -3.5 size 0.5
         bite-A    hang-on A at food by 0 -0.12 -0.1
         bite-B    new pancake at -23 0 -3.5 size 0.5
         bite-B    hang-on B at food by 0 -0.12 -0.1
         joy       new joy at -25.8 0.6 -3.8
         sound     pet_munch
  +0.3   B         loop food/bodyFrontEat01
  +0.5   sound     pet_munch
  +0.6   snail     loop munch
  +1     sound     pet_munch

45.2 end The iris closes.
