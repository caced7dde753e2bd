using static Stage.Ui;

/// <summary>The house in small: a room as it stands now, or its card, on which the colours have come as far as the furnishing.</summary>
public static class HousePictures
{
    private const string Pencil = "-pencil";

    private static readonly Vector2 _painting = new(1280, 720);
    private static readonly Color _pencilOnPaper = Color.Hex("DCC6C0");
    private static Dictionary<RoomPlan, Picture> _small = [];

    /// <summary>What is seen at a room's spots, and where. Nobody misses a prize that he hasn't won.</summary>
    private static IEnumerable<(string Name, float X, float Y)> Things(RoomPlan room) =>
        from spot in room.Spots
        let socket = SocketManager.Instance.OrNull()?.GetSocketData(spot.Name)
        where socket is not null and not { keystoneSocket: true, skipPurchase: true, SocketItem: null }
        select (At(socket), spot.X, spot.Y);

    /// <summary>What stands at a spot, or the drawing of what could.</summary>
    public static string At(ProtoSocket socket) => socket.SocketItem?.itemTemplateName ?? DrawingOf(socket);

    /// <summary>In its first design, unless the player has chosen one.</summary>
    public static string Painted(ProtoSocket socket) => (socket.SocketItem ?? socket.SocketItemsList?.FirstOrDefault())?.itemTemplateName ?? "";

    public static string DrawingOf(ProtoSocket socket) => socket.SocketItemsList?.FirstOrDefault()?.itemTemplateName + Pencil;

    /// <summary>A thing as large as fits into its place; a drawing is darker there, or one would hardly see it on paper.</summary>
    public static Element Thing(string picture, float width, float height)
    {
        var size = Fit(picture, width, height);
        return Icon(picture).Named("Thing").Shape(box => (box.FixedWidth, box.FixedHeight) = (size.X, size.Y))
            .With<PictureWidget>(widget => widget.Color = picture.EndsWith(Pencil, StringComparison.Ordinal) ? _pencilOnPaper : Color.White)
            .Sized(width, height);
    }

    /// <summary>How large a thing is in a place of that size.</summary>
    public static Vector2 Fit(string picture, float width, float height)
    {
        var found = PictureAtlas.Find(picture);
        var outline = PictureAtlas.Look(picture + Pencil) ?? found; // the light of a lamp reaches further
        return new Vector2(found.Width, found.Height) * MathF.Min(width / outline.Width, height / outline.Height);
    }

    /// <summary>Coloured from the left, as much as is done.</summary>
    public static Element Card(string card, float done, float height)
    {
        var size = new Vector2(height * 16 / 9, height);
        return Stack(
            Icon(card + Pencil).Named("Drawing").Shape(box => (box.FixedWidth, box.FixedHeight) = (size.X, size.Y)),
            Icon(card).Named("Colours").Shape(box => (box.FixedWidth, box.FixedHeight) = (size.X, size.Y))
                .With<PictureWidget>(colours => (colours.Fill, colours.Direction, colours.Amount) = (PictureFill.Filled, FillDirection.LeftToRight, done)));
    }

    /// <summary>As it stands, with what the player has chosen for it; a drawing as long as nobody may enter.</summary>
    public static Element Zone(ProtoSocketZone zone, bool isOpen, float height) => isOpen && RoomPlan.OfZone(zone.id) is { } room
        ? Icon("")
            .Named("Room")
            .Shape(box => (box.FixedWidth, box.FixedHeight) = (height * 16 / 9, height))
            .With<PictureWidget>(widget => widget.Picture = Small(room))
        : Card(zone.iconName ?? "", 0, height);

    /// <summary>Whoever opens the plan of the house next finds the rooms painted.</summary>
    public static void PaintAhead()
    {
        foreach (var zone in JXProtoDatabase.GetDataByType<ProtoSocketZone>(true)?.Values ?? Enumerable.Empty<ProtoSocketZone>())
            if (MapHUDZoneCard.StateOf(zone) != MapHUDZoneCard.ZoneCellState.Locked && RoomPlan.OfZone(zone.id) is { } room) Small(room).Announce();
    }

    public static Element Room(RoomPlan room, float height) => new Element("Room", box => (box.FixedWidth, box.FixedHeight) = (height * 16 / 9, height)).Do(
        view =>
        {
            var scale = height / _painting.Y;
            view.Add<Panel>(panel => (panel.Clips, panel.BaseClip) = (true, Rect.Around(default, _painting * scale)));
            view.AddChild("Picture", picture =>
            {
                picture.LocalScale = new(scale);
                picture.AddChild(room.Name).Add<PictureWidget>(wall => (wall.PictureName, wall.Width, wall.Height) = (room.Name, _painting.X, _painting.Y));
                foreach (var (name, x, y) in Things(room)) Put(picture, name, x, y);
            });
        });

    /// <summary>A thing at its place in the painting, which is counted from the upper left.</summary>
    public static SceneObject Put(SceneObject painting, string name, float x, float y) => painting.AddChild(name, thing =>
    {
        var widget = thing.Add<PictureWidget>(widget => widget.PictureName = name);
        widget.MakePixelPerfect();
        var picture = widget.Picture!;
        thing.LocalPosition = new(x - _painting.X / 2 + picture.Width / 2 - picture.PivotX, _painting.Y / 2 - y - picture.Height / 2 + picture.PivotY, 0);
    });

    /// <summary>Its own pictures are so large that all rooms together would fill the graphics card.</summary>
    private static Picture Small(RoomPlan room)
    {
        (string Name, float X, float Y)[] things = [.. Things(room)];
        var state = string.Join(' ', things.Select(static thing => thing.Name));
        if (_small.TryGetValue(room, out var known) && known.Page.Name == state) return known;
        return _small[room] = Collage.Of(state, _painting, 1 / 4f, [
            (PictureAtlas.Find(room.Name), _painting / 2), .. things.Select(static thing => (PictureAtlas.Find(thing.Name), new Vector2(thing.X, thing.Y)))]);
    }
}
