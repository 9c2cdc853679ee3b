namespace Mollips.PetsRacing;

/// <summary>The bridge at which a race begins: runners walk to its end and leap off.</summary>
public sealed class StartLine : Component
{
    const float WalkSpeed = 3, WalkAnimationSpeed = 2;

    /// <summary>Where the runners stop: the player at the second, in the middle lane.</summary>
    public required Transform[] startingPositions;

    public required VirtualCamera vCam;
    public required SoundItem[] runningSounds;

    readonly List<(Mollip Mollip, Transform Stop)> mollips = [];
    bool playerJumped, started;

    public void SetPlayerMollip(Mollip mollip, int startingIndex)
    {
        Take(mollip, startingIndex);
        vCam.Follow = mollip.Transform;
        mollip.startLine = this;
        mollip.animationsController.PlayIdle();
    }

    /// <summary>Rivals come later and walk at once.</summary>
    public void SetEnemyMollip(Mollip mollip, int startingIndex)
    {
        Take(mollip, startingIndex);
        mollip.animationsController.ResetAnims();
        Walk(mollip, WalkAnimationSpeed);
    }

    public void StartRunning()
    {
        foreach ((Mollip mollip, _) in mollips) Walk(mollip, WalkAnimationSpeed);
        started = true;
    }

    public Transform GetPosition(int index) => startingPositions[index];

    protected override void Update()
    {
        vCam.Size = CameraOffset.ViewHeight;
        if (!started) return;
        for (int i = mollips.Count - 1; i >= 0; i--)
        {
            (Mollip mollip, Transform stop) = mollips[i];
            Transform at = mollip.Transform;
            float x = at.Position.X + (WalkSpeed * Time.Delta);
            if (x < stop.Position.X)
            {
                at.Position = at.Position with { X = x };
                continue;
            }

            at.Position = stop.Position with { Z = at.Position.Z };
            mollips.RemoveAt(i);
            Walk(mollip, 0);
            Leave(mollip);
        }
    }

    static void Walk(Mollip mollip, float speed)
    {
        mollip.animationsController.SetWalkSpeed(speed, speed);
        mollip.animationsController.UpdateWalking();
    }

    void ActivateCam(bool active) => vCam.Owner.SetActive(active);

    void Take(Mollip mollip, int startingIndex)
    {
        mollip.canJump = false;
        mollip.animationsController.EnableUpdate(false);
        mollips.Add((mollip, startingPositions[startingIndex]));
    }

    /// <summary>The first one to come is the player; with it the race begins.</summary>
    void Leave(Mollip mollip)
    {
        GameManager game = GameManager.Instance!;
        if (!playerJumped)
        {
            game.ActivateCam(true);
            ActivateCam(false);
        }

        game.OnMollipReachBridgeEnd(mollip, isPlayer: !playerJumped, startLine: true);
        playerJumped = true;
        mollip.startLine = null;
    }
}
