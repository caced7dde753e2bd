using System.Collections;

namespace CoreRack;

/// <summary>Lets an orb fly to a piece.</summary>
public sealed class EffectOrbMissiles : RackPart
{
    private const string OrbTrailTemplate = "RackArt/Effects/RackItem_Barrel_Fly";

    /// <summary>In which its end can play.</summary>
    private const float Remains = 0.5f;

    public string Template { get; set; } = OrbTrailTemplate;

    /// <summary>Its sparks have the colour of the piece.</summary>
    public bool IsColored { get; set; }

    /// <summary>Any side, if nobody has decided.</summary>
    public bool? IsOtherSide { get; set; }

    private RackPiece? _targetPiece;
    private Vector3 _startPosition;
    private Action<SceneObject>? _finishedCallback;

    public void Initialize(RackPiece? targetPiece, Vector3 startPosition, Action<SceneObject>? finishedCallback)
    {
        (_targetPiece, _startPosition, _finishedCallback) = (targetPiece, startPosition, finishedCallback);
        StartRoutine(Fly());
    }

    /// <summary>The point that bends the way of an orb to one side.</summary>
    private static Vector3 GetControlPoint(Vector3 start, Vector3 end, bool isOtherSide)
    {
        var way = end - start;
        var aside = way == Vector3.Zero ? Vector3.Zero : Vector3.Normalize(Vector3.Cross(way, Vector3.UnitZ));
        return start - 0.1f * way + (isOtherSide ? -0.75f : 0.75f) * way.Length() * aside;
    }

    private IEnumerator Fly()
    {
        if (_targetPiece?.fruit.OrNull() is { } fruit)
        {
            if (_targetPiece.isPieceBarrel) fruit.Object.LocalPosition = fruit.Object.LocalPosition with { Z = fruit.Object.LocalPosition.Y * -0.1f - 0.1f };
            var end = fruit.Object.LocalPosition;
            var orb = DisableGraphics ? null : Templates.Find(Template)?.Copy(fruit.Object.Parent);
            var animator = orb.OrNull()?.GetBelow<Animator>(true);
            if (animator.Exists()) animator.SetTrigger("Fire");
            foreach (var sparks in IsColored ? orb.OrNull()?.AllBelow<ParticleSystem>(true) ?? [] : []) sparks.StartColor = fruit._color;
            var bend = GetControlPoint(_startPosition, end, IsOtherSide ?? Random.Shared.Next(2) == 0);
            for (var time = 0f; time <= OrbFlight.FlightTime; time += Time.deltaTime)
            {
                if (orb.Exists())
                {
                    orb.LocalPosition = MathUtil.GetBezierPoint(_startPosition, bend, end, time / OrbFlight.FlightTime);
                    SpriteUtil.SetSortingOrder(orb, -1);
                }

                yield return null;
            }

            if (animator.Exists()) animator.SetTrigger("Destroy");
            if (orb.Exists()) orb.DestroyAfter(Remains);
        }

        _finishedCallback?.Invoke(Object);
    }
}
