namespace Mollips;

/// <summary>Plays a sound four times in a row, faster than it ends: all of them are to be heard.</summary>
public sealed class AudioSourceTest : Component
{
    public required SoundSource source { get; init; }

    public required Clip clip { get; init; }

    public void RunTest() => Run(Play());

    IEnumerator<Wait> Play()
    {
        for (int i = 0; i < 4; i++)
        {
            source.PlayOneShot(clip);
            yield return Wait.Seconds(0.5f);
        }
    }
}
