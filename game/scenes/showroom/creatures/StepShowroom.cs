namespace Mollips.Showroom;

/// <summary>One walks and one runs past a row of marks: feet on the floor have to stay beside theirs.</summary>
static class StepShowroom
{
    const float HalfWay = 9;

    public static void Build()
    {
        Stage.Camera(y: 2);
        AddLane("animals/cat", "movement/bodyRightWalk01", 3, 2.4f);
        AddLane("animals/bunny", "movement/bodyRightRun01", 7, -1.2f);
    }

    static void AddLane(string skin, string animation, float speed, float y)
    {
        SceneObject lane = new(animation);
        lane.Transform.Position = new Vector3(0, y, 0);
        for (float x = -HalfWay; x <= HalfWay; x += 0.5f)
        {
            SceneObject mark = new("mark", lane);
            mark.Transform.LocalPosition = new Vector3(x, -0.12f, 1);
            mark.Transform.LocalScale = new Vector3(0.25f);
            mark.Add(new SpriteRenderer { Sprite = Resources.Sprite("ui/star/star")?.Centred });
        }

        SceneObject creature = new(skin, lane);
        creature.Transform.LocalScale = new Vector3(CreatureParts.AdultSize);
        creature.Add(new SkeletonRenderer("creature", skin)).Skeleton.State.Set(0, animation, loop: true);
        creature.Add(new Crossing { Speed = speed });
    }

    /// <summary>Goes to the right and begins again on the left.</summary>
    sealed class Crossing : Component
    {
        public required float Speed { get; init; }

        protected override void Update()
        {
            Vector3 place = Transform.LocalPosition + new Vector3(Speed * Time.Delta, 0, 0);
            Transform.LocalPosition = place.X > HalfWay ? place with { X = -HalfWay } : place;
        }
    }
}
