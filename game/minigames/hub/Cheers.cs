namespace Mollips;

/// <summary>What goes on as long as the window of a won game is open.</summary>
static class Cheers
{
    /// <summary>Little pictures fly about as soon as the window has opened, and then whenever one of the sounds is heard.</summary>
    public static IEnumerator<Wait> Go(SoundItem[] sounds, params Effect[] effects)
    {
        const float Opening = 0.5f, TimeBetweenSounds = 1.5f;
        yield return Wait.Seconds(Opening);
        Fly();
        yield return Wait.Seconds(TimeBetweenSounds - Opening);
        while (true)
        {
            SoundManager.PlayRandom(sounds);
            Fly();
            yield return Wait.Seconds(TimeBetweenSounds);
        }

        void Fly()
        {
            foreach (Effect effect in effects) effect.Play();
        }
    }
}
