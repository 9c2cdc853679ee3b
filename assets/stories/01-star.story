# The star that fell out of the sky
#
# A star falls down, and the cat brings it home by jumping. Surprise: Falling was such fun that the star comes back, with its sisters.

story    1 Star
cast     A cat adult
price    1 reward
sign     -50.6 -5
rewards  -49 -5
gives    3 star

dark
         eye            new none at -45 0.2 0
         camera         follow eye
         camera         jump -45 0.2 0
         camera         zoom 0.2 in 0
         house          quiet
         tune           music music_wonder
         A              place -45.1 -3.4
         A              loop idle/bodyFrontIdle03
         star           new little-star at -42.15 3.42 4.7 size 0
         star           loop twinkle

0        The cat hums to itself. Up in the cloud door a little star looks out.
         sound          pet_hum
  +0.3   camera         close 0.78 in 1.5 to -44.4 1.7 0
  +1.1   star           size 0.85 in 0.5
  +1.1   sound          star_appear

1.9      It leans out, and further out ...
         star           turn -35 in 0.7

2.7      ... and falls, a long way,
         star           loop fall
         star           turn 0 in 0.3
         star           throw -45.05 0.7 -3.45 high 0.8 in 1.1
         star           size 1.25 in 1.1
         sound          pet_fall
  +0.35  camera         close 0.15 in 1.1 to -45 0.5 0

3.8      boink, onto the head of the cat.
         star           play boink then loop sit
         star           hang-on A at hat by 0 -0.22 -0.05
         A              play jump/bodyFrontBounce01 then loop idle/bodyFrontIdle01
         A              face faceSurprised01
         sound          toy_tap
         sound          bump

5.1      Who was that? The cat looks to the left; the star looks along.
         A              loop idle/bodyLeftIdle01
         sound          pet_surprise

6.6      It looks to the right. Nobody.
         A              loop idle/bodyRightIdle01

8        It looks up. There!
         A              loop idle/bodyFrontIdle01
         A              look -45.1 5 -3.4
         sound          pet_surprise

9        The star slides down and sits there, shivering.
         star           let-go
         star           throw -47.1 -3.41 high 0.5 in 0.6
         camera         close 0.24 in 0.9 to -46 0.4 0
         A              look-away
  +0.6   star           loop sad
  +0.6   A              loop idle/bodyLeftIdle01
  +0.6   A              face faceSad01
  +0.6   sound          step_soft

10.6     It jumps for the sky. Much too high.
         star           throw -47.1 -3.41 high 1.1 in 0.6
         sound          jump_sofa
  +0.8   star           throw -47.1 -3.41 high 1.5 in 0.75
  +0.8   sound          jump_sofa

12.4     The cat has understood: it lives up there.
         camera         close 0.36 in 0.7 to -45.8 1 0
         A              bubble star for 1.8
         A              face facePositive02
         sound          pet_chirp

14.4     Come! The star hops into its arms
         star           loop sit
         A              play interactions/bodyLeftPiggyPickUp01 then loop interactions/bodyFrontPiggyRock01
         camera         close 0.06 in 1.6 to -45.1 0 0
  +0.75  star           throw A + -0.14 0.05 -0.1 high 0.4 in 0.5 then hang-on A at piggy by 0 -0.3 -0.05
         sound          pet_happy

16.1     and is rocked a little.
         sound          pet_hum
  +0.4   star           loop laugh

17.4     Off to the cloud door, where the trampoline is.
         star           loop sit
         star           let-go
         star           hang-on A at bodyCenter by 0.08 -0.52 -0.05
         A              walk -43.6 3.2 speed 0.45
  +0.9   camera         close 0.62 in 1.6 to -43.2 2 0

20.6     Hop, onto it.
         A              jump -42.3 1.62 4.3

22.5     It bounces: low,
         A              legs off
         A              throw -42.3 1.62 4.3 high 0.35 in 0.65
         A              play jump/bodyFrontBounce01 then loop idle/bodyFrontIdle01
         sound          game_spring

