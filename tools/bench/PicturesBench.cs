using Engine;

namespace Bench;

/// <summary>All pictures lie on the graphics card from the first seconds on, and small computers must have room for them.</summary>
static class PicturesBench
{
    const int Limit = 640;

    public static Measurement Size()
    {
        ArtIndex index = ArtIndex.Read(File.OpenRead(Path.Combine(Resources.Folder, "art", ArtIndex.FileName)));

        // The smaller copies of a picture add a third.
        long size = index.Textures.Sum(static texture => texture.Width * texture.Height * 4L * 4 / 3) >> 20;
        return new Measurement($"{size} MB on the graphics card", $"at most {Limit} MB", size <= Limit);
    }
}
