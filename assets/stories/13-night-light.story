# A light for the night
#
# For one friend the night is too dark, for the other one the star is too bright. Surprise: With a hat on it, the star is just right.

story    13 Night light
cast     A any adult, B any adult
adults   11
after    8 Drops
after    10 Ship
after    12 Hiding
item     living_room_2_ball_pit
item     living_room_2_television
item     living_room_2_whiteboard
item     living_room_2_massage_chair
item     bathroom_toilet
item     bathroom_washing_machine
item     bathroom_bubble_machine
price    1 reward
sign     -12.4 -5.8
rewards  -12 -3.6
gives    5 star

before
         house     lock bedroom_bed
         bed       nearest Bed to -11 0.8

dark
         eye       new none at -11 1.9 0
         camera    follow eye
         camera    jump -11 1.9 0
         camera    zoom 0.36 in 0
         house     quiet
         house     sun off at -9 0
         tune      music music_night
         window    new night-window at -18 5.8 4.95
         night     new night at 2 5.8 -8.5 size 1 1.8
         night     fade 0 in 0
         wall      new night-wall at 2 5.8 1.6 size 1 1.8
         wall      fade 0 in 0
         glow      new night-glow at -7.72 3.08 0.72
         glow      fade 0 in 0
         post-hat  new small-hat at -7.27 1.92 0.6 size 0.62 turned -12
         A         legs off
         B         legs off
         A         shadow off
         B         shadow off
         A         move -12.84 1.16 0.79 from -12.84 1.16 0.79 in 0.1
         B         move -9.76 1.16 0.79 from -9.76 1.16 0.79 in 0.1
         A         loop idle/bodyRightIdle01
         B         loop idle/bodyLeftIdle01
         bed       loop landed 1
         bed       loop landed 2 on TrackMixing
         A         face facePositive03
         B         face facePositive03

0        Good night! Two friends go to sleep. On the bedpost hangs a hat.
  +0.6   sound     pet_yawn

2        They snuggle down.
         A         play sleep/bodyRightSleepStart01 then loop sleep/bodyRightSleep01
         A         face faceEmpty01
         sound     pet_yawn
  +0.3   B         play sleep/bodyRightSleepStart01 then loop sleep/bodyRightSleep01
  +0.3   B         face faceEmpty01
  +0.8   bed       play tuck 1 then loop pressed 1
  +0.8   bed       play tuck 2 on TrackMixing then loop pressed 2 on TrackMixing

3.6      It gets dark.
         night     fade 0.7 in 1
         wall      fade 0.9 in 1
         sound     lamp_off

5        One sleeps at once. The other one does not.
         dreams    new sleep at -8.9 2.3 -9
         A         face faceSurprised01
         camera    close 0.06 in 2.4 to -12 2.1 0
         sound     pet_snore

7        So dark! It sits up.
         A         play sleep/bodyRightSleepEnd01 then loop idle/bodyFrontIdle01
         bed       reset TrackBody
  +1     sound     pet_sad
  +1.1   A         face faceSad01

9.2      Something twinkles at the window. That is the little star!
         camera    close 0.26 in 1.2 to -11.2 2.7 0
  +0.4   star      new night-star at -10.4 3.7 4.6 size 0
  +0.4   star      loop twinkle
  +0.4   star      size 0.5 in 0.4
  +0.4   A         look -9 5 0
  +0.4   sound     star_appear
  +0.9   A         face facePositive02
  +0.9   sound     pet_surprise

11.6     It comes in and shines for its friend.
         star      throw -7.72 2.5 0.7 high 0.3 in 1.1
         star      size 1.05 in 1.1
         camera    close 0.22 in 1.6 to -10.2 2.45 0
         A         look-away
         sound     star_fly
  +0.75  glow      fade 1 in 1
  +0.75  night     fade 0.15 in 1
  +0.75  wall      fade 0.55 in 1
  +0.75  star      loop twinkle
  +1     sound     lamp_on

13.6     Now it can sleep.
         A         play sleep/bodyRightSleepStart01 then loop sleep/bodyRightSleep01
         A         face faceEmpty01
         A         face facePositive03
         sound     pet_purr
  +0.8   bed       play tuck 1 then loop pressed 1

15.2     But now the other one is awake. So bright!
         B         play sleep/bodyRightSleepEnd01 then loop idle/bodyFrontIdle01
         bed       reset TrackMixing
         dreams    particles off
         camera    close 0.06 in 1.4 to -9.1 2.4 0
         sound     pet_wake
  +1.1   B         face faceCross01
  +1.1   B         loop idle/bodyRightIdle01

