/// <summary>The cake on its stand. Maneth cuts it from the top.</summary>
public static class Cake
{
    public const int Layers = 5;

    private const float LayerHeight = 62;

    /// <param name="cut">So many layers.</param>
    /// <param name="isFresh">The last of them has just been cut, and something shines in it.</param>
    public static void Build(SceneObject kitchen, float x, float y, float size, int cut, bool isFresh = false)
    {
        EventView.Part(kitchen, "cake-stand", x, y - 54 * size, size, 3);
        for (var i = 0; i < Layers; i++)
        {
            var state = i < Layers - cut ? "" : i == Layers - cut && isFresh ? "-cut" : "-empty";
            EventView.Part(kitchen, $"cake-layer-{i + 1}{state}", x, y - (58 + i * LayerHeight) * size, size, 4 + i);
        }

        EventView.Part(kitchen, "cake-cherry", x, y - (56 + Layers * LayerHeight) * size, size, 4 + Layers);
    }

    /// <summary>What lies in the layer that is cut with this quest.</summary>
    public static string PresentOf(int quest) => $"cake-present-{Math.Clamp(Layers + 1 - quest, 1, Layers)}";
}
