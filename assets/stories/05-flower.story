# The flower that tickled
#
# A painted flower is so beautiful that one has to sniff it, and then to sneeze. Surprise: The petals fly off the paper: they are
# butterflies.

story    5 Flower
cast     A any adult, B any adult
after    4 Blanket
price    1 reward
sign     -75.4 -5.9
rewards  -74.6 -3.6
gives    3 star

dark
         eye           new none at -74.6 0.7 0
         camera        follow eye
         camera        jump -74.6 0.7 0
         camera        zoom 0.16 in 0
         house         quiet
         tune          music music_wonder
         easel         new easel at -75.6 -1.5
         stalk         new stalk at -75.6 -1.53
         core          new core at -75.6 1.23 -1.59 size 0
         A             place -73.9 -1.9
         B             place -64.8 -3.2
         A             hold object/storytime objects/paintbrush
         A             loop idle/bodyLeftIdle02

0        An empty sheet. What could go on it?
         sound         pet_hum

2.4      A flower!
         A             loop storytime/bodyLeftPaint01
         A             face facePositive02
         camera        close 0 in 1.6 to -75 0.8 0
         sound         brush_paint
  +0.4   core          size 1 in 0.3

3.5      Petal after petal.
         red-petal     new coral-petal at -75.6 1.35 -1.57 size 0
         red-petal     loop still
         red-petal     size 0.86 in 0.3
         sound         block_appear

4.05     ...
         yellow-petal  new honey-petal at -75.71 1.27 -1.571 size 0 turned 72
         yellow-petal  loop still
         yellow-petal  size 0.86 in 0.3
         sound         block_appear

4.6      ...
         blue-petal    new sky-petal at -75.67 1.13 -1.572 size 0 turned 144
         blue-petal    loop still
         blue-petal    size 0.86 in 0.3
         sound         block_appear

5.15     ...
         violet-petal  new lilac-petal at -75.53 1.13 -1.573 size 0 turned 216
         violet-petal  loop still
         violet-petal  size 0.86 in 0.3
         sound         block_appear

5.7      ...
         rosy-petal    new coral-petal at -75.49 1.27 -1.574 size 0 turned 288
         rosy-petal    loop still
         rosy-petal    size 0.86 in 0.3
         sound         block_appear

7.4      Done! It steps back and looks.
         camera        close 0.42 in 1.6 to -75 0.9 0
         A             put-away object/storytime objects/paintbrush
         A             walk -77.9 -2.9 speed 0.5
         sound         pet_happy

8.2      A friend comes by. What a flower!
         B             walk -73.7 -2.1 speed 0.65
  +1.4   sound         pet_hello
  +1.6   A             loop idle/bodyRightIdle01

11       So beautiful that one has to sniff it.
         B             play storytime/bodyLeftSniffing01 then loop idle/bodyLeftIdle01
         A             face facePositive02
  +0.4   camera        close 0.04 in 2 to -75.3 0.5 0
  +0.6   sound         pet_sniff

13.9     Aah ... aaah ...
         B             play storytime/bodyLeftSneeze01 then loop idle/bodyLeftIdle01
         A             face faceSurprised01
  +0.8   sound         pet_sneeze

15.15    ... TCHOO! All the petals fly off the paper.
         camera        shake 0.2 times 9 in 0.4
         camera        close 0.62 in 0.5 to -75.2 1.4 0
         red-petal     loop flap
         red-petal     throw -77.9 3.2 -2.9 high 0.5 in 1.1
         red-petal     size 1.15 in 0.8
         red-petal     turn 0 in 0.8
         yellow-petal  loop flap
         yellow-petal  throw -79.4 3.3 -2 high 0.5 in 1.1
         yellow-petal  size 1.15 in 0.8
         yellow-petal  turn 0 in 0.8
         blue-petal    loop flap
         blue-petal    throw -74.6 3 -2 high 0.5 in 1.1
         blue-petal    size 1.15 in 0.8
         blue-petal    turn 0 in 0.8
         violet-petal  loop flap
         violet-petal  throw -76.6 2.9 -2 high 0.5 in 1.1
         violet-petal  size 1.15 in 0.8
         violet-petal  turn 0 from -144 in 0.8
         rosy-petal    loop flap
         rosy-petal    throw -72.4 3.1 -2 high 0.5 in 1.1
         rosy-petal    size 1.15 in 0.8
         rosy-petal    turn 0 from -72 in 0.8
         sneeze        new dust at -74.6 0.2 -2.2
         sound         leaf_break
         sound         plant_rustle

