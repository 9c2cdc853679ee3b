namespace Quillotar;

/// <summary>Plays a sound as soon as the intro begins.</summary>
public sealed class IntroSoundController : Component
{
    public required SoundSource audioPlayer;
    public Clip? intro;

    protected override void Start()
    {
        audioPlayer.Clip = intro;
        audioPlayer.Play();
    }
}
