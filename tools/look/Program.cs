using Engine;
using Look;
using Mollips;

SceneList.Register();
if (args.Length == 0)
{
    Console.WriteLine(Order.Usage);
    Console.WriteLine("Scenes:");
    foreach (string name in Scenes.Names) Console.WriteLine("    " + name);
    return 0;
}

try
{
    Draw(Order.Parse(args));
    return 0;
}
catch (Exception e) when (e is UsageException or IOException or Desktop.NoWindowException)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}

static void Draw(Order order)
{
    if (!Scenes.Names.Contains(order.Scene)) throw new UsageException($"There is no scene \"{order.Scene}\". ./look alone lists them.");
    using Stage stage = new(order.Width, order.Height);
    Picture strip = new(order.Width * order.Moments, order.Height);
    stage.Open(order.Scene);
    float time = 0;
    for (int moment = 0; moment < order.Moments; moment++)
    {
        float until = order.Seconds * (moment + 1) / order.Moments;
        for (; time < until - (Stage.FrameTime / 2); time += Stage.FrameTime)
        {
            for (int finger = 0; finger < order.Gestures.Count; finger++) order.Gestures[finger].Play(finger, time);
            stage.Step();
        }

        stage.Draw().CopyTo(strip, moment * order.Width);
    }

    strip.Save(order.File);
}
