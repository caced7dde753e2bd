/// <summary>
/// Names what is read before anything asks for it. Everything else comes by itself when something is given its picture; these few are so
/// large, or wanted so early, that it would be too late.
/// </summary>
public static class PicturesAhead
{
    private const string Widgets = "panel-medium";
    private const string Pieces = "harvest";
    private const string Touched = "button-green-pressed";

    /// <summary>What the board is built from: in its usual clothes, or in those that the player has chosen.</summary>
    public static string Tiles => Dressed("background_tiles");

    /// <summary>The paper beside the board, which is dressed with it.</summary>
    public static string Sheet => Dressed("panel-large");

    /// <summary>What the game shows first, while it wakes.</summary>
    public static string[] First => ["title", "word-mark", Widgets];

    /// <summary>Then the title comes to life.</summary>
    public static void BringTitle() => Drawing.Prepare(PictureAtlas.PagesOf("marzel-farArm-open", Pieces, "door-left", "door-right", "poster-gate"));

    /// <summary>While the player looks at the title: the way into the next level.</summary>
    public static void BringLevel(ProtoArcadeLevel? level) =>
        Drawing.Prepare(PictureAtlas.PagesOf(Touched, Game3DBackground.SceneryOf(level).Name, Tiles, Sheet));

    /// <summary>While the level still rejoices: the room to which the player comes back, with all that stands there.</summary>
    public static void BringHome() => BringRoom(SocketManager.Instance.OrNull()?.LastZoneId);

    public static void BringRoom(string? zoneId)
    {
        if (RoomPlan.OfZone(zoneId) is not { } room || !SocketManager.Instance.Exists()) return;
        var things = room.Spots.Select(static spot => SocketManager.Instance.GetSocketData(spot.Name) is { } socket
            ? socket.SocketItem?.itemTemplateName ?? socket.SocketItemsList?.FirstOrDefault()?.itemTemplateName + "-pencil" : "");
        Drawing.Prepare(PictureAtlas.PagesOf([room.Name, room.Name + "-light", .. things.Where(static thing => thing != "")]));
    }

    private static string Dressed(string usual) =>
        GameRewardManager.Instance.OrNull()?.ThemeOfBoard is { hudTheme: { Length: > 0 } theme } ? $"{usual}-{theme}" : usual;
}
