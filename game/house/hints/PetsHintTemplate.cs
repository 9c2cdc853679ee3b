namespace Mollips;

/// <summary>Builds what calls while the player can pay for a new creature: on the button of the creatures, and in the nursery.</summary>
static class PetsHintTemplate
{
    /// <summary>An egg's portrait as large as an egg in the bed.</summary>
    const float EggSize = 0.5f;

    public static void AddTo(SceneObject eggsButton)
    {
        Artwork? parts = Resources.Drawing("ui/hints");

        // The rays reach under the other buttons.
        eggsButton.Transform.SetAsFirst();
        SceneObject rays = Controls.Element("rays", eggsButton, Vector2.Zero);
        rays.Transform.SetAsFirst();
        Image.Draw(rays, parts?.Sprite("ring")).TakesPointer = false;
        rays.Add<PetsHint>();
        SceneObject badge = Controls.Element("badge", eggsButton, Vector2.Zero).At(36, 34);
        Image.Draw(badge, parts?.Sprite("badge")).TakesPointer = false;
        badge.Add<NewPetHint>();
    }

    /// <summary>The house puts it into the first free place of the bed.</summary>
    public static PetsCollectionHint BuildNest()
    {
        SceneObject hint = new("egg to be found"), child = new("child", hint), egg = new("egg", child);
        SceneObject light = new("light", child);
        light.Add(new SpriteRenderer { Sprite = Resources.Sprite("ui/hints/nest") });

        // Behind whoever lies beside it, but not behind the pillows.
        light.Transform.LocalPosition = new Vector3(0, 0, 0.0002f);
        egg.Transform.LocalPosition = new Vector3(0, 0, -0.01f);
        egg.Transform.LocalScale = new Vector3(EggSize);
        return hint.Add(new PetsCollectionHint
        {
            child = child.Transform,
            eggSpriteRenderer = egg.Add<SpriteRenderer>(),

            // As far up as the egg hops.
            boxCollider = hint.Add(new BoxCollider
            {
                Centre = new Vector3(0, 0.85f, 0),
                Size = new Vector3(1.1f, 1.9f, 0.2f),
                IsTrigger = true,
                Enabled = false,
            }),
        });
    }
}
