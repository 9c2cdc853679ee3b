# The band in the dark
#
# It drips in the dark; two friends answer, and it becomes music. Surprise: The leader of the band is the snail.

story    8 Drops
cast     A any adult, B any adult
adults   9
after    7 Balls
price    1 reward
sign     -98.4 -5.4
rewards  -101.9 -6.2
gives    10 star

dark
         house      quiet
         eye        new none at -97.4 0.1 0
         camera     follow eye
         camera     jump -97.4 0.1 0
         camera     zoom 0.2 in 0
         dusk       new dusk at -100 5.8 -8.5
         house      sun off at -110 0
         A          place -98.2 -3.4
         B          place -96.4 -3.9
         A          loop idle/bodyFrontIdle01
         B          loop idle/bodyFrontIdle02
         snail      new snail at -103.9 -3.3
         snail      fade 0 in 0

0        Two friends in the hall. Beyond the post it is dark. Plip.
  +0.3   camera     close 0.36 in 1.6 to -100.3 0.7 0
  +0.8   drop-1     new drop at -104.1 4 -9 size 1.6 then move -104.1 -0.1 -9 in 0.45 like ease-in then remove
  +1.25  ripple-1   new ripple at -104.1 -0.1 -9 size 0 then size 2.4 0.8 in 0.4 then fade 0 in 0.3
  +1.25  sound      water_drip

1.9      Plip. Something drips in there.
         A          loop idle/bodyLeftIdle01
  +0.3   B          loop idle/bodyLeftIdle01
  +1.4   drop-2     new drop at -104.1 4 -9 size 1.6 then move -104.1 -0.1 -9 in 0.45 like ease-in then remove
  +1.85  ripple-2   new ripple at -104.1 -0.1 -9 size 0 then size 2.4 0.8 in 0.4 then fade 0 in 0.3
  +1.85  sound      water_drip
  +2.1   A          face faceSurprised01
  +2.1   B          face faceSurprised01

4.5      And two eyes look out. They are not big.
         eyes       new eyes at -103.37 -0.1 -9 size 0.65 0.05 then size 0.65 in 0.15
  +0.8   eyes       size 0.65 0.05 in 0.08 then size 0.65 in 0.1

5.8      Plip, plip, plip-plip-plip! A rhythm. It flies over to the two.
         drop-3     new drop at -104.1 4 -9 size 1.6 then move -104.1 -0.1 -9 in 0.45 like ease-in then remove
  +0.45  ripple-3   new ripple at -104.1 -0.1 -9 size 0 then size 2.4 0.8 in 0.4 then fade 0 in 0.3
  +0.45  sound      water_drip
  +0.45  drip-1     new drip-note at -104.1 0 -8.9 size 0.2 then size 0.8 in 0.4
  +0.45  drip-1     throw -99.2 2.3 -8.9 high 1 in 0.6
  +0.625 drop-4     new drop at -104.1 4 -9 size 1.6 then move -104.1 -0.1 -9 in 0.45 like ease-in then remove
  +1     A          face facePositive02
  +1     B          face facePositive02
  +1     A          look -97.5 4 -3
  +1     B          look -97.5 4 -3
  +1.075 ripple-4   new ripple at -104.1 -0.1 -9 size 0 then size 2.4 0.8 in 0.4 then fade 0 in 0.3
  +1.075 sound      water_drip
  +1.075 drip-2     new drip-note at -104.1 0 -8.9 size 0.2 then size 0.8 in 0.4
  +1.075 drip-2     throw -98.4 2.3 -8.9 high 1 in 0.6
  +1.25  drop-5     new drop at -104.1 4 -9 size 1.6 then move -104.1 -0.1 -9 in 0.45 like ease-in then remove
  +1.563 drop-6     new drop at -104.1 4 -9 size 1.6 then move -104.1 -0.1 -9 in 0.45 like ease-in then remove
  +1.7   ripple-5   new ripple at -104.1 -0.1 -9 size 0 then size 2.4 0.8 in 0.4 then fade 0 in 0.3
  +1.7   sound      water_drip
  +1.7   drip-3     new drip-note at -104.1 0 -8.9 size 0.2 then size 0.8 in 0.4
  +1.7   drip-3     throw -97.6 2.3 -8.9 high 1 in 0.6
  +1.875 drop-7     new drop at -104.1 4 -9 size 1.6 then move -104.1 -0.1 -9 in 0.45 like ease-in then remove
  +2.013 ripple-6   new ripple at -104.1 -0.1 -9 size 0 then size 2.4 0.8 in 0.4 then fade 0 in 0.3
  +2.013 sound      water_drip
  +2.013 drip-4     new drip-note at -104.1 0 -8.9 size 0.2 then size 0.8 in 0.4
  +2.013 drip-4     throw -97.2 2.3 -8.9 high 1 in 0.6
  +2.325 ripple-7   new ripple at -104.1 -0.1 -9 size 0 then size 2.4 0.8 in 0.4 then fade 0 in 0.3
  +2.325 sound      water_drip
  +2.325 drip-5     new drip-note at -104.1 0 -8.9 size 0.2 then size 0.8 in 0.4
  +2.325 drip-5     throw -96.8 2.3 -8.9 high 1 in 0.6

