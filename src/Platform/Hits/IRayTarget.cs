namespace Stage;

/// <summary>A component that a ray can meet.</summary>
public interface IRayTarget
{
    /// <summary>How far along the ray, in the world's units.</summary>
    bool Meets(Ray ray, out float distance);
}
