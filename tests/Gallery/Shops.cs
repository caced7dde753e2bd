using Stage;
using static Stage.Ui;

namespace Gallery;

/// <summary>
/// What a second shop has ready: "Shops" is a plain store with a page for each currency, as far as the data sells for it; "Shops-clip" says what a
/// tool does before the clip for it, "Shops-month" that a membership goes on; "Shops-trade" what was had twice and is tickets now;
/// in "Shops-market" a sign steps aside while the store is open.
/// </summary>
[TemplateBook]
internal static class Shops
{
    public static void Register()
    {
        Add("Shops", static () =>
        {
            ModalDialog.DoModal<PackageSelectionDialog>("Powerup", null, 0, null, false);
        });
        Add("Shops-clip", static () => ModalDialog.DoModal<WatchToEarnPowerupDialog>("powerup_surprisebox"));
        Add("Shops-trade", static () => global::Dialogs.Open(new TicketGrantConfirmationDialog(3, 2)));
        Add("Shops-month", static () => ModalDialog.DoModal<SubscriptionsPayementRenewedDialog>());
        Add("Shops-market", static () =>
        {
            var root = UiRoot.Create().Object;
            var sign = Chip("white", "12", "coin").Build(Place(-540, 0)).Add<TweenedHudElementOnMarketToggle>();
            (sign.defaultPosition, sign.deployPosition) = (Place(-540, 0), Place(-540, -300));
            sign.CallLater(1, static () => InventoryHelper.PushOutOfCurrencyState(GameProtoDatabase.GetHardCostCurrencyName()));

            SceneObject Place(float x, float y) => root.AddChild("Place", place => place.LocalPosition = new(x, y, 0));
        });
    }

    /// <summary>In the game itself, once its shop is open.</summary>
    private static void Add(string name, Action open) => Scenes.Add(name, () =>
    {
        Scenes.LoadBeside(JXBootstrap.Scene);
        JXEntityChunkManager.OnPostLoadAddedEntitiesComplete += () => JXGameManager.Instance!.StartRoutine(Wait());

        System.Collections.IEnumerator Wait()
        {
            while (IAPPackageHelper.iapPackageInstance.OrNull()?.IsStoreAvailable() != true) yield return null;
            GameProgressManager.Instance!.DebugUnlockLevelsUpTo(30);
            open();
        }
    });
}
