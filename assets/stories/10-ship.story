# The best present
#
# There is a fine ball in the big present, but the friend likes the box better. Surprise: The box is a ship, and the snail already sits
# up on the mast.

story    10 Ship
cast     A any adult, B any adult
adults   10
after    7 Balls
item     living_room_2_television
price    1 reward
sign     13.4 -5.9
rewards  18 -6
gives    10 star

dark
         house      television on
         eye        new none at 14 0.9 0
         camera     follow eye
         camera     jump 14 0.9 0
         camera     zoom 0.56 in 0
         house      quiet
         tune       music music_wonder
         A          place 10.7 -3.7
         B          place 18.4 -4.1
         B          loop idle/bodyLeftIdle01
         present    new present at 13.5 -1.35 -3.8 size 1.15
         lid        new lid at 13.5 -1.35 -3.82 size 1.15
         A          loop idle/bodyRightIdle01

0        Somebody brings a very big present.
  +0.6   present    move 16.2 -1.35 -3.8 in 1.3 like linear
  +0.6   lid        move 16.2 -1.35 -3.82 in 1.3 like linear
  +0.6   A          walk 13.4 -3.7 speed 0.36 then loop idle/bodyRightIdle02
  +0.6   sound      box_slide
  +1.2   B          face faceSurprised01
  +2.1   A          loop idle/bodyRightIdle02
  +2.2   sound      pet_yawn

3.4      For you!
         camera     close 0.28 in 1.4 to 16.2 0.5 0
         A          loop idle/bodyRightIdle01
         A          face facePositive02
         A          bubble heart for 1.8
         sound      pet_hello
  +0.6   B          face facePositive02

5.4      What can it be? It pulls the bow.
         B          play interactions/bodyLeftPoke01 then loop idle/bodyLeftIdle01
  +0.5   lid        throw 22.6 4.8 2 high 1.5 in 1
  +0.5   lid        turn -60 in 1
  +0.5   sound      box_open

6.4      Up flies the lid, out hops a ball, and the paper comes off.
         camera     close 0.46 in 0.8 to 15.9 0.7 0
         box-back   new box-back at 16.2 -1.35 -3.4 size 1.15
         box-front  new box-front at 16.2 -1.35 -3.79 size 1.15
         ball       new ball at 16.2 -0.45 -3.75
         ball       throw 14.9 -4.8 high 2 in 1
         present    fade 0 in 0.6
         stars      new stars at 16.2 0.6 -4.1
         B          loop reactions/bodyFrontWin01
         sound      item_appear
  +0.3   sound      pet_happy
  +0.5   lid        remove
  +0.6   present    remove
  +1     sound      ball_bounce

8.4      A ball! Isn't that a fine present?
         A          loop reactions/bodyFrontWin02
         B          loop idle/bodyLeftIdle01
         ball       throw 14.9 -4.8 high 0.7 in 0.6
         sound      pet_giggle
  +0.6   sound      ball_bounce

10.2     But the friend looks into the box.
         camera     close 0.16 in 1.4 to 16.4 0 0
         B          loop idle/bodyLeftIdle01
         B          face faceSurprised01
         A          loop idle/bodyRightIdle01
         sound      pet_surprise

11.6     And hops in.
         camera     close 0.3 in 0.8 to 16 0.6 0
         B          jump 17.05 -0.65 -3.65
  +1.85  B          legs off
  +1.9   B          loop idle/bodyFrontIdle03
  +1.9   B          face facePositive03
  +1.9   sound      pet_purr

14       But ... the ball? Here, the ball!
         camera     close 0.14 in 1.4 to 15.2 -0.1 0
         A          face faceSurprised01
         A          loop idle/bodyRightIdle01
         sound      pet_surprise
  +0.6   ball       throw 14.9 -4.8 high 1.1 in 0.8
  +1.4   sound      ball_bounce

16       The friend shakes its head, and waves: come in!
         B          loop storytime/bodyLeftShowUp01
         B          face facePositive02
         sound      pet_hello

18.2     Well then.
         camera     close 0.32 in 1 to 15.8 0.7 0
         A          jump 15.4 -0.65 -3.64
  +1.85  A          legs off
  +1.9   A          loop idle/bodyFrontIdle01
  +1.9   B          loop idle/bodyFrontIdle01
  +1.9   A          face faceEmpty01

