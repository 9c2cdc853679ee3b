namespace Mollips;

/// <summary>The kitchen sink with the stool on which one washes.</summary>
public static class SinkTemplate
{
    const string Picture = "house/furniture/sink";

    public static Sink Build(float x, float z)
    {
        SceneObject sink = DrawnPiece.OnFloor(Picture, x, z);
        DrawnPiece.Block(sink);
        DrawnPiece.MakeUsable(sink, new Vector3(5, 2.6f, 1));
        Artwork? drawing = Resources.Drawing(Picture);
        Vector2 stool = drawing?.Mark("wash") ?? default;
        Sink item = sink.Add(new Sink
        {
            renderer = sink.Child("cupboard")?.Get<SpriteRenderer>(),
            sinkSlot = new Slot
            {
                positionOffset = stool.At(DrawnPiece.Inside),
                jumpIn = true,
                dropIn = true,
                endSpeechBubble = true,
            },
            soundKey1 = "water_tap",
            soundKey2 = "water_wash",
        });
        if (drawing?.Sprite("stream") is { } water)
        {
            item.stream = DrawnPiece.Part(sink, water, sink.Transform.ChildCount).Owner;
            item.stream.SetActive(false);
        }

        sink.Add(new ObjectOfInterest
        {
            interestObject = item,
            action = item.ActivateSink,
            baseScore = 20,
            weight_distance = ObjectOfInterest.OnlyNearby,
            moveToObjectOnStart = true,
            pathingOffset = new Vector3(stool.X, 0, -1.6f),
            parameterChanges = [new(ANIMAL_NEEDS.FUN, 30), new(ANIMAL_NEEDS.SOCIAL, 10)],
        });
        return item;
    }
}
