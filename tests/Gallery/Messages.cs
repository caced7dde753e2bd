/*
 * Sets up by hand what a dialog is opened on, without loading a game scene. The packaged
 * prototypes are added first, then the managers are made and registered, then the UI manager gets
 * a picture and a row of widgets. The dialog is opened last, so it finds managers and background
 * in place.
 */
using Stage;
using static Stage.Ui;

namespace Gallery;

/// <summary>Dialogs as the game opens them, over something to be dimmed.</summary>
[TemplateBook]
internal static class Messages
{
    public static void Register() => Scenes.Add("Message", Build);

    private static void Build()
    {
        GameProtoDatabase.AddPackagedFiles();
        var managers = new SceneObject("Managers");
        managers.Add<GameProtoDatabase>();
        managers.Add<QLocManager>();
        JXGlobals.Register(managers);
        var screens = UiRoot.Create().Object.AddChild("UIManager").Add<JXUIManager>();
        screens.Object.AddChild("Behind").Add<PictureWidget>(picture => (picture.PictureName, picture.Width, picture.Height) = ("living-room", 1280, 720));
        Row(20, Button("green", "Play 24", 250, 84), Purse("coin", "1 240")).Build(screens.Object).LocalPosition = new(300, -290, 0);
        // The picture is set on the dialog that Open returns, so Open must not return null here.
        JXGenericDialog.Open("No connection", "The shop needs the internet. Your garden works without it, and nothing is lost.", "Try again", cancelButtonText: "Later")!
            .SetPicture("no-connection");
    }
}
