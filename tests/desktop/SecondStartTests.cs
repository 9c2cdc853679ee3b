using Desktop;

namespace Tests;

public sealed class SecondStartTests : FreshKit
{
    [Fact]
    public async Task A_second_start_calls_the_open_game_but_follows_one_that_is_closing()
    {
        Assert.True(SecondStart.IsFirst(null, out IDisposable? first, out _));
        using (SecondStart open = new())
        {
            Assert.False(SecondStart.IsFirst("mollips://house", out _, out bool isTold));
            Assert.True(isTold);
            string? link = null;
            Assert.True(SpinWait.SpinUntil(() => (link = open.Take()) is not null, TimeSpan.FromSeconds(10)));
            Assert.Equal("mollips://house", link);
        }

        Task<bool> next = Task.Run(static () =>
        {
            bool isFirst = SecondStart.IsFirst(null, out IDisposable? claim, out _);
            claim?.Dispose();
            return isFirst;
        });
        await Task.Delay(400, TestContext.Current.CancellationToken);
        Assert.False(next.IsCompleted);
        first?.Dispose();
        Assert.True(await next);
    }
}
