namespace CoreRack;

/// <summary>The board's own object, its rules and its view side by side, and all that it is made of.</summary>
[TemplateBook]
public static class RackTemplates
{
    public const string Board = "RackObject";

    public static void Register()
    {
        Templates.Add(Board, AddBoard);
        PieceTemplates.Register(); // all pictures of the board by their names; whoever needs more than a picture follows
        MarkTemplates.Register();
        GroundTemplates.Register();
        SelectionTemplates.Register();
        SplitterTemplates.Register();
        RopeTemplates.Register();
    }

    public static void AddBoard(SceneObject place)
    {
        place.Add<Rack>();
        place.Add<RackView>();
    }
}
