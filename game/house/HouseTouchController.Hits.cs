namespace Mollips;

/// <summary>Finds what a finger means.</summary>
public sealed partial class HouseTouchController
{
    const int RAYCAST_HIT_BUFFER = 8;
    const float RAYCAST_DISTANCE = 50, Front = -20;

    /// <summary>Fingers reach everything but the floor and the walls.</summary>
    const int Reachable = Layers.DefaultMask & ~(1 << Layers.Background);

    /// <summary>
    /// What lies under a screen point, the nearest first. A creature counts wherever it is drawn, with ears, wings and hat; what else
    /// juts out of its box, such as the frame of a door, counts where nothing else answers.
    /// </summary>
    static IEnumerable<SceneObject> FindHits(Vector2 screenPoint)
    {
        List<SceneObject> hits = [.. RaySolid(screenPoint), .. AskFlat(screenPoint, Reachable)], drawn = FindDrawn(screenPoint);
        bool isAnswered = hits.Exists(static hit => hit.Get<ITouchable>() is not null);
        hits.AddRange(drawn.Where(thing => !hits.Contains(thing) && (!isAnswered || thing.Get<Animal>() is not null)));
        return hits.OrderBy(static hit => hit.Transform.Position.Z);
    }

    /// <summary>Whether this thing is there, whatever lies before it.</summary>
    static bool IsHit(Vector2 screenPoint, SceneObject thing) => RaySolid(screenPoint).Contains(thing)
        || AskFlat(screenPoint, Layers.DefaultMask).Contains(thing) || FindDrawn(screenPoint).Contains(thing);

    static IEnumerable<SceneObject> RaySolid(Vector2 screenPoint)
    {
        if (Camera.Main is not { } camera) return [];
        Vector3 from = camera.FromScreen(screenPoint.At(0)) with { Z = Front };
        Hit[] hits = new Hit[RAYCAST_HIT_BUFFER];
        int count = Query.Ray(from, Vector3.UnitZ, RAYCAST_DISTANCE, Reachable, triggers: true, hits);
        return hits.Take(count).Select(static hit => hit.Object);
    }

    static IEnumerable<SceneObject> AskFlat(Vector2 screenPoint, int layers)
    {
        if (Camera.Main is not { } camera) return [];
        Collider2D?[] found = new Collider2D?[RAYCAST_HIT_BUFFER];
        int count = Query2D.Point(camera.FromScreen(screenPoint.At(0)).XY(), layers, found);
        return found.Take(count).Select(static collider => collider!.Owner);
    }

    /// <summary>All that answer fingers and have a picture there.</summary>
    static List<SceneObject> FindDrawn(Vector2 screenPoint)
    {
        // No picture juts out farther.
        const float Reach = 3;
        if (Camera.Main is not { } camera) return [];
        Vector2 place = camera.FromScreen(screenPoint.At(0)).XY();
        Vector3 room = new(Reach, Reach, RAYCAST_DISTANCE / 2);
        Collider?[] solid = new Collider?[64];
        int count = Query.Box(place.At(Front + room.Z), room, Reachable, triggers: true, solid);
        List<Collider2D> flat = [];
        Query2D.Box(place, 2 * room.XY(), Reachable, flat);
        IEnumerable<SceneObject> near =
            solid.Take(count).Select(static collider => collider!.Object).Concat(flat.Select(static collider => collider.Owner));
        return [.. near.Distinct().Where(thing => thing.Get<ITouchable>() is not null && IsDrawnAt(thing, place))];
    }

    /// <summary>Its shadow and what it says do not count.</summary>
    static bool IsDrawnAt(SceneObject thing, Vector2 place) => thing.GetAllInChildren<Renderer>().Exists(part =>
        part is SpriteRenderer or SkeletonRenderer or MeshRenderer && part.IsVisible && part.Covers(place)
        && part.Owner.Name != "shadow" && part.Owner.GetInParents<DialogBubble>() is null);
}
