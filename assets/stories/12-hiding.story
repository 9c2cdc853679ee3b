# Behind you!
#
# Hide and seek: the best hiding place is right behind the seeker. Surprise: When all have been found, the snail has just reached its
# hiding place.

story    12 Hiding
cast     A any adult, B any adult, C any adult
adults   11
after    6 Sun spot
item     living_room_armchair
price    1 reward
sign     -75.4 -5.9
rewards  -75 -6.4
gives    10 star

dark
         eye       new none at -74.4 -0.2 0
         camera    follow eye
         camera    jump -74.4 -0.2 0
         camera    zoom 0.12 in 0
         house     quiet
         tune      music music_tiptoe
         A         place -74.4 -4.2
         B         place -76 -3.4
         C         place -72.8 -3.4
         A         loop idle/bodyFrontIdle01
         A         face facePositive03
         snail     new snail at -68.6 -5.5 size -1 1
         snail     loop crawl
         B         loop jump/bodyFrontJump01
         C         loop jump/bodyFrontJump01

0        Hide and seek. One counts to ten, and does not look.
         A         play storytime/bodyFrontCount01 then loop idle/bodyFrontIdle01
         A         face faceEmpty01
         snail     move -74.6 -5.5 in 35.5 like linear
         sound     ui_count
  +0.625 sound     ui_count
  +1.25  sound     ui_count

1.3      One runs behind the armchair.
         camera    close 0.56 in 1 to -74.6 0.8 0
         B         walk -78.4 1.9 speed 0.9
         C         walk -71.2 -1.4 speed 0.8
         sound     pet_giggle
  +0.575 sound     ui_count
  +1.2   sound     ui_count
  +1.825 sound     ui_count

3.2      The other one runs here, runs there. Nowhere is there room!
         B         loop idle/bodyFrontIdle01
         sound     pet_surprise
  +0.1   C         walk -73.6 0.6 speed 0.9
  +0.55  sound     ui_count
  +1.175 sound     ui_count

4.8      Then right here: behind the seeker.
         C         walk -73.9 -3.5 speed 0.8
  +0.2   sound     ui_count
  +0.825 sound     ui_count

6.6      I am coming!
         camera    close 0.14 in 1.6 to -74.4 -0.1 0
         C         loop idle/bodyLeftIdle04
         A         face facePositive02
         sound     pet_shout

8        It looks to the left. It looks to the right. The one behind goes along.
         A         loop idle/bodyLeftIdle01
         C         legs off
         C         loop movement/bodyRightWalk01
         C         move -73.1 -3.5 in 0.5 then loop idle/bodyLeftIdle04
         sound     pet_sniff
  +1.4   A         loop idle/bodyRightIdle01
  +1.4   C         loop movement/bodyLeftWalk01
  +1.4   C         move -75.5 -3.5 in 0.55 then loop idle/bodyRightIdle01
  +1.4   sound     step_soft

11       Something giggles behind the armchair. It sneaks there, and is followed step by step.
         C         legs on
         A         walk -77.9 -2.6 speed 0.36
         sound     pet_giggle
  +0.4   camera    close 0.6 in 2 to -77 1.55 0
  +0.5   C         walk -76.1 -3.1 speed 0.36

14       Found!
         A         play jump/bodyFrontJump01 then loop idle/bodyFrontIdle01
  +0.25  B         legs off
  +0.25  B         throw -78.4 1.9 high 1.4 in 0.8
  +0.25  B         play jump/bodyFrontBounce01 then loop idle/bodyFrontIdle01
  +0.4   sound     pet_shout

15.6     The found one comes out, sees who stands there, and has to laugh.
         B         legs on
         B         walk -81 -2.2 speed 0.8
         A         loop idle/bodyLeftIdle01
         C         loop idle/bodyLeftIdle01
         C         face faceSurprised01
  +1.6   sound     pet_giggle
  +2     B         loop idle/bodyRightIdle03
  +2     B         face facePositive01

19       What is there to laugh at? It turns round. Nobody.
         A         loop idle/bodyRightIdle01
         A         face faceSurprised01
         C         legs off
         C         play jump/bodyFrontBounce01
         C         throw -79.4 -3.3 high 1.5 in 0.5
         sound     pet_surprise
         sound     jump_floor
  +0.5   C         loop idle/bodyRightIdle01

20.8     It turns back. Nobody.
         A         loop idle/bodyLeftIdle01
         C         play jump/bodyFrontBounce01
         C         throw -76.2 -3.3 high 1.5 in 0.5
         sound     jump_floor
  +0.5   C         loop idle/bodyLeftIdle01

22.6     It looks everywhere, and behind it always the same pair of feet.
         camera    close 0.48 in 1.6 to -75.2 0.5 0
         A         walk -73 -2.6 speed 0.45
         C         play jump/bodyFrontBounce01
         C         throw -79.4 -3.3 high 1.5 in 0.5
         sound     pet_hum
         sound     jump_floor
  +0.2   B         walk -77.8 -3.2 speed 0.4
  +0.55  C         legs on
  +0.55  C         walk -74.7 -3.2 speed 0.55 then loop idle/bodyRightIdle01

26       It sits down, quite sad. Lost a friend!
         camera    close 0.16 in 1.8 to -74.9 0.2 0
         A         loop reactions/bodyFrontLose01
         A         face faceSad01
         B         loop idle/bodyRightIdle01
         C         loop idle/bodyRightIdle01
         sound     pet_sad

28.6     A paw taps it on the back.
         C         play interactions/bodyRightPoke01 then loop idle/bodyRightIdle01
  +0.5   sound     toy_tap

29.3     Boo!
         A         play jump/bodyFrontJump01 then loop idle/bodyLeftIdle01
         A         face faceSurprised01
         sound     pet_shout
  +0.5   C         loop reactions/bodyFrontWin01

30.8     There you are! All three lie in each other's arms.
         camera    close 0.3 in 1 to -74.8 0.4 0
         A         walk -73.2 -2.9 speed 0.4
         B         walk -76.4 -3.6 speed 0.6
         A         face facePositive01
         C         face facePositive01
         joy       new joy at -74.8 1.3 -3.4
         sound     pet_happy
  +0.6   sound     pet_giggle
  +1.1   A         loop reactions/bodyFrontWin02
  +1.1   B         loop reactions/bodyFrontWin02

33.4     And now the snail, too, has reached its hiding place.
         camera    close 0.14 in 1.8 to -74.9 -0.2 0
         A         loop idle/bodyLeftIdle01
         B         loop idle/bodyFrontIdle01
         C         loop idle/bodyLeftIdle01
         B         look -76 -3 -3
         sound     pet_chirp

36       Plop. Well hidden!
         snail     play hide
         sound     leaf_rattle
  +0.8   A         loop idle/bodyLeftIdle04
  +0.8   C         loop idle/bodyLeftIdle04
  +0.8   B         face facePositive01
  +0.9   sound     pet_giggle

38.6 end The iris closes.
