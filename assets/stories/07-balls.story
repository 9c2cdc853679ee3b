# Somebody plays back
#
# A ball rolls into the dark, and comes back. Surprise: So do a hundred others; and in there sits a friend.

story    7 Balls
cast     A any adult, B any adult
adults   6
after    6 Sun spot
price    1 reward
sign     -1.4 -6.2
rewards  -2 -6.2
gives    4 star

dark
         eye        new none at -5.4 -0.5 0
         camera     follow eye
         camera     jump -5.4 -0.5 0
         camera     zoom 0.24 in 0
         house      quiet
         tune       music music_tiptoe
         A          place -6.8 -5.7
         B          place 7.5 -5.7
         dusk       new dusk at 0 5.8 -8.5 size -1 1
         house      sun off at 10 0
         ball       new ball at -5.6 -5.9
         A          loop idle/bodyRightIdle01

0        Somebody plays ball, all alone.
         ball       throw -5.6 -5.9 high 1.2 in 0.8
  +0.8   sound      ball_bounce
  +0.9   ball       throw -5.6 -5.9 high 0.8 in 0.65
  +1.55  sound      ball_bounce

1.9      Pok. Oh!
         camera     close 0.48 in 1.8 to -2.6 0.1 0
         A          play interactions/bodyRightPoke01 then loop idle/bodyRightIdle01
  +0.5   ball       move 2.4 -5.9 in 1.9 like ease-out
  +0.5   sound      ball_bounce

4        It has rolled into the dark. Gone.
         A          face faceSad01
         sound      pet_sad

5.4      There it comes back!
         ball       move -5.5 -5.9 in 1.7 like ease-out
         sound      ball_bounce
  +0.4   A          face faceSurprised01
  +0.5   sound      pet_surprise

7.6      All by itself? Once more.
         A          play interactions/bodyRightPoke01 then loop idle/bodyRightIdle01
         A          face facePositive02
  +0.5   ball       move 2.4 -5.9 in 1.5 like ease-out
  +0.5   sound      ball_bounce

10       Back it comes. But now it is small and blue.
         blue       new blue-ball at 2.4 -5.9 size 1.4
         blue       move -5.5 -5.9 in 1.6 like ease-out
         sound      ball_bounce
  +0.3   A          face faceSurprised01
  +0.9   sound      pet_surprise

12.2     Hm. It looks at it from all sides, and rolls it in.
         camera     close 0.06 in 1.1 to -6.2 -0.7 0
         A          loop idle/bodyFrontIdle01
         A          look -5.5 -2.4 -6
         sound      pet_sniff
  +1.2   A          look-away
  +1.2   A          play interactions/bodyRightPoke01 then loop idle/bodyRightIdle01
  +1.2   A          face facePositive02
  +1.7   blue       move 4.3 -5.9 in 1.4 like ease-out
  +1.7   sound      ball_bounce
  +1.8   camera     close 0.48 in 1.2 to -2.6 0.1 0

15.6     Nothing. Or are there two eyes?
         A          loop idle/bodyRightIdle01
         A          face faceEmpty01
  +0.3   eyes       new eyes at 1.5 -0.75 -5.7 size 1 0.1
  +0.3   eyes       size 1 in 0.2
  +0.9   eyes       size 1 0.1 in 0.1
  +1     eyes       size 1 in 0.12
  +1.7   eyes       size 1 0.05 in 0.1 then remove

17.4     Hello? It goes close and looks in.
         A          walk -1.5 -5.7 speed 0.55
  +0.5   camera     close 0.16 in 1.9 to -0.4 -0.5 0
  +1     sound      pet_hello

19.2     Quite still ...
         A          loop idle/bodyRightIdle01
         A          face faceSurprised01