8.75     One claps it back, beat for beat.
         A          look-away
         B          look-away
         A          loop reactions/bodyFrontWin02
         sound      toy_tap
         drip-1     remove
         clap-1     new clap-note at -99.2 2.3 -8.9 size 0.8
         clap-1     throw -104.5 1.5 -8.9 high 1 in 0.6
  +0.625 sound      toy_tap
  +0.625 drip-2     remove
  +0.625 clap-2     new clap-note at -98.4 2.3 -8.9 size 0.8
  +0.625 clap-2     throw -103.7 1.5 -8.9 high 1 in 0.6
  +1.25  sound      toy_tap
  +1.25  drip-3     remove
  +1.25  clap-3     new clap-note at -97.6 2.3 -8.9 size 0.8
  +1.25  clap-3     throw -102.9 1.5 -8.9 high 1 in 0.6
  +1.562 sound      toy_tap
  +1.562 drip-4     remove
  +1.562 clap-4     new clap-note at -97.2 2.3 -8.9 size 0.8
  +1.562 clap-4     throw -102.5 1.5 -8.9 high 1 in 0.6
  +1.875 sound      toy_tap
  +1.875 drip-5     remove
  +1.875 clap-5     new clap-note at -96.8 2.3 -8.9 size 0.8
  +1.875 clap-5     throw -102.1 1.5 -8.9 high 1 in 0.6

11.1     Quiet. Did anybody hear? They step nearer.
         A          walk -99 -3.4 speed 0.35
         A          face faceSurprised01
  +0.2   B          walk -97.2 -3.9 speed 0.35
  +0.6   eyes       size 0.65 0.05 in 0.08 then size 0.65 in 0.1

12.5     Pop, pop, pop-pop-pop! Somebody answers!
         A          loop idle/bodyLeftIdle01
         B          loop idle/bodyLeftIdle01
         ripple-8   new ripple at -104.5 1.5 -9 size 0 then size 1.8 in 0.3 then fade 0 in 0.2
         clap-1     remove
         sound      bubble_pop
  +0.6   A          face facePositive02
  +0.6   B          face facePositive02
  +0.625 ripple-9   new ripple at -103.7 1.5 -9 size 0 then size 1.8 in 0.3 then fade 0 in 0.2
  +0.625 clap-2     remove
  +0.625 sound      bubble_pop
  +1.25  ripple-10  new ripple at -102.9 1.5 -9 size 0 then size 1.8 in 0.3 then fade 0 in 0.2
  +1.25  clap-3     remove
  +1.25  sound      bubble_pop
  +1.562 ripple-11  new ripple at -102.5 1.5 -9 size 0 then size 1.8 in 0.3 then fade 0 in 0.2
  +1.562 clap-4     remove
  +1.562 sound      bubble_pop
  +1.875 ripple-12  new ripple at -102.1 1.5 -9 size 0 then size 1.8 in 0.3 then fade 0 in 0.2
  +1.875 clap-5     remove
  +1.875 sound      bubble_pop

