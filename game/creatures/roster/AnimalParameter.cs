namespace Mollips;

/// <summary>The pace of one creature's life. All but the egg's time in seconds; an "active time" is how long a full need lasts.</summary>
public sealed record AnimalParameter(
    TimeSpan eggTimerTime,
    int babySleepTime,
    int babyActiveTime,
    int babyEatSleepIterations,
    int kidSleepTime,
    int kidActiveTime,
    int kidEatSleepIterations,
    int adultSleepTime,
    int adultActiveTime);
