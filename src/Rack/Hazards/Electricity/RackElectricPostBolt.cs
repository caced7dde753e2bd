/*
 * Draws one bolt with two line renderers: a wide, faint, straight one for the glow and a thin,
 * jagged one on top of the same stretch. Each call of DrawLightning builds the points anew with
 * fresh random values, so calling it repeatedly makes the bolt flicker. It stays hidden until the
 * first such call.
 */
namespace CoreRack;

/// <summary>The lightning between two posts: a jagged line, and the light around it.</summary>
public sealed class RackElectricPostBolt
{
    private const float SegmentLength = 0.4f;
    private const float Jitter = 0.16f;
    private const float LeastLight = 0.2f;
    private const float Front = -3;

    private static readonly Color _line = Color.Hex("FFFBE0");
    private static readonly Color _light = Color.Hex("FFC23C");

    private readonly LineRenderer lineRenderer;
    private readonly LineRenderer lightRenderer;

    public RackElectricPostBolt(SceneObject parent)
    {
        lightRenderer = AddLine(parent, "Light", 0.42f, _light);
        lineRenderer = AddLine(parent, "Line", 0.08f, _line);
        Hide();
    }

    public void Hide() => lineRenderer.IsEnabled = lightRenderer.IsEnabled = false;

    public void DrawLightning(Vector2 from, Vector2 to)
    {
        lineRenderer.IsEnabled = lightRenderer.IsEnabled = true;
        lightRenderer.StartColor = lightRenderer.EndColor = _light.WithAlpha(float.Lerp(LeastLight, 0.7f, Random.Shared.NextSingle()));
        lightRenderer.Points.Clear();
        lightRenderer.Points.AddRange([new Vector3(from, Front), new Vector3(to, Front)]);
        lineRenderer.Points.Clear();
        // Rounded down: a distance of 3 gives 7 segments and 8 points. At least one segment is
        // kept, because the loop below divides by the count.
        var segments = Math.Max(1, (int)(Vector2.Distance(from, to) / SegmentLength));
        // At right angles to the bolt. For two equal points it stays zero, as normalizing a zero
        // vector would give NaN.
        var across = new Vector2(from.Y - to.Y, to.X - from.X);
        if (across != Vector2.Zero) across = Vector2.Normalize(across);
        for (var i = 0; i <= segments; i++)
        {
            // Both ends stay exactly on their points, so that bolts meet at the lamps; points
            // between them move up to 0.16 to either side.
            var aside = i == 0 || i == segments ? 0 : Jitter * (Random.Shared.NextSingle() * 2 - 1);
            lineRenderer.Points.Add(new Vector3(Vector2.Lerp(from, to, (float)i / segments) + across * aside, Front));
        }
    }

    private static LineRenderer AddLine(SceneObject parent, string name, float width, Color color) => parent.AddChild(name).Add<LineRenderer>(line =>
    {
        (line.StartWidth, line.EndWidth, line.StartColor, line.EndColor, line.Glow) = (width, width, color, color, 0.6f);
        line.Picture = PictureAtlas.Find("SoftLight");
        line.SortingLayer = SortingLayers.Index("GameBoardFx");
    });
}