23.3     higher,
         A              throw -42.3 1.62 4.3 high 0.8 in 0.8
         A              play jump/bodyFrontBounce01 then loop idle/bodyFrontIdle01
         sound          game_spring

24.25    up to the clouds! The star hops over and is at home.
         A              throw -42.3 1.62 4.3 high 1.45 in 1.1
         A              play jump/bodyFrontBounce01 then loop idle/bodyFrontIdle01
         sound          game_spring
  +0.5   star           let-go
  +0.5   star           throw -42.15 3.42 4.7 high 0.4 in 0.5
  +0.5   star           size 0.85 in 0.5
  +1     sound          star_land
  +1.1   star           loop twinkle

25.9     The cat blows it a kiss,
         A              legs on
         A              jump -44.4 1.2
  +1.6   camera         close 0.45 in 1.2 to -43.4 2.2 0
  +1.9   A              play idle/bodyFrontLoveQA then loop idle/bodyFrontIdle01
  +1.9   A              face faceEmpty01
  +1.9   sound          pet_purr
  +4.2   star           loop laugh

31.1     and goes back to its rug, content.
         A              walk -45.1 -3.4 speed 0.45
         star           loop sit
         sound          pet_hum
  +0.4   camera         close 0.1 in 1.9 to -42.4 3.5 0

33.4     The star looks after it. Quite still. That was fun!
         star           loop twinkle
  +0.9   star           loop laugh
  +0.9   sound          pet_giggle

35.2     Again!
         star           loop fall
         star           throw -45.12 0.7 -3.44 high 1.1 in 1
         star           size 1.25 in 1
         A              loop idle/bodyFrontIdle01
         camera         close 0.2 in 1 to -45 0.6 0
         sound          star_fly

36.2     Boink!
         star           play boink then loop laugh
         star           hang-on A at hat by 0 -0.22 -0.05
         A              play jump/bodyFrontBounce01 then loop idle/bodyFrontIdle01
         A              face faceSurprised01
         sound          toy_tap
         sound          bump

37.1     And who looks out there? Its two sisters.
         camera         close 0.72 in 0.8 to -44.2 1.8 0
         A              look -42 4 4
  +0.3   sister         new little-star at -42.7 3 4.7 size 0
  +0.3   sister         size 0.8 in 0.2
  +0.3   sister         loop laugh
  +0.3   little-sister  new little-star at -41.5 3.3 4.69 size 0
  +0.3   little-sister  size 0.65 in 0.2
  +0.3   little-sister  loop laugh
  +0.3   sound          star_appear
  +0.5   sound          star_appear

38.4     Boink!
         sister         loop fall
         sister         throw -45.1 1.57 -3.45 high 1.1 in 0.9
         sister         size 1.1 in 0.9
         sound          star_fly
  +0.9   sister         play boink then loop laugh
  +0.9   sister         hang-on A at hat by 0.05 0.64 -0.06
  +0.9   sound          toy_tap

39.5     Boink!
         little-sister  loop fall
         little-sister  throw -44.97 2.3 -3.46 high 0.9 in 0.9
         little-sister  size 0.9 in 0.9
         sound          star_fly
  +0.9   little-sister  play boink then loop laugh
  +0.9   little-sister  hang-on A at hat by -0.04 1.36 -0.07
  +0.9   sound          toy_tap

40.6     The cat laughs, a tower of stars on its head.
         A              look-away
         A              loop reactions/bodyFrontWin02
         A              face facePositive01
         camera         close 0.45 in 1.4 to -45.3 1.2 0
         sound          pet_giggle
  +0.4   joy            new joy at -45.1 1.6 -3.2
  +0.4   sound          jingle_done

42.8     Where do stars live? The door is open now.
         instruction    stories/way-on/touch-cloud-door for 4

46.7 end The iris closes.
