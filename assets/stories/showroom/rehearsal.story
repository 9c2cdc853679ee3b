# The rehearsal
#
# Everything that a story can do and that the book does without, for whoever wants to see it or to copy a line.

story    0 Rehearsal
cast     A cat adult, K any kid, B any baby
sign     -54 -5
rewards  -52 -3
hidden

before
         house      lock nursery_milk_machine

dark
         eye        new none at -46 1 0
         camera     follow eye
         camera     jump -46 1 0
         camera     zoom 0.82 in 0
         machine    item nursery_milk_machine
         machine    lock
         machine    obstacle on
         bed        nearest NurseryBed to -54 2
         A          place -49.9 0.4
         cabin      new cabin at -42.4 -1.2
         petal      new coral-petal at -44.5 1.5 -2
         petal      loop flap
         outside    right-edge
         wing       floor-below outside
         K          place wing

0        The door opens, and somebody small hurries in from the side.
         cabin      door 1 in 0.8 then door 0 in 0.8
         K          hurry -46.5 -3.6 then loop idle/bodyLeftIdle01
         K          turn-to -46.5 -3.6
         K          turn-after A

2        The machine gets a push.
         machine    unlock
         house      unlock nursery_milk_machine
         A          use machine then loop idle/bodyRightIdle01
         bed        animator off
         house      quiet

7        The two have a talk, and the baby hears that it is late.
         A          place -49.3 -3.8
         A          talk talk positive heart for 2 to right
         K          talk listen neutral for 2 to left
         B          bubble sleep for 1.5 then wait 0.3 then sound pet_yawn
         B          sleeps-afterwards

9.5      A petal changes its colour, its place, its size and its side, all at once.
         petal      wear honey
         petal      change place -48 1.2 -4 turn 90 size 1.6 in 1.2
         hum        noise magnet_hum at petal moving yes
         hum        pitch 12 in 1.5
         hum        volume 0.2 from 1 in 2
         sound      until pet_snore stopping FadeOut fading 0.5 as snoring

11       What two have to wait for begins when both are there.
         petal      throw K + 0 1.9 0 high 1 in 1 when 0.5 sound toy_tap then meet there
         A          jump -47.9 -4.4 then meet there then play reactions/bodyFrontWin01 then loop idle/bodyRightIdle01
  +1     hum        silence
  +2     stop       snoring

14.5 dark Next door there is television.
         left       left-edge
         bed        animator on
         A          place 6 -4.5
         K          place 8.5 -4.5
         A          loop idle/bodyRightIdle01
         K          loop idle/bodyLeftIdle01
         camera     group A K
         house      television on
         friend     placed ship

15       They watch, the camera looks a little higher, and a picture says what to do.
         camera     shift 0 0.5 in 0.5
         sound      for pet_hum in 1.5
         instruction ui/emoticons/heart for 3

18.5     Enough for today.
         house      television off
         house      loud
         friend     clear-away
         friend     remove
         camera     free

20 end   The iris closes.
