namespace Mollips;

/// <summary>The piano of the living room, with its stool on the left.</summary>
public static class PianoTemplate
{
    const string Picture = "house/furniture/piano";

    static readonly StateMachine dances = new StateMachine()
        .State("rests").To("plays").If("Playing")
        .State("plays", new Motion(1, loops: true)
            .Move("notes", (0, 0, 0), (0.25f, 0.05f, 0.14f), (0.5f, 0, 0.02f), (0.75f, -0.05f, 0.14f), (1, 0, 0))
            .Turn("notes", (0, 0), (0.25f, -4), (0.75f, 4), (1, 0))
            .Scale("body", (0, 1, 1), (0.25f, 1.008f, 0.99f), (0.5f, 1, 1), (0.75f, 1.008f, 0.99f), (1, 1, 1)))
        .To("rests").IfNot("Playing").Blend(0.3f);

    public static Piano Build(float x, float z)
    {
        SceneObject piano = DrawnPiece.OnFloor(Picture, x, z);
        DrawnPiece.Block(piano);
        DrawnPiece.MakeUsable(piano, new Vector3(4.6f, 2.8f, 1), middle: -0.4f);
        Vector2 stool = Resources.Drawing(Picture)?.Mark("play") ?? default;
        Piano item = piano.Add(new Piano
        {
            renderer = piano.Child("body")?.Get<SpriteRenderer>(),
            animator = piano.Add(new Animator(dances)),
            slot = new Slot { positionOffset = stool.At(DrawnPiece.Inside), jumpIn = true, dropIn = true, endSpeechBubble = true },
            pianoSoundtrack = Sounds.Effect("music_piano"),
        });
        piano.Add(new ObjectOfInterest
        {
            interestObject = item,
            action = item.ActivatePiano,
            baseScore = 10,
            weight_distance = ObjectOfInterest.OnlyNearby,
            moveToObjectOnStart = true,
            pathingOffset = new Vector3(0, 0, -1.6f),
            parameterChanges = [new(ANIMAL_NEEDS.FUN, 50), new(ANIMAL_NEEDS.SOCIAL, 20)],
        });
        return item;
    }
}
