using Engine;

namespace Look;

/// <summary>Draws scenes and says what is wrong with each.</summary>
static class Check
{
    const float Seconds = 2;

    /// <summary>A line for every scene, then how many passed and failed. True when all are well.</summary>
    public static bool Run(string[] scenes)
    {
        int errors = 0, failed = 0;
        Log.Written += (_, _, kind) => errors += kind is LogKind.Error or LogKind.Exception or LogKind.Assert ? 1 : 0;
        using Stage stage = new(1600, 900);
        foreach (string scene in scenes)
        {
            errors = 0;
            HashSet<string> missingBefore = [.. Resources.Missing];
            bool isEmpty = true;
            try
            {
                stage.Open(scene);
                for (float time = 0; time < Seconds; time += Stage.FrameTime) stage.Step();
                isEmpty = stage.Draw().IsOneColour;
            }
            catch (Exception e)
            {
                Log.Exception(e, scene, "drawing");
            }

            List<string> faults = [.. Resources.Missing.Except(missingBefore).Select(name => $"there is no {name}")];
            if (errors > 0) faults.Add($"{errors} errors in the log");
            if (isEmpty) faults.Add("nothing to be seen");
            if (faults.Count > 0) failed++;
            Console.WriteLine(faults.Count == 0 ? $"ok      {scene}" : $"FAILED  {scene}: {string.Join("; ", faults)}");
        }

        Console.WriteLine($"{scenes.Length - failed} passed, {failed} failed");
        return failed == 0;
    }
}
