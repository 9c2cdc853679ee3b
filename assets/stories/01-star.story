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
         eye            new none at -45.2 1.1 0
         camera         follow eye
         camera         jump -45.2 1.1 0
         camera         zoom 0.6 in 0
         A              place -45.1 -3.4
         A              loop idle/bodyFrontIdle03
         star           new little-star at -42.15 3.42 4.7 size 0
         star           loop twinkle

0        The cat hums to itself. Up in the cloud door a little star looks out.
         sound          pet_hum

0.6      It leans out, and further out ...
         star           size 0.85 in 0.6
         sound          star_appear
  +0.9   star           turn -35 in 0.8

2.3      ... and falls, a long way,
         star           loop fall
         star           turn 0 in 0.3
         star           throw -45.1 1 -3.5 high 0.7 in 1.1
         star           size 1.25 in 1.1
         sound          pet_fall

3.4      boink, onto the head of the cat.
         star           play boink then loop sit
         star           hang-on A at hat by 0 -0.22 -0.05
         A              play jump/bodyFrontBounce01 then loop idle/bodyFrontIdle01
         A              face faceSurprised01
         sound          toy_tap
         sound          bump
  +0.3   camera         close 0.1 in 1.2 to -45.6 0.6 0

4.6      Who was that? The cat looks to the left; the star looks along.
         A              loop idle/bodyLeftIdle01
         sound          pet_surprise

6.2      It looks to the right. Nobody.
         A              loop idle/bodyRightIdle01

7.8      It looks up. There!
         A              loop idle/bodyFrontIdle01
         A              look -45.1 5 -3.4
         sound          pet_surprise

8.7      The star slides down and sits there, shivering.
         star           let-go
         star           throw -47.1 -3.41 high 0.5 in 0.6
         A              look-away
  +0.6   star           loop sad
  +0.6   A              loop idle/bodyLeftIdle01
  +0.6   A              face faceSad01
  +0.6   sound          step_soft

10.4     It jumps for the sky. Much too high.
         star           throw -47.1 -3.41 high 1.1 in 0.6
         sound          jump_sofa
  +0.8   star           throw -47.1 -3.41 high 1.5 in 0.75
  +0.8   sound          jump_sofa

12.2     The cat has understood: it lives up there.
         A              bubble star for 1.8
         A              face facePositive02
         sound          pet_chirp

14.2     Come! The star hops into its arms
         star           loop sit
         A              play interactions/bodyLeftPiggyPickUp01 then loop interactions/bodyFrontPiggyRock01
  +0.35  star           hang-on A at piggy by 0 -0.3 -0.05
         sound          pet_happy

16       and is rocked a little.
         sound          pet_hum
  +0.4   star           loop laugh

18       Off to the cloud door, where the trampoline is.
         star           loop sit
         star           let-go
         star           hang-on A at bodyCenter by 0.08 -0.52 -0.05
         A              walk -43.6 3.2 speed 0.45
         camera         close 0.5 in 2 to -43.6 1.6 0

21.2     Hop, onto it.
         A              jump -42.3 1.62 4.3

23.1     It bounces: low,
         A              legs off
         A              throw -42.3 1.62 4.3 high 0.35 in 0.65
         A              play jump/bodyFrontBounce01 then loop idle/bodyFrontIdle01
         sound          game_spring

23.9     higher,
         A              throw -42.3 1.62 4.3 high 0.8 in 0.8
         A              play jump/bodyFrontBounce01 then loop idle/bodyFrontIdle01
         sound          game_spring

24.85    up to the clouds! The star hops over and is at home.
         A              throw -42.3 1.62 4.3 high 1.45 in 1.1
         A              play jump/bodyFrontBounce01 then loop idle/bodyFrontIdle01
         sound          game_spring
  +0.5   star           let-go
  +0.5   star           throw -42.15 3.42 4.7 high 0.4 in 0.5
  +0.5   star           size 0.85 in 0.5
  +1     sound          star_land
  +1.1   star           loop twinkle

26.5     The cat blows it a kiss,
         A              legs on
         A              jump -44.4 1.2
  +1.9   A              play idle/bodyFrontLoveQA then loop idle/bodyFrontIdle01
  +1.9   A              face faceEmpty01

31.8     and goes back to its rug, content.
         A              walk -45.1 -3.4 speed 0.45
         camera         close 0.5 in 1.6 to -45 1.1 0
         sound          pet_hum

34       The star looks after it. That was fun!
         star           loop laugh
         sound          pet_giggle

35.4     Again!
         star           loop fall
         star           throw -45.1 1 -3.5 high 0.9 in 1
         star           size 1.25 in 1
         A              loop idle/bodyFrontIdle01
         sound          star_fly

36.4     Boink!
         star           play boink then loop laugh
         star           hang-on A at hat by 0 -0.22 -0.05
         A              play jump/bodyFrontBounce01 then loop idle/bodyFrontIdle01
         A              face faceSurprised01
         sound          toy_tap
         sound          bump

37.4     And who looks out there? Its two sisters.
         sister         new little-star at -42.7 3 4.7 size 0.8
         sister         loop laugh
         little-sister  new little-star at -41.5 3.3 4.69 size 0.65
         little-sister  loop laugh
         sound          star_appear
  +0.2   sound          star_appear

38.3     Boink!
         sister         loop fall
         sister         throw -45.1 1.85 -3.5 high 0.9 in 0.9
         sister         size 1.1 in 0.9
         sound          star_fly
  +0.9   sister         play boink then loop laugh
  +0.9   sister         hang-on A at hat by 0.05 0.64 -0.06
  +0.9   sound          toy_tap

39.6     Boink!
         little-sister  loop fall
         little-sister  throw -45.1 2.6 -3.5 high 0.7 in 0.9
         little-sister  size 0.9 in 0.9
         sound          star_fly
  +0.9   little-sister  play boink then loop laugh
  +0.9   little-sister  hang-on A at hat by -0.04 1.36 -0.07
  +0.9   sound          toy_tap

40.7     The cat laughs, a tower of stars on its head.
         A              loop reactions/bodyFrontWin02
         A              face facePositive01
         camera         close 0.35 in 1.4 to -44.9 1.25 0
         sound          pet_giggle
  +0.4   joy            new joy at -45.1 1.6 -3.6
  +0.4   sound          jingle_done

44.5 end The iris closes.
