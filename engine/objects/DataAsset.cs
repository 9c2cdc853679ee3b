namespace Engine;

/// <summary>A plain data object with an identity: catalogues, tuning tables, events.</summary>
public abstract class DataAsset : Destroyable
{
    bool isEnabled;

    protected internal virtual void OnEnabled() { }

    protected internal virtual void OnDestroyed() { }

    /// <summary>Brings it to life, once; scene builders do this before anything wakes.</summary>
    public void Enable()
    {
        if (isEnabled || IsDestroyed) return;
        isEnabled = true;
        OnEnabled();
    }

    public void DestroyNow()
    {
        if (IsDestroyed) return;
        if (isEnabled) OnDestroyed();
        IsDestroyed = true;
    }
}
