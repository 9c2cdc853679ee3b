namespace Quillotar;

/// <summary>The life of managers: the first of a kind stays for the whole run.</summary>
public static class OnlyOne
{
    /// <summary>Keeps the first of its kind across all scenes; a later one goes at once, with its whole object.</summary>
    /// <returns>Whether this is the first.</returns>
    public static bool StaysAsOnlyOne(this Component component, Component? first)
    {
        if (first != null)
        {
            component.Owner.DestroyNow();
            return false;
        }

        component.Transform.SetParent(null);
        component.Owner.KeepAcrossScenes();
        return true;
    }

    /// <summary>For what lives in one scene: where there is one of its kind already, this one goes.</summary>
    /// <returns>Whether it goes.</returns>
    public static bool GivesWayTo(this Component component, Component? first)
    {
        if (first == null) return false;
        component.Owner.Destroy();
        return true;
    }
}
