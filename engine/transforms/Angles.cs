namespace Engine;

/// <summary>Turns in degrees round x, y and z, and back.</summary>
public static class Angles
{
    /// <summary>The same direction between 0 and 360.</summary>
    public static float Wrap(float degrees)
    {
        degrees %= 360;
        return degrees < 0 ? degrees + 360 : degrees;
    }

    public static Quaternion FromEuler(Vector3 degrees)
    {
        Vector3 radians = degrees * (MathF.PI / 180);
        return Quaternion.CreateFromYawPitchRoll(radians.Y, radians.X, radians.Z);
    }

    public static Vector3 ToEuler(Quaternion q)
    {
        float pitch = 2 * ((q.W * q.X) - (q.Y * q.Z));
        Vector3 radians;
        if (MathF.Abs(pitch) > 0.99999f)
        {
            radians = new Vector3(MathF.CopySign(MathF.PI / 2, pitch), 2 * MathF.Atan2(q.Y, q.W), 0);
        }
        else
        {
            radians = new Vector3(
                MathF.Asin(pitch),
                MathF.Atan2(2 * ((q.W * q.Y) + (q.X * q.Z)), 1 - (2 * ((q.X * q.X) + (q.Y * q.Y)))),
                MathF.Atan2(2 * ((q.W * q.Z) + (q.X * q.Y)), 1 - (2 * ((q.X * q.X) + (q.Z * q.Z)))));
        }

        Vector3 degrees = radians * (180 / MathF.PI);
        return new Vector3(Wrap(degrees.X), Wrap(degrees.Y), Wrap(degrees.Z));
    }
}
