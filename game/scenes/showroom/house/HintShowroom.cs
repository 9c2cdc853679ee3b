namespace Mollips.Showroom;

/// <summary>
/// What asks to be pressed: the sign of a story, the mark at the edge of the screen, and a hand that glides from one to the other.
/// </summary>
static class HintShowroom
{
    public static void Build()
    {
        Room.Build();
        Managers.Build();
        StorytimeHint story = HintTemplates.Story.Copy(new Vector3(-3, 1, 0)).Get<StorytimeHint>()!;
        SceneObject mark = HintTemplates.Marker.Copy(new Vector3(-7.5f, 2, -10));
        ActionHint hand = HintTemplates.Hand.Copy().Get<ActionHint>()!;
        new SceneObject("start").Add(new Starter
        {
            Begin = () =>
            {
                story.Init(static answer => answer(false), "1 story");
                hand.ShowHint(mark.Transform, Vector3.Zero, story.Transform, Vector3.Zero, ActionHint.MoveType.OnlyForward, 0, 1);
            },
        });
    }

    sealed class Starter : Component
    {
        public required Action Begin { get; init; }

        protected override void Start() => Begin();
    }
}
