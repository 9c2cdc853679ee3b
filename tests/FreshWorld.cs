using Mollips;
using Quillotar.Utils.Debug.Console;

namespace Tests;

/// <summary>
/// Base of tests that need the loop: each begins and ends with an empty world, whatever the one before it has left, and with the same
/// luck every time. Fingers touch the screen as those of a player do.
/// </summary>
public abstract class FreshWorld : IDisposable
{
    protected FreshWorld()
    {
        World.Reset();
        DebugConsole.ForgetLogs();
        SceneList.Register();
        Screen.Resize(1600, 900);
        Chance.Seed(1);
        (HouseController.priority, DepthScaler.offs) = (50, 0);
    }

    public virtual void Dispose()
    {
        Finger.EachFrame = null;
        World.Reset();
        GC.SuppressFinalize(this);
    }

    /// <summary>Lets time pass and counts what a creature lets one hear meanwhile.</summary>
    protected static int CountSounds(Animal animal, float seconds)
    {
        HashSet<int> sounds = [];
        for (float time = 0; time < seconds; time += Frame)
        {
            World.Step(Frame);
            foreach (SoundObject sound in animal.Owner.GetAllInChildren<SoundObject>()) sounds.Add(sound.InstanceId);
        }

        return sounds.Count;
    }

    /// <summary>What takes a press but is not wholly in the window. In lists that is as it should be: they scroll.</summary>
    protected static IEnumerable<string> FindCutOff()
    {
        List<Image> images = [];
        Scenes.FindAll(images);
        foreach (Image image in images)
        {
            SceneObject owner = image.Owner;
            if (!image.TakesPointer || image.Colour.A == 0 || owner.GetInParents<ScrollView>() is not null) continue;
            if (owner.GetInParents<IPointerPress>() is null || owner.GetInParents<Canvas>() is not { Plane: CanvasPlane.Camera } canvas) continue;
            Rect window = canvas.RectTransform.WorldRect, place = image.RectTransform.WorldRect;
            if (!window.Contains(place.Min) || !window.Contains(place.Max)) yield return $"{owner.Transform.Parent?.Owner.Name}/{owner.Name}";
        }
    }
}
