namespace Mollips.Showroom;

/// <summary>Buttons, a counter, a bubble, the hand, a panel and a slider, all of which answer to fingers.</summary>
static class ControlShowroom
{
    public static void Build()
    {
        Stage.Camera();
        new SceneObject("events").Add<EventSystem>();
        SceneObject canvas = Controls.Canvas();
        SceneObject sheet = Controls.Element("sheet", canvas, Vector2.Zero);
        sheet.RectTransform.AnchoredPosition = new Vector2(-800, 450);
        Image.Draw(sheet, Resources.Sprite("showroom/cards/ground")).TakesPointer = false;

        Counter stars = AddCounter(sheet, 110);
        Counter empty = AddCounter(sheet, 390);
        Button home = Place(Controls.RoundButton(sheet, "ui/button-home", () => stars.Set(0)), 140, 150);
        home.Transform.LocalScale = new Vector3(1.25f);
        Button calling = Place(Controls.RoundButton(sheet, "ui/button-home", empty.Earn), 500, 150);
        calling.Transform.LocalScale = new Vector3(1.25f);
        Controls.Call(calling);
        Controls.Write(sheet, new Vector2(1.4f, -2.5f), "rest", 24, Controls.TealDeep);
        Controls.Write(sheet, new Vector2(5, -2.5f), "calling", 24, Controls.TealDeep);
        Place(Controls.PillButton(sheet, "Play", stars.Earn), 190, 352);
        Button later = Place(Controls.PillButton(sheet, "Later"), 460, 352);
        later.IsInteractable = false;

        AddBubble(sheet);
        AddPanel(sheet);
        AddSlider(sheet);
    }

    static Counter AddCounter(SceneObject sheet, float x)
    {
        Artwork drawing = Resources.Drawing("ui/counter-bar")!;
        SceneObject holder = Controls.Element("counter", sheet, new Vector2(96));
        Image.Draw(holder, drawing.Sprite("bar"));
        SceneObject socket = Image.Draw(holder, drawing.Sprite("socket")).Owner;
        Text number = Controls.Write(holder, drawing.Mark("number") ?? default, "0", 42, Controls.Milk);
        return Place(holder.Add(new Counter { Socket = socket, Number = number }), x, 519);
    }

    static void AddBubble(SceneObject sheet)
    {
        SceneObject bubble = Controls.Element("bubble", sheet, Vector2.Zero);
        foreach (Sprite part in Resources.Drawing("ui/bubble")!.Shown) Image.Draw(bubble, part);
        bubble.RectTransform.AnchoredPosition = new Vector2(152, -806);
        bubble.Transform.LocalScale = new Vector3(1.15f);
        bubble.Add(new Button { Clicked = Pop });

        SceneObject star = Place(Image.Draw(sheet, Resources.Sprite("ui/star/star")), 538, 720).Owner;
        star.Transform.LocalScale = new Vector3(1.4f);
        SceneObject hand = Place(Image.Draw(sheet, Resources.Sprite("ui/hand/hand")), 448, 722).Owner;
        star.Add(new Button { Face = star.RectTransform });
        hand.Add(new Hand());

        void Pop()
        {
            bubble.Transform.LocalScale = Vector3.Zero;
            Tween.Scale(bubble.Transform, 1.15f, 0.3f).Ease(new Curve(new(0, 0, 4, 4), new(0.6f, 1.1f), new(1, 1)));
        }
    }

    static void AddPanel(SceneObject sheet)
    {
        SceneObject panel = Controls.Panel(sheet, "Who is hungry?", new Vector2(520, 352));
        panel.RectTransform.AnchoredPosition = new Vector2(1096, -380);
        panel.Transform.LocalScale = new Vector3(1.45f);
        string[] animals = ["animals/cat", "birds/owl", "animals/bunny"];
        for (int i = 0; i < animals.Length; i++)
        {
            string animal = animals[i][(animals[i].IndexOf('/') + 1)..];
            SceneObject card = Place(Image.Draw(sheet, Resources.Sprite($"showroom/cards/{animal}")), 866 + (i * 228), 392).Owner;
            SceneObject figure = Controls.Element(animal, card, Vector2.Zero);
            figure.RectTransform.AnchoredPosition = new Vector2(0, -100);
            figure.Transform.LocalScale = new Vector3(0.76f);
            SkeletonGraphic skeleton = figure.Add(new SkeletonGraphic("creature", animals[i]) { TakesPointer = false });
            skeleton.Skeleton.State.Set(0, "idle/bodyFrontIdle01", loop: true);
            card.Add(new Button { Face = figure.RectTransform });
            Place(Image.Draw(sheet, Resources.Sprite("ui/star/star")), 866 + (i * 228), 572).Transform.LocalScale = new Vector3(0.7f);
        }
    }

    /// <summary>It says how much of a star shows.</summary>
    static void AddSlider(SceneObject sheet)
    {
        Image star = Place(Image.Draw(sheet, Resources.Sprite("ui/star/star")), 930, 760);
        star.FillsRound = true;
        star.Transform.LocalScale = new Vector3(1.4f);
        SceneObject slider = Controls.Element("slider", sheet, new Vector2(96, 120));
        slider.RectTransform.AnchoredPosition = new Vector2(800, -760);
        slider.Add(new Image { Colour = Colour.Clear });
        Image track = Image.Draw(slider, Resources.Sprite("ui/slider/track"));
        track.Edge = 24;
        track.RectTransform.Size = track.RectTransform.Size with { X = 132 };
        track.Transform.LocalAngle = 90;
        RectTransform knob = Image.Draw(slider, Resources.Sprite("ui/slider/knob")).RectTransform;
        slider.Add(new Slider { IsUpright = true, Handle = knob, Changed = share => star.FillAmount = share }).Value = 0.4f;
    }

    static T Place<T>(T element, float x, float y) where T : Component
    {
        element.Owner.RectTransform.AnchoredPosition = new Vector2(x, -y);
        return element;
    }

    /// <summary>Earned stars fly into its socket, which jumps; then the number changes.</summary>
    sealed class Counter : Component
    {
        int count;

        public required SceneObject Socket { get; init; }

        public required Text Number { get; init; }

        public void Set(int value) => Number.Set(count = value);

        public void Earn()
        {
            Image star = Image.Draw(Socket, Resources.Sprite("ui/star/star"));
            star.TakesPointer = false;
            star.RectTransform.AnchoredPosition = new Vector2(80, 170);
            Tween.MoveAnchored(star.RectTransform, Vector2.Zero, 0.6f).Ease(Ease.SineInOut).Then(() =>
            {
                if (Socket.Transform.ChildCount > 1) Socket.Transform[0].Owner.Destroy();
                Socket.Transform.LocalScale = new Vector3(1.2f);
                Tween.Scale(Socket.Transform, 1, 0.2f).Ease(Ease.BackOut);
                Set(count + 1);
            });
        }
    }

    /// <summary>Taps twice, then waits a second.</summary>
    sealed class Hand : Component
    {
        protected override void Start() => Run(Tap());

        IEnumerator<Wait> Tap()
        {
            Vector3 rest = Transform.LocalPosition, down = rest + new Vector3(6, -14, 0);
            while (true)
            {
                for (int i = 0; i < 2; i++)
                {
                    Tween.MoveLocal(Transform, down, 0.12f).Ease(Ease.SineInOut);
                    yield return Wait.Seconds(0.14f);
                    Tween.MoveLocal(Transform, rest, 0.2f).Ease(Ease.SineInOut);
                    yield return Wait.Seconds(0.24f);
                }

                yield return Wait.Seconds(1);
            }
        }
    }
}
