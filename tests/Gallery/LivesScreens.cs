/*
 * Registers four scenes that load one of the game's scenes beside the stage. They act only when
 * OnPostLoadAddedEntitiesComplete fires, because GameLivesManager.Instance must exist by then.
 * LivesOnHud builds its own row; the others go through Open.
 */
using Stage;
using static Stage.Ui;

namespace Gallery;

/// <summary>The lives on a HUD, and what opens when there are none.</summary>
[TemplateBook]
internal static class LivesScreens
{
    public static void Register()
    {
        Scenes.Add("LivesOnHud", () =>
        {
            Scenes.LoadBeside(JXBootstrap.GlobalScene);
            JXEntityChunkManager.OnPostLoadAddedEntitiesComplete += () =>
            {
                GameLivesManager.Instance!.LoseLife();
                Row(20, LivesWidget.Layout(), Purse("coin", "1 240")).Build(UiRoot.Create().Object);
            };
        });
        Scenes.Add("Lives", () => Open<GetLivesDialog>(3));
        Scenes.Add("LivesAreBack", () => Open<LiveFillConfirmDialog>(0));
        Scenes.Add("LivesCount", () => Open<UnlimitedLifeExpiredDialog>(5));
    }

    /// <summary>In the game itself, as soon as it stands.</summary>
    private static void Open<T>(int spent) where T : ModalDialog
    {
        Scenes.LoadBeside(JXBootstrap.Scene);
        JXEntityChunkManager.OnPostLoadAddedEntitiesComplete += () =>
        {
            // Lives are spent before the dialog opens, so it meets the reduced count: 3 calls
            // LoseLife three times, 0 skips the loop.
            for (var i = 0; i < spent; i++) GameLivesManager.Instance!.LoseLife();
            ModalDialog.DoModal<T>();
        };
    }
}
