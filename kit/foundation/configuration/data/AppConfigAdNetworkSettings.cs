namespace Quillotar;

/// <summary>Keys and limits of one ad network; -1 is no limit.</summary>
public sealed class AppConfigAdNetworkSettings
{
    public bool enabled;
    public bool allow_no_comp;
    public string? key1;
    public string? key2;
    public string? key3;
    public string? key1_no_comp;
    public string? key2_no_comp;
    public string? key3_no_comp;
    public int test_mode;
    public int max_interstitial_attempts = -1;
    public int max_interstitial_video_attempts = -1;
    public int max_rewarded_video_attempts = -1;
    public int max_panel_attempts = -1;
    public int max_banner_attempts = -1;
    public int max_in_game_attempts = -1;

    /// <summary>
    /// Of the theatre: minutes of play that it needs after a reward for the next show, by the key of the ad. The first takes a third of them.
    /// </summary>
    public Dictionary<string, double>? minutes_to_prepare;
}
