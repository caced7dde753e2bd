using System.Numerics;

namespace Stage;

/// <summary>
/// A part of a screen as it is written down, before it stands on the stage. The words of <see cref="Ui"/> make them; what is chained behind
/// them names them, adds components, or hands the built ones to whoever needs them.
/// </summary>
public sealed class Element
{
    private readonly List<Action<SceneObject>> _steps = [];
    private readonly List<Element> _children = [];
    private Action<Box>? _shape;
    private string _name;

    public Element(string name, Action<Box>? shape = null, params ReadOnlySpan<Element> children)
    {
        _name = name;
        _shape = shape;
        _children.AddRange(children);
    }

    public string Name => _name;

    /// <summary>The name of its object.</summary>
    public Element Named(string name)
    {
        _name = name;
        return this;
    }

    /// <summary>Adds a component to its object.</summary>
    public Element Add<T>(Action<T>? fill = null) where T : Component, new() => Do(o => o.Add(fill ?? (_ => { })));

    /// <summary>Changes the first component of that type on its object or below it, or hands it on: <c>.With&lt;Label&gt;(l => title = l)</c>.</summary>
    public Element With<T>(Action<T> use) where T : class
    {
        _steps.Add(o => use(FindBuilt<T>(o) ?? throw new InvalidOperationException($"{o.Path} has no {typeof(T).Name}")));
        return this;
    }

    /// <summary>Anything else that its object needs when it has been built.</summary>
    public Element Do(Action<SceneObject> step)
    {
        _steps.Add(step);
        return this;
    }

    public Element OnClick(Action action) => With<Button>(button => button.Clicked += action);

    /// <summary>Changes how it is laid out.</summary>
    public Element Shape(Action<Box> shape)
    {
        _shape += shape;
        return this;
    }

    /// <summary>Takes the width that is left in its row, or all of its column's.</summary>
    public Element Growing() => Shape(box => box.Grows = true);

    /// <summary>Not laid out at all: somebody else gives it its place and size.</summary>
    public Element Loose() => Shape(box => box.IsEnabled = false);

    /// <summary>Another element laid over this one; (x, y) from (0, 0) at the upper left to (1, 1) tells where its middle stands.</summary>
    public Element Over(float x, float y, Element over, float right = 0, float down = 0)
    {
        _children.Add(over.Shape(box => box.Over = new(x, y, right, down)));
        return this;
    }

    /// <summary>The same, with another place while the window stands upright.</summary>
    public Element Over(BoxCorner place, BoxCorner upright, Element over) => Over(place, upright, 1, over);

    /// <summary>...and another size, where 1 is the usual one.</summary>
    public Element Over(BoxCorner place, BoxCorner upright, float uprightSize, Element over) =>
        Over(place, (upright, uprightSize), (upright, uprightSize), over);

    /// <summary>...and others again in a scene that is composed a third time, for high windows.</summary>
    public Element Over(BoxCorner place, (BoxCorner Place, float Size) upright, (BoxCorner Place, float Size) high, Element over)
    {
        _children.Add(over.Shape(box => box.Over = place).Turning((box, isUpright) =>
        {
            (box.Over, var size) = !isUpright ? (place, 1) : SceneShape.IsHighAt(box.Object) ? high : upright;
            if (upright.Size != 1 || high.Size != 1) box.Object.LocalScale = new(size);
        }));
        return this;
    }

    /// <summary>Changes how it is laid out whenever the window begins or ends to stand upright, which is what it is told.</summary>
    public Element Turning(Action<Box, bool> shape) => Add<TurnsWithWindow>(turning => turning.Shape = shape);

    /// <summary>In the middle of a fixed size; 0 leaves one side free.</summary>
    public Element Sized(float width, float height = 0) => new("Sized", box => (box.FixedWidth, box.FixedHeight) = (width, height), this);

    /// <summary>With room around it.</summary>
    public Element Padded(float across, float down) => new("Padded", box => box.Padding = new(across, down), this);

    /// <summary>Builds it below an object. Its components wake together when all stand.</summary>
    public SceneObject Build(SceneObject parent)
    {
        if (!Templates.IsBuilding) return Templates.Build(_name, Fill, parent);
        var built = new SceneObject(_name, parent);
        Fill(built);
        return built;
    }

    /// <summary>Builds it into an object that is there already.</summary>
    public void Fill(SceneObject thing)
    {
        thing.Add<Box>(box => _shape?.Invoke(box));
        foreach (var child in _children) child.Build(thing);
        foreach (var step in _steps) step(thing);
    }

    /// <summary>While a template is being built nothing is active yet, so this looks at everything.</summary>
    private static T? FindBuilt<T>(SceneObject o) where T : class => o.GetBelow<T>(true);
}
