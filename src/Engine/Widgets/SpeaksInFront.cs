/// <summary>On a figure that speaks before the room: he has come out of it, and nobody is seen twice.</summary>
public sealed class SpeaksInFront : Component
{
    private static List<string> _figures = [];

    private string _figure = "";

    /// <summary>Neighbours talk, and not only Marzel with the player.</summary>
    public static bool IsTalk => _figures.Exists(static figure => figure != "marzel");

    public static bool Does(string figure) => _figures.Contains(figure);

    protected override void OnFirstRun() => _figures.Add(_figure = Get<FigureWidget>()!.Figure);

    protected override void OnDestroyed() => _figures.Remove(_figure);
}
