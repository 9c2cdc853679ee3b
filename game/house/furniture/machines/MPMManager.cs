using Quillotar;

namespace Mollips;

/// <summary>
/// Knows which creature runs which machine, also over a closed game: then it puts the creature back, or lets the machine pay what it made
/// meanwhile. A creature that a story borrows keeps its machine.
/// </summary>
public sealed class MPMManager : Component
{
    const string SAVEDATA_KEY = "MPMManagerData";

    readonly Dictionary<string, iMPM> machineDictionary = [];

    /// <summary>Machine keys by creature.</summary>
    readonly Dictionary<string, string> recordedInteractions = [];

    readonly List<string> lockedAnimalKeys = [];

    public static MPMManager? Instance { get => field.Living(); private set; }

    public void RegisterMPM(iMPM machine)
    {
        if (machineDictionary.GetValueOrDefault(machine.MachineKey).IsAlive())
        {
            Log.Error($"MPMM - two machines are called \"{machine.MachineKey}\": only the last one gets its runner back after a restart.");
        }

        machineDictionary[machine.MachineKey] = machine;
    }

    /// <summary>The creature's run begins.</summary>
    public void RecordEntry(iMPM machine, GrownAnimal animal)
    {
        string animalKey = animal.GetAnimalKey();
        Trace($"{animalKey} Recording Entry To {machine.MachineKey}");
        foreach ((string other, string machineKey) in recordedInteractions)
        {
            if (machineKey != machine.MachineKey) continue;
            Log.Warning(
                $"MPMM - Attempting to record a {animalKey} entry with a machine({machineKey}) "
                + $"that is already part of another entry with {other}.");
            break;
        }

        recordedInteractions[animalKey] = machine.MachineKey;
        WriteSavedData();
    }

    /// <summary>The creature's run is over, and so is the machine's timer; unless a story has only borrowed the creature.</summary>
    public void ReleaseEntry(string? animalKey)
    {
        if (animalKey is null || lockedAnimalKeys.Contains(animalKey)) return;
        if (recordedInteractions.Remove(animalKey, out string? machineKey))
        {
            Trace($"{animalKey} Releasing Entry With {machineKey}");
            if (machineDictionary.TryGetValue(machineKey, out iMPM? machine))
            {
                TimerManager.Instance?.GetTimer(machine.TimerKey)?.DeleteTimer();
            }
        }

        WriteSavedData();
    }

    /// <summary>A story borrows the creature: its machine waits for it.</summary>
    public void TryLockAnimal(string animalKey)
    {
        if (!recordedInteractions.TryGetValue(animalKey, out string? machineKey)) return;
        if (!lockedAnimalKeys.Contains(animalKey)) lockedAnimalKeys.Add(animalKey);
        if (machineDictionary.TryGetValue(machineKey, out iMPM? machine)) machine.SetMachineActive(false);
    }

    protected override void Wake()
    {
        Instance = this;
        HouseController.OnSpawnAnimal += OnSpawnAnimalCallback;
        StoryTimeManager.OnStoryTimeFinished += HandleSTFinish;
        ReadSavedData(SavedData.GetString(SAVEDATA_KEY, ""));
    }

    protected override void OnDestroyed()
    {
        HouseController.OnSpawnAnimal -= OnSpawnAnimalCallback;
        StoryTimeManager.OnStoryTimeFinished -= HandleSTFinish;
    }

    static void Trace(string message) => TraceLogging.Log(TraceLogging.LogPrio.HIGH, typeof(MPMManager), message);

    /// <summary>Lets a creature's recorded run go on, or pays for it.</summary>
    void HandleRecontinuation(string animalKey)
    {
        if (!recordedInteractions.TryGetValue(animalKey, out string? machineKey)) return;
        if (!machineDictionary.TryGetValue(machineKey, out iMPM? machine))
        {
            Log.Warning($"MPMM - {animalKey} ran in {machineKey}, which is not in the house.");
            return;
        }

        machine.SetMachineActive(true);
        Log.Info($"MPMM - Attempting to restore {animalKey} into {machineKey}");
        if (TimerManager.Instance?.GetTimer(machine.TimerKey) is not { } timer) return;
        timer.StartTimer();
        timer.IsDone();
        switch (timer.state)
        {
            case Timer.TimerState.RUNNING:
                Trace($"{animalKey} Restoring To {machineKey}");
                machine.SetAnimalIntoMachine(animalKey);
                break;
            case Timer.TimerState.COMPLETED:
                Trace($"{animalKey} Giving Reward From {machineKey}");
                machine.GiveOfflineCompletedReward(animalKey);
                break;
            default:
                Trace($"{animalKey} Default Timer State With {machineKey}");
                break;
        }
    }

    /// <summary>Takes over who ran which machine, from the form in which it is saved.</summary>
    void ReadSavedData(string? data)
    {
        if (string.IsNullOrEmpty(data)) return;
        foreach (string entry in data.Split(';'))
        {
            if (entry.Split('|') is [string animalKey, string machineKey]) recordedInteractions[animalKey] = machineKey;
            else Log.Error("MPMM - wrong number of arguments in a saveddata entry");
        }
    }

    void WriteSavedData() =>
        SavedData.SetString(SAVEDATA_KEY, string.Join(';', recordedInteractions.Select(record => $"{record.Key}|{record.Value}")));

    void OnSpawnAnimalCallback(string animalKey, AnimalManager.AnimalStage stage) => HandleRecontinuation(animalKey);

    void HandleSTFinish(string stKey)
    {
        foreach (iMPM machine in machineDictionary.Values) machine.SetMachineActive(true);
        for (int i = lockedAnimalKeys.Count - 1; i >= 0; i--)
        {
            string animalKey = lockedAnimalKeys[i];
            lockedAnimalKeys.RemoveAt(i);
            HandleRecontinuation(animalKey);
        }
    }
}
