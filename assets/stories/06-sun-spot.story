# The spot of sun
#
# Two friends hunt a spot of sun. Surprise: It leads them through the dark to the keyhole of the garden gate: outside the sun wants to
# come in.

story    6 Sun spot
cast     A any adult, B any adult
after    5 Flower
price    1 reward
sign     -82.4 -5.2
rewards  -92.4 -6
gives    3 star

dark
         eye       new none at -77.8 -0.1 0
         camera    follow eye
         camera    jump -77.8 -0.1 0
         camera    zoom 0.2 in 0
         house     quiet
         tune      music music_wonder
         A         place -76 -4
         B         place -70 -3
         A         loop idle/bodyLeftIdle01
         dusk      new dusk at -84 5.8 -8.5
         house     sun off at -92 0
         spot      new sun-spot at -79.6 -1.64 -4.6
         A         watch spot

0        A spot of sun dances over the floor.
         spot      move -78.4 -1.21 -3.4 in 0.35
         sound     toy_sun
  +0.6   spot      move -80 -1.28 -3.6 in 0.35
  +1.2   spot      move -78.2 -1.64 -4.6 in 0.4

2        It has to be caught! Ready ...
         A         loop idle/bodyLeftIdle02
         A         face facePositive02
         sound     pet_sniff

3.6      ... hop! Off it slips.
         camera    close 0.4 in 1 to -79 0.6 0
         A         jump -78.2 -4.5 then loop idle/bodyLeftIdle01
  +1.05  spot      move -80.4 -1.06 -3 in 0.3

5.5      Hop! Now it has it. Or has it?
         A         jump -80.3 -3.1 then loop idle/bodyFrontIdle01
  +1.15  spot      hide
  +1.9   A         look -80.3 -3 -3.2

8.2      It looks below its paws, it looks behind itself.
         camera    close 0.1 in 1.6 to -80.1 0 0
         A         look-away
         A         loop idle/bodyRightIdle01
         A         face faceSurprised01
         sound     pet_surprise
  +1.1   A         loop idle/bodyLeftIdle01

10.2     There it sits, right on the belly.
         A         loop idle/bodyFrontIdle01
         light     new sun-light at -80.3 0 -3.3 size 0
         light     hang-on A at bodyCenter by 0 -0.05 -0.1
         light     size 0.8 in 0.2
         A         look -80.3 -3 -3.2
         sound     toy_sun

11.4     A friend wants it too. Pok! That tickles.
  +0.6   camera    close 0.18 in 1.4 to -79.6 0.2 0
         B         walk -78.7 -3.3 speed 0.9
  +2.2   B         play interactions/bodyLeftPoke01 then loop idle/bodyLeftIdle01
  +2.7   A         loop idle/bodyLeftIdle04
  +2.7   A         face facePositive01
  +2.7   A         look-away
  +2.8   sound     pet_giggle

15.4     The light jumps over. Now the other belly tickles.
         light     let-go
         light     throw B + 0 0.75 -0.1 high 0.35 in 0.25 then hang-on B at bodyCenter by 0 -0.05 -0.1
         B         loop idle/bodyFrontIdle01
         A         legs off
         A         move -80.4 -3.6 in 0.25
         A         play interactions/bodyRightPoke01 then loop idle/bodyRightIdle01
         A         face facePositive02
         sound     toy_sun
  +0.5   B         loop idle/bodyRightIdle03
  +0.5   B         face facePositive01
  +0.6   sound     pet_giggle

18       It slides down and runs away, into the dark hall.
         light     remove
         spot      show
         spot      move -83 -1.43 -4 from -79 -1.28 -3.6 in 0.8
         A         legs on
         A         loop idle/bodyLeftIdle01
         B         loop idle/bodyLeftIdle01
         A         watch spot
         B         watch spot
         A         face faceSurprised01
         B         face faceSurprised01
         sound     star_fly
  +0.5   camera    close 0.66 in 1.4 to -83.6 0.9 0
  +0.8   spot      move -86.4 -1.21 -3.4 in 0.8

20.2     Go in there? It waits and winks.
         camera    close 0.42 in 1.6 to -83.9 0.5 0
         A         walk -83.2 -3.4 speed 0.4
  +0.2   spot      size 1.3 in 0.3
  +0.2   sound     lamp_on
  +0.3   B         walk -81.6 -3.9 speed 0.4
  +0.5   spot      size 1 in 0.3
  +1     spot      size 1.3 in 0.3
  +1     sound     lamp_on
  +1.3   spot      size 1 in 0.3

