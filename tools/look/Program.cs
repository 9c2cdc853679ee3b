using Engine;
using Look;
using Mollips;
using DebugConsole = Quillotar.Utils.Debug.Console.DebugConsole;

SceneList.Register();
if (args is [] or ["--help"])
{
    Console.WriteLine(Request.Usage);
    Console.WriteLine("Scenes:");
    foreach (string name in Scenes.Names) Console.WriteLine("    " + name);
    return 0;
}

try
{
    if (args is ["--check", .. string[] scenes]) return Check.Run(scenes.Length > 0 ? scenes : [.. Scenes.Names]) ? 0 : 1;
    Draw(Request.Parse(args));
    return 0;
}
catch (Exception e) when (e is UsageException or IOException or Desktop.NoWindowException)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}

static void Draw(Request request)
{
    if (!Scenes.Names.Contains(request.Scene)) throw new UsageException($"There is no scene \"{request.Scene}\". ./look alone lists them.");
    DebugConsole.OpensAtStart = request.HasConsole;
    using Stage stage = new(request.Width, request.Height);
    Picture strip = new(request.Width * request.Moments, request.Height);
    SoundTrack? sound = request.SoundFile is null ? null : new SoundTrack();
    stage.Open(request.Scene, request.Saved);
    sound?.Begin();
    float time = 0;
    for (int moment = 0; moment < request.Moments; moment++)
    {
        float until = request.From + ((request.Seconds - request.From) * (moment + 1) / request.Moments);
        for (; time < until - (Stage.FrameTime / 2); time += Stage.FrameTime)
        {
            for (int finger = 0; finger < request.Gestures.Count; finger++) request.Gestures[finger].Play(finger, time);
            stage.Step();
        }

        stage.Draw().CopyTo(strip, moment * request.Width);
    }

    strip.Save(request.File);
    sound?.Save(request.SoundFile!);
}
