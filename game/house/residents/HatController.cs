using Quillotar;

namespace Mollips;

/// <summary>The hat on a creature's head. It is there again the next day.</summary>
public sealed class HatController : Component
{
    const int None = -1;

    public string animalKey = "";

    /// <summary>Shows the hat.</summary>
    public required MeshRenderer meshRend;

    /// <summary>Where a mark shows while a hat is dragged, and where it can be dropped.</summary>
    public required Transform hintObject;

    public CraftedHat? hatItem;

    /// <summary>Shows while a hat is dragged.</summary>
    SlotHint? hint;

    /// <summary>Its wearer is in the house to be seen, not in a machine.</summary>
    public bool IsSeen => Get<GrownAnimal>() is not { skeletonAnimation.Enabled: false };

    /// <summary>Whoever wears it has a bare head from now on.</summary>
    public static void TakeOff(CraftedHat hat)
    {
        if (hat.animalKey == "") return;
        if (HouseController.Instance?.GetAnimalObject(hat.animalKey)?.Get<HatController>() is { } wearer && wearer.hatItem == hat)
        {
            wearer.SetHat(null);
            return;
        }

        SavedData.SetInt(CraftedItemsManager.HatKey + hat.animalKey, None);
        hat.animalKey = "";
    }

    /// <summary>Puts a hat on instead of the present one. Nobody else wears it any longer.</summary>
    public void SetHat(CraftedHat? hat)
    {
        hatItem?.animalKey = "";
        hatItem = hat;
        if (hat is not null)
        {
            if (hat.animalKey != animalKey) TakeOff(hat);
            hat.animalKey = animalKey;
        }

        SavedData.SetInt(CraftedItemsManager.HatKey + animalKey, hat?.itemID ?? None);
        ShowHat();
    }

    public void ShowHat()
    {
        // A picture 512 pixels wide is so wide on a head.
        const float Size = 7.66f / 512, Depth = -0.001f;
        Texture? texture = hatItem?.GetItemTexture();
        meshRend.Owner.SetActive(texture is not null);
        if (texture is null) return;
        meshRend.Material.SetTexture("_MainTex", texture);
        meshRend.Transform.LocalScale = new Vector3(texture.Width * Size, texture.Height * Size, 0);
        meshRend.Transform.LocalPosition = hatItem!.hatOffset with { Z = Depth };
    }

    public void HideHat() => meshRend.Owner.SetActive(false);

    public Vector3 GetPosition() => hintObject.Position;

    public void OnDragStart()
    {
        if (hint is not null || HouseController.Instance is not { } house) return;
        hint = house.GetItemHint();
        hint.ShowHint(hintObject, null, null);
    }

    /// <summary>Its wearer stands still and looks at a hat that is dragged.</summary>
    /// <param name="isNext">Here the hat would land.</param>
    public void Await(Vector3 hat, bool isNext)
    {
        hint?.Beckon(isNext);
        Get<GrownAnimal>()?.Notice(hat);
    }

    public void OnDragEnd()
    {
        if (hint is null) return;
        hint = null;
        HouseController.Instance?.HideHints(hintObject);
    }

    protected override void Start()
    {
        LoadHat();
        ShowHat();
    }

    void LoadHat()
    {
        int id = SavedData.ReadInt(CraftedItemsManager.HatKey + animalKey, None);
        if (id >= 0 && CraftedItemsManager.Instance?.GetCraftedItem(ItemType.Hat, id) is CraftedHat hat) SetHat(hat);
    }
}
