using System.Runtime.CompilerServices;

namespace Tests;

public sealed class LifecycleTests : FreshWorld
{
    static readonly List<string> said = [];

    public LifecycleTests()
    {
        said.Clear();
        OrderTable.Set<Manager>(wake: -50, start: 10);
        OrderTable.Set<Late>(start: 20);
    }

    [Fact]
    public void Life_over_a_scene_change_follows_the_order_table()
    {
        Scenes.Register("first", () =>
        {
            new SceneObject("a").Add(new Item { Says = "item" });
            new SceneObject("b").Add(new Manager { Says = "manager" });
        });
        Scenes.Register("second", () => new SceneObject("c").Add(new Late { Says = "late" }));
        Scenes.Load("first");
        World.Step(0.01f);
        Assert.Equal("manager wakes, item wakes, item starts, manager starts, item updates, manager updates", string.Join(", ", said));

        said.Clear();
        Scenes.Load("second");
        World.Step(0.01f);
        Assert.Equal("item ends, manager ends, late wakes, late starts, late updates", string.Join(", ", said));
    }

    /// <summary>Else each scene would slow down those after it.</summary>
    [Fact]
    public void Nothing_of_a_scene_that_has_gone_is_kept()
    {
        Scenes.Register("crowd", () => new SceneObject("a").Add(new Item { Says = "item" }));
        Scenes.Register("calm", static () => { });
        WeakReference item = Visit();
        GC.Collect();
        Assert.False(item.IsAlive);

        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference Visit()
        {
            Scenes.Load("crowd");
            World.Step(0.01f);
            WeakReference found = new(Scenes.Find<Item>());
            Scenes.Load("calm");
            World.Step(0.01f);
            return found;
        }
    }

    [Fact]
    public void What_switches_itself_off_in_its_wake_starts_at_its_first_activation()
    {
        SceneObject window = new("window");
        window.Add(new Item { Says = "window", HidesInWake = true });
        World.Step(0.01f);
        Assert.Equal(["window wakes"], said);
        window.SetActive(true);
        World.Step(0.01f);
        Assert.Equal(["window wakes", "window starts", "window updates"], said);
    }

    [Fact]
    public void A_destroyed_object_is_present_until_the_end_of_the_frame_and_none_after()
    {
        SceneObject egg = new("egg");
        IDisposable asInterface = egg.Add(new Item { Says = "egg" });
        Item item = egg.Get<Item>()!;
        egg.Destroy();
        Assert.True(egg != null && item != null && asInterface.IsAlive());
        Assert.True(item.IsMarked());
        World.Step(0.01f);
        Assert.True(egg == null && item == null && !asInterface.IsAlive());
        Assert.Equal(["egg wakes", "egg ends"], said);
    }

    [Fact]
    public void A_template_has_woken_when_its_copy_returns_and_an_error_stops_only_its_own_callback()
    {
        Template template = new("pair", () =>
        {
            SceneObject pair = new("pair");
            pair.Add(new Item { Says = "broken", Fails = true });
            new SceneObject("child", pair).Add(new Manager { Says = "child" });
            return pair;
        });
        SceneObject copy = template.Copy(new Vector3(1, 2, 3));
        Assert.Equal(["child wakes", "broken wakes"], said);
        Assert.Equal(new Vector3(1, 2, 3), copy.Transform[0].Position);
    }

    class Item : Component, IDisposable
    {
        public required string Says { get; init; }
        public bool HidesInWake { get; init; }
        public bool Fails { get; init; }

        public void Dispose() { }

        protected override void Wake()
        {
            said.Add(Says + " wakes");
            if (HidesInWake) Owner.SetActive(false);
            if (Fails) throw new InvalidOperationException("on purpose");
        }

        protected override void Start() => said.Add(Says + " starts");

        protected override void Update() => said.Add(Says + " updates");

        protected override void OnDestroyed() => said.Add(Says + " ends");
    }

    sealed class Manager : Item;

    sealed class Late : Item;
}