14.7     Now the other one stamps: bom, bom, bom-bom-bom.
         B          legs off
         B          loop idle/bodyFrontIdle01
         B          throw -97.2 -3.9 high 0.45 in 0.3
  +0.3   sound      bump
  +0.3   stamp-1    new stamp-note at -97.2 0.4 -8.9 size 0.2 then size 0.8 in 0.4
  +0.3   stamp-1    throw -104.5 1.5 -8.9 high 1.6 in 0.7
  +0.625 B          throw -97.2 -3.9 high 0.45 in 0.3
  +0.925 sound      bump
  +0.925 stamp-2    new stamp-note at -97.2 0.4 -8.9 size 0.2 then size 0.8 in 0.4
  +0.925 stamp-2    throw -103.7 1.5 -8.9 high 1.6 in 0.7
  +1.25  B          throw -97.2 -3.9 high 0.45 in 0.3
  +1.55  sound      bump
  +1.55  stamp-3    new stamp-note at -97.2 0.4 -8.9 size 0.2 then size 0.8 in 0.4
  +1.55  stamp-3    throw -102.9 1.5 -8.9 high 1.6 in 0.7
  +1.603 B          throw -97.2 -3.9 high 0.25 in 0.26
  +1.863 sound      bump
  +1.863 stamp-4    new stamp-note at -97.2 0.4 -8.9 size 0.2 then size 0.8 in 0.4
  +1.863 stamp-4    throw -102.5 1.5 -8.9 high 1.6 in 0.7
  +1.915 B          throw -97.2 -3.9 high 0.25 in 0.26
  +2.175 sound      bump
  +2.175 stamp-5    new stamp-note at -97.2 0.4 -8.9 size 0.2 then size 0.8 in 0.4
  +2.175 stamp-5    throw -102.1 1.5 -8.9 high 1.6 in 0.7

17.5     Plip! Clap! Bom! All together, to and fro.
         tune       music music_band
         A          loop reactions/bodyFrontWin04
         B          loop reactions/bodyFrontWin02
         A          face facePositive01
         B          face facePositive01
         drip-6     new drip-note at -104.5 0.6 -8.9 size 1
         clap-6     new clap-note at -98.6 2 -8.9 size 1
         stamp-2    size 0 in 0.3 then remove
         stamp-3    size 0 in 0.3 then remove
         stamp-4    size 0 in 0.3 then remove
         stamp-5    size 0 in 0.3 then remove
         drip-6     throw -98.4 2 -8.9 high 1.3 in 1.25
         sound      water_drip
  +0.625 clap-6     throw -104.4 1 -8.9 high 1.3 in 1.25
  +0.625 sound      toy_tap
  +1.25  stamp-1    throw -98.4 2 -8.9 high 1.3 in 1.25
  +1.25  sound      bump
  +1.875 drip-6     throw -104.4 1 -8.9 high 1.3 in 1.25
  +1.875 sound      water_drip
  +2.5   clap-6     throw -98.4 2 -8.9 high 1.3 in 1.25
  +2.5   sound      toy_tap
  +3.125 stamp-1    throw -104.4 1 -8.9 high 1.3 in 1.25
  +3.125 sound      bump
  +3.75  drip-6     throw -98.4 2 -8.9 high 1.3 in 1.25
  +3.75  sound      water_drip
  +4.375 clap-6     throw -104.4 1 -8.9 high 1.3 in 1.25
  +4.375 sound      toy_tap

