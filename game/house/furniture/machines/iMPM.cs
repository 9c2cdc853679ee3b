namespace Mollips;

/// <summary>A machine that a creature powers, and that goes on while the game is closed.</summary>
public interface iMPM
{
    /// <summary>Saved with the creature that runs it.</summary>
    string MachineKey { get; }

    /// <summary>Of the timer that counts its work.</summary>
    string TimerKey { get; }

    /// <summary>The creature ran here when the game was closed, and the work is not done yet.</summary>
    void SetAnimalIntoMachine(string animalKey);

    /// <summary>Pays what was made while the game was closed.</summary>
    void GiveOfflineCompletedReward(string animalKey);

    /// <summary>An inactive machine takes nobody.</summary>
    void SetMachineActive(bool value);
}
