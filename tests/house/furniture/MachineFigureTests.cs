namespace Tests;

public sealed class MachineFigureTests
{
    [Theory]
    [InlineData("baby-food-machine")]
    [InlineData("bubble-machine")]
    [InlineData("fridge")]
    [InlineData("massage-chair")]
    [InlineData("washing-machine")]
    public void What_plays_at_the_same_time_moves_other_bones(string machine)
    {
        SkeletonData data = Resources.Skeleton(machine)!;
        Dictionary<int, string> tracks = [];
        foreach (SkeletonAnimation animation in data.Animations)
        {
            string track = string.Join(' ', animation.Name.Split(' ').Take(2));
            foreach (SkeletonAnimation.Channel channel in animation.Channels)
            {
                string other = tracks.GetValueOrDefault(channel.Value, track);
                Assert.True(other == track, $"\"{animation.Name}\" and {other} move the same bone, {channel.Value / 4}");
                tracks[channel.Value] = track;
            }
        }
    }
}
