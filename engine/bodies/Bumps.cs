namespace Engine;

/// <summary>What a 2D body touches, and what it has run into in this step.</summary>
sealed class Bumps
{
    readonly List<(Collider2D Other, int Contacts)> touching = [];
    readonly List<Collision2D> fresh = [];

    /// <summary>A first contact begins a collision; two shapes can have several.</summary>
    public void Begin(Collider2D other, float speed)
    {
        int index = Find(other);
        if (index >= 0)
        {
            touching[index] = (other, touching[index].Contacts + 1);
            return;
        }

        touching.Add((other, 1));
        fresh.Add(new Collision2D(other, speed, 0));
    }

    public void End(Collider2D other)
    {
        int index = Find(other);
        if (index < 0) return;
        int left = touching[index].Contacts - 1;
        if (left > 0) touching[index] = (other, left);
        else touching.RemoveAt(index);
    }

    /// <summary>How hard a contact of this step was.</summary>
    public void Feel(Collider2D other, float impulse)
    {
        for (int i = 0; i < fresh.Count; i++)
        {
            if (ReferenceEquals(fresh[i].Collider, other)) fresh[i] = fresh[i] with { Impulse = MathF.Max(fresh[i].Impulse, impulse) };
        }
    }

    /// <summary>Tells the components of an object what it has run into.</summary>
    public void Tell(SceneObject owner)
    {
        IReadOnlyList<Component> components = owner.Components;
        for (int i = 0; i < fresh.Count; i++)
        {
            if (fresh[i].Collider.IsDestroyed) continue;
            for (int k = 0; k < components.Count; k++)
            {
                if (!components[k].IsActiveAndEnabled) continue;
                try { components[k].OnCollisionBegin(fresh[i]); }
                catch (Exception e) { Log.Exception(e, components[k], "a collision"); }
            }
        }

        fresh.Clear();
    }

    int Find(Collider2D other)
    {
        for (int i = 0; i < touching.Count; i++)
        {
            if (ReferenceEquals(touching[i].Other, other)) return i;
        }

        return -1;
    }
}
