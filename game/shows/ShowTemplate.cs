using Quillotar;

namespace Mollips.Shows;

/// <summary>
/// Builds the little theatre that shows something of our own wherever the game offers a video. Its drawing has 0,0 in the middle of the
/// stage; cloth, boards and curtain reach to the edges of any window.
/// </summary>
public static class ShowTemplate
{
    /// <summary>The middle of the stage, its far and its near edge, over the lower edge of the screen.</summary>
    const float Middle = 260, Far = 310, Near = 186;

    const int Lamps = 11;
    const float LampStep = 88, FirstLamp = -440, LampHeight = -111;

    /// <summary>Who looks on, and where on a screen 1600 wide; their heads reach over its lower edge.</summary>
    static readonly (string Head, float X)[] audience =
        [("bunny", -690), ("cat", -440), ("bear", -225), ("mouse", 0), ("owl", 222), ("frog", 440), ("chick", 650)];

    public static readonly Template Template = new("show", static () => Build(Programme.Next()));

    public static SceneObject Build(Act act)
    {
        SceneObject theatre = new("show", rect: true);
        Canvas canvas = theatre.Add(new Canvas { Plane = CanvasPlane.Overlay, SortingOrder = 1 });
        theatre.Add<RayCaster>();
        theatre.Add(new UIScaler { scaler = canvas });
        theatre.Add(new Image { Colour = Colour.Clear });
        Speaker speaker = theatre.Add<Speaker>();

        SceneObject house = Fill("house", theatre), scene = Fill("scene", house);
        Across(scene, "cloth", Far, isHigh: true);
        SceneObject back = Controls.Element("back", scene, Vector2.Zero).At(0, Middle, corner: new Vector2(0.5f, 0));
        Draw(back, "hills");
        SceneObject sky = Controls.Element("sky", scene, Vector2.Zero).At(0, Middle - Screen.Height, corner: new Vector2(0.5f, 1));
        Draw(sky, "hanging");
        Draw(back, "beam");
        Across(scene, "boards", Near, Far - Near);
        SceneObject stage = Controls.Element("stage", scene, Vector2.Zero).At(0, Middle, corner: new Vector2(0.5f, 0));
        Draw(stage, "pool");
        stage.Add(act);
        scene.SetActive(false);

        SceneObject below = Fill("below", house), above = Fill("above", house);
        RectTransform left = AddCurtain(below, 0), right = AddCurtain(below, 1);
        SceneObject[] valances = [AddValance(above, 2), AddValance(above, 1), AddValance(above, 0)];
        Across(below, "front", 0, Near + 4);
        SceneObject edge = Controls.Element("edge", below, Vector2.Zero).At(0, Middle, corner: new Vector2(0.5f, 0));
        Draw(edge, "groove");
        SceneObject[] lamps = [.. Enumerable.Range(0, Lamps).Select(AddLamp)];
        AddDark(below);
        Transform[] farthest = [.. audience.Select(seat => AddHead(below, seat.Head, seat.X))];
        SceneObject stalls = Fill("stalls", below);
        Transform[] heads = [.. farthest, .. AddRows(stalls)];
        Present present = AddPresent(edge);
        theatre.Add(new HouseFitter
        {
            house = house.RectTransform,
            stage = stage.Transform,
            sky = sky.RectTransform,
            onlyInHigh = [valances[0], valances[1], stalls],
        });
        theatre.Add(new Show
        {
            act = act,
            speaker = speaker,
            house = house.RectTransform,
            scene = scene,
            curtain = [left, right],
            above = above.RectTransform,
            below = below.RectTransform,
            lamps = lamps,
            audience = heads,
            present = present,
            leave = Controls.RoundButton(theatre, "ui/button-close").At(-80, -78, corner: Vector2.One),
            events = theatre.Add<TestAdsEvents>(),
        });
        AddLabels(theatre);
        return theatre;

        SceneObject AddLamp(int number)
        {
            SceneObject lamp = Controls.Element("lamp", edge, Vector2.Zero).At(FirstLamp + (number * LampStep), LampHeight);
            Draw(lamp, "lamp");
            SceneObject light = Controls.Element("light", lamp, Vector2.Zero);
            Draw(light, "lamp.on");
            light.SetActive(false);
            return light;
        }
    }

    static SceneObject Fill(string name, SceneObject parent)
    {
        SceneObject part = Controls.Element(name, parent, Vector2.Zero);
        part.RectTransform.Stretch();
        return part;
    }

    static Image Draw(SceneObject parent, string part)
    {
        Image image = Image.Draw(parent, Resources.Sprite("shows/theatre/" + part));
        image.TakesPointer = false;
        return image;
    }

