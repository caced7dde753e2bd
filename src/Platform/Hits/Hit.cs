using System.Numerics;

namespace Stage;

/// <summary>Where a ray met something.</summary>
public readonly record struct Hit(Component Target, float Distance, Vector3 Point)
{
    public SceneObject Object => Target.Object;
}
