using System.Numerics;
using Orvane.Qkit.QLocalization;
using Stage;
using Xunit;

namespace Tests;

/// <summary>
/// Presses each button of a place, which is begun anew for each. One that leads nowhere raises no error: its sheet closes, and that is all. Only a
/// look at where the player is then finds it.
/// </summary>
public abstract class PressTest : HomeTest
{
    /// <summary>After none of them the player may be where he was, or where he had been before the place was opened.</summary>
    /// <param name="isOnMap">Or in that room.</param>
    /// <param name="quiet">How the names of those begin that rightly change nothing, or only close. Whatever says "OK" may do that, too.</param>
    protected static void PressEach(IEnumerable<(string Name, Action Open)> places, bool isOnMap, string room, params string[] quiet)
    {
        List<string> dead = [];
        foreach (var (name, open) in places)
        {
            Return(isOnMap, room);
            var closed = Seen();
            for (var i = 0; ; i++)
            {
                Return(isOnMap, room);
                open();
                Host.Run(60);
                Host.RunUntil(static () => !IsOnTheWay, 3600);
                var (opened, buttons) = (Seen(), Pressable());
                if (opened == closed) dead.Add($"{name} doesn't open");
                if (i >= buttons.Count || opened == closed) break;
                var (button, place) = buttons[i];
                var (words, sheets) = (string.Join(' ', button.AllBelow<Label>().Select(static label => label.Text)), Names);
                if (words == QLoc.T("Dialogs", "OK") || quiet.Any(one => button.Name.StartsWith(one, StringComparison.Ordinal))) continue;
                var isHelp = button.Name == "Help";
                Input.Report(new(InputEventKind.Press, 0, place));
                Host.Run(2);
                Input.Report(new(InputEventKind.Release, 0, place));
                if (!Host.RunUntil(() => IsOnTheWay || Seen() is var now && now != opened && now != closed, 90)) dead.Add($"{name}: {button.Name} {words}");
                else if (isHelp && !LeadsBack(sheets)) dead.Add($"{name}: nobody comes back from its explanation");
            }
        }

        Assert.True(dead.Count == 0, string.Join(Environment.NewLine, dead));
    }

    private static string Names => string.Join('+', JXUIManager.Instance!.GetOpenDialogs().Select(static dialog => dialog.Object.Name));

    private static bool IsOnTheWay => Journeys.IsUnderWay || RoomManager.Instance.OrNull() is { IsTravelling: true };

    /// <summary>By Escape, from a sheet that explains another one.</summary>
    private static bool LeadsBack(string sheets)
    {
        Host.Run(60);
        if (Names == sheets) return true; // it explains itself
        Input.Report(new(InputEventKind.KeyDown, Key: Key.Escape));
        Host.Run(2);
        Input.Report(new(InputEventKind.KeyUp, Key: Key.Escape));
        return Host.RunUntil(() => Names == sheets, 120);
    }

    private static void Return(bool isOnMap, string room)
    {
        var transitions = TransitionManager.Instance!;
        while (true)
        {
            Until(static () => !IsOnTheWay && !TransitionManager.Instance!.IsALoadingScreenActive());
            JXUIManager.Instance!.ForceCloseAllDialogs();
            UIStateManager.Instance!.CloseUIScrim();
            while (JXGameStateManager.Instance!.CurrentState is { } state and not (RoomState or MapState or GameState))
                JXGameStateManager.Instance.PopGameState(state);
            ByItself.Take();
            Host.Run(30);
            if (IsOnTheWay) continue;
            if (GoldenTicketManager.InRegion) GoldenTicketManager.LeaveEventRegion();
            else if (isOnMap ? transitions.IsMapState : World.Get<SocketZone>()?.SocketZoneId == room) return;
            else if (isOnMap) transitions.TransitionToMap();
            else if (transitions.IsGameState) transitions.TransitionToRoom();
            else HouseWays.GoTo(room);
        }
    }

    /// <summary>Where the player is, and what the sheets there show.</summary>
    protected static string Seen() => string.Join('|',
        Sheets.SelectMany(static sheet => sheet.AllBelow<Label>().Select(static label => label.Text).Concat(sheet.AllBelow<PictureWidget>().Select(Picture))
            .Prepend(sheet.Name)).Prepend($"{JXGameStateManager.Instance!.CurrentState}"));

    private static string Picture(PictureWidget widget) =>
        widget.Object.Name == "Chosen" ? "" : widget.PictureName.Replace("-hovered", "").Replace("-pressed", "");

    private static List<SceneObject> Sheets
    {
        get
        {
            List<SceneObject> sheets = [.. JXUIManager.Instance!.GetOpenDialogs().Select(static dialog => dialog.Object)];
            if (World.Get<MapHUDMenuView>() is { } menu) sheets.Add(menu.Object);
            if (sheets.Count == 0 && World.Get<GoldenTicketHUD>() is { } street) sheets.Add(street.Object);
            return sheets;
        }
    }

    protected static List<(SceneObject Button, Vector2 Place)> Pressable()
    {
        List<(SceneObject, Vector2)> found = [];
        foreach (var button in Sheets.SelectMany(static sheet => sheet.AllBelow<Button>()).Where(static button => button.IsUsable))
        {
            var middle = button.Object.ToWorld(button.Get<HitArea>()?.Center ?? default);
            var place = Camera.Of(button.Object.Layer)!.WorldToScreen(middle);
            if (UiPointer.ObjectAt(new Vector2(place.X, place.Y) / Screen.Size) == button.Object) found.Add((button.Object, new(place.X, place.Y)));
        }

        return found;
    }
}
