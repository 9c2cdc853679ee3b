using System.Globalization;
using System.Text.RegularExpressions;
using Quillotar;

namespace Mollips;

/// <summary>
/// Keeps all pictures that the player has made, each in a PNG file whose name says what it is. At the start only the names are read.
/// </summary>
public sealed partial class CraftedItemsManager : Component
{
    /// <summary>With the key of a creature behind it: the number of the hat that it wears, or -1.</summary>
    public const string HatKey = "Hat_";

    /// <summary>Keys of all creatures that can wear a hat.</summary>
    public IReadOnlyList<string> creatures = [];

    /// <summary>In the order in which they were found and made.</summary>
    public List<CraftedItemBase> craftedItems = [];

    /// <summary>Made, but not on the disk yet, as it was full.</summary>
    readonly List<CraftedItemBase> unsaved = [];

    public static CraftedItemsManager? Instance { get => field.Living(); private set; }

    static string Folder => Path.Combine(Folders.Data, "CraftedItems");

    /// <summary>None when the file is missing or damaged.</summary>
    public static Texture? LoadTexture(string path)
    {
        if (path == "" || !File.Exists(path)) return null;
        try
        {
            return Bitmap.FromPng(File.ReadAllBytes(path)) is { } picture ? Drop(ClearEdge(picture).Show()) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Exception(e, path, "reading a picture");
            return null;
        }
    }

    /// <param name="save">True for a new one: it gets its number and its file.</param>
    /// <returns>Its number.</returns>
    public int AddCraftedItem(CraftedItemBase item, bool save)
    {
        if (save)
        {
            item.itemID = GetNewId();
            if (item.itemTexture is { Bitmap: { } picture } texture) ClearEdge(picture).Show(texture);
            SaveCraftedItem(item);
        }

        craftedItems.Add(item);
        return item.itemID;
    }

    public int GetNewId()
    {
        int id = craftedItems.Count;
        while (IsIdOccupied(id)) id++;
        return id;
    }

    /// <returns>Whether there was one.</returns>
    public bool DeleteCraftedItem(int itemID)
    {
        List<CraftedItemBase> gone = craftedItems.FindAll(item => item.itemID == itemID);
        foreach (CraftedItemBase item in gone)
        {
            craftedItems.Remove(item);
            unsaved.Remove(item);
            try { item.DeleteItemTexture(); }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Exception(e, item.texturePath, "deleting a picture"); }
        }

