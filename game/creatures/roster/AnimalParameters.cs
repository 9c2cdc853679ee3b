namespace Mollips;

/// <summary>
/// How fast creatures live, by the order in which they were unlocked: the first ones grow up in a minute or two, later ones take hours.
/// Row 0 serves everybody who has no row of their own.
/// </summary>
public sealed class AnimalParameters
{
    readonly Dictionary<int, AnimalParameter> parameters = new()
    {
        [0] = new(TimeSpan.FromHours(6), 120, 60, 3, 120, 300, 4, 120, 600),
        [1] = new(TimeSpan.Zero, 1, 1, 1, 5, 15, 0, 20, 120),
        [2] = new(TimeSpan.FromSeconds(5), 10, 10, 1, 10, 30, 1, 30, 180),
        [3] = new(TimeSpan.FromMinutes(2), 10, 20, 2, 20, 60, 2, 30, 300),
        [4] = new(TimeSpan.FromMinutes(10), 20, 30, 2, 40, 120, 3, 40, 360),
        [5] = new(TimeSpan.FromMinutes(20), 60, 60, 2, 60, 180, 3, 40, 420),
        [6] = new(TimeSpan.FromMinutes(30), 120, 60, 3, 120, 300, 4, 60, 480),
        [7] = new(TimeSpan.FromHours(1), 120, 60, 3, 120, 300, 4, 60, 540),
        [8] = new(TimeSpan.FromHours(2), 120, 60, 3, 120, 300, 4, 60, 600),
        [9] = new(TimeSpan.FromHours(3), 120, 60, 3, 120, 300, 4, 60, 600),
        [10] = new(TimeSpan.FromHours(4), 120, 60, 3, 120, 300, 4, 60, 600),
        [11] = new(TimeSpan.FromHours(5), 120, 60, 3, 120, 300, 4, 120, 600),
    };

    public TimeSpan GetEggTimerTime(string animalKey) => RowOf(animalKey).eggTimerTime;

    public int GetSleepTime(string animalKey) => Stage(animalKey) switch
    {
        AnimalManager.AnimalStage.Baby => RowOf(animalKey).babySleepTime,
        AnimalManager.AnimalStage.Kid => RowOf(animalKey).kidSleepTime,
        AnimalManager.AnimalStage.Adult => RowOf(animalKey).adultSleepTime,
        _ => parameters[0].adultSleepTime,
    };

    /// <summary>Seconds that it sleeps this time: nobody sleeps equally long each night.</summary>
    public float RollSleepTime(string animalKey) => Chance.Range(0.8f, 1.2f) * GetSleepTime(animalKey);

    public int GetActiveTime(string animalKey) => Stage(animalKey) switch
    {
        AnimalManager.AnimalStage.Baby => RowOf(animalKey).babyActiveTime,
        AnimalManager.AnimalStage.Kid => RowOf(animalKey).kidActiveTime,
        AnimalManager.AnimalStage.Adult => RowOf(animalKey).adultActiveTime,
        _ => parameters[0].adultActiveTime,
    };

    /// <summary>How often it must eat and sleep before it may grow.</summary>
    public int GetEatSleepIterations(string animalKey) => Stage(animalKey) switch
    {
        AnimalManager.AnimalStage.Baby => RowOf(animalKey).babyEatSleepIterations,
        AnimalManager.AnimalStage.Kid => RowOf(animalKey).kidEatSleepIterations,
        _ => parameters[0].babyEatSleepIterations,
    };

    static AnimalManager.AnimalStage Stage(string animalKey) =>
        AnimalManager.Instance?.GetAnimalStage(animalKey) ?? AnimalManager.AnimalStage.Locked;

    AnimalParameter RowOf(string animalKey) =>
        parameters.GetValueOrDefault(AnimalManager.Instance?.GetAnimalNumber(animalKey) ?? 0) ?? parameters[0];
}
