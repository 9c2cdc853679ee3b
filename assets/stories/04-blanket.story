# The blanket of the night
#
# The night over the living room is a blanket, and two friends pull it off. Surprise: Who snored so loudly in there? The tiny snail.

story    4 Blanket
cast     A any adult, B any adult
after    3 Hats
price    1 reward
sign     -62 -6
rewards  -62.4 -4
gives    3 star

dark
         eye       new none at -62 0.9 0
         camera    follow eye
         camera    jump -62 0.9 0
         camera    zoom 0.6 in 0
         house     quiet
         tune      music music_tiptoe
         tune      volume 0.4 in 0
         A         place -57.6 -3.4
         B         place -50 -3
         blanket   new night-blanket at -63.7 -3.2 -7.9
         present   new present at -67.5 -4.2 size 0.85
         lid       new lid at -67.5 -4.22 size 0.85
         snail     new snail at -68.4 0.12 -4.4 size 0.8
         snail     loop sleep
         snores    new sleep at -67.4 1 -8

0        Beyond the post it is still night. Somebody snores in there, so loudly that the night swells.
         A         walk -62.4 -3.4 speed 0.4
         blanket   move -63.3 -3.2 -7.9 in 1
         sound     pet_snore
  +1     blanket   move -63.7 -3.2 -7.9 in 0.9
  +2.2   blanket   move -63.3 -3.2 -7.9 in 1
  +2.2   sound     pet_snore

2.6      It listens.
         A         loop idle/bodyLeftIdle01
         A         face faceSurprised01
         camera    close 0.2 in 1.4 to -62.6 0.3 0
         sound     pet_surprise
  +0.6   blanket   move -63.7 -3.2 -7.9 in 0.9

4.4      Hello? A careful poke.
         A         play interactions/bodyLeftPoke01 then loop idle/bodyLeftIdle01
         sound     pet_hello
  +0.5   blanket   move -63.82 -3.2 -7.9 in 0.3
  +0.5   sound     cloth_in
  +0.8   blanket   move -63.7 -3.2 -7.9 in 0.3

6        Soft! The night is a blanket.
         tune      volume 1 in 1.2
         A         bubble sleep for 1.6
         A         face facePositive02
         camera    close 0.36 in 0.8 to -62.6 0.9 0
         sound     pet_happy
  +1     A         walk -62.6 -3.4 speed 0.4

7.8      It takes hold of the hem and pulls.
         A         loop storytime/bodyLeftPull01
         A         face faceEmpty01
  +0.35  blanket   move -63.34 -3.2 -7.9 in 0.3
  +0.35  sound     pet_shout
  +0.8   blanket   move -63.7 -3.2 -7.9 in 0.4
  +1.6   blanket   move -63.28 -3.2 -7.9 in 0.3
  +1.6   sound     pet_shout
  +2.05  blanket   move -63.7 -3.2 -7.9 in 0.4

10.5     The hem slips away. Plop.
         A         play jump/bodyRightSlide01 then loop idle/bodyLeftIdle01
         A         legs off
         A         move -61.3 -3.4 from -62.6 -3.4 in 0.5 like ease-out
         camera    close 0.5 in 1.4 to -61.4 0.9 0
         blanket   move -63.22 -3.2 -7.9 in 0.3
         sound     cloth_wipe
  +0.2   sound     land_sofa
  +0.3   blanket   move -63.7 -3.2 -7.9 in 0.3

12       A friend comes to help.
         B         walk -59.9 -3.9 speed 0.85
         A         bubble sleep for 1.4
  +1     sound     pet_hello

14.4     Heave ...
         A         legs on
         A         walk -62.6 -3.4 speed 0.4 then loop idle/bodyLeftIdle01
         camera    close 0.28 in 1.6 to -61.7 0.5 0
  +0.3   B         loop storytime/bodyLeftPull01
  +0.95  A         loop storytime/bodyLeftPull01
  +1.3   blanket   move -63.34 -3.2 -7.9 in 0.3
  +1.3   sound     pet_shout
  +1.75  blanket   move -63.7 -3.2 -7.9 in 0.4

