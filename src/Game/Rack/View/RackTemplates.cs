namespace CoreRack;

/// <summary>The board's own object: its rules and its view side by side.</summary>
[TemplateBook]
public static class RackTemplates
{
    public static void Register() => Templates.Add(GameSession.RackTemplate, board =>
    {
        board.Add<Rack>();
        board.Add<RackView>();
    });
}
