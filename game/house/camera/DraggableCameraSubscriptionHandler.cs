namespace Mollips;

/// <summary>Lets what a finger holds follow when the camera moves under the finger.</summary>
public sealed class DraggableCameraSubscriptionHandler : Component
{
    public readonly Dictionary<IDraggable, Action> subscribedDraggables = [];

    readonly List<IDraggable> pass = [];

    public static DraggableCameraSubscriptionHandler? Instance { get => field.Living(); private set; }

    public void SubscribeToCameraUpdate(IDraggable draggable, Action updateAction)
    {
        if (subscribedDraggables.ContainsKey(draggable))
        {
            Log.Warning($"Attempted to subscribe a draggable ({draggable}) to Camera update when already subscribed.");
        }

        subscribedDraggables[draggable] = updateAction;
    }

    public void UnsubscribeToCameraUpdate(IDraggable draggable) => subscribedDraggables.Remove(draggable);

    protected override void Wake()
    {
        if (Instance is not null) Owner.Destroy();
        else Instance = this;
    }

    protected override void Start()
    {
        CameraController.OnCameraUpdate += FollowCamera;
        Scenes.Unloaded += Forget;
    }

    protected override void OnDestroyed()
    {
        CameraController.OnCameraUpdate -= FollowCamera;
        Scenes.Unloaded -= Forget;
    }

    void Forget(string scene) => subscribedDraggables.Clear();

    void FollowCamera()
    {
        // An action may end its own drag, or another one's, which takes it out of the table.
        pass.Clear();
        pass.AddRange(subscribedDraggables.Keys);
        foreach (IDraggable draggable in pass)
        {
            if (!draggable.IsAlive() || !subscribedDraggables.TryGetValue(draggable, out Action? action)) continue;
            try
            {
                action();
            }
            catch (Exception e)
            {
                Log.Warning($"Subscribed draggable object ({draggable}) update exception caught. {e.Message}");
                subscribedDraggables.Remove(draggable);
            }
        }
    }
}
