/// <summary>The flight that a <see cref="DooberParams"/> describes: along a curve through its points, timed by its keys.</summary>
public partial class JXDoober
{
    private const int Directions = 12;

    public void CustomCollect(DooberParams parameters, Action? arrivalCallback = null, SceneObject? customParent = null)
    {
        var parent = customParent.OrNull() ?? GetDefaultParent();
        if (parent.Exists()) Object.SetParent(parent, true);
        if (parameters.StartTarget.Exists()) Object.Position = parameters.StartTarget.Position;
        Object.LocalPosition += new Vector3(SpawnOffset(parameters), 0);
        if (parameters.CloneParams)
        {
            var copy = Object.AddChild("ParamsHolder").Add<DooberParams>();
            copy.CopyFrom(parameters);
            parameters = copy;
        }

        if (parameters.Position is not { Keys: { Count: >= 2 } keys })
        {
            arrivalCallback.Tell();
            EndFlight(parameters);
            return;
        }

        QTween.CreateSequence(true).AddGroup().Custom(
            Object, parameters, keys[^1].Time, static (thing, data) => BeginFlight(thing, (DooberParams)data!),
            static (thing, way, _, _, ratio) =>
            {
                var (path, how) = ((CRSpline, DooberParams))way!;
                MoveOn(thing, path, how, ratio * how.Position!.Keys[^1].Time);
            },
            end: _ =>
            {
                arrivalCallback.Tell(); // whatever it does, the pickup goes
                EndFlight(parameters);
            });
    }

    private Vector2 SpawnOffset(DooberParams parameters)
    {
        var around = Index % Directions * MathF.Tau / Directions;
        return parameters.SpawnPattern switch
        {
            DooberSpawnPattern.CircleArea => At(Random.Shared.NextSingle() * MathF.Tau, 1),
            DooberSpawnPattern.CircleEdge => At(around, 1),
            DooberSpawnPattern.Spiral => At(around, Index),
            _ => Vector2.Zero,
        };

        Vector2 At(float angle, float distance) => new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * (parameters.SpawnParam1 * distance);
    }

    /// <summary>Where it leads is read now: the HUD may have moved since the pickup was ordered.</summary>
    private static object BeginFlight(SceneObject thing, DooberParams parameters)
    {
        var start = thing.LocalPosition;
        var target = parameters.EndTarget.Exists() ? parameters.EndTarget.Position : Vector3.Zero;
        var end = thing.Parent.Exists() ? thing.Parent.ToLocal(target) : target;
        var way = end - start;
        var aside = new Vector3(-0.5f * way.Y, 0.5f * way.X, 0);
        List<Vector3> points = [default, start];
        foreach (var point in parameters.ControlPoints) points.Add(start + way * point.DistanceFromStart + aside * point.Magnitude);
        points.AddRange([end, default]);
        points[0] = BeforeEnd(points[1], points[2], parameters.PushTowardAxes);
        points[^1] = BeforeEnd(points[^2], points[^3], parameters.PushTowardAxes);
        if (parameters.InflightSfx != "") JXEngineNotifications.RaiseAudio(parameters.InflightSfx);
        var path = new CRSpline([.. points]);
        MoveOn(thing, path, parameters, 0);
        return (path, parameters);
    }

    /// <summary>A point beyond an end of the curve gives the direction in which it leaves there.</summary>
    private static Vector3 BeforeEnd(Vector3 end, Vector3 next, bool alongAxis)
    {
        var outward = end - next;
        if (!alongAxis) return end + outward;
        var axis = MathF.Abs(outward.X) > MathF.Abs(outward.Y) ? new Vector3(outward.X < 0 ? -1 : 1, 0, 0) : new Vector3(0, outward.Y > 0 ? 1 : -1, 0);
        return end + 2 * outward.Length() * axis;
    }

    private static void MoveOn(SceneObject thing, CRSpline path, DooberParams parameters, float time)
    {
        thing.LocalPosition = path.Interp(Math.Clamp(parameters.Position!.At(time), 0, 1));
        if (parameters.ScaleCurve is { } scale) thing.LocalScale = new Vector3(scale.At(time), scale.At(time), thing.LocalScale.Z);
        if (parameters.AlphaCurve is { } alpha && thing.GetBelow<Widget>(true) is { } widget) widget.Alpha = alpha.At(time);
    }

    private void EndFlight(DooberParams parameters)
    {
        if (parameters.CollectSfx != "") JXEngineNotifications.RaiseAudio(parameters.CollectSfx);
        if (parameters.TriggerNameToSendToEndTarget is { Length: > 0 } trigger
            && parameters.EndTarget.OrNull()?.Get<Animator>() is { } animator
            && animator.HasParameter(trigger))
            animator.SetTrigger(trigger);
        if (parameters.KillDoober) KillDoober();
    }
}
