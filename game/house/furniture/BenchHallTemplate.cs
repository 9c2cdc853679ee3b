namespace Mollips;

/// <summary>The bench of the hall.</summary>
public static class BenchHallTemplate
{
    const string Picture = "house/furniture/bench";

    /// <summary>Height of the hinge.</summary>
    const float Hinge = 1.12f;

    static readonly StateMachine lid = new StateMachine()
        .State("closed").To("opens").If("Open")
        .State("opens", Raise(new Motion(0.35f), (0, 0.1f), (0.2f, 1.08f), (0.35f, 1)).Activate("body/lid", (0, false)))
        .To("closes").IfNot("Open")
        .State("closes", Raise(new Motion(0.25f), (0, 1), (0.25f, 0.1f)).Activate("body/lid", (0, false)))
        .To("opens").If("Open").To("closed").AtEnd();

    public static BenchHall Build(float x, float z)
    {
        SceneObject bench = DrawnPiece.OnFloor(Picture, x, z);
        DrawnPiece.Block(bench);
        DrawnPiece.MakeUsable(bench, new Vector3(3.6f, 2.2f, 1));
        SceneObject body = DrawnPiece.MakeBody(bench, near: "lid");
        if (Resources.Sprite(Picture + "/lid.open") is { } open)
        {
            SceneObject part = DrawnPiece.Part(body, open, index: 3).Owner;
            part.Name = "open-lid";
            part.SetActive(false);
        }

        BenchHall item = bench.Add(new BenchHall
        {
            renderer = body.Child("back")?.Get<SpriteRenderer>(),
            animator = bench.Add(new Animator(lid)),
            sleepSlots = [SleepTemplate.Place(Picture, "sleep", forAdults: true)],
            hideInsideSlots = [Place("hide-inside", DrawnPiece.Inside)],
            hideBehindSlots = [Place("hide-behind", 0.3f)],
        });

        // On the lid, not below it.
        item.sleepSlots[0].positionOffset.Z = 3 * DrawnPiece.Inside;
        SleepTemplate.AddSleep(item, item.ActivateSleep, beside: new Vector3(0, 0, -1.8f));
        AddHiding(item, item.ActivateHideInside, new Vector3(0.4f, 0, -1.1f));
        AddHiding(item, item.ActivateHideBehind, new Vector3(-0.6f, 0, -1.5f));
        return item;
    }

    static Slot Place(string mark, float depth) => new()
    {
        positionOffset = (Resources.Drawing(Picture)?.Mark(mark) ?? default).At(depth),
        jumpIn = true,
        endSpeechBubble = true,
    };

    static void AddHiding(BenchHall bench, ObjectOfInterest.ItemAction use, Vector3 from) =>
        bench.Owner.Add(new ObjectOfInterest
        {
            interestObject = bench,
            action = use,
            baseScore = 20,
            weight_distance = ObjectOfInterest.OnlyNearby,
            moveToObjectOnStart = true,
            canDropIn = false,
            pathingOffset = from,
            parameterChanges = [new(ANIMAL_NEEDS.FUN, 40), new(ANIMAL_NEEDS.SOCIAL, 20)],
        });

    /// <summary>It turns on its hinge: seen from the front, it only grows and shrinks.</summary>
    static Motion Raise(Motion motion, params (float At, float Share)[] keys) => motion
        .Activate("body/open-lid", (0, true))
        .Scale("body/open-lid", [.. keys.Select(static key => (key.At, 1f, key.Share))])
        .Move("body/open-lid", [.. keys.Select(static key => (key.At, 0f, Hinge * (1 - key.Share)))]);
}
