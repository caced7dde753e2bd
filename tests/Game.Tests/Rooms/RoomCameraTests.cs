using System.Numerics;
using Stage;
using Stage.Tests;
using Xunit;
using Priority = RoomCameraManager.Priority;

namespace Tests;

public class RoomCameraTests : StageTest
{
    private readonly RoomCameraManager _manager;

    public RoomCameraTests()
    {
        var view = new SceneObject("View");
        view.AddChild("Camera", static thing => thing.LocalPosition = new(0, 0, -RoomEdges.Farthest))
            .Add<Camera>(static camera => (camera.IsOrthographic, camera.FieldOfView) = (false, RoomEdges.FieldOfView));
        _manager = view.Add<RoomCameraManager>();
        Tick();
    }

    private float X => _manager.MyCamera!.Object.Position.X;

    /// <summary>
    /// Each camera stands at its number. "+2 SocketObject" pushes the one at 2, "-2" pops it; then comes the number at which the room is seen.
    /// </summary>
    [Theory]
    [InlineData("+1 Default:1 +2 SocketObject:2 -2:1")]
    [InlineData("+1 SocketObject:1 +2 SocketObject:2 -2:1")] // among equals the later one
    [InlineData("+1 FTUE:1 +2 SocketObject:1 -2:1 -1:1")] // below the best, nothing moves; without any it stays
    [InlineData("+1 Default:1 +2 FTUE:2 +2 FTUE:2 -2:2 -2:1")] // pushed twice, popped twice
    [InlineData("+1 Default:1 +2 FactoryReveal:2 +3 SocketObject:2 until1:1")]
    [InlineData("+1 Default:1 +2 FTUE:2 x2:1")] // it went without being popped
    public void TheRoomIsSeenThroughTheBestCamera(string steps)
    {
        var cameras = Enumerable.Range(0, 4)
            .Select(static x =>
                new SceneObject($"{x}") { LocalPosition = new(x, 0, -5) }.Add<Camera>(static camera => camera.FieldOfView = RoomEdges.FieldOfView))
            .ToArray();
        var words = steps.Split(' ');
        for (var i = 0; i < words.Length; i++)
        {
            var (step, seen) = (words[i], words[i].Split(':')[^1]);
            var camera = cameras[step.First(char.IsDigit) - '0'];
            if (step[0] == '+') (seen, _) = (words[++i].Split(':')[1], Push(camera, words[i].Split(':')[0]));
            else if (step[0] == '-') _manager.PopCamera(camera);
            else if (step[0] == 'x') camera.Object.Destroy();
            else _manager.PopUntil(camera);
            Tick(3);
            Assert.Equal(seen, $"{MathF.Round(X)}");
        }

        bool Push(Camera camera, string priority)
        {
            _manager.PushCamera(camera, Enum.Parse<Priority>(priority), 0, 0);
            return true;
        }
    }

    [Fact]
    public void ItGoesThereInTheTimeThatIsAsked()
    {
        var camera = new SceneObject("goal") { LocalPosition = new(2, 0, -8) }.Add<Camera>(static camera => camera.FieldOfView = RoomEdges.FieldOfView);
        _manager.PushCamera(camera, Priority.Default, 1, 1);
        Tick(30);
        Assert.InRange(X, .9f, 1.1f);
        Tick(31);
        Assert.Equal(2, X, .01f);
        Assert.Equal((1, -1), (_manager.FindCameraDurationSeconds(camera), _manager.FindCameraDurationSeconds(_manager.MyCamera)));
    }

    /// <summary>Wherever a camera wants to look from, and whatever the window's shape.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(960, 720)]
    [InlineData(1900, 600)]
    [InlineData(600, 900)]
    public void NothingIsSeenBeyondThePainting(int width, int height)
    {
        Screen.Resize(width, height);
        var camera = _manager.MyCamera!;
        foreach (var place in (Vector3[])[new(-40, 3, -4), new(9, -9, -12), new(0, 0, -80), new(3, 30, -30)])
        {
            camera.Object.Position = place;
            RoomEdges.KeepInside(camera);
            foreach (var corner in (Vector2[])[Vector2.Zero, Vector2.One])
            {
                var seen = camera.ViewportToWorld(new(corner, -camera.Object.Position.Z));
                Assert.InRange(MathF.Abs(seen.X), 0, RoomSpace.Size.X / 2 + .01f);
                Assert.InRange(MathF.Abs(seen.Y), 0, RoomSpace.Size.Y / 2 + .01f);
            }
        }
    }

    [Fact]
    public void OfAllWhoAskForTheCameraTheMostImportantGetsIt()
    {
        var log = new List<string>();
        foreach (var (name, priority) in ((string, Priority)[])[
            ("a", Priority.SocketObject), ("b", Priority.FTUE), ("c", Priority.SocketObject), ("d", Priority.FTUE)])
            _manager.OnRoomLoaded(priority, () => log.Add(name), () => log.Add("not " + name));
        GameNotifications.RaiseRoomReady();
        GameNotifications.RaiseRoomReady();
        Assert.Equal("not a, not c, not b, d", string.Join(", ", log));
    }

    [Fact]
    public void ARoomIsKnownByItsTrophyAndASpotByItsOwnLook()
    {
        var trophies = Enumerable.Range(0, 2).Select(static _ => new SceneObject("Trophy").Add<ZoneTrophy>(static trophy => trophy.zoneNumber = 3)).ToArray();
        Assert.Same(trophies[1], ZoneTrophy.Of(3));
        trophies[1].Object.Destroy();
        Assert.Null(ZoneTrophy.Of(3));

        var looks = new SocketCameraOffsets();
        foreach (var x in (float[])[1, 2]) looks.SaveSetting("rug", true, new(x, 0, 0), .5f); // the last one holds
        looks.SaveSetting("rug", false, new(3, 0, 0), .7f);
        var spot = new SceneObject("Spot").Add<SocketObject>(spot => (spot.SocketId, spot.CameraOffsets) = ("rug", looks));
        spot.SetupOffsets();
        Assert.Equal((2, .5f, 3, .7f), (spot.marketFocusOffset.X, spot.marketFocusZoom, spot.completeOffset.X, spot.completeZoom));
    }

    [Fact]
    public void TheHigherLayerIsTouchedFirstThenTheNearerThing()
    {
        var asked = new List<string>();
        Layers.Index("Sockets");
        foreach (var (name, z, layer) in ((string, float, string)[])[
            ("far", 1, "Sockets"), ("near", .5f, "Sockets"), ("other", 0, "Default"), ("above", 2, "Interactable")])
            new SceneObject(name) { LocalPosition = new(0, 0, z), Layer = Layers.Index(layer) }.Add<HitArea>();
        Assert.False(_manager.Raycast(Screen.Size / 2, thing => { asked.Add(thing.Name); return false; }));
        Assert.Equal(["above", "near", "far"], asked);
    }
}
