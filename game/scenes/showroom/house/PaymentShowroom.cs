namespace Mollips.Showroom;

/// <summary>A story that costs a token, a star and a drawing: a tap on its sign opens the bubble in which it is paid for.</summary>
static class PaymentShowroom
{
    const string Story = "showroom";

    public static void Build()
    {
        Room.Build();
        Managers.Build();
        new SceneObject("touches").Add<TouchControls>();
        new SceneObject("purse").Add<FullPurse>();
        SceneObject screen = InterfaceTemplate.Build();
        StoryTimeBuyUI window = StoryPaymentTemplate.Build(
            screen, screen, DrawingsSelectionTemplate.Build(screen, screen), Currencies.Token, Currencies.Star, Currencies.Bolt);
        SceneObject sign = new("sign");
        sign.Transform.Position = new Vector3(-1.4f, -0.6f, -3);
        sign.Add(new SpriteRenderer { Sprite = Resources.Sprite("ui/story-sign/sign") });
        sign.Add(new BoxCollider { Size = new Vector3(1.4f, 1.4f, 0.2f) });
        sign.Add(new Sign { Window = window });
    }

    sealed class Sign : Component, IClickable
    {
        readonly StoryTimeScriptableObject story = new()
        {
            price =
            [
                new(StoryTimePriceRequirementType.Currency, Currencies.Token + "/1"),
                new(StoryTimePriceRequirementType.Currency, Currencies.Star + "/1"),
                new(StoryTimePriceRequirementType.CraftedItem, "0|0"),
            ],
        };

        public required StoryTimeBuyUI Window { get; init; }

        public void OnClickStart(Vector3 touchPos) { }

        public void OnClickContinue(Vector3 touchPos) { }

        public void OnClickCanceled(Vector3 touchPos) { }

        public void OnClickEnd(Vector3 touchPos) => Window.Open(story, Story, Answer);

        public Transform GetTransform() => Transform;

        public int GetPriority() => 48;

        protected override void Start()
        {
            TouchControls.Instance?.SetInterface(new HouseTouchController());
            story.hintPos = Transform.Position + new Vector3(0, 0.7f, 0);
            if (CraftedItemsManager.Instance is { } items && items.GetFreeCraftedItemsCount(ItemType.Drawing, TemplateType.Picture) == 0) items.CreateDefaultDrawing();
        }

        /// <summary>Here no story follows that would let the world hear again.</summary>
        void Answer(bool isPaid)
        {
            if (!isPaid) return;
            Effects.Success.Copy(Transform.Position).Destroy(after: 3);
            TouchControls.Instance?.EnableTouches(true);
        }
    }
}
