/*
 * Collects names from templates and pictures, keeps those that resolve to a template, and lays a
 * copy of each on a grid. The camera is sized from the number of rows, so the list must be
 * complete before it is made.
 */
using System.Numerics;
using Stage;

namespace Gallery;

/// <summary>All that can lie on a cell, on cells, side by side.</summary>
[TemplateBook]
internal static class Pieces
{
    private const int Columns = 22;
    private const float Width = 1.1f;
    private const float Height = 1.25f;

    public static void Register() => Scenes.Add("Pieces", Build);

    private static void Build()
    {
        // Distinct is needed because both sources can give the same path. The costlier template
        // lookup comes last, on names that passed the rest.
        var names = PictureAtlas.TemplatePaths.Concat(PictureAtlas.All.Select(static picture => "RackArt/" + picture.Name))
            .Where(static path =>
                path.StartsWith("RackArt/RackItem_", StringComparison.Ordinal) || path.StartsWith("RackArt/Hazard_", StringComparison.Ordinal))
            .Where(static path => !path.Contains("_Pop_")).Distinct().Order(StringComparer.Ordinal).Where(static path => Templates.Find(path) != null).ToList();
        // Rounds up: 45 names give 66 / 22 = 3 rows.
        var rows = (names.Count + Columns - 1) / Columns;
        // Looks at the grid's middle, with a size that fits whichever is tighter, height or width.
        new SceneObject("Camera") { LocalPosition = new Vector3((Columns - 1) * Width / 2, (1 - rows) * Height / 2, -10) }
            .Add<Camera>(camera =>
                (camera.OrthographicSize, camera.Background) = (MathF.Max(rows * Height, Columns * Width / Screen.Aspect) / 2, Color.Hex("E9EFE6")));
        for (var i = 0; i < names.Count; i++)
        {
            var thing = Templates.Find(names[i])!.Copy();
            // Number 23 lands in column 1, row 1.
            thing.LocalPosition = new Vector3(i % Columns * Width, -(i / Columns) * Height, 0);
        }
    }
}