20.6     Cosy. And now?
         camera     close 0.02 in 1.2 to 16.2 0.2 0
         A          look 17 0 -3.7
         B          look 15.4 0 -3.7
         sound      pet_hum

21.8     Now it is a ship!
         camera     close 0.5 in 0.9 to 16 0.9 0
         A          look-away
         B          look-away
         paint      new box-paint at 16.2 -1.35 -3.92 size 1.15 0
         paint      size 1.15 in 0.3
         mast       new mast at 16.2 -1.35 -3.5 size 1 0
         mast       size 1.1 1.25 in 0.5
         A          face facePositive01
         B          face facePositive01
         sound      game_spring
  +0.3   sound      story_open

22.8     The floor becomes the sea.
         wave       new wave at 16.2 -12 -4.2 size 1.5 1
         wave       move 16.9 -1.47 -4.2 in 0.9
         back-wave  new wave at 16.2 -11.8 -3.2 size 1.5 1
         back-wave  move 15.5 -0.97 -3.2 in 0.9
         ball       fade 0 in 0.5
         surf       noise bed_water at wave
         sound      water_splash

23.8     It rocks over the waves.
         wave       move 15.5 -1.47 -4.2 in 1.25
         back-wave  move 16.9 -0.97 -3.2 in 1.25
         box-back   turn 3 in 1.25
         box-front  turn 3 in 1.25
         paint      turn 3 in 1.25
         mast       turn 1 in 1.25

25.1     A fish jumps across!
         wave       move 16.9 -1.47 -4.2 in 1.25
         back-wave  move 15.5 -0.97 -3.2 in 1.25
         box-back   turn -3 in 1.25
         box-front  turn -3 in 1.25
         paint      turn -3 in 1.25
         mast       turn -1 in 1.25
         fish       new fish at 12.6 -1.2 -4 size 1.3
         fish       throw 19.8 -1.2 -4 high 4.2 in 1.5
         fish       turn -60 from 60 in 1.5
         A          watch fish
         B          watch fish
         sound      water_splash
  +0.6   sound      pet_giggle

26.4     ...
         wave       move 15.5 -1.47 -4.2 in 1.25
         back-wave  move 16.9 -0.97 -3.2 in 1.25
         box-back   turn 3 in 1.25
         box-front  turn 3 in 1.25
         paint      turn 3 in 1.25
         mast       turn 1 in 1.25
  +0.2   fish       remove

27.7     Land ahoy! Somebody climbs about up there.
         camera     close 0.34 in 1.6 to 16.1 2 0
         wave       move 16.9 -1.47 -4.2 in 1.25
         back-wave  move 15.5 -0.97 -3.2 in 1.25
         box-back   turn -3 in 1.25
         box-front  turn -3 in 1.25
         paint      turn -3 in 1.25
         mast       turn -1 in 1.25
         A          look-away
         B          look-away
         snail      new snail at 16.9 1.7 -3.45 size 0.75
         snail      loop crawl
         snail      move 16.1 2.93 -3.6 in 1.2 then loop happy
         A          look 16.2 4 -3.7
         B          look 16.2 4 -3.7
         A          face faceSurprised01
         B          face faceSurprised01
         sound      pet_surprise
  +0.5   sound      pet_chirp

29       ...
         wave       move 15.5 -1.47 -4.2 in 1.25
         back-wave  move 16.9 -0.97 -3.2 in 1.25
         box-back   turn 3 in 1.25
         box-front  turn 3 in 1.25
         paint      turn 3 in 1.25
         mast       turn 1 in 1.25

30.4     The snail! How did it get there first?
         camera     close 0.66 in 1.6 to 16 1.35 0
         A          look-away
         B          look-away
         A          loop reactions/bodyFrontWin02
         B          loop reactions/bodyFrontWin02
         A          face facePositive01
         B          face facePositive01
         joy        new joy at 16.2 1.6 -4.3
         wave       move 16.9 -1.47 -4.2 in 2.4
         back-wave  move 15.5 -0.97 -3.2 in 2.4
         sound      jingle_done
  +0.8   sound      pet_giggle

33       The sea runs off, but the ship stays.
         wave       move 16.2 -12 -4.2 in 1.8
         back-wave  move 16.2 -11.8 -3.2 in 1.8
         surf       volume 0 from 1 in 1.8
         sound      water_flush

35.2 end The iris closes.
         house      television off
         A          place 15.3 -3.2
         B          place 17.4 -2.4
