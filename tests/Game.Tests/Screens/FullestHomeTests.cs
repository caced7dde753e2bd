using System.Globalization;
using Orvane.Qkit.QLocalization;
using Stage;
using Xunit;

namespace Tests;

/// <summary>
/// What a player of many evenings has on his screen at once: full purses, all events, letters, offers. Whatever is added to one of these places finds its old
/// inhabitants there.
/// </summary>
public class FullestHomeTests : HomeTest
{
    private const float SmallestLetters = 12;

    private static readonly (int Width, int Height)[] _windows = [(1280, 720), (960, 720), (1680, 720), (800, 720), (720, 1100)];

    private readonly List<string> _faults = [];

    [Theory]
    [InlineData("en_US")]
    [InlineData("de_DE")]
    [InlineData("ru_RU")]
    public void NothingLiesOverAnythingElse(string locale)
    {
        Preferences.Set(QLocManager.Preference, locale);
        GoHome(12, "socketZone_02");
        Fill();
        LookAt("home", static () => [JXUIManager.Instance!.CurrentHud!]);
        foreach (var tab in Enum.GetValues<MapHUDMenuUIState.eMapHUDTabs>()
            .Except([MapHUDMenuUIState.eMapHUDTabs.eATMenu, MapHUDMenuUIState.eMapHUDTabs.eAtCollections]))
        {
            LookAt($"{tab}", () =>
            {
                for (var tries = 0; tries < 3 && !World.Get<MapHUDMenuView>().Exists(); tries++) // where a sheet is open, it doesn't come
                {
                    Settle();
                    MarzelTasksManager.OpenMapMenuState(false, tab, MapHUDMenuUIState.TaskSorting.sortingTaskDefault, null, false);
                    Host.Run(60);
                }

                return [World.Get<MapHUDMenuView>()!.Object, World.Get<MapHUDMenuScrim>()!.Object];
            });
            UIStateManager.Instance!.CloseUIScrim();
        }

        LookAtSheets();
        TransitionManager.Instance!.CurrentRegionIndex = GameProgressManager.Instance!.GetLastRegion(true);
        TransitionManager.Instance.TransitionToMap();
        Until(static () =>
            TransitionManager.Instance is { IsMapState: true }
                && !TransitionManager.Instance.IsALoadingScreenActive()
                && Find("MainMenu") is { IsActiveInScene: true });
        MapHudController.Instance!.PlayLabel!.Text = QLoc.T("Dialogs", "EOC_Play"); // the longest that it says
        LookAt("map", static () => [JXUIManager.Instance!.CurrentHud!]);
        _faults.AddRange(
            SeenFaults.Before(
                World.All<LevelNode>().MaxBy(static stone => int.Parse(stone.LevelLabel.Text, CultureInfo.InvariantCulture))!.Object,
                JXUIManager.Instance!.CurrentHud!));
        LookAt("map's menu", static () =>
        {
            Click("MainMenu"); // another shape of the window has closed it
            Host.Run(60);
            return [TabbedPanel.Instance!.Object];
        });
        SeenFaults.Refuse(_faults);
    }

    internal static void Fill()
    {
        GameProgressManager.Instance!.DebugUnlockLevelsUpTo(61);
        foreach (var item in JXProtoDatabase.GetDataByType<ProtoInventoryItem>(true)!.Values.Where(static item => item.maxInventoryCount > 0))
            JXInventoryManager.Instance!.Add(JXInventoryManager.CurrencyInventoryName, item.id, item.maxInventoryCount, "test");
        for (var machine = 0; machine < 3; machine++) SugarMachineManager.Instance!.UnlockSugarMachine(machine);
        EventSteps.Begin([.. JXProtoDatabase.GetDataByType<ProtoEventInstance>(false)!.Keys]);
        foreach (var kind in EventManager.Instance!.GetAllEventManagers()) kind.GetState()?.StartEventIfEligible();
        JXProtoDatabase.GetDataByTypeAndId<ProtoSetting>("desperatebuy_master_good_deal_chance")!.stringValue = "100";
        SocialManager.Instance!.Connect();
        Until(static () => SocialManager.IsFacebookAuthenticated && SocialManager.FriendSummariesLoaded);
        foreach (var friend in SocialManager.AppUserFriends.Values) (friend.LastUnlockedZone, friend.ZoneClearPercentage) = ("socketZone_02", 100);
        foreach (var type in Enum.GetValues<InboxItemType>()) InboxManager.Instance!.AddInboxItem(SocialManager.AppUserFriends.Keys.First(), type, 2);
    }

    /// <summary>What comes by itself has had its turn.</summary>
    private static void Settle()
    {
        for (var quiet = 0; quiet < 4; quiet++)
        {
            ByItself.Take();
            Host.Run(60);
            if (JXUIManager.Instance!.GetOpenDialogsCount() == 0) continue;
            JXUIManager.Instance.ForceCloseAllDialogs();
            quiet = -1;
        }
    }

    private void LookAt(string name, Func<SceneObject[]> open)
    {
        foreach (var (width, height) in _windows)
        {
            Screen.Resize(width, height);
            Settle();
            Look($"{name} in {width} x {height}", open());
        }

        Screen.Resize(1280, 720);
        Host.Run(60);
    }

    private void LookAtSheets()
    {
        foreach (var name in EveryDialogTests.All.Select(static row => row.Data).Except([nameof(SocketDialog)])) // it knows nothing without its spot
            foreach (var (width, height) in ((int, int)[])[_windows[0], _windows[^1]])
            {
                Screen.Resize(width, height);
                var sheet = DialogTemplates.Open(name);
                Host.Run(60);
                if (sheet.Exists() && JXUIManager.Instance!.GetOpenDialogsCount() == 1) Look($"{name} in {width} x {height}", sheet);
                foreach (var dialog in JXUIManager.Instance!.GetOpenDialogs()) JXUIManager.Instance.CloseDialog(dialog.Object);
                Host.Run(20);
            }

        Screen.Resize(1280, 720);
    }

    /// <summary>What still moves is looked at again.</summary>
    private void Look(string where, params SceneObject[] seen)
    {
        string[] faults = [.. Faults()];
        for (var again = 0; again < 3 && faults.Length > 0; again++)
        {
            Host.Run(60);
            faults = [.. faults.Intersect(Faults())];
        }

        _faults.AddRange(faults.Select(fault => $"{where}: {fault}"));

        // in an upright window sheets are smaller, and so are their letters
        IEnumerable<string> Faults() => seen.Where(static thing => thing.Exists())
            .SelectMany(static thing => SeenFaults.OfWords(thing, Screen.Aspect < 1 ? 0 : SmallestLetters).Concat(SeenFaults.OfButtons(thing)));
    }
}