16.5     Oh. The flower is bald.
         camera        close 0.16 in 1.4 to -75.4 0.3 0
         A             face faceSad01
         B             face faceSad01
         core          turn -14 in 0.4
         sound         pet_sad

18.7     But look: they are flying! They were butterflies.
         camera        close 0.52 in 1.4 to -75.2 1.1 0
         red-petal     throw -79.2 1.9 -2.9 high 0.3 in 1.2
         yellow-petal  throw -77.6 2.9 -2.2 high 0.4 in 1.3
         blue-petal    throw -72.9 2.4 -2 high -0.4 in 1.2
         violet-petal  throw -74.9 2.2 -2.2 high 0.5 in 1.3
         rosy-petal    throw -73.6 2.9 -2 high 0.4 in 1.2
         A             watch yellow-petal
         B             watch rosy-petal
         sound         pet_surprise
  +0.5   A             face facePositive02
  +0.5   B             face facePositive02
  +0.5   sound         toy_sun

21       One sits down on a head, one is nearly caught.
         red-petal     throw -77.9 1.32 -3 high 0.5 in 1
         yellow-petal  throw -76.3 2.9 -2 high 0.4 in 1.2
         blue-petal    throw -74.6 2.9 -2 high 0.3 in 1.2
         violet-petal  throw -77 2.4 -2 high -0.4 in 1.3
         rosy-petal    throw -72.2 1.9 -2.1 high -0.4 in 1.1
         sound         pet_giggle
  +0.3   B             play jump/bodyFrontJump01 then loop idle/bodyLeftIdle01
  +0.6   sound         jump_floor

23.5     They are tired and sit down again where they belong.
         red-petal     throw -75.6 1.35 -1.57 high 0.4 in 1.2
         yellow-petal  throw -75.71 1.27 -1.571 high 0.4 in 1.2
         blue-petal    throw -75.67 1.13 -1.572 high 0.4 in 1.2
         violet-petal  throw -75.53 1.13 -1.573 high 0.4 in 1.2
         A             loop idle/bodyRightIdle01
         B             loop idle/bodyLeftIdle01
         A             look-away
         sound         toy_sun
  +1     core          turn 0 in 0.3
  +1.2   red-petal     loop still
  +1.2   red-petal     size 0.86 in 0.25
  +1.2   red-petal     turn 0 in 0.25
  +1.2   yellow-petal  loop still
  +1.2   yellow-petal  size 0.86 in 0.25
  +1.2   yellow-petal  turn 72 in 0.25
  +1.2   blue-petal    loop still
  +1.2   blue-petal    size 0.86 in 0.25
  +1.2   blue-petal    turn 144 in 0.25
  +1.2   violet-petal  loop still
  +1.2   violet-petal  size 0.86 in 0.25
  +1.2   violet-petal  turn -144 in 0.25

26       All but one. That one likes a nose better.
         rosy-petal    throw -74.1 0.12 -2.35 high 0.4 in 1.1 then hang-on B at snout by 0 -0.1 -0.2
         B             watch rosy-petal
         B             face faceSurprised01
  +0.5   camera        close 0 in 1.5 to -75.4 0.4 0
  +1     sound         pet_surprise

28       Aah ... aaah ... Nobody moves.
         B             play storytime/bodyLeftSneeze01 then loop idle/bodyLeftIdle01
         B             face faceEmpty01
         A             face faceSurprised01
         B             look-away
         sound         pet_sneeze

29.2     ... No. Gone.
         B             loop idle/bodyLeftIdle01
         B             face facePositive03
         A             face facePositive02
         sound         pet_purr

31.4     The butterfly moves on: onto the other nose.
         camera        close 0.16 in 1.7 to -76.1 0.2 0
         rosy-petal    let-go
         rosy-petal    throw -77.67 -0.08 -3.15 high 1.1 in 1.3 then hang-on A at snout by 0 -0.1 -0.2
         sound         toy_sun
  +1.3   A             face faceSurprised01

33.7     Aah ... aaah ...
         A             play storytime/bodyRightSneeze01 then loop idle/bodyFrontIdle01
         A             face faceEmpty01
         B             face faceSurprised01
         sound         pet_sneeze

35.2 end The iris closes. Behind it: tchoo!
