using Desktop;

namespace Tests;

public sealed class SecondStartTests : FreshKit
{
    static readonly TimeSpan limit = TimeSpan.FromSeconds(3);

    [Fact]
    public async Task A_second_start_calls_the_open_game_but_follows_one_that_is_closing()
    {
        Assert.True(SecondStart.IsFirst(null, limit, out IDisposable? first, out _));
        using (SecondStart open = new())
        {
            // The first one hangs meanwhile.
            Assert.Equal((false, false), await Begin(null));
            Assert.Equal("", open.Take());

            Task<(bool IsFirst, bool IsTold)> second = Begin("mollips://house");
            string? link = null;
            Assert.True(SpinWait.SpinUntil(() => (link = open.Take()) is not null, TimeSpan.FromSeconds(10)));
            Assert.Equal("mollips://house", link);
            Assert.Equal((false, true), await second);
        }

        Task<(bool IsFirst, bool IsTold)> next = Begin(null);
        await Task.Delay(400, TestContext.Current.CancellationToken);
        Assert.False(next.IsCompleted);
        first?.Dispose();
        Assert.True((await next).IsFirst);
    }

    static Task<(bool IsFirst, bool IsTold)> Begin(string? link) => Task.Run(() =>
    {
        bool isFirst = SecondStart.IsFirst(link, limit, out IDisposable? claim, out bool isTold);
        claim?.Dispose();
        return (isFirst, isTold);
    });
}
