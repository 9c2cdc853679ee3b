using Mollips.HatDecoration;

namespace Robot;

/// <summary>Decorates a hat as a child does: it pulls out stickers that it likes, and now and then one lands beside the hat.</summary>
public static class HatMaker
{
    static GameController Room => GameController.Instance!;

    /// <summary>Chooses a hat, if none is, and ends when the hat has been sent off.</summary>
    public static void Decorate()
    {
        Games.Think();
        Transform hats = Room.hatUI.hatSelectionContent.Transform;
        if (!Room.hatUI.gameUI.IsActive) Tap(OnScreen(hats[Chance.Range(0, hats.ChildCount)].Position));
        WaitFor(static () => Room.hatUI.gameUI.IsActive);
        for (int stickers = Chance.Range(8, 20); stickers > 0; stickers--)
        {
            if (Chance.Range(0, 4) == 0) Scroll();
            Games.Think();
            PutSticker();
        }

        Games.Think();
        Games.Press("button-send");
        WaitFor(static () =>
        {
            // The picture of the hat is made meanwhile, in real time.
            Thread.Sleep(5);
            return Scenes.ActiveName != "HatDecoration";
        });
    }

    static void Scroll()
    {
        float height = OnScreen(Room.stickersUIHolder.Transform.Position).Y;
        Vector2 left = new(Screen.Width * 0.3f, height), right = new(Screen.Width * 0.7f, height);
        if (Chance.Range(0, 3) == 0) Drag(left, right);
        else Drag(right, left);
    }

    /// <summary>First up out of the list, then to its place.</summary>
    static void PutSticker()
    {
        const float Rim = 60, Up = 150;
        List<Vector2> inView =
        [
            .. Room.stickers.Where(static sticker => !sticker.isLocked).Select(static sticker => OnScreen(sticker.Transform.Position))
                .Where(static place => place.X > Rim && place.X < Screen.Width - Rim),
        ];
        Vector2 from = Chance.Pick(inView), above = from + new Vector2(0, Up);
        Carry(from, above);
        Vector2 goal = PlaceOnHat();
        Carry(above, goal, isDown: true);
        Input.Ended(1, goal);
        Wait(0.1f);
    }

    static Vector2 PlaceOnHat()
    {
        Vector2 half = (Room.displayHat.Sprite?.Size ?? default) * Room.displayHat.Transform.LocalScale.XY() / 2;
        return OnScreen(Room.displayHat.Transform.Position + new Vector3(Chance.Range(-half.X, half.X), Chance.Range(-half.Y, half.Y), 0));
    }
}
