using System.Numerics;

namespace Stage;

/// <summary>A line from a point into a direction of length 1.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + Direction * distance;

    /// <summary>How far away it meets a plane; false if it runs beside or away from it.</summary>
    public bool Meets(Vector3 pointOnPlane, Vector3 normal, out float distance)
    {
        var towards = Vector3.Dot(Direction, normal);
        distance = towards == 0 ? 0 : Vector3.Dot(pointOnPlane - Origin, normal) / towards;
        return towards != 0 && distance >= 0;
    }
}
