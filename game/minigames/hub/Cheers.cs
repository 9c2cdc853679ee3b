namespace Mollips;

/// <summary>Little pictures fly about when a game is won or something has been made.</summary>
static class Cheers
{
    /// <summary>Once, in the world.</summary>
    public static void Burst(Vector3 place, int order = 0)
    {
        const float Size = 2;
        SceneObject burst = Effects.Celebration.Copy(place);
        burst.Transform.LocalScale = new Vector3(Size);
        foreach (Effect part in burst.GetAllInChildren<Effect>()) part.SortingOrder = order;
        burst.Get<Effect>()!.Play();
    }

    /// <summary>As long as a window is open: as soon as it has opened, and then whenever one of the sounds is heard.</summary>
    public static IEnumerator<Wait> Go(SoundItem[] sounds, params Effect[] effects)
    {
        // A burst plays for a second and would swallow the next one that comes meanwhile.
        const float Opening = 0.4f, TimeBetweenSounds = 1.5f;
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
