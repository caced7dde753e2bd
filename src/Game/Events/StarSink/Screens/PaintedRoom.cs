using static Stage.Ui;

/// <summary>
/// A room as large as the window, as it stands now, and over it the same room as it will be: the colours come in from the left, up to a bright edge.
/// </summary>
public sealed class PaintedRoom : Component
{
    private const float Width = 1280, Height = 720, EdgeWidth = 70;

    private Panel _colours = null!;
    private SceneObject _edge = null!;

    /// <summary>From 0 to 1.</summary>
    public float Share
    {
        get;
        set
        {
            field = value;
            var x = (value - .5f) * Width;
            _colours.BaseClip = Rect.Between(new(-Width / 2, -Height / 2), new(x, Height / 2));
            _edge.LocalPosition = new(x, 0, 0);
            _edge.IsActive = value is > 0 and < 1;
        }
    }

    public static Element Layout(RoomPlan room, IReadOnlyList<ProtoSocket> spots, float share) => new Element("PaintedRoom", static box =>
        (box.FixedWidth, box.FixedHeight) = (Width, Height)).Do(
        place =>
        {
            place.AddChild("Now", now => Put(now, room, HousePictures.At));
            place.Add<PaintedRoom>(painted =>
            {
                place.AddChild("Then", then =>
                {
                    painted._colours = then.Add<Panel>(static panel => panel.Clips = true);
                    Put(then, room, socket => spots.Contains(socket) ? HousePictures.Painted(socket) : HousePictures.At(socket));
                });
                place.AddChild("Edge", edge =>
                {
                    painted._edge = edge;
                    edge.Add<Panel>(static panel => panel.Depth = 1);
                    edge.Add<PictureWidget>(static widget => (widget.PictureName, widget.Width, widget.Height) = ("colour-edge", EdgeWidth, Height + 40));
                });
                painted.Share = share;
            });
        });

    private static void Put(SceneObject painting, RoomPlan room, Func<ProtoSocket, string> pictureOf)
    {
        painting.AddChild(room.Name).Add<PictureWidget>(wall => (wall.PictureName, wall.Width, wall.Height) = (room.Name, Width, Height));
        foreach (var spot in room.Spots)
            if (SocketManager.Instance.OrNull()?.GetSocketData(spot.Name) is { } socket) HousePictures.Put(painting, pictureOf(socket), spot.X, spot.Y);
    }
}
