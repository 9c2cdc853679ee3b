# The crooked picture
#
# The player's own picture hangs crooked, whatever they do. Surprise: They put their heads on one side, until the snail sits down on the
# right corner.

story    11 Picture
cast     A any adult, B any adult
adults   8
after    5 Flower
price    1 reward, drawing
sign     -57.6 -6
rewards  -55.4 -4.4
gives    10 star

dark
         eye       new none at -53.6 0.5 0
         camera    follow eye
         camera    jump -53.6 0.5 0
         camera    zoom 0.24 in 0
         house     quiet
         house     bare 0
         tune      music music_tiptoe
         A         place -51.6 -3
         B         place -60.7 -1
         B         loop idle/bodyRightIdle01
         picture   drawing 0 at -51.6 -0.6 -3.1
         picture   size 0.55 in 0
         picture   hang-on A at bodyCenter by -0.1 -0.1 -0.1

0        Somebody carries a picture through the room: the one that the player has painted.
         A         walk -57 -0.9 speed 0.45 then loop idle/bodyLeftIdle01
         sound     pet_hum
  +0.5   camera    close 0.34 in 2.2 to -58 1 0

2.6      Look what I have!
         A         loop idle/bodyLeftIdle01
         A         bubble heart for 1.6
         B         face facePositive02
         sound     pet_hello

4.4      Up with it.
         camera    close 0.5 in 1 to -58.8 2.3 0
         picture   let-go
         picture   throw -58.9 3.86 4.65 high 0.6 in 0.8
         picture   size 1.1 in 0.8
         picture   turn 0 in 0.8
  +0.8   A         loop idle/bodyLeftIdle01
  +0.8   sound     drawing_hang

5.8      Wonderful. They clap.
         A         loop reactions/bodyFrontWin02
         B         loop reactions/bodyFrontWin02
         sound     pet_happy

7.6      Oh. It slips.
         picture   turn -13 from 0 in 0.4
         A         loop idle/bodyLeftIdle01
         B         loop idle/bodyRightIdle01
         A         face faceSurprised01
         B         face faceSurprised01
         sound     leaf_rattle

9        A little push from below, with the head.
         A         walk -58.5 2.6 speed 0.5
         A         face faceEmpty01
  +0.3   B         walk -61 0.4 speed 0.4
  +0.5   camera    close 0.4 in 1.4 to -59 2.7 0

10.9     Hop! Now it hangs to the other side.
         A         legs off
         A         throw -58.5 2.6 high 0.85 in 0.7
         A         play jump/bodyFrontBounce01 then loop idle/bodyFrontIdle01
         sound     jump_floor
  +0.36  picture   turn 15 in 0.3
  +0.36  sound     bump

12.3     Hop! Too far.
         A         legs off
         A         throw -58.5 2.6 high 0.85 in 0.7
         A         play jump/bodyFrontBounce01 then loop idle/bodyFrontIdle01
         sound     jump_floor
  +0.36  picture   turn -17 in 0.3
  +0.36  sound     bump

13.7     Let me!
         A         legs on
         A         walk -56.6 0.6 speed 0.6
         B         walk -59.2 2.6 speed 0.5
         sound     pet_chirp

15.7     Hop!
         B         legs off
         B         throw -59.2 2.6 high 0.85 in 0.7
         B         play jump/bodyFrontBounce01 then loop idle/bodyFrontIdle01
         sound     jump_floor
  +0.36  picture   turn 14 in 0.3
  +0.36  sound     bump

17.1     Hop!
         B         legs off
         B         throw -59.2 2.6 high 0.85 in 0.7
         B         play jump/bodyFrontBounce01 then loop idle/bodyFrontIdle01
         sound     jump_floor
  +0.36  picture   turn -14 in 0.3
  +0.36  sound     bump

18.5     They step back and look. Crooked.
         camera    close 0.6 in 1.6 to -59 2.35 0
         B         legs on
         B         walk -60.5 0.1 speed 0.5
         A         walk -57.2 -0.1 speed 0.5

20.6     They put their heads on one side. Like that it is straight!
         A         loop idle/bodyFrontIdle01
         B         loop idle/bodyFrontIdle01
         A         legs off
         B         legs off
         A         turn -14 from 0 in 0.6
         A         face facePositive03
         B         face facePositive03
         sound     pet_hum
  +0.3   B         turn -14 from 0 in 0.6

23       Somebody climbs up behind the mushroom lamp.
         snail     new snail at -61 2.8 3.5 size 0.7
         snail     loop crawl
         snail     move -61.2 3.7 3.5 in 1.5
         sound     pet_chirp
  +0.9   A         face faceSurprised01
  +0.9   B         face faceSurprised01
  +0.9   A         watch snail
  +0.9   B         watch snail

24.8     It crawls over to the high corner ...
         snail     move -60.15 3.95 3.5 in 2.8 like linear
         snail     turn 14 in 0.5
         sound     pet_hum

27.8     ... and sits down. Straight!
         picture   turn 0 in 0.5
         snail     move -59.95 3.85 3.5 in 0.5
         snail     turn 0 in 0.5
         snail     loop happy
  +0.2   sound     bump
  +0.5   sound     jingle_done

29       Then they can stand straight too.
         A         turn 0 in 0.4
         A         face facePositive01
         B         face facePositive01
         A         look-away
         B         look-away
         joy       new joy at -58.8 2 0
         sound     pet_happy
  +0.2   B         turn 0 in 0.4
  +0.6   A         loop reactions/bodyFrontWin06
  +0.6   B         loop reactions/bodyFrontWin02
  +0.8   sound     pet_giggle

32       Nobody moves the snail again. It only rocks a little when it snores.
         camera    close 0.54 in 2 to -59.2 2.3 0
         snail     loop sleep
         A         loop idle/bodyFrontIdle01
         B         loop idle/bodyFrontIdle01
         A         face facePositive03
         B         face facePositive03
         sound     pet_snore_small
  +0.6   picture   turn 3 in 0.6
  +1.3   picture   turn 0 in 0.7
  +2     sound     pet_snore_small
  +2.2   picture   turn 3 in 0.6

35 end   The iris closes.
         house     hang 0 in 0
