namespace Tests;

public sealed class SkeletonPoseTests
{
    [Theory]
    [InlineData("animals/cat", "movement/bodyRightWalk01", 0.3f, "foot-l", 0.804f, -0.594f, 0.594f, 0.804f, -10.506f, 43.369f)]
    [InlineData("animals/cat", "movement/bodyRightWalk01", 0.3f, "ear-r", 0.897f, 0.076f, -0.083f, 0.981f, 46.468f, 163.966f)]
    [InlineData("animals/cat", "movement/bodyLeftRun01", 0.2f, "tail-tip", -0.998f, -0.068f, -0.068f, 0.998f, 62.534f, 92.299f)]
    [InlineData("animals/cat", "movement/bodyLeftRun01", 0.2f, "eye-r", 0.900f, 0.028f, -0.031f, 1.000f, -69.557f, 146.479f)]
    [InlineData("animals/cat baby", "food/bodyFrontEat01", 0.77f, "arm-l", -0.750f, -0.018f, 0.018f, -0.750f, -44.893f, 31.766f)]
    [InlineData("animals/cat baby", "food/bodyFrontEat01", 0.77f, "tuft", 0.998f, -0.057f, 0.057f, 0.998f, 6.562f, 177.622f)]
    [InlineData("animals/cat baby", "sleep/bodyLeftSleep01", 1.9f, "paw-r", -0.940f, 0.342f, 0.342f, 0.940f, -44.686f, 46.847f)]
    [InlineData("animals/cat", "storytime/bodyBackSwing01", 0.4f, "tail", 1.000f, 0.000f, 0f, 1.000f, -45.488f, 33.354f)]
    [InlineData("eggs/cat egg", "egg/hatchIn01", 0.31f, "tuft", 1.064f, 0f, 0f, 0.780f, -0.040f, 188.755f)]
    public void Bones_lie_where_the_animator_saw_them(
        string skin, string animation, float time, string bone, float m11, float m12, float m21, float m22, float x, float y)
    {
        Skeleton figure = new(Resources.Skeleton(skin.StartsWith("eggs") ? "egg" : "creature")!, skin);
        figure.State.Set(0, animation, loop: true);
        figure.Advance(time);
        Matrix3x2 place = figure.Place(figure.Data.FindBone(bone));
        float[] found = [place.M11, place.M12, place.M21, place.M22, place.M31, place.M32];
        float[] wanted = [m11, m12, m21, m22, x, y];
        for (int i = 0; i < 6; i++) Assert.Equal(wanted[i], found[i], 0.002f);
    }

    [Theory]
    [InlineData("movement/bodyLeftWalk01", "idle/bodyFrontIdle01")]
    [InlineData("idle/bodyRightIdle02", "movement/bodyLeftWalk01")]
    [InlineData("jump/bodyLeftLand01", "sleep/bodyRightSleepStart01")]
    public void Nothing_jumps_when_a_figure_turns_round(string before, string after)
    {
        const float Frame = 1f / 60, Farthest = 50;
        Skeleton figure = new(Resources.Skeleton("creature")!, "animals/cat");
        int[] parts = [.. new[] { "head", "snout", "tuft", "tail", "tail-tip" }.Select(figure.Data.FindBone)];
        figure.State.Set(0, before, loop: true);
        figure.Advance(0.3f);
        Vector2[] last = Places();

        // It changes its mind twice on the way.
        foreach (string next in new[] { after, before, after })
        {
            figure.State.Set(0, next, loop: true);
            for (int frame = 0; frame < 6; frame++)
            {
                figure.Advance(Frame);
                Vector2[] now = Places();
                for (int i = 0; i < parts.Length; i++) Assert.InRange(Vector2.Distance(last[i], now[i]), 0, Farthest);
                last = now;
            }
        }

        Vector2[] Places() => [.. parts.Select(part => figure.Place(part).Translation)];
    }
}
