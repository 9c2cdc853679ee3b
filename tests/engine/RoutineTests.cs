namespace Tests;

public sealed class RoutineTests : FreshWorld
{
    readonly List<string> said = [];

    [Fact]
    public void A_routine_waits_for_time_conditions_and_other_routines()
    {
        Actor actor = new SceneObject("actor").Add<Actor>();
        bool open = false;
        Routine outer = actor.Run(Outer());
        Assert.Equal(["begins"], said);
        Wait(0.5f);
        Assert.Equal(["begins"], said);
        Wait(0.6f);
        Assert.Equal(["begins", "a second later"], said);
        open = true;
        Wait(0.1f);
        Assert.Equal(["begins", "a second later", "open", "inner done"], said);
        Assert.False(outer.IsRunning);

        IEnumerator<Wait> Outer()
        {
            said.Add("begins");
            yield return Engine.Wait.Seconds(1);
            said.Add("a second later");
            yield return Engine.Wait.Until(() => open);
            said.Add("open");
            yield return actor.Run(Inner());
            said.Add("inner done");
        }

        IEnumerator<Wait> Inner()
        {
            yield return Engine.Wait.NextFrame;
        }
    }

    [Theory]
    [InlineData("destroyed", false)]
    [InlineData("inactive", false)]
    [InlineData("component disabled", true)]
    public void A_routine_ends_with_its_object_but_not_with_a_disabled_component(string what, bool goesOn)
    {
        Actor actor = new SceneObject("actor").Add<Actor>();
        actor.Run(Count());
        Wait(0.1f);
        if (what == "destroyed") actor.Owner.Destroy();
        else if (what == "inactive") actor.Owner.SetActive(false);
        else actor.Enabled = false;
        World.Step(0.01f);
        int before = said.Count;
        if (what == "inactive") actor.Owner.SetActive(true);
        Wait(0.2f);
        Assert.Equal(goesOn, said.Count > before);

        IEnumerator<Wait> Count()
        {
            while (true)
            {
                said.Add("frame");
                yield return Engine.Wait.NextFrame;
            }
        }
    }

    sealed class Actor : Component;
}
