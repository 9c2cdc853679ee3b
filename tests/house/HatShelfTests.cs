using Mollips;
using Quillotar;
using static Mollips.AnimalManager;

namespace Tests;

/// <summary>A child hands out hats from the shelf in the house.</summary>
public sealed class HatShelfTests : HouseVisit
{
    public HatShelfTests()
    {
        Own(6, ("cat", AnimalStage.Adult), ("bunny", AnimalStage.Adult), ("owl", AnimalStage.Kid));
        SavedData.SetString("Unlocked_Minigames", "||1;0");
    }

    static HatShelfUI Shelf => Scenes.Find<CanvasReferences>()!.Owner.GetInChildren<HatShelfUI>()!;

    static MovingUIInventoryItem[] Row => [.. Shelf.itemsHolder.Owner.GetAllInChildren<MovingUIInventoryItem>()];

    [Fact]
    public void A_hat_goes_from_the_shelf_to_one_head_and_another_and_back()
    {
        OpenShelf(hats: 2);
        CraftedHat latest = Hat(1), other = Hat(0);
        Drag(At(Row[0]), Under("cat"));
        Wait(0.5f);
        Assert.Equal((latest, 1, 1), (Head("cat").hatItem, Row.Length, SavedData.GetInt("Hat_cat", -1)));

        // Beside all heads it flies home.
        Drag(At(Row[0]), new Vector2(1400, 300));
        Wait(0.5f);
        Assert.True(Row[0].itemImage.Enabled);
        Assert.Equal("", other.animalKey);

        // Another hat takes the place of the first, which is on the shelf again.
        Drag(At(Row[0]), Under("cat"));
        Wait(0.5f);
        Assert.Equal((other, "", 1), (Head("cat").hatItem, latest.animalKey, Row.Length));

        // From head to head, and home.
        Drag(Worn("cat"), Under("bunny"));
        Wait(0.5f);
        Assert.Equal((null, other), (Head("cat").hatItem, Head("bunny").hatItem));
        Drag(Worn("bunny"), new Vector2(1400, 300));
        Wait(0.5f);
        Assert.Equal((null, -1, 2), (Head("bunny").hatItem, SavedData.GetInt("Hat_bunny", 0), Row.Length));
        Assert.Empty(Errors);
    }

    /// <summary>In a high window it hangs far above the finger.</summary>
    [Fact]
    public void A_finger_on_a_head_puts_the_hat_there()
    {
        Screen.Resize(600, 900);
        OpenShelf(hats: 1);
        Drag(At(Row[0]), OnScreen(Head("cat").GetPosition()));
        Wait(0.5f);
        Assert.Equal(Hat(0), Head("cat").hatItem);
    }

    [Fact]
    public void Two_fingers_bring_two_hats_also_to_somebody_who_has_just_grown_up()
    {
        OpenShelf(hats: 2);
        AnimalManager.Instance!.GrowAnimal("owl");
        Wait(2);
        Stand("cat", -3);
        Stand("owl", 5);
        Carry(At(Row[0]), Under("cat"));
        Carry(At(Row[1]), Under("owl"), finger: 2);
        Assert.Equal(3, House.slotHints.Count(static hint => hint.IsHintActive()));
        Input.Ended(1, Under("cat"));
        Wait(0.1f);
        Assert.True(HouseHatsController.Instance!.isDragged);
        Input.Ended(2, Under("owl"));
        Wait(0.1f);
        Assert.Equal((Hat(1), Hat(0)), (Head("cat").hatItem, Head("owl").hatItem));
        Assert.DoesNotContain(House.slotHints, static hint => hint.IsHintActive());
        Assert.Empty(Errors);
    }

    [Fact]
    public void Thumb_and_forefinger_take_a_hat_off_and_it_does_not_stay_in_the_air()
    {
        OpenShelf(hats: 1);
        Drag(At(Row[0]), Under("cat"));
        Wait(0.5f);
        Vector2 worn = Worn("cat"), apart = new(10, 10);
        Input.Began(1, worn);
        Input.Began(2, worn + apart);
        Carry(worn, Under("bunny"), isDown: true);
        Input.Ended(1, Under("bunny"));
        Input.Ended(2, worn + apart);
        Wait(0.5f);
        Assert.Equal(Hat(0), Head("bunny").hatItem);
    }

    [Fact]
    public void While_hats_are_handed_out_nothing_else_calls()
    {
        OpenShelf(hats: 1);
        List<ItemHint> hints = [];
        Scenes.FindAll(hints);
        Assert.NotEmpty(hints);
        Assert.DoesNotContain(hints, static hint => hint.IsShown);
        Shelf.Close();
        Wait(1);
        Assert.Contains(hints, static hint => hint.IsShown);
    }

    [Fact]
    public void A_hat_at_the_edge_of_the_screen_takes_the_view_along_to_a_sleeper_who_sleeps_on()
    {
        OpenShelf(hats: 1);
        Creature("cat").SetNeedValue(ANIMAL_NEEDS.ENERGY, 50);
        Assert.True(Hands.Carry(Creature("cat"), static () => Scenes.Find<Bed>()!.Transform.Position + Vector3.UnitY));
        WaitFor(static () => Creature("cat").bodyState == GrownAnimal.ANIMAL_BODY_STATE.Sleeping);
        LookAt(6);
        Vector2 edge = new(60, 400);
        Carry(At(Row[0]), edge);
        WaitFor(static () => OnScreen(Head("cat").GetPosition()).X > 600, atMost: 3);
        Carry(edge, Under("cat"), isDown: true);
        Input.Ended(1, Under("cat"));
        Wait(1);
        Assert.Equal((Hat(0), GrownAnimal.ANIMAL_BODY_STATE.Sleeping), (Head("cat").hatItem, Creature("cat").bodyState));
    }

    [Fact]
    public void Who_has_no_hat_yet_is_taken_to_where_hats_are_made()
    {
        Enter();
        LookAt(HousePlan.HatLedge.X);
        Tap(OnScreen(Scenes.Find<HatLedge>()!.Transform.Position + Vector3.UnitY));
        WaitFor(static () => Scenes.ActiveName == "HatDecoration");
    }

    /// <summary>Of that many hats, with two adults in front of it.</summary>
    static void OpenShelf(int hats)
    {
        Enter();
        for (int i = 0; i < hats; i++)
        {
            CraftedItemsManager.Instance!.AddCraftedItem(new CraftedHat { itemTexture = new Bitmap(256, 256).Show() }, save: true);
        }

        LookAt(HousePlan.HatLedge.X);
        Tap(OnScreen(Scenes.Find<HatLedge>()!.Transform.Position + Vector3.UnitY));
        Wait(1);
        Stand("cat", -3);
        Stand("bunny", 2);
    }

    static void Stand(string key, float aside)
    {
        Creature(key).GetInterrupted(instant: true, null);
        Creature(key).Transform.Position = new Vector3(HousePlan.HatLedge.X + aside, Floor.HeightAt(-4), -4);
    }

    static HatController Head(string key) => Creature(key).Get<HatController>()!;

    static CraftedHat Hat(int id) => (CraftedHat)CraftedItemsManager.Instance!.GetCraftedItem(ItemType.Hat, id)!;

    static Vector2 At(MovingUIInventoryItem item) => OnScreen(item.Transform.Position);

    /// <summary>What is dragged hangs a little above the finger.</summary>
    static Vector2 Under(string key) => OnScreen(Head(key).GetPosition()) - new Vector2(0, 72);

    static Vector2 Worn(string key) => OnScreen(Head(key).meshRend.Transform.Position);
}
