# The hiccup that moved house
#
# Somebody has the hiccups, and nothing helps. Surprise: The fright helps, but now the block hatch has them, and hiccups up a tower.

story    2 Hiccup
cast     A any adult
after    1 Star
price    1 reward
sign     -27.4 -5.8
rewards  -27.4 -3
gives    3 star

dark
         eye       new none at -27.5 0.1 0
         camera    follow eye
         camera    jump -27.5 0.1 0
         camera    zoom 0.1 in 0
         house     quiet
         tune      music music_tiptoe
         A         place -27.6 -3.2
         apple     new apple at -25.9 -4.2
         berry     new berry at -29.2 -4.3
         A         hold food/food/muffin

0        Somebody has a picnic and eats far too fast.
         A         repeat food/bodyFrontEat01 times 2
         sound     pet_munch
  +1.8   sound     pet_munch

3.6      Gulp.
         A         put-away food/food/muffin
         A         play food/bodyFrontEatEnd01 then loop idle/bodyFrontIdle01
         A         face faceEmpty01
         sound     pet_eat_end

5.6      Hic!
         A         legs off
         A         throw -27.6 -3.2 high 0.4 in 0.45
         A         play jump/bodyFrontBounce01 then loop idle/bodyFrontIdle01
         A         face faceSurprised01
         camera    close 0.3 in 0.6 to -27.6 0.5 0
         sound     pet_hiccup
         hop-1     new burst at -27.6 0.5 -3.1
         hic-1     new bubble at -27.55 0.15 -3.35 size 0.1
         hic-1     size 0.8 in 0.7
         hic-1     move -27.05 1.65 -3.35 in 1 like ease-out
  +1     hic-1     remove
  +1     sound     bubble_pop

6.8      Pardon? A paw before the mouth; it peeps round.
         A         loop idle/bodyLeftIdle04
         A         face faceEmpty01
  +0.4   sound     pet_giggle

9        HIC! The fruit hops too.
         A         legs off
         A         throw -27.6 -3.2 high 0.7 in 0.55
         A         play jump/bodyFrontBounce01 then loop idle/bodyFrontIdle01
         A         face faceSurprised01
         apple     throw -25.9 -4.2 high 0.45 in 0.55
         berry     throw -29.2 -4.3 high 0.54 in 0.578
         sound     pet_hiccup
         hop-2     new burst at -27.6 0.7 -3.1
         hic-2     new bubble at -27.55 0.25 -3.35 size 0.1
         hic-2     size 1.1 in 0.7
         hic-2     move -28.05 1.85 -3.35 in 1.1 like ease-out
  +0.55  sound     land_drop
  +1.1   hic-2     remove
  +1.1   sound     bubble_pop

10.4     Now it holds its breath. We come close. Quite still ...
         A         loop idle/bodyFrontIdle01
         A         face faceCross01
         camera    close 0 in 2.8 to -27.6 0 0
         sound     pet_sniff

13.8     ... HIC!! Everything flies up, and behind, in the block hatch, something goes bang.
         A         legs off
         A         throw -27.6 -3.2 high 1.2 in 0.75
         A         play jump/bodyFrontBounce01 then loop idle/bodyFrontIdle01
         A         face faceSurprised01
         apple     throw -25.9 -4.2 high 0.9 in 0.75
         berry     throw -29.2 -4.3 high 1.08 in 0.788
         camera    close 0.7 in 0.5 to -30.6 1.1 0
         camera    shake 0.25 times 9 in 0.5
         sound     pet_hiccup
         hop-3     new burst at -27.6 0.9 -3.1
         hic-3     new bubble at -27.55 0.4 -3.35 size 0.1
         hic-3     size 1.5 in 0.7
         hic-3     move -26.95 2.3 -3.35 in 1.2 like ease-out
  +0.5   puff      new puff at -34.1 2.7 4.5
  +0.5   sound     machine_hop
  +0.75  sound     block_drop
  +1.2   hic-3     remove
  +1.2   sound     bubble_pop

15.2     The fright! It listens into itself. Nothing more. Gone!
         A         loop idle/bodyFrontIdle01
         A         face faceSurprised01
         camera    close 0.08 in 1.2 to -27.6 0.1 0
  +1.5   A         face facePositive02
  +1.5   A         play reactions/bodyFrontWin01 then loop idle/bodyFrontIdle01
  +1.5   sound     pet_happy

