using System.Numerics;
using Orvane.Qkit.QLocalization;
using Stage;
using Stage.Tests;

/// <summary>The game's screens with its data and texts, and a hand that uses mouse and keys.</summary>
public abstract class DialogTest : ScreenTest
{
    protected DialogTest()
    {
        GameProtoDatabase.AddPackagedFiles();
        Managers = new SceneObject("Managers");
        JXGlobals.Register(Managers);
        Managers.Add<GameProtoDatabase>().Load();
        GameExpression.ProtoExpressionInit();
        ConfigureLocalization.Execute("en_US", File.ReadAllText(ContentFolder.At("texts/en_US.json")));
        Screens = Root.AddChild("UIManager").Add<JXUIManager>();
    }

    protected SceneObject Managers { get; }

    protected JXUIManager Screens { get; }

    /// <summary>Until what has begun to open or to close is done.</summary>
    protected static void Rest() => Tick(45);

    /// <summary>Clicks the middle of something with the mouse, once the player has had time to see it.</summary>
    protected void ClickOn(SceneObject thing)
    {
        while (UiPointer.HasJustCome(thing) || UiPointer.IsKeptFree(Place() * Screen.Size)) Tick();
        var place = Place();
        Click((place.X - .5f) * 1280, (place.Y - .5f) * 720);

        Vector2 Place()
        {
            var middle = Screens.HudCamera.WorldToViewport(thing.ToWorld(thing.Get<HitArea>()?.Center ?? Vector3.Zero));
            return new(middle.X, middle.Y);
        }
    }

    protected static SceneObject ButtonOf(SceneObject dialog, string text) =>
        dialog.AllBelow<Button>().First(button => button.Object.GetBelow<Label>()?.Text == text).Object;
}
