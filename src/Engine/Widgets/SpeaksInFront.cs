/// <summary>On a figure that speaks before the room: he has come out of it, and nobody is seen twice.</summary>
public sealed class SpeaksInFront : Component
{
    private static List<FigureWidget> _figures = [];

    private FigureWidget _figure = null!;

    public static IReadOnlyList<FigureWidget> All => _figures;

    /// <summary>Neighbours talk, and not only Marzel with the player.</summary>
    public static bool IsTalk => _figures.Exists(static one => one.Figure != "marzel");

    public static bool Does(string figure) => _figures.Exists(one => one.Figure == figure);

    protected override void OnFirstRun() => _figures.Add(_figure = Get<FigureWidget>()!);

    protected override void OnDestroyed() => _figures.Remove(_figure);
}
