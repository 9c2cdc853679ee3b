using Mollips.Shows;
using Quillotar;

namespace Mollips.Showroom;

/// <summary>Shows of the little theatre, one after the other: all of them, or a single act with ever new stars.</summary>
static class ShowShowroom
{
    public static void Build() => Build(ShowTemplate.Template);

    public static void Build(Func<string, Act> act) => Build(new Template("show", () => ShowTemplate.Build(act(Programme.NextStar()))));

    static void Build(Template show)
    {
        Room.Build();
        Managers.Build();
        InterfaceTemplate.Build();
        new SceneObject("programme").Add(new Evening { Show = show });
    }

    sealed class Evening : Component
    {
        public required Template Show { get; init; }

        protected override void Start()
        {
            TestAdsController theatre = TestAdsController.instance!;
            theatre.test_ad_prefab = Show;
            theatre.SetCloseCallback(_ => theatre.ShowAd("video", "showroom"));
            theatre.ShowAd("video", "showroom");
        }
    }
}
