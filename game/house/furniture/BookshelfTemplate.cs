namespace Mollips;

/// <summary>The bookshelf of the living room.</summary>
public static class BookshelfTemplate
{
    const string Picture = "house/furniture/bookshelf";

    static readonly StateMachine hops = new StateMachine()
        .State("rest").To("hop").On("Click")
        .State("hop", new Motion(0.8f)
            .Scale("case", (0, 1, 1), (0.05f, 1.03f, 0.96f), (0.25f, 0.99f, 1.02f), (0.45f, 1.02f, 0.98f), (0.6f, 1, 1))
            .Move("books", (0, 0, 0), (0.2f, 0, 0.16f), (0.42f, 0, 0), (0.5f, 0, 0.04f), (0.58f, 0, 0))
            .Move("things", (0, 0, 0), (0.25f, 0, 0.3f), (0.5f, 0, 0), (0.6f, 0, 0.06f), (0.7f, 0, 0))
            .Call(0.45f, nameof(Bookshelf.AnimationEndEvent)))
        .To("rest").AtEnd();

    public static Bookshelf Build(float x, float z)
    {
        SceneObject shelf = DrawnPiece.OnFloor(Picture, x, z);
        DrawnPiece.Block(shelf);
        DrawnPiece.MakeUsable(shelf, new Vector3(3, 3.5f, 1));
        Animator animator = shelf.Add(new Animator(hops));
        Bookshelf item = shelf.Add(new Bookshelf
        {
            renderer = shelf.Child("case")?.Get<SpriteRenderer>(),
            animator = animator,
            slot = new Slot
            {
                positionOffset = (Resources.Drawing(Picture)?.Mark("hang") ?? default).At(DrawnPiece.Inside),
                jumpIn = true,
                dropIn = true,
                endSpeechBubble = true,
            },
            jumpSound = Sounds.Effect("block_appear"),
            landingSound1 = Sounds.Effect("block_drop"),
            landingSound2 = Sounds.Effect("shelf_place"),
            cleaningSound = Sounds.Effect("cloth_wipe"),
            swingingSound = Sounds.Effect("chair_swing"),
            swingingAnimalSounds = Sounds.AllTakes("pet_giggle"),
        });
        animator.Receiver = item;
        AddUse(item, item.ActivateHanging, new Vector3(0.2f, 0, -1.5f), new(ANIMAL_NEEDS.FUN, 60));
        AddUse(item, item.ActivateDusting, Bookshelf.DustingPlace, new(ANIMAL_NEEDS.FUN, 30));
        return item;
    }

    static void AddUse(Bookshelf shelf, ObjectOfInterest.ItemAction use, Vector3 from, AnimalNeedKVP fun) =>
        shelf.Owner.Add(new ObjectOfInterest
        {
            interestObject = shelf,
            action = use,
            baseScore = 20,
            weight_distance = ObjectOfInterest.OnlyNearby,
            moveToObjectOnStart = true,
            pathingOffset = from,
            parameterChanges = [fun],
        });
}
