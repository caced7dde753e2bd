using System.Numerics;
using Stage;
using Xunit;
using static MapHUDMenuUIState;

namespace Tests;

/// <summary>A button that leads nowhere raises no error: its sheet closes, and that is all. Only a look at where the player is then finds it.</summary>
public class PressedMenuTests : HomeTest
{
    /// <summary>Marzel is in the next one.</summary>
    private const string Room = "socketZone_01";

    /// <summary>Right to change nothing, or only to close.</summary>
    private static readonly string[] _quiet =
    [
        "Close",
        "tab-chosen", // it is open already
    ];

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
        List<string> dead = [];
        foreach (var (name, open) in _sheets)
        {
            Return(isOnMap);
            var closed = Seen();
            for (var i = 0; ; i++)
            {
                Return(isOnMap);
                open();
                Host.Run(60);
                var (opened, buttons) = (Seen(), Pressable());
                if (i == 0) Assert.NotEqual(closed, opened);
                if (i >= buttons.Count) break;
                var (button, place) = buttons[i];
                if (_quiet.Contains(button.Name)) continue;
                var what = $"{name}: {button.Name} {string.Join(' ', button.AllBelow<Label>().Select(static label => label.Text))}";
                Input.Report(new(InputEventKind.Press, 0, place));
                Host.Run(2);
                Input.Report(new(InputEventKind.Release, 0, place));
                if (!Host.RunUntil(() => IsOnTheWay || Seen() is var now && now != opened && now != closed, 90)) dead.Add(what);
            }
        }

        Assert.Empty(dead);
    }

    private static bool IsOnTheWay => Journeys.IsUnderWay || RoomManager.Instance.OrNull() is { IsTravelling: true };

    private static void OpenTab(eMapHUDTabs tab) => MarzelTasksManager.OpenMapMenuState(false, tab, TaskSorting.sortingTaskDefault, null, false);

    private static void Return(bool isOnMap)
    {
        Until(static () => !IsOnTheWay);
        JXUIManager.Instance!.ForceCloseAllDialogs();
        UIStateManager.Instance!.CloseUIScrim();
        while (JXGameStateManager.Instance!.CurrentState is { } state and not (RoomState or MapState)) JXGameStateManager.Instance.PopGameState(state);
        ByItself.Take();
        Host.Run(30);
        if (isOnMap ? TransitionManager.Instance!.IsMapState : World.Get<SocketZone>()?.SocketZoneId == Room) return;
        if (isOnMap) TransitionManager.Instance!.TransitionToMap();
        else HouseWays.GoTo(Room);
        Until(static () => !IsOnTheWay && !TransitionManager.Instance!.IsALoadingScreenActive());
        Return(isOnMap);
    }

    /// <summary>Where the player is, and what the sheets there show.</summary>
    private static string Seen()
    {
        var sheets = JXUIManager.Instance!.GetOpenDialogs().Select(static dialog => dialog.Object).ToList();
        if (World.Get<MapHUDMenuView>() is { } menu) sheets.Add(menu.Object);
        return string.Join('|',
            sheets.SelectMany(static sheet => sheet.AllBelow<Label>().Select(static label => label.Text).Concat(sheet.AllBelow<PictureWidget>().Select(Picture))
                .Prepend(sheet.Name)).Prepend($"{JXGameStateManager.Instance!.CurrentState}"));

        static string Picture(PictureWidget widget) => widget.Object.Name == "Chosen" ? "" : widget.PictureName.Replace("-hovered", "").Replace("-pressed", "");
    }

    private static List<(SceneObject Button, Vector2 Place)> Pressable()
    {
        List<(SceneObject, Vector2)> found = [];
        var sheets = JXUIManager.Instance!.GetOpenDialogs().Select(static dialog => dialog.Object).ToList();
        if (World.Get<MapHUDMenuView>() is { } menu) sheets.Add(menu.Object);
        foreach (var button in sheets.SelectMany(static sheet => sheet.AllBelow<Button>()).Where(static button => button.IsUsable))
        {
            var place = Camera.Of(button.Object.Layer)!.WorldToScreen(button.Object.Position);
            if (UiPointer.ObjectAt(new Vector2(place.X, place.Y) / Screen.Size) == button.Object) found.Add((button.Object, new(place.X, place.Y)));
        }

        return found;
    }
}
