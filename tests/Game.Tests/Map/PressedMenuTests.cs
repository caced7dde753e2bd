using Xunit;
using static MapHUDMenuUIState;

namespace Tests;

/// <summary>The menu at the map's side, and what opens from there.</summary>
public class PressedMenuTests : PressTest
{
    /// <summary>Marzel is in the next one.</summary>
    private const string Room = "socketZone_01";

    private static readonly (string Name, Action Open)[] _sheets =
    [
        ("tasks", static () => OpenTab(eMapHUDTabs.eAtTasks)),
        ("rooms", static () => OpenTab(eMapHUDTabs.eATChapters)),
        ("friends", static () => OpenTab(eMapHUDTabs.eATSocial)),
        ("settings", static () => OpenTab(eMapHUDTabs.eATSettings)),
        ("plan", static () => MinimapDialog.ShowDialog(MinimapDialog.NO_REVEAL)),
        ("room", static () => ModalDialog.DoModalByPrefabName<JXDialog>(nameof(ZoneDialog), "socketZone_02")),
    ];

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhateverCanBePressedLeadsSomewhere(bool isOnMap)
    {
        GoHome(9, Room);
        JXQuestManager.Instance!.CompleteQuestForStarSink(JXQuestManager.Instance.GetQuest("FTUE_PrizeWheel")); // it would speak on the map
        InventoryHelper.AddItem("currency", "stars", 5);
        PressEach(_sheets, isOnMap, Room, "Close", "tab-chosen"); // that one is open already
    }

    private static void OpenTab(eMapHUDTabs tab) => MarzelTasksManager.OpenMapMenuState(false, tab, TaskSorting.sortingTaskDefault, null, false);
}
