using Quillotar;
using Quillotar.Utils.Debug.Console;
using Quillotar.VexaPulsePackage;
using static Tests.ConsoleHand;

namespace Tests;

public sealed class VexaPulseTabTests : FreshKit
{
    static VexaPulseTabController Contents => DebugConsole.instance!.console.GetTab<VexaPulseTabController>("VexaPulse")!;

    [Fact]
    public void The_rules_come_with_the_server_and_say_how_often_each_event_is_sent()
    {
        using EventServer server = new(
            """
            "defaultEvents":[{"ev":"ping","en":true,"mts":-1,"mp":-1,"p":0.25,"pr":[{"k":"0-60","v":"10"},null]},{"ev":"fps"}],
            "customEvents":[{"ev":"Item","en":true,"mts":3,"mp":4,"p":1}]
            """,
            EventServer.Manner.Silent);
        Servers.Events = server.Address;
        StartKit();
        Wait(0.1f);
        Open("VexaPulse");
        Assert.Empty(Rows());
        server.Behaviour = EventServer.Manner.Good;
        Settle(static () => VexaPulseWrapper.IsInitialized, step: 0.01f);
        Press("Ads");
        Press("VexaPulse");
        Assert.Equal(
            [
                Rule("ping", true, "infinite", -1, "0.25") + "Custom Parameters: \n  '0-60': '10'\n  '': ''\n",
                Rule("fps", false, "0", 0, "0"),
                Rule("Item", true, "3", 4, "1"),
            ],
            Rows());

        static string[] Rows() => [.. Contents.eventContentsParent.GetAllInChildren<LogEntry>().Select(static row => row.full_text)];

        static string Rule(string name, bool isOn, string most, int parameters, string share) =>
            $"{name}\nEnabled: {isOn}\nMaximum times event can be tracked: {most}\n"
            + $"Maximum amount of additional parameters: {parameters}\nPercentage of events tracked: {share}\n";
    }

    [Fact]
    public void A_player_can_be_put_anywhere_among_all_and_be_found_by_the_number()
    {
        StartKit();
        Wait(0.1f);
        Open("VexaPulse");
        foreach ((string typed, double place) in ((string, double)[])[("0,25", 0.25), ("2", 1), ("NaN", 0), ("0.5", 0.5), ("much", 0)])
        {
            Fill(0, typed);
            Assert.Equal(place, VexaPulseWrapper.UserPercentage);
            Assert.Equal(VexaPulseWrapper.UserPercentageString, Contents.percentageInputField.Value);
        }

        Press("Copy", "User ID: ");
        Assert.Equal($"{VexaPulseWrapper.UserID}", Clipboard.Text);
        Assert.Equal("User ID copied", Contents.userIDText.Value);
        Wait(1);
        Assert.Equal($"User ID: {VexaPulseWrapper.UserID}", Contents.userIDText.Value);
    }
}