22.5     On the last beat it gets light. Who leads the band?
         snail      fade 1 in 0.5
         snail      loop look
  +0.5   eyes       remove
         dusk       fade 0 in 1
         house      sun on at -110 0
         A          loop idle/bodyLeftIdle01
         B          loop idle/bodyLeftIdle01
         A          face faceSurprised01
         B          face faceSurprised01
         camera     close 0.32 in 1.3 to -101 0.5 0
         sound      light_sweep
         drip-6     throw -103.6 0.9 -8.9 high 0.6 in 0.7
         clap-6     throw -103.6 0.9 -8.9 high 0.6 in 0.7
         stamp-1    throw -103.6 0.9 -8.9 high 0.6 in 0.7
  +0.3   drip-6     size 0 in 0.4
  +0.3   clap-6     size 0 in 0.4
  +0.3   stamp-1    size 0 in 0.4
  +0.4   sound      duck_squeak
  +1.15  drop-13    new drop at -104.1 4 -9 size 1.6 then move -104.1 -0.1 -9 in 0.45 like ease-in then remove
  +1.6   ripple-13  new ripple at -104.1 -0.1 -9 size 0 then size 2.4 0.8 in 0.4 then fade 0 in 0.3
  +1.6   sound      water_drip
  +1.6   snail      loop happy

24.6     The snail! It was there first, of course, and the drum is its house.
         A          walk -101.4 -3.4 speed 0.45
  +0.2   B          walk -99.5 -4 speed 0.45
  +0.4   A          face facePositive01
  +0.4   B          face facePositive01
  +0.5   camera     close 0.26 in 1.6 to -101.8 0.4 0
  +0.5   sound      pet_giggle
  +1.6   bubbles    new bubbles at -104.6 1 -2

27.5     One, two, three, and:
         A          loop reactions/bodyFrontWin04
         joy        new joy at -102.4 1.2 -3.6
         drip-7     new drip-note at -104.1 0.9 -8.9 size 0 then size 0.9 in 0.3
         clap-7     new clap-note at -101.4 1.9 -8.9 size 0 then size 0.9 in 0.3
         stamp-7    new stamp-note at -99.5 1.7 -8.9 size 0 then size 0.9 in 0.3
         drip-7     throw -104.1 0.9 -8.9 high 0.6 in 0.6
         sound      duck_squeak
  +0.15  B          loop reactions/bodyFrontWin04
  +0.625 clap-7     throw -101.4 1.9 -8.9 high 0.6 in 0.6
  +0.625 sound      toy_tap
  +1.25  stamp-7    throw -99.5 1.7 -8.9 high 0.6 in 0.6
  +1.25  sound      bump
  +1.875 drip-7     throw -104.1 0.9 -8.9 high 0.6 in 0.6
  +1.875 sound      duck_squeak
  +2.5   clap-7     throw -101.4 1.9 -8.9 high 0.6 in 0.6
  +2.5   sound      toy_tap
  +3.125 stamp-7    throw -99.5 1.7 -8.9 high 0.6 in 0.6
  +3.125 sound      bump
  +3.75  drip-7     throw -104.1 0.9 -8.9 high 0.6 in 0.6
  +3.75  sound      duck_squeak
  +4.375 clap-7     throw -101.4 1.9 -8.9 high 0.6 in 0.6
  +4.375 sound      toy_tap

32.5     The last chord. They bow.
         snail      loop look
         drip-7     size 0 in 0.3
         clap-7     size 0 in 0.3
         stamp-7    size 0 in 0.3
         A          play reactions/bodyFrontWin03 then loop idle/bodyFrontIdle01
         B          play reactions/bodyFrontWin03 then loop idle/bodyFrontIdle01
         A          face faceEmpty01
         B          face faceEmpty01
  +2.2   tune       silence

35.6     Plip.
         last-drop  new drop at -101.4 4 -9 size 1.4 then move -101.4 1.1 -9 in 0.45 like ease-in then remove
  +0.45  A          face faceSurprised01
  +0.45  A          play jump/bodyFrontBounce01 then loop idle/bodyFrontIdle01
  +0.45  B          face facePositive01
  +0.45  snail      loop happy
  +0.45  sound      water_drip
  +0.5   last-note  new drip-note at -101.4 1.7 -8.9 size 0.2 then size 1 in 0.3
  +0.5   last-note  throw -100.6 2 -8.9 high 0.5 in 0.9
  +0.9   sound      pet_giggle

38.125 end The iris closes.
         A          place -97.6 -3.2
