using System.Globalization;

namespace MarzelMatch.DLC;

/// <summary>What a place in the game that is about to open needs of the content. Each content system reads what concerns it.</summary>
public partial class DlcGameState(DlcGameState.DlcGameStateParameters parameters)
{
    private readonly DlcGameStateParameters _dlcStateParams = parameters;

    /// <summary>The id of a zone of the house.</summary>
    public string? Zone => _dlcStateParams.Zone;

    public int Level => _dlcStateParams.Level;

    public bool GoldenTicket => _dlcStateParams.GoldenTicket;

    public bool Squads => _dlcStateParams.Squads;

    public EventTypeManager? EventTypeManager => _dlcStateParams.EventTypeManager;

    public List<string>? LEItems => _dlcStateParams.LEItems;

    /// <summary>The letters of the player's language.</summary>
    public bool CheckForFonts => _dlcStateParams.CheckForFonts;

    public string? Feature
    {
        get => _dlcStateParams.Feature;
        protected init => _dlcStateParams.Feature = value;
    }

    public List<string>? EOCBoxes => _dlcStateParams.EOCBoxes;

    public List<string>? CollectionItems => _dlcStateParams.CollectionItems;

    public List<string>? MaintenanceMachines => _dlcStateParams.MaintenanceMachines;

    public List<string>? PaintingItems => _dlcStateParams.PaintingItems;

    public List<string>? BattlePassThemeItems => _dlcStateParams.BattlePassThemeItems;

    public List<string>? ChocolateBoxCollectionItems => _dlcStateParams.ChocolateBoxCollectionItems;

    public List<string>? SalesRevampThemes => _dlcStateParams.SalesRevampThemes;

    /// <summary>Counts once what the state asked for, by the first of its wishes.</summary>
    public static void SendStat(DlcGameState? state, string counter, string kingdom)
    {
        if (state == null) return;
        var level = state.Level.ToString(CultureInfo.InvariantCulture);
        var zone = state.Zone ?? "";
        if (state.CheckForFonts) StatManager.TrackCount(counter, kingdom, "check_for_fonts", 1);
        else if (state.EventTypeManager.OrNull() is { } kind) StatManager.TrackCount(counter, kingdom, "event_system", kind.GetType().Name, 1);
        else if (state.GoldenTicket) StatManager.TrackCount(counter, kingdom, "gt", "", level, 1);
        else if (!string.IsNullOrEmpty(state.Feature)) StatManager.TrackCount(counter, kingdom, "feature", state.Feature, level, zone, 1);
        else
        {
            ReadOnlySpan<(string, List<string>?)> lists =
            [
                ("gt_le_items", state.LEItems), ("eoc_boxes", state.EOCBoxes), ("collection_items", state.CollectionItems),
                ("ob_maintenance", state.MaintenanceMachines), ("painting_items", state.PaintingItems), ("battlePass_themeItems", state.BattlePassThemeItems),
            ];
            var (phylum, count) = ("", "");
            foreach (var (name, items) in lists)
            {
                if (items is not { Count: > 0 }) continue;
                (phylum, count) = (name, items.Count.ToString(CultureInfo.InvariantCulture));
                break;
            }

            StatManager.TrackCount(counter, kingdom, phylum, count, level, zone, 1);
        }
    }
}
