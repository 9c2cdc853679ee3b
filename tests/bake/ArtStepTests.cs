using System.IO.Compression;
using Bake;

namespace Tests;

/// <summary>Small drawings go through the baker, and the tests look at what the game would load.</summary>
public sealed class ArtStepTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("mollips-bake").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Every_top_level_group_is_a_sprite_at_its_place_in_the_drawing()
    {
        ArtIndex index = Bake("""
            <g id="back"><rect x="-50" y="-80" width="100" height="80" fill="#00f"/></g>
            <rect x="0" y="0" width="500" height="500" fill="#0f0"/>
            <g id="front" transform="translate(300 400)"><rect x="10" y="-30" width="20" height="10" fill="#f00"/></g>
            <g id="front.open" display="none"><circle cx="0" cy="0" r="10"/></g>
            <g id="at.sleep" transform="translate(30 -96)"/>
            """);
        ArtIndex.DrawingEntry drawing = Assert.Single(index.Drawings);
        Assert.Equal("toys/thing", drawing.Path);
        Assert.Equal(["back", "front", "front.open"], drawing.Sprites.Select(sprite => sprite.Name));
        Assert.Equal([false, false, true], drawing.Sprites.Select(sprite => sprite.IsHidden));

        // Two clear pixels of 200 a unit lie round it; up is positive.
        Assert.Equal(new Rect(-0.51f, -0.01f, 1.02f, 0.82f), drawing.Sprites[0].Place);
        Assert.Equal(new Rect(0.09f, 0.19f, 0.22f, 0.12f), drawing.Sprites[1].Place);
        Assert.Equal(new ArtIndex.MarkEntry("sleep", new Vector2(0.3f, 0.96f)), Assert.Single(drawing.Marks));
    }

    [Fact]
    public void Pixels_are_multiplied_by_alpha_and_begin_with_the_lowest_row()
    {
        ArtIndex index = Bake("""
            <g id="flag"><rect x="0" y="0" width="10" height="10" fill="#f00"/><rect x="0" y="10" width="10" height="10" fill="#0f0" opacity=".5"/></g>
            """);
        ArtIndex.SpriteEntry flag = index.Drawings[0].Sprites[0];
        Assert.Equal(0u, PixelAt(index, flag, 0, 0));
        Assert.Equal(0x80008000, PixelAt(index, flag, 12, 12));
        Assert.Equal(0xff0000ff, PixelAt(index, flag, 12, 32));
    }

    [Fact]
    public void What_is_covered_does_not_shine_through_at_the_edge_where_both_are_cut()
    {
        ArtIndex index = Bake("""
            <defs><clipPath id="end"><rect x="0" y="0" width="10.25" height="10"/></clipPath></defs>
            <g id="flag"><g clip-path="url(#end)"><path d="M0,0H20V10H0Z" fill="#f00"/><path d="M0,0H20V10H0Z" fill="#0f0"/></g></g>
            """);
        Assert.Equal(0x80008000, PixelAt(index, index.Drawings[0].Sprites[0], 22, 12));
    }

    [Fact]
    public void Tiles_get_textures_of_their_own_and_hard_edges_go_on_beyond_the_sprite()
    {
        ArtIndex index = Bake("""
            <g id="wall" data-edge="repeats"><rect x="0" y="0" width="46" height="100" fill="#f00"/><circle cx="20" cy="50" r="9" fill="#ff0"/></g>
            <g id="slab" data-edge="hard"><rect x="0" y="0" width="40" height="10" fill="#00f"/><circle cx="20" cy="5" r="4" fill="#ff0"/></g>
            """);
        ArtIndex.SpriteEntry wall = index.Drawings[0].Sprites[0], slab = index.Drawings[0].Sprites[1];
        ArtIndex.TextureEntry tile = index.Textures[wall.Texture];
        Assert.Equal((92, 200, true), (tile.Width, tile.Height, tile.Repeats));
        Assert.Equal(new Rect(0, -1, 0.46f, 1), wall.Place);
        Assert.Equal(new Rect(0, -0.1f, 0.4f, 0.1f), slab.Place);
        Assert.Equal(0xffff0000, PixelAt(index, slab, -3, 22));
    }

    [Fact]
    public void Soft_pictures_take_few_pixels_and_equal_ones_share_them()
    {
        ArtIndex index = Bake("""
            <defs><radialGradient id="soft"><stop offset="0" stop-color="#fff"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient></defs>
            <g id="glow"><circle cx="0" cy="0" r="200" fill="url(#soft)"/></g>
            <g id="wheel"><path d="M0,0L50,10L20,50Z"/></g>
            <g id="wheel-2"><path d="M100,0L150,10L120,50Z"/></g>
            """);
        ArtIndex.SpriteEntry[] sprites = index.Drawings[0].Sprites;
        Assert.InRange(sprites[0].Area.Width * Texture.PageSize, 20, 210);
        Assert.InRange(sprites[0].Place.Width, 4, 4.4f);
        Assert.Equal(sprites[1].Area, sprites[2].Area);
        Assert.Equal(sprites[1].Place.X + 1, sprites[2].Place.X, 0.001f);
    }

    [Fact]
    public void What_is_there_twice_is_drawn_once()
    {
        ArtIndex index = Bake("""
            <g id="arm-l" display="none"><rect x="-30" y="0" width="20" height="10" fill="#f00"/></g>
            <g id="arm-r"><use href="#arm-l" transform="scale(-1 1)"/></g>
            """);
        Assert.Equal(new Rect(0.09f, -0.11f, 0.22f, 0.12f), index.Drawings[0].Sprites[1].Place);
    }

    [Theory]
    [InlineData("""<g id="a"><text>no</text></g>""", "group 'a': <text> cannot be drawn")]
    [InlineData("""<g id="a"><g><path d="M0,0H9V9Z" filter="url(#a)"/></g></g>""", "group 'a': the attribute filter cannot be drawn")]
    [InlineData("""<g id="a"><path d="M0,0H9V9Z" fill="url(#gold)"/></g>""", "group 'a': there is no 'gold' in this file")]
    [InlineData("""<g id="a"><use href="#b"/></g>""", "group 'a': there is no 'b' in this file")]
    [InlineData("""<g id="a"><path d="M0,0H9V9Z" fill="none"/></g>""", "group 'a': it shows nothing")]
    [InlineData("""<g id="a"><path d="M0,0H9V9Z"/></g><g id="a"/>""", "group 'a': the name 'a' is there twice")]
    [InlineData("""<g id="a"><path d="M0,0Hx9V9Z" fill="#12"/></g>""", "group 'a': it")]
    [InlineData("""<g id="at.bed"/>""", "group 'at.bed': a mark needs transform=\"translate(x y)\"")]
    [InlineData("""<g id="a">""", "")]
    public void A_fault_names_file_line_group_and_reason(string content, string reason)
    {
        AggregateException faults = Assert.Throws<AggregateException>(() => Bake(content));
        Assert.StartsWith($"{DrawingFile}(2): error BAKE: {reason}", Assert.Single(faults.InnerExceptions).ToString());
    }

    string DrawingFile => Path.Combine(folder, "assets", "art", "toys", "thing.svg");

    ArtIndex Bake(string content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(DrawingFile)!);
        File.WriteAllText(DrawingFile, $"<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 100 100\">\n{content}</svg>");
        new ArtStep().Run(Path.Combine(folder, "assets"), folder);
        return ArtIndex.Read(File.OpenRead(Path.Combine(folder, ArtIndex.FileName)));
    }

    /// <summary>Counted from the sprite's lower left corner.</summary>
    uint PixelAt(ArtIndex index, ArtIndex.SpriteEntry sprite, int x, int y)
    {
        ArtIndex.TextureEntry texture = index.Textures[sprite.Texture];
        int column = (int)(sprite.Area.X * texture.Width) + x, row = (int)(sprite.Area.Y * texture.Height) + y;
        using ZLibStream file = new(File.OpenRead(Path.Combine(folder, texture.File)), CompressionMode.Decompress);
        byte[] pixels = new byte[texture.Width * texture.Height * 4];
        file.ReadExactly(pixels);
        return BitConverter.ToUInt32(pixels, ((row * texture.Width) + column) * 4);
    }
}