        return gone.Count > 0;
    }

    public CraftedDrawing? GetCraftedItemDrawing(int itemID) => GetCraftedItem(ItemType.Drawing, itemID) as CraftedDrawing;

    public CraftedItemBase? GetCraftedItem(ItemType type, int itemID) =>
        craftedItems.Find(item => item.type == type && item.itemID == itemID);

    public CraftedItemBase? GetCraftedItem(int itemID) => craftedItems.Find(item => item.itemID == itemID);

    /// <summary>The list itself.</summary>
    public List<CraftedItemBase> GetAllCraftedItems() => craftedItems;

    public List<CraftedItemBase> GetAllCraftedItemsOfType(ItemType type) =>
        craftedItems.FindAll(item => type is ItemType.Hat or ItemType.Drawing && item.type == type);

    public int GetFreeCraftedItemsCount(ItemType itemType, TemplateType templateType) =>
        GetAllFreeCraftedItems(itemType, templateType).Count;

    /// <summary>Hats that nobody wears, whatever the template, or drawings of this template that hang nowhere.</summary>
    public List<CraftedItemBase> GetAllFreeCraftedItems(ItemType itemType, TemplateType templateType) => craftedItems.FindAll(item =>
        item.type == itemType && item switch
        {
            CraftedHat hat => string.IsNullOrWhiteSpace(hat.animalKey),
            CraftedDrawing drawing => drawing.houseSpot < 0 && drawing.drawingTemplate == templateType,
            _ => false,
        });

    /// <summary>For a story that needs a picture when the player gave none.</summary>
    /// <returns>Its number.</returns>
    public int CreateDefaultDrawing()
    {
        CraftedDrawing drawing = new();
        if (Resources.Sprite("house/drawing/rainbow") is { } model && Bitmap.Of(model) is { } copy) drawing.SetItemTexture(copy.Show());
        return AddCraftedItem(drawing, save: true);
    }

    protected override void Wake()
    {
        if (!this.StaysAsOnlyOne(Instance)) return;
        Instance = this;
        SavedData.Saving += SaveAgain;
        try
        {
            if (!Directory.Exists(Folder))
            {
                Log.Info("create new crated items folder");
                Directory.CreateDirectory(Folder);
            }

            Dictionary<int, string> wearers = FindWearers();
            foreach (string path in Directory.EnumerateFiles(Folder, "Item*")) TryAdd(path, wearers);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Exception(e, Folder, "looking for pictures");
        }
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) SavedData.Saving -= SaveAgain;
    }

    /// <summary>Clears its outermost pixels: its edge is smooth then, even when a story tilts it.</summary>
    static Bitmap ClearEdge(Bitmap picture)
    {
        picture.Row(0).Clear();
        picture.Row(picture.Height - 1).Clear();
        for (int y = 0; y < picture.Height; y++) picture.Row(y)[0] = picture.Row(y)[^1] = 0;
        return picture;
    }

    static Texture Drop(Texture texture)
    {
        texture.Bitmap = null;
        return texture;
    }

    static string NameOf(CraftedItemBase item)
    {
        (string kind, string extra) = item switch
        {
            CraftedHat { hatOffset: var at } => ("Hat", string.Create(CultureInfo.InvariantCulture, $"({at.X:0.00}, {at.Y:0.00}, {at.Z:0.00})")),
            CraftedDrawing drawing => ("Drawing", ((int)drawing.drawingTemplate).ToString(CultureInfo.InvariantCulture)),
            _ => ("Default", ""),
        };
        return $"ItemBase{kind}_{item.baseItemID}_ID_{item.itemID}_{extra}.png";
    }

    /// <summary>Writes its picture, whose pixels code can't change from then on. While the disk is full, every later save tries again.</summary>
    void SaveCraftedItem(CraftedItemBase item)
    {
        if (item.itemTexture?.Bitmap is not { } picture) return;
        string path = Path.Combine(Folder, NameOf(item));
        unsaved.Remove(item);
        try
        {
            Directory.CreateDirectory(Folder);
            Files.Write(path, picture.ToPng());
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Exception(e, path, "saving a picture");
            unsaved.Add(item);
            return;
        }

        item.texturePath = path;
        Drop(item.itemTexture);
        Log.Info("Saved image " + path);
    }

    bool IsIdOccupied(int itemID) => craftedItems.Exists(item => item.itemID == itemID);

    /// <summary>The creatures by the hats that they wear. A hat has one wearer.</summary>
    Dictionary<int, string> FindWearers()
    {
        Dictionary<int, string> wearers = [];
        foreach (string creature in creatures)
        {
            if (SavedData.ReadInt(HatKey + creature, -1) is not -1 and int hat) wearers.TryAdd(hat, creature);
        }

        return wearers;
    }

    [GeneratedRegex(@"ItemBase(?<kind>Hat|Drawing)_(?<model>\d+)_ID_(?<id>\d+)_(?<extra>[^_]*)\.png$")]
    private static partial Regex FileName();

    /// <summary>What has another name than ours stays where it is and is left out.</summary>
    void TryAdd(string path, Dictionary<int, string> wearers)
    {
        if (FileName().Match(Path.GetFileName(path)) is not { Success: true, Groups: var parts }) return;
        if (!int.TryParse(parts["id"].ValueSpan, CultureInfo.InvariantCulture, out int id) || IsIdOccupied(id)) return;
        _ = int.TryParse(parts["model"].ValueSpan, CultureInfo.InvariantCulture, out int model);
        string extra = parts["extra"].Value;
        CraftedItemBase item = parts["kind"].Value == "Hat"
            ? new CraftedHat { animalKey = wearers.GetValueOrDefault(id, ""), hatOffset = ReadOffset(extra) }
            : new CraftedDrawing { drawingTemplate = ReadTemplate(extra) };
        (item.baseItemID, item.itemID, item.texturePath) = (model, id, path);
        AddCraftedItem(item, save: false);
    }

    static Vector3 ReadOffset(string text)
    {
        Span<float> offset = stackalloc float[3];
        return SavedDataHelper.TryReadPlace(text, offset) ? new Vector3(offset) : default;
    }

    static TemplateType ReadTemplate(string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? (TemplateType)number : TemplateType.Picture;

    void SaveAgain()
    {
        foreach (CraftedItemBase item in unsaved.ToArray()) SaveCraftedItem(item);
    }
}
