using Mollips;

namespace Tests;

public sealed class BathTests : PlaygroundVisit
{
    const float Place = -44, Depth = -2;

    readonly Bath bath;

    public BathTests()
    {
        HousePlan.Piece piece = Array.Find(HousePlan.Furniture, static piece => piece.Drawing == "bath");
        bath = (Bath)(piece with { X = Place, Z = Depth }).Place();
    }

    [Fact]
    public void A_tap_runs_the_shower_for_a_while_also_when_nobody_bathes()
    {
        Wait(0.1f);
        bath.OnClickStart(Vector3.Zero);
        bath.OnClickEnd(Vector3.Zero);
        Wait(3.8f);
        Assert.True(bath.showerActive && bath.particleSystem.IsPlaying);
        Wait(0.4f);
        Assert.False(bath.showerActive || bath.particleSystem.IsPlaying);
    }

    [Fact]
    public void Whoever_is_scrubbed_stays_and_gets_foam_and_the_sponge_goes_home_when_the_bather_is_taken_out()
    {
        Wait(0.1f);
        Vector3 home = bath.sponge.Transform.Position;
        Adult cat = Bathe();
        Vector3 finger = OnScreen(bath.spongeInteractionCollider.WorldBounds.Centre).At(0);
        bath.sponge.OnDragStart(finger);
        Wait(7);
        Assert.Equal(bath, cat.interactingItem);
        Assert.InRange(cat.foamController.GetFoamTime(), 2.4f, 2.5f);
        cat.OnDragStart(FingerOn(cat));
        bath.sponge.OnDragEnd(finger);
        Wait(2);
        Assert.False(bath.IsItemInUse || bath.sponge.collider.Enabled);
        Assert.InRange(Vector3.Distance(home, bath.sponge.Transform.Position), 0, 0.01f);
    }

    [Fact]
    public void Whoever_was_scrubbed_comes_out_full_of_foam_and_shakes_it_off()
    {
        Wait(0.1f);
        Adult cat = Bathe();
        Vector3 finger = OnScreen(bath.spongeInteractionCollider.WorldBounds.Centre).At(0);
        bath.sponge.OnDragStart(finger);
        Wait(2);
        bath.sponge.OnDragEnd(finger);
        WaitFor(() => cat.skeletonAnimation.Skeleton.State.Current((int)AnimationTrack.TrackBody)?.AnimationName == "reactions/bodyFrontWin05", atMost: 8);
        Assert.InRange(cat.foamController.GetFoamTime(), 1, 2);
        WaitFor(() => !bath.IsItemInUse, atMost: 4);
        Assert.InRange(cat.foamController.GetFoamTime(), 0, 0.2f);
    }

    [Fact]
    public void The_duck_joins_whoever_bathes_and_leaves_with_them()
    {
        Wait(0.1f);
        Vector3 home = bath.duck.Transform.Position;
        Bathe();
        bath.duck.OnClickEnd(Vector3.Zero);
        Wait(1);
        Assert.NotEqual(home, bath.duck.Transform.Position);
        WaitFor(() => !bath.IsItemInUse, atMost: 15);
        Wait(1);
        Assert.InRange(Vector3.Distance(home, bath.duck.Transform.Position), 0, 0.01f);
    }

    Adult Bathe()
    {
        Adult cat = Add<Adult>("cat", Place - 3, Depth - 3);
        Wait(0.1f);
        Vector3 finger = FingerOn(cat), goal = OnScreen(bath.Transform.Position + Vector3.UnitY).At(0);
        cat.OnDragStart(finger);
        for (int i = 0; i <= 30; i++)
        {
            cat.OnDragContinue(Vector3.Lerp(finger, goal, MathF.Min(i / 20f, 1)), TouchPhase.Moved);
            World.Step(1f / 30);
        }

        cat.OnDragEnd(goal);
        WaitFor(() => bath.sponge.isEnabled, atMost: 3);
        Wait(0.5f);
        return cat;
    }
}
