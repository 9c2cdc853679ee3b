using Mollips;
using Quillotar;

namespace Tests;

public sealed class CraftedItemTests : FreshKit
{
    static string Shelf => Path.Combine(Folders.Data, "CraftedItems");

    static CraftedItemsManager Items => CraftedItemsManager.Instance!;

    [Fact]
    public void A_picture_is_found_again_pixel_by_pixel_and_a_hat_on_its_head()
    {
        StartStore();
        Launch();
        Assert.Empty(Items.GetAllCraftedItems());
        Bitmap painted = Paint();
        Assert.Equal(0, Items.AddCraftedItem(Drawing(painted, TemplateType.Book), save: true));
        int hat = Items.AddCraftedItem(
            new CraftedHat { baseItemID = 3, hatOffset = new Vector3(0.12f, -0.3f, 0), itemTexture = Paint().Show() }, save: true);
        SavedData.SetInt("Hat_cat", hat);
        Assert.Equal(
            ["ItemBaseDrawing_2_ID_0_1.png", "ItemBaseHat_3_ID_1_(0.12, -0.30, 0.00).png"],
            Directory.GetFiles(Shelf).Select(Path.GetFileName).Order());

        Launch();
        CraftedDrawing drawing = Items.GetCraftedItemDrawing(0)!;
        Assert.Equal((2, -1, TemplateType.Book), (drawing.baseItemID, drawing.houseSpot, drawing.drawingTemplate));
        Assert.Equal(painted.Pixels.ToArray(), Bitmap.Of(drawing.GetItemSprite()!)!.Pixels.ToArray());
        CraftedHat worn = Assert.IsType<CraftedHat>(Items.GetCraftedItem(ItemType.Hat, 1));
        Assert.Equal((3, "cat", new Vector3(0.12f, -0.3f, 0)), (worn.baseItemID, worn.animalKey, worn.hatOffset));
        Assert.Equal(1, Items.GetFreeCraftedItemsCount(ItemType.Drawing, TemplateType.Book));
        Assert.Equal(0, Items.GetFreeCraftedItemsCount(ItemType.Drawing, TemplateType.Picture));
        Assert.Equal(0, Items.GetFreeCraftedItemsCount(ItemType.Hat, TemplateType.Picture));

        Assert.True(Items.DeleteCraftedItem(0));
        Assert.False(Items.DeleteCraftedItem(0));
        Assert.Single(Directory.GetFiles(Shelf));
    }

    [Fact]
    public void What_is_damaged_or_not_ours_is_left_out_and_left_alone()
    {
        string[] foreign =
        [
            "ItemBaseDrawing_2_ID_0_1.png.new", "ItemBaseDrawing_2_ID_x_1.png", "ItemBaseCurrency_2_ID_3_.png", "Item.png",
            "ItemBaseDrawing.png", "holiday.png",
        ];
        StartStore();
        Directory.CreateDirectory(Shelf);
        foreach (string name in (string[])[.. foreign, "ItemBaseDrawing_0_ID_5_0.png", "ItemBaseHat_1_ID_6_(1, 2).png"])
        {
            File.WriteAllText(Path.Combine(Shelf, name), "no picture");
        }

        Launch();
        Assert.Equal([5, 6], Items.craftedItems.Select(static item => item.itemID).Order());
        Assert.Null(Items.GetCraftedItemDrawing(5)!.GetItemSprite());
        Assert.Equal(2, Items.GetNewId());
        Assert.Equal(foreign.Length + 2, Directory.GetFiles(Shelf).Length);
    }

    [Fact]
    public void A_picture_that_finds_no_room_on_the_disk_is_kept_and_written_later()
    {
        StartStore();
        Launch();

        // A file in the folder's place refuses everything, as a full disk does.
        Directory.Delete(Shelf);
        File.WriteAllText(Shelf, "");
        Bitmap painted = Paint();
        int id = Items.AddCraftedItem(Drawing(painted, TemplateType.Picture), save: true);
        Assert.NotNull(Items.GetCraftedItemDrawing(id)!.GetItemSprite());
        File.Delete(Shelf);
        Save();
        Launch();
        Assert.Equal(painted.Pixels.ToArray(), Bitmap.Of(Items.GetCraftedItemDrawing(id)!.GetItemSprite()!)!.Pixels.ToArray());
    }

    static void Launch()
    {
        World.Reset();
        World.Build(static () => new SceneObject("crafted items").Add(new CraftedItemsManager { creatures = ["owl", "cat"] }));
    }

    static CraftedDrawing Drawing(Bitmap picture, TemplateType template) =>
        new() { baseItemID = 2, drawingTemplate = template, itemTexture = picture.Show() };

    static Bitmap Paint()
    {
        Bitmap picture = new(40, 30);
        for (int i = 0; i < picture.Pixels.Length; i++) picture.Pixels[i] = 0xFF000000 | (uint)(i * 7919);
        return picture;
    }
}
