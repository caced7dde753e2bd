/// <summary>What films show besides pictures and figures: the player's own things, what is in the air, and plain colours.</summary>
[TemplateBook]
internal static class FilmTemplates
{
    private const string Folder = "Films/";
    private const float Unit = 72; // of the screen's, in the scenes of the stories

    public static void Register()
    {
        Templates.AddFamily(Folder + "Thing/", static (root, spot) =>
        {
            if (RoomPlan.OfSocket(spot) is not { } at || SocketManager.Instance.OrNull()?.GetSocketData(spot) is not { } socket) return;
            HousePictures.Put(root, HousePictures.Painted(socket), at.Spot.X, at.Spot.Y);
        });
        Templates.AddFamily(Folder + "Air/", static (root, air) => Templates.Copy("VignetteTemplates/" + air, root).LocalScale = new(Unit));
        Templates.AddFamily(Folder + "Colour/", static (root, digits) =>
            root.Add<FlatWidget>(flat => (flat.Width, flat.Height, flat.Color) = (Film.Size.X, Film.Size.Y, Color.Hex(digits))));
    }
}
