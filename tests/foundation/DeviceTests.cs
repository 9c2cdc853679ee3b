using System.Text.Json;
using Quillotar;
using Quillotar.Cryptography;

namespace Tests;

/// <summary>What the kit asks of the device, and what the device keeps for it.</summary>
public sealed class DeviceTests : FreshKit
{
    public DeviceTests() => SetKeys("a password", "and salt", "0123456789abcdef");

    string ValueFile => Path.Combine(Folders.Data, "values.json");

    public override void Dispose()
    {
        SetKeys("", "", "");
        base.Dispose();
    }

    [Fact]
    public void A_desktop_answers_at_once_that_it_is_nobody()
    {
        StartKit();
        List<string> heard = [];
        void HearDevice(string id) => heard.Add($"device '{id}'");
        void HearReferer(InstallRefererData data) => heard.Add($"{data}");
        VexaTools.onReceivedDeviceAppSetId += HearDevice;
        VexaTools.onReceivedInstallReferer += HearReferer;
        VexaTools.RequestDeviceId();
        VexaTools.RequestInstallReferer();
        VexaTools.onReceivedDeviceAppSetId -= HearDevice;
        VexaTools.onReceivedInstallReferer -= HearReferer;
        Assert.Equal(["device ''", "Name: '', medium: '', source: ''"], heard);
        Assert.InRange(VexaTools.GetCurrentlyUsedMemory(), 1, VexaTools.GetTotalAvailableMemory());
    }

    [Fact]
    public void The_Android_library_is_asked_by_its_own_names_and_in_its_order()
    {
        AndroidStandIn android = new() { Answers = { ["getCurrentlyUsedMemory"] = 120, ["containsDataInPackage"] = true, ["getValue"] = "" } };
        Android.Side = android;
        Time.SetWallClock(DateTime.UnixEpoch.AddDays(4));
        StartStore();
        World.Build(KitObjects.Build);
        Assert.Equal(
            [
                "currentActivity.getApplicationContext()",
                "ToolsBridge.getInstance(currentActivity)",
                "ToolsBridge.setEventObjectName(tools)",
                "ToolsBridge.setEventDispatcherListener(ToolsBridgeListener)",
                "getInstance.init(currentActivity, getApplicationContext)",
                "getInstance.initAnrWatchdog(3000)",
                "getInstance.setPlatformName(android)",
                "getInstance.setProductionAppId(0)",
                $"getInstance.removeInstallTrackerOlderThan({24 * 3600})",
                "getInstance.getInstallTrackerByTarget(com.quillotar.mollips)",
                "getInstance.removeInstallTrackerByTarget(com.quillotar.mollips)",
            ],
            android.Calls);

        android.Calls.Clear();
        Assert.Equal(120, VexaTools.GetCurrentlyUsedMemory());
        Assert.True(VexaTools.ContainsDataInPackage("a permission"));
        Assert.Equal("none", VexaTools.GetValue("a", "none"));
        VexaTools.RequestInstallReferer();
        Assert.Equal(
            [
                "getInstance.getCurrentlyUsedMemory()", "getInstance.containsDataInPackage(a permission)",
                $"getInstance.getValue({AES.Encrypt("a")}, none)", "getInstance.requestInstallReferer()",
            ],
            android.Calls);
    }

    [Fact]
    public void What_the_device_says_from_its_own_thread_arrives_in_order_and_nonsense_harms_nobody()
    {
        AndroidStandIn android = new();
        Android.Side = android;
        StartKit();
        List<string> heard = [];
        VexaTools.onReceivedANR += heard.Add;
        OnAnotherThread(() =>
        {
            foreach (string text in (string[])
                ["", "{}", "no json", """{"key":"unknown","value":"1"}""", """{"key":"receivedAsyncValue","value":"no json"}""",
                    """{"key":"receivedANR","value":"one"}""", """{"key":"receivedANR","value":"two"}"""])
            {
                android.Listeners["ToolsBridgeListener"]("sendToEngine", [text]);
            }
        });
        Assert.Empty(heard);
        World.Step(0.1f);
        VexaTools.onReceivedANR -= heard.Add;
        Assert.Equal(["one", "two"], heard);
        Assert.Contains("Event not registered. Received Key = unknown, Values = 1.", Warnings);
    }

