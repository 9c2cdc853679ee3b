# The band in the dark
#
# It drips in the dark; two friends answer, and it becomes music. Surprise: The leader of the band is the snail.

story    8 Drops
cast     A any adult, B any adult
after    7 Balls
price    1 reward
sign     -98.4 -5.4
rewards  -101.9 -4.4
gives    3 star

dark
         house      quiet
         eye        new none at -99.4 0.8 0
         camera     follow eye
         camera     jump -99.4 0.8 0
         camera     zoom 0.4 in 0
         dusk       new dusk at -100 5.8 -8.5
         A          place -97.4 -3.4
         B          place -95 -3.9
         A          loop idle/bodyFrontIdle01
         B          loop idle/bodyFrontIdle02
         snail      new snail at -104.6 -2.9 shown no

0        Two friends in the hall. Beyond the post it is dark.
  +0.8   drop-1     new drop at -104.4 4 -9 size 1.6
  +0.8   drop-1     move -104.4 -0.8 -9 in 0.45 like ease-in then remove

1.25     Plip. Something shines in the dark.
         ring-1     new ring at -104.4 -0.9 -9 size 0
         ring-1     size 2.8 0.9 in 0.6
         sound      water_drip
  +0.25  ring-1     fade 0 in 0.6
  +0.3   A          loop idle/bodyLeftIdle01
  +2.05  drop-2     new drop at -103.4 4 -9 size 1.6
  +2.05  drop-2     move -103.4 -0.8 -9 in 0.45 like ease-in then remove

3.75     Plip. They prick up their ears.
         ring-2     new ring at -103.4 -0.9 -9 size 0
         ring-2     size 2.8 0.9 in 0.6
         B          loop idle/bodyLeftIdle01
         A          face faceSurprised01
         B          face faceSurprised01
         sound      water_drip
  +0.25  ring-2     fade 0 in 0.6
  +2.05  drop-3     new drop at -105 4 -9 size 1.6
  +2.05  drop-3     move -105 -0.8 -9 in 0.45 like ease-in then remove

6.25     Plip, plip, plip-plip-plip. That has a rhythm!
         ring-3     new ring at -105 -0.9 -9 size 0
         ring-3     size 2.8 0.9 in 0.6
         sound      water_drip
  +0.175 drop-4     new drop at -103.6 4 -9 size 1.6
  +0.175 drop-4     move -103.6 -0.8 -9 in 0.45 like ease-in then remove
  +0.25  ring-3     fade 0 in 0.6
  +0.625 ring-4     new ring at -103.6 -0.9 -9 size 0
  +0.625 ring-4     size 2.8 0.9 in 0.6
  +0.625 sound      water_drip
  +0.8   drop-5     new drop at -104.6 4 -9 size 1.6
  +0.8   drop-5     move -104.6 -0.8 -9 in 0.45 like ease-in then remove
  +0.875 ring-4     fade 0 in 0.6
  +1.112 drop-6     new drop at -104 4 -9 size 1.6
  +1.112 drop-6     move -104 -0.8 -9 in 0.45 like ease-in then remove
  +1.25  ring-5     new ring at -104.6 -0.9 -9 size 0
  +1.25  ring-5     size 2.8 0.9 in 0.6
  +1.25  sound      water_drip
  +1.425 drop-7     new drop at -103.4 4 -9 size 1.6
  +1.425 drop-7     move -103.4 -0.8 -9 in 0.45 like ease-in then remove
  +1.5   ring-5     fade 0 in 0.6
  +1.56  sound      water_drip
  +1.562 ring-6     new ring at -104 -0.9 -9 size 0
  +1.562 ring-6     size 2.8 0.9 in 0.6
  +1.812 ring-6     fade 0 in 0.6
  +1.875 ring-7     new ring at -103.4 -0.9 -9 size 0
  +1.875 ring-7     size 2.8 0.9 in 0.6
  +1.875 sound      water_drip
  +2.125 ring-7     fade 0 in 0.6

