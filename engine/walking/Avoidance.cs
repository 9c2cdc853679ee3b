namespace Engine;

/// <summary>Lets walkers step aside in time: each tries a few ways to go on and takes the one with the least trouble ahead.</summary>
static class Avoidance
{
    /// <summary>So many seconds it looks ahead.</summary>
    const float Foresight = 2;

    /// <summary>How much it dislikes to meet somebody, to leave its way, to slow down, to change its mind and to run into a wall.</summary>
    const float Meeting = 6, Turning = 1, Slowing = 1.2f, Wavering = 0.4f, Wall = 3;

    static readonly float[] turns = [0, 0.2f, -0.2f, 0.45f, -0.45f, 0.8f, -0.8f, 1.2f, -1.2f];
    static readonly float[] paces = [1, 0.5f, 0.1f];

    /// <summary>The speed that an agent should take.</summary>
    public static Vector2 Steer(WalkAgent self, WalkMap ground)
    {
        Vector2 desired = self.Desired;
        if (desired == Vector2.Zero || !IsAnybodyNear(self)) return desired;
        Vector2 best = desired;
        float least = float.PositiveInfinity;
        float speed = desired.Length();
        foreach (float turn in turns)
        {
            (float sin, float cos) = MathF.SinCos(turn);
            Vector2 turned = new((desired.X * cos) - (desired.Y * sin), (desired.X * sin) + (desired.Y * cos));
            float wall = turn != 0 && !ground.IsClear(self.Place, self.Place + (turned * 0.5f)) ? Wall : 0;
            foreach (float pace in paces)
            {
                Vector2 velocity = turned * pace;
                float trouble = (Turning * MathF.Abs(turn)) + (Slowing * (1 - pace)) + wall
                    + (Wavering * Vector2.Distance(velocity, self.Pace) / speed);
                if (trouble >= least) continue;
                trouble += Meeting * Danger(self, velocity);
                if (trouble < least) (best, least) = (velocity, trouble);
            }
        }

        return best;
    }

    static bool IsAnybodyNear(WalkAgent self)
    {
        float far = 1 + (Foresight * self.Speed * 2);
        foreach (WalkAgent other in Walking.Agents)
        {
            if (GivesWay(self, other) && Vector2.DistanceSquared(self.Place, other.Place) < far * far) return true;
        }

        return false;
    }

    /// <summary>Whoever stands is walked round; of two that walk, one steps aside.</summary>
    static bool GivesWay(WalkAgent self, WalkAgent other)
    {
        if (ReferenceEquals(self, other) || !other.IsOnArea) return false;
        if (other.Desired == Vector2.Zero) return true;
        int byPriority = self.AvoidancePriority.CompareTo(other.AvoidancePriority);
        return byPriority != 0 ? byPriority > 0 : self.InstanceId > other.InstanceId;
    }

    /// <summary>From 0, no meeting in sight, to 1, this very moment.</summary>
    static float Danger(WalkAgent self, Vector2 velocity)
    {
        float danger = 0;
        foreach (WalkAgent other in Walking.Agents)
        {
            if (!GivesWay(self, other)) continue;

            // Who stands at its very goal cannot be walked round.
            float room = MathF.Min(self.Radius + other.Radius, Vector2.Distance(other.Place, self.Target));
            float time = TimeToMeet(other.Place - self.Place, velocity - other.Pace, room);
            danger += MathF.Max(0, 1 - (time / Foresight));
        }

        return danger;
    }

    static float TimeToMeet(Vector2 between, Vector2 closing, float room)
    {
        float approach = Vector2.Dot(between, closing), outside = between.LengthSquared() - (room * room);
        if (approach <= 0) return float.PositiveInfinity;
        if (outside <= 0) return 0;
        float speed = closing.LengthSquared(), depth = (approach * approach) - (speed * outside);
        return depth <= 0 ? float.PositiveInfinity : (approach - MathF.Sqrt(depth)) / speed;
    }
}