    [Fact]
    public void Messages_reach_an_object_by_its_name()
    {
        StartKit();
        Letterbox box = new SceneObject("letterbox").Add<Letterbox>();
        OnAnotherThread(() => Android.SendMessage("letterbox", "OnLetter", "hello"));
        Android.SendMessage("nobody", "OnLetter", "hello");
        World.Step(0.1f);
        Assert.Equal(["OnLetter hello"], box.Letters);
    }

    [Theory]
    [InlineData("utm_source=store&utm_medium=organic", "", "organic", "store")]
    [InlineData("utm_campaign=a%26utm_source%3Db", "a", "", "b")]
    [InlineData("gclid&utm_campaign=first&utm_campaign=second&utm_source=a=b", "first", "", "a")]
    [InlineData("%", "", "", "")]
    public void Whatever_the_store_says_is_answered_and_remembered(string referer, string name, string medium, string source)
    {
        AndroidStandIn android = new();
        Android.Side = android;
        StartKit();
        List<InstallRefererData> heard = [];
        VexaTools.onReceivedInstallReferer += heard.Add;
        VexaTools.TryInvokeEvent("receivedInstallReferer", referer);
        Save();
        StartKit();
        android.Calls.Clear();
        VexaTools.RequestInstallReferer();
        VexaTools.onReceivedInstallReferer -= heard.Add;
        Assert.Equal(2, heard.Count);
        Assert.All(heard, data => Assert.Equal((name, medium, source), (data.name ?? "", data.medium ?? "", data.source ?? "")));
        Assert.Empty(android.Calls);
    }

    [Fact]
    public void Only_the_very_first_launch_tells_which_game_has_led_here()
    {
        InstallTrackerData note = new("stars", "com.quillotar.mollips", "a \"friend\"");
        string other = """{"source":"com.other;12;x","keyword":null,"timestamp":5}""";
        AndroidStandIn android = new() { Answers = { ["getInstallTrackerByTarget"] = $"[{note.ToJson()},{other}]" } };
        Android.Side = android;
        using EventServer server = new(EventServer.Wanted("crosspromo_install", "app_open"));
        Servers.Events = server.Address;
        for (int launches = 1; launches <= 2; launches++)
        {
            android.Calls.Clear();
            StartKit();
            float start = Time.Now;

            // This device never says who it is. The event service waits ten seconds for it, and goes on.
            Settle(() => server.Names.Count(static name => name == "app_open") == launches, step: 0.1f);
            Assert.True(Time.Now - start >= 10);
            Save();
        }

        Assert.DoesNotContain(android.Calls, static call => call.Contains("InstallTracker"));
        JsonElement install = Assert.Single(server.Records, static record => EventServer.Read(record, "ev") == "crosspromo_install");
        Assert.Equal(
            $"{note.Timestamp} stars com.quillotar.mollips com.quillotar.mollips a \"friend\" 1000000",
            string.Join(' ', install.GetProperty("ep").EnumerateObject().Select(static pair => pair.Value)));
        InstallTrackerData second = VexaTools.GetInstallTrackerByTarget("")[1];
        Assert.Equal(
            ("com.other", 12, 0, 0, "", 5),
            (second.SourceBundleId, second.SourceVersion, second.SourceABTestId, second.SourceABTestVariantId, second.Keyword, second.Timestamp));
        Assert.Equal(["source", "referrer", "keyword", "target", "timestamp"], Json.Read<Dictionary<string, object>>(note.ToJson())!.Keys);
    }

