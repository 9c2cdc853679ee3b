# The hat that walked
#
# A hat walks, but only when nobody looks. Surprise: Below the hat is a hat, below that the smallest one, and below that a snail.

story    3 Hats
cast     A any adult, B any adult
after    2 Hiccup
price    1 reward
sign     -12.4 -5.8
rewards  -10.2 -3.8
gives    3 star

dark
         eye        new none at -10.9 0.3 0
         camera     follow eye
         camera     jump -10.9 0.3 0
         camera     zoom 0.2 in 0
         house      quiet
         tune       music music_tiptoe
         A          place -12.3 -3
         B          place -9.9 -3.7
         A          loop idle/bodyFrontIdle03
         snail      new snail at -7.7 -3.46 size 0
         snail      play hide
         small-hat  new small-hat at -7.7 -1.25 -3.48 shown no

0        Two friends hum and sway before the bed.
         sound      pet_hum
  +0.3   B          loop idle/bodyFrontIdle03
  +0.6   camera     close 0.5 in 1.4 to -8.7 1 0

1.4      Behind their backs a hat hops out of the wardrobe.
         hat        new large-hat at -5.9 3.1 4.5 size 0.6
         hat        throw -4.9 -3.5 high 1 in 0.9
         hat        size 1 in 0.9
         sound      machine_hop
  +0.9   dust       new dust at -4.9 -1.27 -3.6
  +0.9   sound      land_drop

2.6      Was there something? They look. Only a hat.
         A          loop idle/bodyRightIdle01
         B          loop idle/bodyRightIdle01
         sound      pet_surprise

4.3      They hum on. And the hat walks!
         A          loop idle/bodyFrontIdle03
         B          loop idle/bodyFrontIdle03
  +0.5   hat        throw -5.6 -3.5 high 0.28 in 0.28
  +0.5   sound      step_soft
  +0.85  hat        throw -6.2 -3.5 high 0.28 in 0.28
  +0.85  sound      step_soft
  +1.2   hat        throw -6.8 -3.5 high 0.28 in 0.28
  +1.2   sound      step_soft

6.1      They look. It stands as if it had never moved.
         A          loop idle/bodyRightIdle01
         B          loop idle/bodyRightIdle01
         B          face faceSurprised01
         hat        turn 8 in 0.08 then turn 0 in 0.3
         sound      pet_surprise

7.8      They turn away again, but their eyes stay behind.
         A          loop idle/bodyFrontIdle01
         B          loop idle/bodyFrontIdle01
         A          look -2 0 -3
         B          look -2 0 -3
         sound      pet_hum

8.9      Hop, hop ...
         hat        throw -7.25 -3.5 high 0.28 in 0.28
         sound      step_soft
  +0.4   hat        throw -7.7 -3.5 high 0.28 in 0.28
  +0.4   sound      step_soft

9.6      Caught! The hat trembles.
         camera     close 0.22 in 0.4 to -9.5 0.5 0
         A          look-away
         B          look-away
         A          loop idle/bodyRightIdle01
         B          loop idle/bodyRightIdle01
         A          face faceSurprised01
         hat        turn 7 in 0.12
         sound      pet_surprise
         sound      leaf_rattle
  +0.13  hat        turn -7 in 0.12
  +0.26  hat        turn 7 in 0.12
  +0.39  hat        turn -6 in 0.12
  +0.52  hat        turn 6 in 0.12
  +0.65  hat        turn 0 in 0.2

11       The brave one gives it a poke.
         camera     close 0.4 in 0.8 to -9.2 0.8 0
         B          play interactions/bodyRightPoke01 then loop idle/bodyRightIdle01
  +0.5   small-hat  show

11.55    Hop! It flies onto its head. And below it stands: a hat.
         hat        throw -9.84 0.46 -3.75 high 1.6 in 0.7
         sound      toy_tap
  +0.7   hat        hang-on B at hat by 0 -0.34 -0.05
  +0.7   B          face faceSurprised01
  +0.7   A          face faceSurprised01
  +0.7   sound      bump

13       It gropes its way back; now the other one wants to know.
         B          walk -11.6 -5.1 speed 0.4
         A          face faceEmpty01
         sound      pet_giggle
  +0.5   A          walk -9.5 -3.3 speed 0.45

15.4     Poke.
         B          loop idle/bodyRightIdle01
         A          play interactions/bodyRightPoke01 then loop idle/bodyRightIdle01
  +0.55  snail      size 1 in 0.12

15.95    Hop! Onto the other head. And below it: the smallest hat, on a round something.
         small-hat  throw -9.47 0.83 -3.35 high 1.3 in 0.7
         sound      toy_tap
  +0.7   small-hat  hang-on A at hat by 0 -0.1 -0.05
  +0.7   sound      bump

17.2     They bend down, very close. Quite still ...
         camera     close 0.04 in 1.4 to -9.7 -0.1 0
         B          face faceSurprised01

18.8     ... two eyes come out.
         snail      play peek then loop look
         sound      bubble_grow
  +1.3   A          face facePositive02
  +1.3   B          face facePositive02
  +1.3   sound      pet_chirp

21       A snail! It had only been looking for a hat that fits.
         camera     close 0.18 in 1.2 to -9.8 0.1 0
         snail      loop happy
         A          loop reactions/bodyFrontWin02
         sound      pet_happy
  +0.5   joy        new joy at -7.7 0.2 -3.6
  +0.6   sound      pet_giggle

23.6     Off they go for a walk, the snail in front. It is in no hurry.
         snail      loop crawl
         snail      move -5.7 -3.5 in 9 like linear
         A          loop idle/bodyRightIdle01
         B          loop idle/bodyRightIdle01
         A          face faceEmpty01
         B          face faceEmpty01
         camera     close 0.38 in 1.5 to -8.8 0.6 0
         sound      pet_hum

25.2     One step each. And wait.
         A          jump -8.9 -3.3 then loop idle/bodyRightIdle01
  +0.25  B          jump -11 -5.1 then loop idle/bodyRightIdle01

28.4     One step each. And wait ...
         A          jump -8.3 -3.3 then loop idle/bodyRightIdle02
  +0.25  B          jump -10.4 -5.1 then loop idle/bodyRightIdle01

31       Never mind. Who is so small can ride.
         snail      play hide then loop happy
         snail      size 0.7 in 0.5
         snail      throw B + -0.25 2.92 -0.06 high 1.4 in 0.8 then hang-on B at hat by 0 0.66 -0.06
         B          face faceSurprised01
         sound      game_spring
  +0.8   sound      bump

32.2     They dance, all three as tall as never before.
         A          loop reactions/bodyFrontWin04
         A          face facePositive01
         B          face facePositive01
         camera     close 0.36 in 1.4 to -9.7 0.5 0
         sound      jingle_done
  +0.3   B          loop reactions/bodyFrontWin04
  +0.6   sound      pet_giggle

35.4 end The iris closes.