22.4     Side by side they go in. Only their eyes are still to be seen.
         eyes-A    new eyes at -83 0 -3 size 1.06
         eyes-A    hang-on A at look by 0 0 -0.2
         A         walk -88.6 -2.6 speed 0.4
         spot      move -90.6 -0.84 -2.4 in 1.6
         A         face faceEmpty01
         B         face faceEmpty01
         sound     pet_hum
  +0.2   camera    close 0.28 in 2.6 to -88.2 0.1 0
  +0.25  B         walk -87 -3.2 speed 0.4 then loop idle/bodyLeftIdle01
  +0.5   eyes-B    new eyes at -83 0 -3 size 1.06
  +0.5   eyes-B    hang-on B at look by 0 0 -0.2

25.4     It climbs up the garden gate, to the little heart. It is the keyhole! Outside stands the sun.
         camera    close 0.58 in 1.2 to -90.2 1.3 0
         A         loop idle/bodyLeftIdle01
         B         loop idle/bodyLeftIdle01
         spot      move -92.4 1.34 3.6 in 0.6
         A         face facePositive02
         sound     toy_sun
  +0.6   spot      hide
  +0.6   light     new sun-light at -92.78 2.5 4.5 size 0.2
  +0.6   light     size 0.9 in 0.5
  +0.7   sound     lock_open

27.4     May it come in?
  +0.6   camera    close 0.44 in 1.8 to -90.6 1.5 0
         A         walk -91.5 2.6 speed 0.5
         sound     pet_chirp

29.8     Poke.
         A         play interactions/bodyLeftPoke01 then loop idle/bodyLeftIdle01

30.4     The sun pours in, and the hall is awake.
         eyes-A    fade 0 in 0.9
         eyes-B    fade 0 in 0.9
         house     sun on at -92 0
         beams     new beams at -92.8 4.6 4.4 size 0.6 0.2
         beams     size 1.15 in 0.9
         dusk      fade 0 in 1.2
         light     size 2.6 in 0.8
         light     fade 0 in 1.2
         A         face faceSurprised01
         B         face faceSurprised01
         camera    close 0.68 in 1.2 to -91 1.1 0
         sound     light_sweep
         sound     curtain_open
  +0.3   glitter   new glitter at -92.8 1 3
  +0.3   glitter   particles on
  +0.8   sound     jingle_done

32.6     And a whole crowd of spots wants to be caught. On your marks ...
         beams     fade 0 in 1.5
         A         face facePositive02
         B         face facePositive02
         B         loop idle/bodyRightIdle01
         A         walk -88.8 -2.2 speed 0.6
         spot-1    new sun-spot at -94.4 -1.06 -3 size 0
         spot-1    size 1 in 0.3
         spot-2    new sun-spot at -92.6 -1.5 -4.2 size 0
         spot-2    size 1 in 0.3
         spot-3    new sun-spot at -90.6 -1.28 -3.6 size 0
         spot-3    size 1 in 0.3
         spot-4    new sun-spot at -95.6 -0.55 -1.6 size 0
         spot-4    size 1 in 0.3
         sound     star_appear
  +0.2   sound     star_appear
  +0.4   sound     star_appear

34.8     ... go!
         A         jump -92.6 -4 then loop idle/bodyRightIdle01
         sound     pet_happy
  +0.3   B         jump -90.2 -3.8 then loop idle/bodyLeftIdle01
  +0.9   camera    close 0.18 in 1.5 to -91.4 0 0
  +1.2   spot-2    move -91.4 -1.75 -4.8 in 0.4
  +1.5   spot-3    move -91.2 -1.1 -3 in 0.4

36.8     But this time the spots catch them. How that tickles!
         spot-2    size 0 in 0.2
         spot-3    size 0 in 0.2
         light-A   new sun-light at -92.6 0 -4 size 0
         light-A   hang-on A at bodyCenter by 0 -0.05 -0.1
         light-A   size 0.8 in 0.2
         light-B   new sun-light at -90.2 0 -3.8 size 0
         light-B   hang-on B at bodyCenter by 0 -0.05 -0.1
         light-B   size 0.8 in 0.2
         A         loop idle/bodyRightIdle03
         B         loop idle/bodyLeftIdle04
         A         face facePositive01
         B         face facePositive01
         sound     toy_sun
  +0.3   sound     pet_giggle
  +0.7   sound     pet_giggle

39.2 end The iris closes.
         A         place -80.4 -3.4
         B         place -78.6 -4
