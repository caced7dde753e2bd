namespace Stage;

/// <summary>Asks what lies along a ray, among all boxes (<see cref="HitArea"/>) and surfaces (<see cref="HitMesh"/>) that are on.</summary>
public static class Hits
{
    /// <summary>The nearest on one of the layers.</summary>
    public static Hit? First(Ray ray, float reach = float.PositiveInfinity, int layerMask = -1)
    {
        Hit? first = null;
        for (var i = 0; i < HitArea.All.Count; i++) Try(HitArea.All[i]);
        for (var i = 0; i < HitMesh.All.Count; i++) Try(HitMesh.All[i]);
        return first;

        void Try(Component target)
        {
            if ((layerMask >> target.Object.Layer & 1) == 0 || !((IRayTarget)target).Meets(ray, out var distance)) return;
            if (distance <= reach && (first == null || distance < first.Value.Distance)) first = new Hit(target, distance, ray.At(distance));
        }
    }

    /// <summary>All on one of the layers, the nearest first.</summary>
    public static List<Hit> All(Ray ray, float reach = float.PositiveInfinity, int layerMask = -1)
    {
        var found = new List<Hit>();
        foreach (var target in HitArea.All.Concat<Component>(HitMesh.All))
            if ((layerMask >> target.Object.Layer & 1) != 0 && ((IRayTarget)target).Meets(ray, out var distance) && distance <= reach)
                found.Add(new Hit(target, distance, ray.At(distance)));
        found.Sort((a, b) => a.Distance.CompareTo(b.Distance));
        return found;
    }
}
