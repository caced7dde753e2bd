using System.Numerics;
using Stage;
using static Stage.Ui;

namespace Gallery;

/// <summary>
/// What is ready for rooms to come, in the living room: it is grey, as a part of a house that isn't open yet, and only the armchair keeps its
/// colours. A sign says how far the rug is, a sunflower jumps over its shadow, the padlock stands in for the kitchen and says so when it is tapped,
/// and a tap on the lamp makes the flower turn. A visitor has brought a sunflower, too. He stays until a room is done, and takes it with him. Another sign
/// counts the places at the sides that are taken.
/// </summary>
[TemplateBook]
internal static class HomeShelf
{
    public static void Register() =>
        Scenes.Add("HomeShelf", static () => Homes.Open(6, SocketManager.SOCKET_ZONE_1, static () => GameNotifications.OnRoomReady += Furnish));

    private static void Furnish()
    {
        var room = World.Get<SocketZone>()!.Object;
        // The list of tasks would open over it.
        MarzelTasksManager.Instance!.RestoreFromBlobData(new JsonMap { ["LastViewedTaskDialog"] = JXTime.CurrentUnix() });
        foreach (var picture in Thing("armchair").AllBelow<SpriteRenderer>())
            picture.Object.Add<GrayscaleModifier>(static keeps => keeps.ForceDisableGrayscale = true);
        room.Add<ZoneGrayscaleController>();
        var ball = Put(room, "Ball", "event-sunflower", 420, 640, 1);
        var shade = Put(room, "Shadow", "SoftLight", 420, 690, .8f);
        shade.Get<SpriteRenderer>()!.Color = Color.Hex("3A2A50").Fade(.5f);
        shade.Add<ShadowController>(shadow => shadow.Target = ball);
        ball.Add<Animator>(static animator => animator.Table = new AnimatorTable(
            new(
                "Jumps",
                new Clip("Jumps", 1, true).Between(Ease.OutQuad).Move("", (0, 0, 0), (.5f, 0, 2)).Between(Ease.InQuad).Move("", (.5f, 0, 2), (1, 0, 0))),
            new("Turns", new Clip("Turns", .6f).Turn("", (0, 0), (.6f, 360)), "Jumps")).On("turn", "Turns"));
        Thing("lamp").Add<AnimatorReferenceHelper>(far => far.TargetAnimator = ball.Get<Animator>());
        Thing("lamp").Add<SendsOn>();
        room.Add<ZonePeekCreator>(static creator => creator.zonePeeks.Add(new("socketZone_02", new("Peek", static peek =>
        {
            Put(peek, "Lock", "lock", 930, 240, 1.2f).Add<HitArea>(static area => area.Size = new(1.2f, 1.2f, .0001f));
            peek.Add<ZonePeekController>(static one => one.ZoneId = "socketZone_02");
        }))));
        GameNotifications.RaiseRoomScenesLoadComplete();
        Invite(room);
        JXUIManager.Instance!.CurrentHud!.AddChild("Sign", static sign =>
        {
            sign.LocalPosition = new(0, 300, 0);
            sign.Add<SocketStateViewModel>(static state => state._socketId = "rug");
            Chip("white", "").Shows(nameof(SocketStateViewModel.SocketState)).Build(sign);
        });
        JXUIManager.Instance!.CurrentHud!.AddChild("Places", static sign =>
        {
            sign.LocalPosition = new(160, 300, 0);
            sign.Add<RoomHudViewModel>(static places => places.LeftSelectors = [.. World.All<RoomHUDWidgetSelector>()]);
            Chip("white", "").Shows(nameof(RoomHudViewModel.LeftButtons)).Build(sign);
        });
    }

    private static void Invite(SceneObject room)
    {
        var visitor = Person.TemplateOf("pipkin").Copy(room);
        visitor.Get<WaypointPathFollower>()!.Destroy();
        visitor.LocalPosition = RoomSpace.At(620, 690);
        var stay = visitor.Add<WaypointPathFollowerLatestZone>();
        stay.Spawn(null, null);
        visitor.Get<AnimationEventHelper>()!.AddProp("gift", Put(room, "Gift", "event-sunflower", 670, 640, .5f));
        room.Every(1, () =>
        {
            if (visitor.IsActive && stay.CanDespawn()) stay.DespawnEntity();
        });
        stay.CallLater(15, static () => GameNotifications.RaiseZoneLoadingComplete("socketZone_02", true));
    }

    private static SceneObject Thing(string socket) => SocketManager.Instance!.GetSocketObjectById(socket)!.Object;

    private static SceneObject Put(SceneObject parent, string name, string picture, float x, float y, float size) => parent.AddChild(name, thing =>
    {
        (thing.LocalPosition, thing.Layer) = (RoomSpace.At(x, y) - Vector3.UnitZ * .5f, Layers.Index("Interactable"));
        thing.Add<SpriteRenderer>(sprite =>
            (sprite.Picture, sprite.Size, sprite.SortingOrder) = (PictureAtlas.Find(picture), new(size), RoomSpace.ThingOrder + 1));
    });

    private sealed class SendsOn : RoomTouchDelegate
    {
        public override bool OnTouch(JXGestureEvent gesture, SceneObject thing)
        {
            if (gesture is JXTapEvent) Get<AnimatorReferenceHelper>()!.SendTrigger("turn");
            return false;
        }
    }
}
