namespace Mollips;

/// <summary>
/// How the house looks by night: the same drawings in another light. What shines keeps its colours, and so does the interface.
/// </summary>
public static class Night
{
    public static Colour Rooms { get; } = Colour.Parse("#948AD6");

    /// <summary>Furniture and curtains: redder than the rooms, or honey and wood would turn olive.</summary>
    public static Colour Things { get; } = Colour.Parse("#B28FDA");

    /// <summary>The brightest of all that does not shine.</summary>
    public static Colour Creatures { get; } = Colour.Parse("#D2C8EE");

    /// <summary>Darkens a room's shell: the sun is gone from window and floor, and the stars are out.</summary>
    public static void FallOn(SceneObject room, string drawing)
    {
        foreach (SpriteRenderer part in room.GetAllInChildren<SpriteRenderer>())
        {
            switch (part.Owner.Name)
            {
                case "light" or "window-glow": part.Owner.SetActive(false); break;
                case "view": part.Sprite = Resources.Sprite(drawing + "/view.night"); break;
                default: part.Colour = part.Owner.Name == "curtains" ? Things : Rooms; break;
            }
        }

        foreach (MeshRenderer surface in room.GetAllInChildren<MeshRenderer>()) surface.Colour = Rooms;
    }

    /// <summary>Darkens a thing or a creature with all its parts, but for the light of a lamp, which now shows in full.</summary>
    public static void FallOn(SceneObject thing, Colour light)
    {
        foreach (Renderer part in thing.GetAllInChildren<Renderer>())
        {
            if (part is IColoured coloured) coloured.Colour = part.Owner.Name is "glow" or "hood.lit" ? Colour.White : light;
        }
    }
}
