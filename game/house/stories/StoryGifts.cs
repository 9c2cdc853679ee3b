namespace Mollips;

/// <summary>What the player has made and gives for a story: a picture that is hung up, a hat that somebody wears.</summary>
public sealed class StoryGifts(StoryStage stage)
{
    const int None = -1;

    /// <summary>Their numbers, one for each thing that the story asks for; -1 where there is none.</summary>
    readonly List<int> drawingIds = [];

    /// <summary>How many drawings a story asks for.</summary>
    public static int CountDrawings(StoryTimeScriptableObject? story) =>
        CraftedParts(story).Count(static part => part.Kind == ItemType.Drawing);

    /// <summary>Whether the player has something free for each thing that the story asks for.</summary>
    public static bool CanGive(StoryTimeScriptableObject story) => CraftedParts(story).All(
        static part => CraftedItemsManager.Instance?.GetFreeCraftedItemsCount(part.Kind, part.Template) > 0);

    /// <returns>False for one that is given already.</returns>
    public bool Add(int id)
    {
        if (drawingIds.Contains(id)) return false;
        drawingIds.Add(id);
        return true;
    }

    public void Clear() => drawingIds.Clear();

    /// <summary>Chooses any free thing of each kind that the story asks for.</summary>
    public void Choose(StoryTimeScriptableObject story)
    {
        Clear();
        foreach ((ItemType kind, TemplateType template, _) in CraftedParts(story))
        {
            List<int> free = [.. (CraftedItemsManager.Instance?.GetAllFreeCraftedItems(kind, template) ?? [])
                .Select(static item => item.itemID).Except(drawingIds)];
            drawingIds.Add(free.Count > 0 ? Chance.Pick(free) : None);
        }
    }

    /// <returns>Its number; -1 when the player has given nothing there.</returns>
    public int GivenAt(int index) => index >= 0 && index < drawingIds.Count ? drawingIds[index] : None;

    /// <summary>A drawing that the player has given, as a thing in the house. Who has none yet gets a first one, and keeps it.</summary>
    public SceneObject InstantiateFakePicture(Vector3 position, Vector3 rotation, int index)
    {
        const float Height = 1.8f;
        SceneObject picture = stage.SpawnObject(null, position, rotation, Vector3.One);
        if (CraftedItemsManager.Instance is not { } items) return picture;
        int id = GivenAt(index);
        if (items.GetCraftedItemDrawing(id) is null)
        {
            id = items.CreateDefaultDrawing();
            while (drawingIds.Count <= index) drawingIds.Add(None);
            drawingIds[index] = id;
        }

        SceneObject image = items.GetCraftedItemDrawing(id)!.CreateItemImageObject();
        image.Transform.SetParent(picture.Transform, keepWorld: false);

        // However many pixels it has.
        if (image.Get<SpriteRenderer>()?.Sprite is { } sprite) image.Transform.LocalScale = new Vector3(Height / sprite.Size.Y);
        return picture;
    }

    /// <summary>A hat leaves the head that wears it; what is used up is gone.</summary>
    public void Consume(StoryTimeScriptableObject? story)
    {
        int index = 0;
        foreach ((ItemType kind, _, bool isUsedUp) in CraftedParts(story))
        {
            int id = GivenAt(index++);
            if (id == None || CraftedItemsManager.Instance is not { } items) continue;
            if (kind == ItemType.Hat && items.GetCraftedItem(ItemType.Hat, id) is CraftedHat hat) HatController.TakeOff(hat);
            if (isUsedUp) items.DeleteCraftedItem(id);
        }

        Clear();
    }

    /// <summary>The things that a story asks for, in order, and whether they are used up.</summary>
    static IEnumerable<(ItemType Kind, TemplateType Template, bool IsUsedUp)> CraftedParts(StoryTimeScriptableObject? story)
    {
        foreach (StoryTimePriceRequirement part in story?.price ?? [])
        {
            if (part.type == StoryTimePriceRequirementType.CraftedItem) yield return part.ReadCraftedItem();
        }
    }
}