17.4     Hat on. Dark. Good night.
         B         play interactions/bodyRightPoke01 then loop idle/bodyRightIdle01
         B         move -9.05 1.16 0.79 in 0.5
  +0.5   post-hat  remove
  +0.5   hat       new night-hat at -7.27 1.92 0.6 size 0.62 turned -12
  +0.5   hat       throw -7.72 2.88 0.6 high 0.95 in 0.4
  +0.5   hat       turn 0 in 0.4
  +0.5   hat       size 1.05 in 0.4
  +0.5   sound     toy_tap
  +0.9   glow      fade 0 in 0.4
  +0.9   night     fade 0.7 in 0.6
  +0.9   wall      fade 0.9 in 0.6
  +0.9   star      loop sit
  +0.9   sound     lamp_off
  +1     B         move -9.76 1.16 0.79 in 0.5
  +1.5   B         play sleep/bodyRightSleepStart01 then loop sleep/bodyRightSleep01
  +1.5   B         face faceEmpty01
  +1.5   camera    close 0.28 in 1.6 to -10.4 2.6 0
  +2.3   bed       play tuck 2 on TrackMixing then loop pressed 2 on TrackMixing

20.2     Too dark! The star lifts the hat.
         A         play sleep/bodyRightSleepEnd01 then loop idle/bodyFrontIdle01
         bed       reset TrackBody
  +0.9   A         face faceSad01
  +0.9   sound     pet_sad
  +1.1   hat       throw -7.72 3.7 0.6 high 0 in 0.25
  +1.1   glow      fade 1 in 0.4
  +1.1   night     fade 0.15 in 0.5
  +1.1   wall      fade 0.55 in 0.5
  +1.1   star      loop twinkle
  +1.2   sound     lamp_on

22.2     Too bright! Hat on.
         B         play sleep/bodyRightSleepEnd01 then loop idle/bodyRightIdle01
         bed       reset TrackMixing
  +0.9   B         face faceCross01
  +1     hat       throw -7.72 2.88 0.6 high 0 in 0.2
  +1     glow      fade 0 in 0.3
  +1     night     fade 0.7 in 0.5
  +1     wall      fade 0.9 in 0.5
  +1     star      loop sit
  +1.1   sound     bump
  +1.1   sound     lamp_off

24       Up.
         hat       throw -7.72 3.7 0.6 high 0 in 0.2
         glow      fade 1 in 0.3
         night     fade 0.15 in 0.4
         wall      fade 0.55 in 0.4
         star      loop twinkle
         sound     lamp_on

24.9     Down.
         hat       throw -7.72 2.88 0.6 high 0 in 0.2
         star      loop sit
         glow      fade 0 in 0.3
         night     fade 0.7 in 0.4
         wall      fade 0.9 in 0.4
         sound     lamp_off

25.9     Up ... and only half down. The star has had an idea: a lampshade!
         hat       throw -7.72 3.7 0.6 high 0 in 0.2
         star      loop sit
         camera    close 0.12 in 1.4 to -10.2 2.6 0
         sound     lamp_on
  +0.6   hat       throw -7.68 3.26 0.6 high 0 in 0.5
  +0.6   hat       turn -9 in 0.5
  +0.6   glow      fade 0.7 in 0.8
  +0.6   night     fade 0.35 in 1
  +0.6   wall      fade 0.72 in 1
  +0.8   sound     jingle_done

28.2     Not too dark and not too bright. Aah.
         A         loop idle/bodyRightIdle01
         B         loop idle/bodyLeftIdle01
         A         face facePositive03
         B         face facePositive03
         camera    close 0.2 in 1.8 to -10.6 2.5 0
         sound     pet_happy
  +0.6   sound     pet_purr

30.4     Good night.
         A         play sleep/bodyRightSleepStart01 then loop sleep/bodyRightSleep01
         A         face faceEmpty01
         sound     pet_yawn
  +0.4   B         play sleep/bodyRightSleepStart01 then loop sleep/bodyRightSleep01
  +0.4   B         face faceEmpty01
  +0.8   bed       play tuck 1 then loop pressed 1
  +1     star      loop sleep
  +1.2   bed       play tuck 2 on TrackMixing then loop pressed 2 on TrackMixing
  +1.4   camera    close 0.5 in 4.4 to -10.6 2 0

32.6     Three snore: one low, one high, one very, very softly.
         dreams-1  new sleep at -12.1 2.3 -9
         sound     pet_snore
  +0.5   dreams-2  new sleep at -8.9 2.3 -9
  +1     sound     pet_snore_small
  +2     sound     pet_snore_small
  +3.6   tune      volume 0 from 1 in 1.8

37 end   The iris closes.
         A         place -13 -2.6
         B         place -9.4 -3
         A         shadow on
         B         shadow on
         bed       reset TrackBody
         bed       reset TrackMixing
         house     unlock bedroom_bed
