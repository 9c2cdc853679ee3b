namespace Mollips;

/// <summary>The little house in the bathroom, with its door to the right.</summary>
public static class ToiletTemplate
{
    const string Picture = "house/furniture/toilet";

    public static Toilet Build(float x, float z)
    {
        Artwork? drawing = Resources.Drawing(Picture);
        SceneObject toilet = DrawnPiece.OnFloor(Picture, x, z);
        DrawnPiece.Block(toilet);
        DrawnPiece.MakeUsable(toilet, new Vector3(2.5f, 3.9f, 1));
        SceneObject cabin = DrawnPiece.MakeBody(toilet, near: "walls"), water = Effects.Flush.Copy(toilet);
        water.Transform.LocalPosition = new Vector3(0, 0.9f, DrawnPiece.Inside);
        BoxCollider2D openDoor = new() { Centre = new Vector2(1.5f, 1.5f), Size = new Vector2(0.6f, 3), IsTrigger = true, Enabled = false };
        Toilet item = toilet.Add(new Toilet
        {
            renderer = cabin.Child("cabin")?.Get<SpriteRenderer>(),
            toiletSlot = new Slot
            {
                positionOffset = (drawing?.Mark("sit") ?? default).At(DrawnPiece.Inside),
                dropIn = true,
                endSpeechBubble = true,
            },
            doorOpenPositionOffset = OnFloor(-1.65f),
            toiletEnterPositionOffset = OnFloor(-0.9f),
            doorController = AnimatedDoorTemplate.Build(
                cabin.Child("door-closed")!.Get<SpriteRenderer>()!,
                Resources.Sprite(Picture + "/door-opened"),
                Resources.Sprite(Picture + "/door-edge")),
            mainCollider = toilet.Get<BoxCollider2D>()!,
            openDoorCollider = toilet.Add(openDoor),
            particleSystem = water.Get<Effect>()!,
            doorOpenSFX = Sounds.Effect("door_open"),
            doorCloseSFX = Sounds.Effect("door_close"),
            flushSFX = Sounds.Effect("water_flush"),
            animalSFXArray = [Sounds.Effect("pet_hum"), Sounds.Effect("pet_hiccup"), Sounds.Effect("pet_giggle")],
        });
        toilet.Add(new ObjectOfInterest
        {
            interestObject = item,
            action = item.ActivateMPM,
            baseScore = 20,
            weight_distance = ObjectOfInterest.OnlyNearby,
            parameterChanges = [new(ANIMAL_NEEDS.FUN, 30), new(ANIMAL_NEEDS.SOCIAL, 10)],
        });
        return item;
    }

    static Vector3 OnFloor(float z) => new(0, z * Floor.Slope, z);
}
