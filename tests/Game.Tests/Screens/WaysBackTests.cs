using Stage;
using Xunit;

namespace Tests;

/// <summary>
/// Whoever has everything presses each button there is, and then Escape: one step back each time, until it asks whether he wants to leave the game.
/// </summary>
public class WaysBackTests : HomeTest
{
    private const int MostSteps = 8;

    private static string Place => string.Join(" > ", new[]
    {
        JXUIManager.Instance!.CurrentHud.OrNull()?.Name, (UIStateManager.Instance!.CurrentState as MapHUDMenuUIState)?.ActiveTab.ToString(),
        TabbedPanel.Instance.OrNull() is { IsTabbedHudOpen: true } panel ? panel.CurrentActiveTab.ToString() : null,
    }.Concat(JXUIManager.Instance.GetOpenDialogs().Select(static dialog => dialog.Object.Name)).Where(static part => part != null))
        .Replace("(Clone)", "", StringComparison.Ordinal);

    private static ILookup<string, SceneObject> Buttons =>
        JXUIManager.Instance!.CurrentHud!.AllBelow<Button>().ToLookup(static button => button.Object.Name, static button => button.Object);

    [Theory]
    [InlineData("home")]
    [InlineData("map")]
    [InlineData("fair")]
    public void EscapeLeadsBackFromEverywhere(string from)
    {
        GoHome(18, "socketZone_02");
        FullestHomeTests.Fill();
        foreach (var lesson in JXQuestManager.Instance!.GetAllQuests()
            .FindAll(static quest => quest.id!.StartsWith(GoldenTicketManager.GOLDENTICKET_FTUE_ID, StringComparison.Ordinal)))
            JXQuestManager.Instance.CompleteQuestForStarSink(lesson);
        Until(static () => GoldenTicketManager.Instance!.ActiveTimeframe != null);
        GoTo(from);
        List<(string Name, Action Open)> ways =
            [.. Buttons.SelectMany(static named => named.Select((_, index) => (named.Key, (Action)(() => Click(Buttons[named.Key].ElementAt(index))))))];
        if (from == "home") ways.AddRange(EventsAtHome.All.Select(static one => (one.TitleKey, (Action)one.OpenFromHome)));
        List<string> table = [], faults = [];
        foreach (var (name, open) in ways)
        {
            GoTo(from);
            open();
            Settle();
            if (World.Get<SpinTheWheelMainDialog>().Exists()) continue; // nobody leaves it while he has tickets for a turn
            List<string> places = [Place];
            while (!JXHardware.Singleton.HardwareDialogOpen && places.Count < MostSteps)
            {
                var before = Place;
                PressEscape();
                if (Place == before) faults.Add($"{name}: Escape does nothing at {before}");
                places.Add(Place);
            }

            if (from == "fair" && !TransitionManager.Instance!.IsRoomState) faults.Add($"{name}: Escape doesn't lead home");
            if (places.Count == MostSteps) faults.Add($"{name}: Escape never leads out");
            table.Add($"{name}: {string.Join(" | ", places)}");
        }

        Artifacts.Write($"ways-back-{from}.md", table);
        Assert.True(faults.Count == 0, string.Join(Environment.NewLine, faults));
    }

    private static void PressEscape()
    {
        Input.Report(new(InputEventKind.KeyDown, Key: Key.Escape));
        Host.Run(2);
        Input.Report(new(InputEventKind.KeyUp, Key: Key.Escape));
        Settle();
    }

    private static void Settle()
    {
        Host.Run(120);
        Until(static () => !Journeys.IsUnderWay && !TransitionManager.Instance!.IsALoadingScreenActive());
        Host.Run(30);
    }

    /// <summary>Nothing is open there, and nothing wants to be.</summary>
    private static void GoTo(string place)
    {
        var transitions = TransitionManager.Instance!;
        for (int quiet = 0, tries = 0; quiet < 2; quiet++, tries++)
        {
            Assert.True(tries < 20, $"There is no way to this place: {place}; but here he is: {Place}");
            JXUIManager.Instance!.ForceCloseAllDialogs();
            UIStateManager.Instance!.ResetStackToDefault();
            ByItself.Take();
            Host.Run(60);
            if (JXUIManager.Instance.GetOpenDialogsCount() > 0) quiet = -1;
            if (place == (transitions.IsRoomState ? "home" : GoldenTicketManager.InRegion ? "fair" : "map")) continue;
            quiet = -1;
            if (place == "home") transitions.TransitionToRoom();
            else if (place == "map") transitions.TransitionToMap();
            else
            {
                JXInventoryManager.Instance!.Credit(GoldenTicketManager.CostItem, 1, "test");
                if (GoldenTicketManager.Instance!.RushHelper.ActiveRush == null) GoldenTicketManager.Instance.ChargeTickets(1);
                GoldenTicketManager.Instance.EnterEventRegion();
            }

            Settle();
        }
    }
}
