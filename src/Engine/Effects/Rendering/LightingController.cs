/// <summary>The light that falls on something that walks about: mixed from those of the three places nearest to it.</summary>
public sealed class LightingController : Component
{
    private const int MAX_LIGHT_INFLUENCES = 3;

    /// <summary>What shows the light itself, and what shows its rim.</summary>
    public Renderer? lightToColor;
    public Renderer? rimLightToColor;

    public List<LightingControlNode> controllers = [];

    private readonly float[] distances = new float[MAX_LIGHT_INFLUENCES];
    private readonly LightingControlNode[] closestThree = new LightingControlNode[MAX_LIGHT_INFLUENCES];

    protected override void OnFrame()
    {
        var count = FindClosest();
        var sum = 0f;
        for (var i = 0; i < count; i++) sum += distances[i];
        if (sum == 0) return; // right on the only place: the light stays as it was
        Vector4 light = default, rim = default;
        for (var i = 0; i < count; i++)
        {
            var weight = (sum - distances[i]) / sum;
            light += weight * (Vector4)closestThree[i].lightColor;
            rim += weight * (Vector4)closestThree[i].rimColor;
        }

        if (lightToColor.Exists()) lightToColor.Color = light;
        if (rimLightToColor.Exists()) rimLightToColor.Color = rim;
    }

    /// <summary>The nearest first; how many there are, three at most.</summary>
    private int FindClosest()
    {
        var count = 0;
        var place = Object.Position;
        foreach (var node in controllers)
        {
            if (!node.Exists()) continue;
            var way = node.Object.Position - place;
            var distance = new Vector2(way.X, way.Y).Length();
            var slot = count;
            while (slot > 0 && distances[slot - 1] > distance) slot--;
            if (slot == MAX_LIGHT_INFLUENCES) continue;
            count = Math.Min(count + 1, MAX_LIGHT_INFLUENCES);
            for (var i = count - 1; i > slot; i--) (distances[i], closestThree[i]) = (distances[i - 1], closestThree[i - 1]);
            (distances[slot], closestThree[slot]) = (distance, node);
        }

        return count;
    }
}