18.4     Hic! But who was that?
         A         loop idle/bodyLeftIdle01
         A         face faceSurprised01
         sound     pet_hiccup
  +0.3   camera    close 0.66 in 0.9 to -30.8 1.3 0

19.3     The hatch has it now! A block hops out.
         one       new teal-block at -34.1 2.55 4.7 size 0.6
         one       throw -32.2 0.6 high 0.9 in 0.9
         one       size 1 in 0.9
         A         watch one
         puff-1    new dust at -34.1 2.4 4.4
         sound     pet_hiccup
         hop-4     new burst at -33.7 2.9 4.3
         hic-4     new bubble at -34.1 2.9 4.4 size 0.1
         hic-4     size 0.9 in 0.7
         hic-4     move -33.6 4 4.4 in 1 like ease-out
  +0.9   sound     block_drop
  +1     hic-4     remove
  +1     sound     bubble_pop

21       Hic! Another one, right on top.
         two       new coral-block at -34.1 2.55 4.7 size 0.6
         two       throw -32.2 1.04 0.59 high 1 in 0.9
         two       size 1 in 0.9
         A         watch two
         puff-2    new dust at -34.1 2.4 4.4
         sound     pet_hiccup
         hop-5     new burst at -33.7 2.9 4.3
         hic-5     new bubble at -34.1 2.9 4.4 size 0.1
         hic-5     size 0.9 in 0.7
         hic-5     move -34.5 4 4.4 in 1 like ease-out
  +0.9   sound     block_drop
  +1     hic-5     remove
  +1     sound     bubble_pop

22.5     Hic!
         three     new lilac-block at -34.1 2.55 4.7 size 0.6
         three     throw -32.2 1.86 0.58 high 1 in 0.9
         three     size 1 in 0.9
         A         watch three
         puff-3    new dust at -34.1 2.4 4.4
         A         face facePositive02
         sound     pet_hiccup
  +0.9   sound     block_drop

23.8     Hic!
         four      new sky-block at -34.1 2.55 4.7 size 0.6
         four      throw -32.2 2.48 0.57 high 1.1 in 0.9
         four      size 1 in 0.9
         A         watch four
         puff-4    new dust at -34.1 2.4 4.4
         sound     pet_hiccup
  +0.9   sound     block_drop

25.3     Poor hatch. It gets a pat.
         A         look-away
         A         legs on
         A         walk -33.8 2.7 speed 0.55
         A         face faceEmpty01
         camera    close 0.28 in 2.6 to -33.2 2 0

28.6     There, there. All is still ...
         A         play interactions/bodyLeftPoke01 then loop idle/bodyLeftIdle01
         sound     pet_hum

30.6     ... hic. The smallest of all brings the roof.
         five      new honey-block at -34.1 2.55 4.7 size 0.5
         five      throw -32.2 2.82 0.55 high 1.1 in 1.1
         five      size 1 in 1.1
         A         face faceSurprised01
         A         play jump/bodyFrontBounce01 then loop idle/bodyRightIdle01
         sound     pet_hiccup
         hop-6     new burst at -33.7 2.9 4.3
         hic-6     new bubble at -34.1 2.9 4.4 size 0.1
         hic-6     size 0.8 in 0.7
         hic-6     move -33.8 4 4.4 in 1 like ease-out
  +1     hic-6     remove
  +1     sound     bubble_pop
  +1.1   sound     block_appear

32       A house! And nobody even had to build it.
         joy       new stars at -32.2 3.2 0.5
         A         walk -30.1 0 speed 0.7
         A         face facePositive01
         camera    close 0.34 in 1.5 to -31.3 1.5 0
         sound     jingle_done

34       Well built! it nods, and wipes its paws.
         A         loop reactions/bodyFrontWin07
  +0.8   sound     pet_giggle

36.2     Hic. Now who was that?
         five      throw -32.2 2.82 0.55 high 0.5 in 0.4
         A         loop idle/bodyLeftIdle01
         A         face faceSurprised01
         sound     pet_hiccup
  +0.4   sound     block_drop

38 end   The iris closes.