    [Fact]
    public void Values_outlive_a_restart_but_neither_a_damaged_file_nor_another_key()
    {
        StartKit();
        Assert.Equal("none", VexaTools.GetValue("name", "none"));
        Assert.True(VexaTools.SetValue("name", "Grüße"));
        Assert.Equal("Grüße", Restarted());
        Assert.DoesNotContain("name", File.ReadAllText(ValueFile));

        File.WriteAllText(ValueFile, "{\"mark\":");
        Assert.Equal("none", Restarted());
        Assert.Contains("cannot be read", Assert.Single(Warnings));

        VexaTools.SetValue("name", "again");
        Assert.Equal("again", Restarted());
        SetKeys("another password", "and salt", "0123456789abcdef");
        Assert.Equal("none", Restarted());
        Assert.Contains("other settings", Warnings[^1]);

        static string Restarted()
        {
            FileQueue.Wait(TimeSpan.FromSeconds(10));
            StartKit();
            return VexaTools.GetValue("name", "none");
        }
    }

    [Fact]
    public void Without_the_makers_keys_nothing_is_kept_and_the_log_says_so_once()
    {
        SetKeys("a password", "and salt", "too short");
        StartKit();
        List<string> answers = [];
        Assert.False(VexaTools.SetValue("a", "1"));
        VexaTools.SetValueAsync("a", "1", done => answers.Add($"{done}"));
        VexaTools.GetValueAsync("a", answers.Add, "none");
        answers.Add(VexaTools.GetValue("a", "none"));
        Assert.Equal(["False", "none", "none"], answers);
        Assert.Single(Warnings);
        Assert.False(File.Exists(ValueFile));

        byte[] cipher = AES.EncryptToBytes("a", "its own password", "its own salt", "fedcba9876543210");
        Assert.Equal("a", AES.Decrypt(cipher, "its own password", "its own salt", "fedcba9876543210"));
    }

    [Fact]
    public void Work_on_one_value_is_done_in_the_order_in_which_it_was_asked_for()
    {
        StartKit();
        List<string> answers = [];
        VexaTools.SetValueAsync("a", "1", _ => throw new InvalidOperationException("Whoever asked has a fault."));
        VexaTools.GetValueAsync("a", answers.Add);
        VexaTools.SetValueAsync("a", "2", done => answers.Add($"{done}"));
        VexaTools.GetValueAsync("a", answers.Add);
        Let(() => answers.Count == 3);
        Assert.Equal(["1", "True", "2"], answers);
    }

    [Fact]
    public void A_device_that_never_answers_blocks_nobody()
    {
        AndroidStandIn android = new();
        Android.Side = android;
        StartKit();
        List<string> answers = [];
        VexaTools.GetValueAsync("a", answers.Add, "none");
        VexaTools.SetValueAsync("a", "1", done => answers.Add($"{done}"));
        Let(() => android.Calls[^1].Contains("getValueAsync"));
        Wait(9);
        Assert.Empty(answers);
        Wait(2);
        Let(() => android.Calls[^1].Contains("setValueAsync"));
        Wait(11);
        Assert.Equal(["none", "False"], answers);
    }

    [Fact]
    public void Cipher_texts_are_those_of_any_other_program()
    {
        Assert.Equal("aS+9E4yARsXjTXgCC3o/jA==", AES.Encrypt("Grüße"));
        Assert.Equal("Grüße", AES.Decrypt("aS 9E4yARsXjTXgCC3o/jA=="));
        Assert.Equal("", AES.Decrypt(AES.Encrypt("")));
    }

    static void SetKeys(string password, string salt, string vector) => (AES.PASSWORD, AES.SALT, AES.INITVECTOR) = (password, salt, vector);

    /// <summary>Gives work in the background its real time, while hardly any passes in the game.</summary>
    static void Let(Func<bool> happen)
    {
        for (int i = 0; i < 5000 && !happen(); i++)
        {
            World.Step(0.001f);
            Thread.Sleep(1);
        }

        Assert.True(happen());
    }

    /// <summary>A client of the event service that minds one event only.</summary>
    sealed class Letterbox : Component, IAndroidMessages
    {
        public List<string> Letters { get; } = [];

        public void OnMessage(string method, string text) => Letters.Add($"{method} {text}");
    }
}
