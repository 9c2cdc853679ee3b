namespace Mollips;

public static class TimerExtensions
{
    public static void SaveTimer(this Timer timer) => TimerManager.Instance!.SaveTimer(timer);

    public static void DeleteTimer(this Timer timer) => TimerManager.Instance!.DeleteTimer(timer);
}
