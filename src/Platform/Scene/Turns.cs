using System.Numerics;

namespace Stage;

/// <summary>Rotations as people write them: degrees about z, then x, then y.</summary>
public static class Turns
{
    private const float Degree = MathF.PI / 180;

    public static Quaternion FromDegrees(Vector3 angles) =>
        Quaternion.CreateFromYawPitchRoll(angles.Y * Degree, angles.X * Degree, angles.Z * Degree);

    public static Quaternion FromDegrees(float aboutZ) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, aboutZ * Degree);

    /// <summary>Each angle from 0 up to 360.</summary>
    public static Vector3 ToDegrees(Quaternion q)
    {
        var sine = 2 * (q.W * q.X - q.Y * q.Z);
        if (MathF.Abs(sine) > .99999f) // looking straight up or down: yaw and roll are one
            return new(Round(MathF.CopySign(90, sine)), Round(2 * MathF.Atan2(q.Y, q.W) / Degree), 0);
        return new(
            Round(MathF.Asin(sine) / Degree),
            Round(MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y)) / Degree),
            Round(MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z)) / Degree));
    }

    /// <summary>The turn with which something that looked along z looks in a direction, with its y as near to <paramref name="up"/> as can be.</summary>
    public static Quaternion Look(Vector3 direction, Vector3 up)
    {
        var forward = Vector3.Normalize(direction);
        var right = Vector3.Cross(up, forward);
        if (right.LengthSquared() < 1e-8f) return Between(Vector3.UnitZ, forward); // straight up or down
        right = Vector3.Normalize(right);
        var top = Vector3.Cross(forward, right);
        return Quaternion.CreateFromRotationMatrix(new(
            right.X, right.Y, right.Z, 0,
            top.X, top.Y, top.Z, 0,
            forward.X, forward.Y, forward.Z, 0,
            0, 0, 0, 1));
    }

    /// <summary>The shortest turn that brings one direction onto another.</summary>
    public static Quaternion Between(Vector3 from, Vector3 to)
    {
        (from, to) = (Vector3.Normalize(from), Vector3.Normalize(to));
        var dot = Vector3.Dot(from, to);
        if (dot < -.99999f)
        {
            var axis = Vector3.Cross(MathF.Abs(from.X) < .9f ? Vector3.UnitX : Vector3.UnitY, from);
            return Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), MathF.PI);
        }

        return Quaternion.Normalize(new Quaternion(Vector3.Cross(from, to), 1 + dot));
    }

    private static float Round(float degrees) => degrees < 0 ? degrees + 360 : degrees;
}