17       ... ho! Heave ... ho!
         blanket   move -63.22 -3.2 -7.9 in 0.3
         sound     pet_shout
  +0.4   blanket   move -63.7 -3.2 -7.9 in 0.4
  +1.2   blanket   move -63.2 -3.2 -7.9 in 0.3
  +1.2   sound     pet_shout
  +1.65  blanket   move -63.7 -3.2 -7.9 in 0.4

19.4     Whoosh! The night comes off, flies over their heads and comes down on them.
         blanket   move -56.4 -3.2 -7.9 in 0.5 like ease-in
         blanket   size 0.84 1 in 0.5
         camera    close 0.8 in 0.9 to -63.2 1.2 0
         sound     curtain_open
  +0.52  heap      new heap at -60.3 -1.45 -5.2 size 1.35 1.25
  +0.52  A         place -50 -3
  +0.52  B         place -48 -3
  +0.52  A         loop idle/bodyFrontIdle01
  +0.52  B         loop idle/bodyFrontIdle01
  +0.55  blanket   size 0.84 0.1 in 0.35 like ease-in then remove
  +0.8   heap      size 1.2 in 0.3
  +0.8   dust      new puff at -60.3 -1.4 -5.3
  +0.8   sound     land_drop

20.7     Behind them the living room lies in the sun. But where are the two?
         sound     light_sweep

21.8     The blanket has two bumps.
         heap      turn 5 in 0.18
         heap      size 1.27 1.12 in 0.18
         camera    close 0.32 in 1.2 to -60.9 0.4 0
         sound     bump
  +0.2   heap      turn 0 in 0.2
  +0.2   heap      size 1.2 in 0.2

22.5     They bump into each other.
         heap      turn -6 in 0.18
         heap      size 1.27 1.12 in 0.18
         sound     pet_giggle
  +0.2   heap      turn 0 in 0.2
  +0.2   heap      size 1.2 in 0.2

23.2     Pardon.
         heap      turn 4 in 0.18
         heap      size 1.27 1.12 in 0.18
         sound     bump
  +0.2   heap      turn 0 in 0.2
  +0.2   heap      size 1.2 in 0.2

24       There they are! Oh, how bright it is.
         A         place -61.4 -3.2
         B         place -59.2 -3.7
         A         loop idle/bodyLeftIdle01
         B         loop idle/bodyLeftIdle01
         A         face faceSurprised01
         B         face faceSurprised01
         heap      throw -60.3 -2 -5.6 high 0.2 in 0.3
         heap      size 1.2 0.25 in 0.3
         sound     cloth_wipe
  +0.3   heap      remove
  +0.3   flat      new flat at -60.2 -1.9 -5.6 size 1.35 1
  +0.3   flat      size 1 in 0.2
  +0.5   sound     pet_surprise

25.6     And still somebody snores. Who is that loud?
         tune      volume 0.4 in 0.6
         sound     pet_snore
  +0.5   camera    close 0 in 1.6 to -67.5 0.6 0
  +2.2   sound     pet_snore

28.4     The little snail. Sleeping on a present.
         A         walk -64.6 -3 speed 0.4
         A         face facePositive02
         B         face facePositive02
  +0.4   B         walk -62.6 -3.6 speed 0.4
  +0.7   camera    close 0.3 in 1.5 to -65.2 0.5 0
  +1     sound     pet_snore

30.8     Its bubble bursts; it wakes.
         A         loop idle/bodyLeftIdle01
         B         loop idle/bodyLeftIdle01
         snail     play peek then loop look
         snores    particles off
         sound     bubble_pop
         sound     pet_snore_small

32.4     Good morning!
         tune      volume 1 in 0.6
         snail     loop happy
         A         loop reactions/bodyFrontWin02
         sound     pet_hello
  +0.2   B         loop reactions/bodyFrontWin01
  +0.3   joy       new joy at -67 1.6 -4.6
  +0.4   sound     jingle_done

34.4     But whoever pulls a whole night away is tired now.
         A         face faceEmpty01
         B         face faceEmpty01
         A         play sleep/bodyFrontSleepStart01 then loop sleep/bodyFrontSleep01
         snail     loop look
         sound     pet_yawn
  +0.4   B         play sleep/bodyFrontSleepStart01 then loop sleep/bodyFrontSleep02
  +1.3   sound     pet_snore

37.2 end The iris closes.
         A         place -60.6 -3.2
