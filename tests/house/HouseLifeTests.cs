using Mollips.Showroom;
using static Mollips.AnimalManager;

namespace Tests;

public sealed class HouseLifeTests : HouseVisit
{
    [Fact]
    public void Four_creatures_live_in_the_house_for_an_hour()
    {
        List<string> complaints = [];
        Log.Written += Note;
        Own(6, ("cat", AnimalStage.Adult), ("bunny", AnimalStage.Adult), ("owl", AnimalStage.Adult), ("dragon", AnimalStage.Kid));
        Enter();
        LifeWatch watch = new SceneObject("watch").Add<LifeWatch>();
        foreach (string key in (string[])["cat", "bunny", "owl", "dragon"]) watch.Add(Creature(key));
        Wait(3600);
        Log.Written -= Note;
        Assert.Null(watch.Complaint);
        Assert.Equal([], complaints.Distinct());

        void Note(string text, string trace, LogKind kind)
        {
            if (kind != LogKind.Log) complaints.Add(text);
        }
    }
}
