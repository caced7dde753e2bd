using System.Globalization;

/// <summary>A signpost where one leaves the house: a tap on it opens the plan of all rooms.</summary>
public sealed class MinimapSignpost : RoomTouchDelegate
{
    private const string Outside = "terrace";
    private const float Height = 1.5f;

    /// <summary>In units of the room's painting.</summary>
    private static readonly Vector2 _place = new(604, 528);

    private int _zoneNumber = -1;

    internal static void BuildInto(SceneObject zone, string room)
    {
        if (room != Outside) return;
        zone.AddChild("Signpost", static thing =>
        {
            (thing.LocalPosition, thing.Layer) = (RoomSpace.At(_place.X, _place.Y), Layers.Index("Interactable"));
            thing.AddChild("Body").Add<SpriteRenderer>(static sprite =>
            {
                (sprite.Picture, sprite.SortingOrder) = (PictureAtlas.Find("signpost"), RoomSpace.ThingOrder);
                sprite.Size = new(Height * sprite.Picture!.BodyWidth / sprite.Picture.BodyHeight, Height);
            });
            thing.AddChild("Plan", static plan =>
            {
                plan.LocalPosition = new(0, Height * .7f, -.001f);
                plan.Add<SpriteRenderer>(static sprite =>
                    (sprite.Picture, sprite.Size, sprite.SortingOrder) = (PictureAtlas.Find("map-pin"), new(.42f, .5f), RoomSpace.ThingOrder));
            });
            thing.Add<HitArea>(static area => (area.Center, area.Size) = (new(0, Height / 2, 0), new(Height * .8f, Height, .0001f)));
            thing.Add<MinimapSignpost>();
        });
    }

    public override bool OnTouch(JXGestureEvent gesture, SceneObject thing)
    {
        if (gesture is JXFingerHoverEvent hover) return LightUp(hover);
        if (gesture is not JXTapEvent) return false;
        StatManager.TrackCount(
            "ui_nav", "mapscreen", "open", "signpost", _zoneNumber.ToString(CultureInfo.InvariantCulture),
            GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel()?.name ?? "-1", 1);
        MinimapDialog.ShowDialog(-1);
        return true;
    }

    protected override void OnFirstRun() =>
        _zoneNumber = JXProtoDatabase.GetDataByTypeAndId<ProtoSocketZone>(Object.GetAbove<SocketZone>()?.SocketZoneId)?.zoneNumber ?? -1;
}
