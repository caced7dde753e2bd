/// <summary>
/// A part of the place in which an event happens, cut out of its painting. Whoever is there stands in the units of the whole painting, 1280 x 720 from its
/// upper left corner:
/// <code>EventView.Layout("kite-hill", 320, 400, .3f, hill => EventView.Figure(hill, "marzel", 430, 690, 330))</code>
/// </summary>
public sealed class EventView : Widget
{
    private const float Radius = 16;

    private static readonly Vector2 _painting = new(1280, 720);

    private static readonly Shading _cutting = new("cut out", """
        vec2 size = values[1].xy;
        vec2 at = (uv - values[0].xy) / values[0].zw * size;
        vec2 corner = abs(at - size * 0.5) - size * 0.5 + values[1].z;
        float outside = length(max(corner, 0.0)) + min(max(corner.x, corner.y), 0.0) - values[1].z;
        vec3 inked = mix(texel.rgb, vec3(0.62, 0.47, 0.33), smoothstep(-2.8, -1.2, outside) * 0.75);
        return vec4(inked, 1.0) * clamp(0.5 - outside, 0.0, 1.0) * color.a;
        """);

    private Picture? _place;
    private SceneObject _scene = null!;
    private float _part;
    private float _low;
    private Vector2 _fitted;

    public EventView() => Material = new Material { Shading = _cutting };

    /// <summary>It has another size, as when the window was turned. What is in it goes on.</summary>
    private event Action<Vector2>? Fitted;

    private float Scale => MathF.Max(Width / _painting.X, Height / _painting.Y);

    /// <param name="part">From 0, the left of the painting, to 1, its right.</param>
    /// <param name="low">From 0, its upper edge, to 1, its lower one.</param>
    public static Element Layout(string place, float width, float height, float part = .5f, Action<SceneObject>? who = null, float low = .5f) =>
        new Element("View", box => (box.FixedWidth, box.FixedHeight, box.Placed) = (width, height, static box => box.Object.Get<EventView>()!.Fit()))
            .Add<EventView>(view =>
        {
            (view._place, view._part, view._low, view.Width, view.Height) = (PictureAtlas.Find(place), part, low, width, height);
            view._place.Announce();
            view.Object.AddChild("Scene", scene =>
            {
                view._scene = scene;
                view.Fit();
                who?.Invoke(scene);
            });
        });

    /// <summary>
    /// The same for a scene from which somebody or something stands out: that is cut off, too. What lies over it needs a panel of its own, in front.
    /// </summary>
    public static Element Cut(Element view) => Ui.Stack(view.CutOff(0).Do(static window => window.AddChild("Edge", edge =>
    {
        edge.Add<Panel>(static panel => panel.Depth = 3);
        var paper = edge.AddChild("Paper").Add<RoundedEdge>(static paper => paper.Color = RoundedEdge.Paper);
        window.Get<EventView>()!.WhenFitted(size => (paper.Width, paper.Height) = (size.X + 2, size.Y + 2));
    })));

    /// <summary>Of the painting.</summary>
    public static Vector2 Middle => _painting / 2;

    /// <summary>Where a place of the painting lies in its scene.</summary>
    public static Vector3 At(float x, float y) => new(x - _painting.X / 2, _painting.Y / 2 - y, 0);

    /// <summary>A picture around its middle.</summary>
    public static SceneObject Thing(SceneObject scene, string picture, float x, float y, float height, int depth = 1) => scene.AddChild(picture, thing =>
    {
        thing.LocalPosition = At(x, y);
        thing.Add<PictureWidget>(widget =>
        {
            (widget.PictureName, widget.Depth) = (picture, depth);
            widget.MakePixelPerfect();
            (widget.Width, widget.Height) = (widget.Width * height / widget.Height, height);
        });
    });

    /// <summary>A picture as large as it was painted, with its foot there, or whatever else it stands or hangs on.</summary>
    public static SceneObject Part(SceneObject scene, string picture, float x, float y, float size = 1, int depth = 1) => scene.AddChild(picture, part =>
    {
        var found = PictureAtlas.Find(picture);
        part.LocalPosition = At(x + (found.Width / 2 - found.PivotX) * size, y + (found.Height / 2 - found.PivotY) * size);
        part.Add<PictureWidget>(widget =>
            (widget.Picture, widget.Width, widget.Height, widget.Depth) = (found, found.Width * size, found.Height * size, depth));
    });

    /// <summary>Somebody, with his feet there.</summary>
    public static Puppet? Figure(SceneObject scene, string figure, float x, float y, float height, string move = "idle", int depth = 2)
    {
        Puppet? puppet = null;
        scene.AddChild(figure, standing =>
        {
            standing.LocalPosition = At(x, y);
            puppet =
                standing.Add<FigureWidget>(widget => (widget.Figure, widget.Pivot, widget.Height, widget.Depth) = (figure, Pivot.Bottom, height, depth)).Puppet;
        });
        puppet?.Play(move);
        return puppet;
    }

    /// <summary>Now, and whenever it has another size.</summary>
    internal void WhenFitted(Action<Vector2> follow)
    {
        Fitted += follow;
        follow(_fitted);
    }

    private void Fit()
    {
        if (_fitted == new Vector2(Width, Height)) return;
        _fitted = new(Width, Height);
        _scene.LocalScale = new(Scale);
        _scene.LocalPosition = new((_painting.X * Scale - Width) * (.5f - _part), (_painting.Y * Scale - Height) * (_low - .5f), 0);
        Fitted?.Invoke(_fitted);
    }

    protected override void Draw(Painter painter)
    {
        if (_place is not { } place || FinalAlpha < .002f) return;
        var (seen, rest) = (new Vector2(Width, Height) / (_painting * Scale), Vector2.One - new Vector2(Width, Height) / (_painting * Scale));
        var size = new Vector2(place.U1 - place.U0, place.V1 - place.V0);
        var from = new Vector2(place.U0, place.V0) + size * rest * new Vector2(_part, _low);
        var to = from + size * seen;
        Material!.Values[0] = new(from, to.X - from.X, to.Y - from.Y);
        Material.Values[1] = new(Width, Height, Radius, 0);
        painter.DrawQuad(place.Page, LocalRect, from.X, from.Y, to.X, to.Y, Color.White.Fade(FinalAlpha));
    }
}
