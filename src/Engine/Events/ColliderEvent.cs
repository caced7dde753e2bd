/// <summary>Notices what gets into its object's hit area.</summary>
public sealed class ColliderEvent : Component
{
    private readonly HashSet<CollisionCallDelegate> _inside = [];

    protected override void OnFixedStep()
    {
        if (Get<HitArea>() is not { } area) return;
        for (var i = CollisionCallDelegate.All.Count - 1; i >= 0; i--)
        {
            var other = CollisionCallDelegate.All[i];
            if (other.Object == Object || other.Get<HitArea>() is not { } theirs) continue;
            if (!Meet(area, theirs)) _inside.Remove(other);
            else if (_inside.Add(other)) other.OnActivate();
        }
    }

    protected override void OnDisabled() => _inside.Clear();

    private static bool Meet(HitArea one, HitArea other)
    {
        var (a, b) = (BoundsOf(one), BoundsOf(other));
        return a.Left < b.Right && b.Left < a.Right && a.Bottom < b.Top && b.Bottom < a.Top;
    }

    private static Rect BoundsOf(HitArea area)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        area.GetCorners(corners);
        Vector3 min = corners[0], max = min;
        foreach (var corner in corners) (min, max) = (Vector3.Min(min, corner), Vector3.Max(max, corner));
        return new(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    }
}
