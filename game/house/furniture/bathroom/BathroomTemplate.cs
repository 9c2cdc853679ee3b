namespace Mollips;

/// <summary>What there is to tap round the bath.</summary>
public static class BathroomTemplate
{
    const string Window = "house/furniture/bathroom-window";

    static readonly StateMachine rustles = new StateMachine()
        .State("rests").To("rustles").If("Click")
        .State("rustles", new Motion(0.8f)
            .Turn("leaves", (0, 0), (0.12f, 7), (0.3f, -6), (0.48f, 4), (0.64f, -2), (0.8f, 0))
            .Scale("leaves", (0, 1, 1), (0.1f, 1.05f, 0.94f), (0.3f, 0.97f, 1.06f), (0.8f, 1, 1))
            .Turn("pot", (0, 0), (0.2f, -2), (0.4f, 2), (0.6f, 0))
            .Call(0.78f, nameof(BathroomPlant.AnimationEndEvent)))
        .To("rests").IfNot("Click");

    public static Ornament BuildPlant(float x, float z)
    {
        Ornament item = Ornament.Build("bathroom-plant", x, z);
        SceneObject plant = item.Owner;
        DrawnPiece.MakeUsable(plant, new Vector3(1.6f, 1.9f, 0.5f));
        Animator animator = plant.Add(new Animator(rustles));
        animator.Receiver = plant.Add(new BathroomPlant { animator = animator, clickSFX = Sounds.Effect("plant_rustle") });
        return item;
    }

    /// <param name="place">The middle of its sill.</param>
    public static BathroomWindow BuildWindow(Vector3 place)
    {
        const float Open = 0.36f;
        SceneObject window = DrawnPiece.At(Window, place);
        DrawnPiece.MakeUsable(window, new Vector3(3, 2.7f, 0.5f));
        return window.Add(new BathroomWindow
        {
            renderer = window.Child("frame")?.Get<SpriteRenderer>(),
            minScaleThreshold = Open,
            transitionSpeed = 1.8f,
            curtainLeft = Hang("left"),
            curtainRight = Hang("right"),
            isOpenLeft = true,
            isOpenRight = true,
            openSFX = Sounds.Effect("curtain_open"),
            closeSFX = Sounds.Effect("curtain_close"),
        });

        Transform Hang(string side)
        {
            SceneObject hinge = new("hinge-" + side, window);
            hinge.Transform.LocalPosition = (Resources.Drawing(Window)?.Mark(hinge.Name) ?? default).At(0);
            window.Child("curtain-" + side)?.Transform.SetParent(hinge.Transform);
            hinge.Transform.LocalScale = new Vector3(Open, 1, 1);
            return hinge.Transform;
        }
    }
}