8.75     One answers and claps it back.
         A          loop reactions/bodyFrontWin02
         A          face facePositive02
         note-1     new note at -97.6 1.5 -8.9 size 0
         note-1     size 2.6 in 0.2
         note-1     throw -97.3 2.6 -8.9 high 0.1 in 0.8
         sound      toy_tap
  +0.6   note-1     size 0 in 0.25
  +0.625 sound      toy_tap
  +1.25  note-2     new note at -97 1.6 -8.9 size 0
  +1.25  note-2     size 2.6 in 0.2
  +1.25  note-2     throw -96.7 2.7 -8.9 high 0.1 in 0.8
  +1.25  sound      toy_tap
  +1.56  sound      toy_tap
  +1.85  note-2     size 0 in 0.25
  +1.875 sound      toy_tap

11.25    Quiet. Did anybody hear?
         A          loop idle/bodyLeftIdle01
         A          face faceSurprised01

12.5     Plop! Pop-pop! Somebody answers!
         ring-8     new ring at -105 0.7 -9 size 0
         ring-8     size 2.4 in 0.6
         sound      bubble_pop
  +0.25  ring-8     fade 0 in 0.6
  +0.4   A          face facePositive02
  +0.4   B          face facePositive02
  +0.625 ring-9     new ring at -103.8 1.1 -9 size 0
  +0.625 ring-9     size 2.4 in 0.6
  +0.625 sound      bubble_pop
  +0.875 ring-9     fade 0 in 0.6
  +0.938 ring-10    new ring at -104.6 0.5 -9 size 0
  +0.938 ring-10    size 2.4 in 0.6
  +0.94  sound      bubble_pop
  +1.188 ring-10    fade 0 in 0.6

15       Now the other one stamps: bom, bom, bom-bom-bom.
         B          repeat jump/bodyFrontBounce01 times 3 then loop idle/bodyLeftIdle01
         note-3     new note at -95.2 1.4 -8.9 size 0
         note-3     size 2.6 in 0.2
         note-3     throw -94.9 2.5 -8.9 high 0.1 in 0.8
  +0.15  sound      bump
  +0.6   note-3     size 0 in 0.25
  +1.05  sound      bump
  +1.25  note-4     new note at -94.8 1.5 -8.9 size 0
  +1.25  note-4     size 2.6 in 0.2
  +1.25  note-4     throw -94.5 2.6 -8.9 high 0.1 in 0.8
  +1.85  note-4     size 0 in 0.25
  +1.95  sound      bump

17.5     Plip! Clap! Pop! Bom! All together.
         A          loop reactions/bodyFrontWin02
         B          loop idle/bodyFrontIdle03
         camera     close 0.5 in 1 to -100 1 0
         ring-11    new ring at -104 0.3 -9 size 0
         ring-11    size 2.4 in 0.6
         note-5     new note at -97.8 1.6 -8.9 size 0
         note-5     size 2.6 in 0.2
         note-5     throw -97.5 2.7 -8.9 high 0.1 in 0.8
         tune       music music_craft
         sound      water_drip
  +0.25  ring-11    fade 0 in 0.6
  +0.6   note-5     size 0 in 0.25
  +0.625 ring-12    new ring at -105.2 0.9 -9 size 0
  +0.625 ring-12    size 2.4 in 0.6
  +0.625 sound      toy_tap
  +0.875 ring-12    fade 0 in 0.6
  +1.25  ring-13    new ring at -103.4 0.3 -9 size 0
  +1.25  ring-13    size 2.4 in 0.6
  +1.25  note-6     new note at -95 1.5 -8.9 size 0
  +1.25  note-6     size 2.6 in 0.2
  +1.25  note-6     throw -94.7 2.6 -8.9 high 0.1 in 0.8
  +1.25  sound      bubble_pop
  +1.5   ring-13    fade 0 in 0.6
  +1.85  note-6     size 0 in 0.25
  +1.875 ring-14    new ring at -104.6 1.1 -9 size 0
  +1.875 ring-14    size 2.4 in 0.6
  +1.875 sound      bump
  +2.125 ring-14    fade 0 in 0.6
  +2.5   ring-15    new ring at -103.8 0.3 -9 size 0
  +2.5   ring-15    size 2.4 in 0.6
  +2.5   note-7     new note at -97 1.6 -8.9 size 0
  +2.5   note-7     size 2.6 in 0.2
  +2.5   note-7     throw -96.7 2.7 -8.9 high 0.1 in 0.8
  +2.5   sound      water_drip
  +2.75  ring-15    fade 0 in 0.6
  +3.1   note-7     size 0 in 0.25
  +3.125 ring-16    new ring at -105.4 0.7 -9 size 0
  +3.125 ring-16    size 2.4 in 0.6
  +3.125 sound      toy_tap
  +3.375 ring-16    fade 0 in 0.6
  +3.75  ring-17    new ring at -104.2 1.3 -9 size 0
  +3.75  ring-17    size 2.4 in 0.6
  +3.75  note-8     new note at -95.4 1.7 -8.9 size 0
  +3.75  note-8     size 2.6 in 0.2
  +3.75  note-8     throw -95.1 2.8 -8.9 high 0.1 in 0.8
  +3.75  sound      bubble_pop
  +4     ring-17    fade 0 in 0.6
  +4.35  note-8     size 0 in 0.25

