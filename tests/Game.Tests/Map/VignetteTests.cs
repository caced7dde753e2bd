using CoreRack;
using Stage;
using Xunit;

public class VignetteTests : DialogTest
{
    [Fact]
    public void ADescriptionBecomesAScene()
    {
        var parent = new SceneObject("Beside");
        VignetteFactory.CreateAvatarVignette(parent, DevLoadingManager.Compress("""
            [null, { "t": 8 }, { "t": 4, "avatar": { "pid": "" } },
             { "t": 5, "transform": { "n": "group", "px": 2, "sx": 1, "sy": 1, "sz": 1 }, "c": [
                { "t": 4, "avatar": { "pid": "beside_maneth", "id": "guest", "randTransition": { "affectAll": true, "eventStates": { "Idle": ["mood", 60] } } }, "transform": { "n": "badger", "rz": 90 } }] }]
            """));
        var guest = Game3DAvatar.FindAvatar("Guest")!.Object;
        Assert.Equal(("badger", "group", "Game3D"), (guest.Name, guest.Parent!.Name, Layers.Name(guest.Layer)));
        Assert.Equal(["mood", 60f], guest.Get<MecanimRandomTransition>()!.GetEventStates()!["Idle"]);
        Assert.Equal((2, 0), (guest.Parent.LocalPosition.X, guest.LocalScale.X)); // without a size there is nothing to see
        Assert.Equal("more", VignetteFactory.SpawnTemplate("more", "beside_quince", default, 2)!.Name);
        Assert.Null(VignetteFactory.SpawnTemplate("", "beside_quince", default, 2));

        Tick(2);
        Game3DAnimationController.SendEventWinLose(true);
        Tick(3);
        Assert.Equal("cheer", guest.Get<FigureRenderer>()!.Puppet!.Move);
    }
}
