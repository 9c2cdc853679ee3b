namespace Tests;

public sealed class ObjectPoolTests
{
    [Fact]
    public void Things_are_used_again_but_never_by_two_at_once_and_not_too_many_wait()
    {
        int made = 0;
        List<string> told = [];
        ObjectPool<string> pool = new(
            () => $"{++made}",
            thing => told.Add("take " + thing),
            thing => told.Add("release " + thing),
            thing => told.Add("drop " + thing),
            most: 1);
        string first = pool.Take(), second = pool.Take();
        pool.Release(first);
        pool.Release(first);
        pool.Release(second);
        Assert.Equal(("1", "3"), (pool.Take(), pool.Take()));
        Assert.Equal(["take 1", "take 2", "release 1", "release 2", "drop 2", "take 1", "take 3"], told);
    }
}