    /// <summary>From the left edge of the window to the right one.</summary>
    static void Across(SceneObject parent, string part, float from, float height = 0, bool isHigh = false)
    {
        RectTransform place = Draw(parent, part).RectTransform;
        place.AnchorMin = Vector2.Zero;
        place.AnchorMax = new Vector2(1, isHigh ? 1 : 0);
        place.OffsetMin = new Vector2(0, from);
        place.OffsetMax = new Vector2(0, isHigh ? 0 : from + height);
    }

    /// <summary>Still gathered at the edge of the window. It comes up with the stage, so nothing looks out between the two.</summary>
    /// <param name="side">0 for the left half, 1 for the right one. It hangs on that edge of the window.</param>
    static RectTransform AddCurtain(SceneObject parent, float side)
    {
        const float Overlap = 0.5f;
        RectTransform half = Draw(parent, "curtain").RectTransform;
        half.Pivot = new Vector2(side, 0.5f);
        half.AnchorMin = new Vector2(side / 2, 0);
        half.AnchorMax = new Vector2((side + 1) / 2, 1);
        half.OffsetMin = new Vector2(-Overlap, Near + 2);
        half.OffsetMax = new Vector2(Overlap, Screen.Height);
        half.LocalScale = new Vector3(0, 1, 1);
        Across(half.Owner, "hem", 18, 23);
        return half;
    }

    /// <param name="tier">The lower ones hang behind the uppermost, 0.</param>
    static SceneObject AddValance(SceneObject above, int tier)
    {
        const float Step = 84, Beyond = 20;
        Image valance = Draw(above, "valance");
        valance.RectTransform.AnchorMin = Vector2.UnitY;
        valance.RectTransform.AnchorMax = Vector2.One;
        valance.RectTransform.OffsetMin = new Vector2(0, Beyond - valance.PreferredSize.Y - (tier * Step));
        valance.RectTransform.OffsetMax = new Vector2(0, Beyond - (tier * Step));
        return valance.Owner;
    }

    static Present AddPresent(SceneObject edge)
    {
        SceneObject present = Controls.Element("present", edge, new Vector2(340, 240)).At(595, -73, scale: 0.42f);
        present.RectTransform.Pivot = new Vector2(0.5f, 0);
        Image touch = present.Add(new Image { Colour = Colour.Clear, TakesPointer = false });
        SceneObject light = Controls.Element("light", present, Vector2.Zero).At(0, 0, corner: new Vector2(0.5f, 0));
        Image beam = Draw(light, "beam");
        beam.Owner.SetActive(false);
        SkeletonGraphic box = Controls.Element("box", present, Vector2.Zero).At(0, 0, corner: new Vector2(0.5f, 0))
            .Add(new SkeletonGraphic("boxes", "wide") { TakesPointer = false });
        box.Skeleton.State.Set(0, "wide/box wide idle 01", loop: true);
        return present.Add(new Present { box = box, light = beam, touch = touch, button = present.Add<Button>() });
    }

    /// <summary>Behind the audience, where a high window shows more of it.</summary>
    static void AddDark(SceneObject below)
    {
        const float Depth = 1000;
        RectTransform dark = Controls.Element("dark", below, Vector2.Zero).RectTransform;
        dark.AnchorMin = Vector2.Zero;
        dark.AnchorMax = Vector2.UnitX;
        dark.OffsetMin = new Vector2(0, -Depth);
        dark.OffsetMax = Vector2.Zero;
        dark.Owner.Add(new Image { Sprite = Sprite.Plain, Colour = Colour.Parse("#2C1840"), TakesPointer = false });
    }

    /// <summary>Rows of seats before the first, each larger than the one behind it.</summary>
    static IEnumerable<Transform> AddRows(SceneObject stalls)
    {
        const float RowStep = 150, SeatStep = 250, Larger = 0.2f;
        for (int row = 1; row <= 2; row++)
        {
            for (int seat = 0; seat < 7; seat++)
            {
                float x = (seat - 3 + (row % 2 * 0.5f)) * SeatStep;
                string head = audience[((seat * 3) + (row * 2)) % audience.Length].Head;
                Transform place = AddHead(stalls, head, x, row * RowStep);
                place.LocalScale = new Vector3(1 + (row * Larger));
                yield return place;
            }
        }
    }

    static Transform AddHead(SceneObject parent, string name, float x, float lower = 0)
    {
        const float Below = -98;
        SceneObject seat = Controls.Element(name, parent, Vector2.Zero).At(0, Below - lower, corner: new Vector2(0.5f + (x / 1600), 0));
        Draw(seat, name);
        return seat.Transform;
    }

    /// <summary>Over the line in which makers type.</summary>
    static void AddLabels(SceneObject theatre)
    {
        theatre.Add(new TestAdsReferences { textAdLocationName = Write(112), textAdTypeName = Write(76) });

        Text Write(float y) => Controls.Element("label", theatre, Vector2.Zero).At(24, y, corner: Vector2.Zero)
            .Add(new Text { Size = 30, Colour = Controls.Milk, Alignment = new Vector2(0, 0.5f), TakesPointer = false, Enabled = false });
    }
}