20.6     ... a hundred balls!
         red-1      new red-ball at 2.6 -2.16 -6.2 size 1.3
         red-1      throw -2.4 -6.2 high 0.6 in 0.85
         sound      leaf_roll
  +0.09  yellow-2   new yellow-ball at 3.2 -2.05 -5.92 size 1.3
  +0.09  yellow-2   throw -4.5 -5.92 high 0.95 in 1
  +0.1   sound      pet_shout
  +0.18  green-3    new green-ball at 3.8 -1.95 -5.64 size 1.3
  +0.18  green-3    throw -6.6 -5.64 high 1.3 in 1.15
  +0.27  violet-4   new violet-ball at 2.6 -1.85 -5.36 size 1.3
  +0.27  violet-4   throw -3.2 -5.36 high 1.65 in 0.85
  +0.3   sound      ball_bounce
  +0.36  blue-5     new blue-ball at 3.2 -1.75 -5.08 size 1.3
  +0.36  blue-5     throw -5.3 -5.08 high 0.6 in 1
  +0.45  red-6      new red-ball at 3.8 -1.65 -4.8 size 1.3
  +0.45  red-6      throw -7.4 -4.8 high 0.95 in 1.15
  +0.45  A          play jump/bodyLeftSlide01 then loop idle/bodyRightIdle01
  +0.45  A          legs off
  +0.45  A          move -5.8 -5.7 in 0.8 like ease-out
  +0.45  camera     close 0.6 in 0.5 to -3 0.5 0
  +0.45  camera     shake 0.15 times 8 in 0.5
  +0.5   sound      ball_bounce
  +0.54  yellow-7   new yellow-ball at 2.6 -1.55 -4.52 size 1.3
  +0.54  yellow-7   throw -4 -4.52 high 1.3 in 0.85
  +0.63  green-8    new green-ball at 3.2 -1.44 -4.24 size 1.3
  +0.63  green-8    throw -6.1 -4.24 high 1.65 in 1
  +0.72  violet-9   new violet-ball at 3.8 -1.34 -3.96 size 1.3
  +0.72  violet-9   throw -2.7 -3.96 high 0.6 in 1.15
  +0.8   sound      ball_bounce
  +0.81  blue-10    new blue-ball at 2.6 -1.24 -3.68 size 1.3
  +0.81  blue-10    throw -4.8 -3.68 high 0.95 in 0.85
  +0.9   yellow-11  new yellow-ball at 3.2 -1.14 -3.4 size 1.3
  +0.9   yellow-11  throw -6.9 -3.4 high 1.3 in 1
  +0.99  red-12     new red-ball at 3.8 -1.04 -3.12 size 1.3
  +0.99  red-12     throw -3.5 -3.12 high 1.65 in 1.15

22.4     Somebody giggles in there.
         A          loop idle/bodyRightIdle01
         B          place 3 -5.7
         B          loop idle/bodyLeftIdle04
         sound      pet_giggle

23.8     It gets light. A friend! It has played back all the time.
         dusk       fade 0 in 1.2
         house      sun on at 10 0
         camera     close 0.66 in 1.2 to -1.6 0.6 0
         A          face facePositive02
         sound      light_sweep
  +0.8   B          loop idle/bodyLeftIdle01
  +0.8   B          face facePositive02
  +1     sound      pet_happy

25.8     Play with me?
         B          bubble ball for 1.8
         sound      pet_chirp
  +0.6   A          loop reactions/bodyFrontWin01
  +0.8   sound      pet_happy

28       To and fro it goes now, and nobody is alone.
         A          loop idle/bodyRightIdle01
         ball       show
         B          play interactions/bodyLeftPoke01 then loop idle/bodyLeftIdle01
  +0.5   ball       move -4.6 -5.9 in 1.4 like ease-out
  +0.5   sound      ball_bounce
  +1.7   A          play interactions/bodyRightPoke01 then loop idle/bodyRightIdle01

30.2     One more, with a run-up ... over the head of the friend,
         sound      ball_bounce
         ball       throw 4.6 1.75 4.2 high 3 in 1.5
         B          watch ball
         A          watch ball
         B          face faceSurprised01
         B          loop idle/bodyRightIdle01
         sound      star_fly

31.7     out to the meadow, and into the little hole. Plop.
         ball       throw 5.62 2.6 4.8 high 0.5 in 0.7
         ball       size 0.3 in 0.7
         camera     close 0.88 in 1 to -0.4 1 0
         sound      ball_bounce
  +0.7   ball       size 0 in 0.15
  +0.75  sound      bubble_pop

33       They look at each other. Again! But this time together.
         A          look-away
         B          look-away
         A          loop idle/bodyRightIdle01
         A          face facePositive01
         B          face facePositive01
         B          walk -1.2 -5.8 speed 0.8
         camera     close 0.3 in 1.8 to -3.6 -0.3 0
         sound      pet_giggle

34.9     A whole heap of balls, and two friends in the middle.
         A          loop reactions/bodyFrontWin06
         B          loop reactions/bodyFrontWin02
         joy        new joy at -3.6 0 -6
         sound      jingle_done

37 end   The iris closes.
         B          place -1.2 -5.8