22.5     On the last beat it gets light. Who leads the band?
         snail      show
         snail      loop look
         dusk       fade 0 in 1
         A          loop idle/bodyLeftIdle01
         B          loop idle/bodyLeftIdle01
         A          face faceSurprised01
         B          face faceSurprised01
         bubbles    new bubbles at -104.6 1 -2
         camera     close 0.3 in 1.2 to -102.2 0.7 0
         sound      light_sweep
  +0.4   sound      duck_squeak

24.375   The snail! It was there first, of course.
         snail      loop happy
         A          walk -101.6 -3.2 speed 0.45
  +0.2   B          walk -99.6 -4 speed 0.45
  +0.4   A          face facePositive01
  +0.4   B          face facePositive01
  +0.5   sound      pet_giggle

27.5     One, two, three, and:
         A          loop reactions/bodyFrontWin04
         camera     close 0.45 in 1.2 to -102.2 0.9 0
         joy        new joy at -102.4 1.2 -3.6
         note-9     new note at -104.4 1 -8.9 size 0
         note-9     size 2.6 in 0.2
         note-9     throw -104.1 2.1 -8.9 high 0.1 in 0.8
         sound      duck_squeak
  +0.15  B          loop reactions/bodyFrontWin04
  +0.6   note-9     size 0 in 0.25
  +0.625 note-10    new note at -101.6 1.8 -8.9 size 0
  +0.625 note-10    size 2.6 in 0.2
  +0.625 note-10    throw -101.3 2.9 -8.9 high 0.1 in 0.8
  +1.225 note-10    size 0 in 0.25
  +1.25  note-11    new note at -99.8 1.7 -8.9 size 0
  +1.25  note-11    size 2.6 in 0.2
  +1.25  note-11    throw -99.5 2.8 -8.9 high 0.1 in 0.8
  +1.25  sound      duck_squeak
  +1.85  note-11    size 0 in 0.25
  +1.875 note-12    new note at -103.6 1.2 -8.9 size 0
  +1.875 note-12    size 2.6 in 0.2
  +1.875 note-12    throw -103.3 2.3 -8.9 high 0.1 in 0.8
  +2.475 note-12    size 0 in 0.25
  +2.5   note-13    new note at -101 1.9 -8.9 size 0
  +2.5   note-13    size 2.6 in 0.2
  +2.5   note-13    throw -100.7 3 -8.9 high 0.1 in 0.8
  +3.1   note-13    size 0 in 0.25
  +3.125 note-14    new note at -99.4 1.7 -8.9 size 0
  +3.125 note-14    size 2.6 in 0.2
  +3.125 note-14    throw -99.1 2.8 -8.9 high 0.1 in 0.8
  +3.725 note-14    size 0 in 0.25

32.5     The end. Quiet. They bow.
         tune       silence
         snail      loop look
         A          play reactions/bodyFrontWin03 then loop idle/bodyFrontIdle01
         B          play reactions/bodyFrontWin03 then loop idle/bodyFrontIdle01
         A          face faceEmpty01
         B          face faceEmpty01

35.625   Plip.
         last-drop  new drop at -102.4 4 -9 size 1.4
         last-drop  throw -101.6 1.35 -9 high 0 in 0.45
  +0.45  last-drop  remove
  +0.45  A          face faceSurprised01
  +0.45  A          play jump/bodyFrontBounce01 then loop idle/bodyFrontIdle01
  +0.45  B          face facePositive01
  +0.45  snail      loop happy
  +0.45  sound      water_drip
  +0.9   sound      pet_giggle

38.125 end The iris closes.
         A          place -97.6 -3.2
