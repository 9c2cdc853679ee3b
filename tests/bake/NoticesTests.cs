using Bake;

namespace Tests;

public sealed class NoticesTests : IDisposable
{
    readonly string root = Directory.CreateTempSubdirectory("notices").FullName;

    public void Dispose() => Directory.Delete(root, recursive: true);

    [Fact]
    public void Each_library_is_named_and_brings_the_text_of_its_licence()
    {
        File.WriteAllText(Path.Combine(root, "MIT.txt"), "the text of MIT");
        string free = Package("free", "<license type='expression'>Unlicense OR MIT</license><copyright>Ann</copyright>");
        string own = Package("own", "<license type='file'>License.md</license>");
        File.WriteAllText(Path.Combine(own, "License.md"), "its own terms");
        string[] lines = Notices.Collect([own, free], root).Split(Environment.NewLine);
        Assert.Equal(["free: Unlicense OR MIT", "own: Bob", ""], lines[..3]);
        Assert.Equal(["Ann", "its own terms", "the text of MIT"], lines.Where(static line => line is "Ann" || line.Contains("te")));
    }

    [Fact]
    public void A_licence_whose_text_is_missing_stops_the_build()
    {
        string package = Package("new", "<license type='expression'>Apache-2.0</license>");
        Assert.Contains("Apache-2.0", Assert.Throws<BakeError>(() => Notices.Collect([package], root)).Message);
    }

    string Package(string name, string about)
    {
        string folder = Directory.CreateDirectory(Path.Combine(root, name)).FullName;
        File.WriteAllText(
            Path.Combine(folder, name + ".nuspec"),
            $"<package xmlns='http://schemas.microsoft.com/packaging/2013/05/nuspec.xsd'><metadata><id>{name}</id><version>1.0</version>"
                + $"<authors>Bob</authors>{about}</metadata></package>");
        return folder;
    }
}
