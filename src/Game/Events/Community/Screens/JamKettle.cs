using System.Numerics;

/// <summary>The kettle over its fire, on the clearing where they cook: the fuller it is, the more it boils.</summary>
public sealed class JamKettle : Component
{
    private const string Place = "jam-orchard";
    private const int Fills = 5;

    private PictureWidget _kettle = null!;

    /// <summary>From 0, empty, to 1, boiling over.</summary>
    public float Filled
    {
        set => Show(_kettle, $"jam-kettle-{1 + (int)(Math.Clamp(value, 0, 1) * (Fills - 1))}");
    }

    /// <param name="filled">From 0 to 1.</param>
    /// <param name="who">Puts up whoever is there.</param>
    public static Element Layout(float width, float height, float filled, Action<SceneObject> who) => EventView.Layout(Place, width, height, .5f, scene =>
    {
        who(scene);
        scene.AddChild("Kettle", static thing => (thing.LocalPosition, thing.LocalScale) = (EventView.At(664, 668), new(1.16f))).Add<JamKettle>().Build(filled);
    });

    private void Build(float filled)
    {
        Show(Put("Tripod", 3), "jam-tripod");
        _kettle = Put("Kettle", 4);
        Filled = filled;
        Object.AddChild("Fire").Add<FigureWidget>(static fire =>
        {
            (fire.Figure, fire.Pivot, fire.Depth) = ("jam-hearth", Pivot.Bottom, 5);
            fire.Height = fire.Puppet?.Height ?? 0;
            fire.Puppet?.Play("burn");
        });
    }

    private PictureWidget Put(string name, int depth) => Object.AddChild(name).Add<PictureWidget>(widget => widget.Depth = depth);

    /// <summary>All of them stand on one foot.</summary>
    private static void Show(PictureWidget widget, string name)
    {
        var picture = PictureAtlas.Find(name);
        widget.PictureName = name;
        widget.MakePixelPerfect();
        widget.Object.LocalPosition = new Vector3(picture.Width / 2 - picture.PivotX, picture.PivotY - picture.Height / 2, 0);
    }
}
