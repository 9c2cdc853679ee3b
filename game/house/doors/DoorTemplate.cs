namespace Mollips;

/// <summary>Builds the ways into the minigames. They never look alike, and one part of each moves when it is tapped.</summary>
static class DoorTemplate
{
    const float Wall = 4.9f;

    /// <summary>Hops as if somebody behind it could not wait.</summary>
    static readonly Motion call = new Motion(1.1f)
        .Scale("", (0, 1, 1), (0.15f, 1.05f, 0.93f), (0.35f, 0.97f, 1.05f), (0.55f, 1.03f, 0.96f), (0.75f, 0.99f, 1.02f), (1.1f, 1, 1));

    public static DoorLoadMinigame Build(Minigame minigame, string drawing, float x, string story)
    {
        SceneObject door = DrawnPiece.OnFloor("house/furniture/" + drawing, x, Wall);
        door.Layer = GameLayers.BackgroundRaycastable;
        for (int i = 0; i < door.Transform.ChildCount; i++) DrawnPiece.TurnRoundMiddle(door.Transform[i].Owner);
        Renderer frame = door.GetInChildren<SpriteRenderer>()!;

        // Down to the lower side of the ring at its foot: children tap there.
        door.Add(new BoxCollider { Centre = new Vector3(0, 1.85f, 0), Size = new Vector3(2.6f, 4.3f, 0.2f), IsTrigger = true });
        return door.Add(new DoorLoadMinigame
        {
            minigame = minigame,
            storyRequired = new StoryTimeItem { name = story },
            renderer = frame,
            clickSound = Sounds.Effect("door_open"),
            refuseSound = Sounds.Effect("ui_refuse"),
            animator = door.Add(new Animator(new StateMachine()
                .State("rests").To("moves").On("Click").To("calls").On("Call")
                .State("calls", call).To("moves").On("Click").To("rests").AtEnd()
                .State("moves", MotionOf(minigame)))),
        });
    }

    static Motion MotionOf(Minigame minigame) => minigame switch
    {
        // Clouds rise past the star, which jumps.
        Minigame.Jumper => new Motion(1)
            .Move("clouds", (0, 0, 0), (1, 0, 0.35f))
            .Move("star", (0, 0, 0), (0.25f, 0, 0.7f), (0.5f, 0, 0), (0.7f, 0, 0.4f), (0.9f, 0, 0), (1, 0, 0))
            .Scale("trampoline", (0, 1, 1), (0.5f, 1, 1), (0.58f, 1.04f, 0.8f), (0.75f, 1, 1)),
        Minigame.Constructor => new Motion(0.9f)
            .Move("hatch", (0, 0, 0), (0.5f, 0, 0.35f), (0.9f, 0, 0.3f))
            .Scale("hatch", (0, 1, 1), (0.5f, 0.92f, 0.55f), (0.9f, 0.94f, 0.6f))
            .Turn("cog", (0, 0), (0.9f, -200)),
        Minigame.Drawing => new Motion(1)
            .Move("brush", (0, 0, 0), (0.25f, 0.3f, 0.3f), (0.5f, -0.2f, -0.1f), (0.75f, 0.3f, -0.3f), (1, 0, 0))
            .Turn("brush", (0, 0), (0.25f, -12), (0.5f, 10), (0.75f, -12), (1, 0)),
        Minigame.HatDecoration => Enumerable.Range(1, 4).Aggregate(new Motion(1), static (motion, hat) => motion.Move(
            "hat-" + hat, (0, 0, 0), (hat * 0.15f, 0, 0), ((hat * 0.15f) + 0.15f, 0, 0.25f), ((hat * 0.15f) + 0.3f, 0, 0), (1, 0, 0))),
        Minigame.PetsRacing => new Motion(0.8f)
            .Scale("gate-l", (0, 1, 1), (0.5f, 0.25f, 1.04f), (0.8f, 0.3f, 1.03f))
            .Move("gate-l", (0, 0, 0), (0.5f, -0.45f, 0), (0.8f, -0.42f, 0))
            .Scale("gate-r", (0, 1, 1), (0.5f, 0.25f, 1.04f), (0.8f, 0.3f, 1.03f))
            .Move("gate-r", (0, 0, 0), (0.5f, 0.45f, 0), (0.8f, 0.42f, 0)),
        _ => new Motion(1)
            .Move("ball", (0, 0, 0), (0.5f, 0.45f, 0.25f), (0.8f, 0.8f, 0.05f), (1, 0.85f, 0.05f))
            .Scale("flag", (0, 1, 1), (0.3f, 0.9f, 1.05f), (0.6f, 1.06f, 0.97f), (1, 1, 1)),
    };
}
