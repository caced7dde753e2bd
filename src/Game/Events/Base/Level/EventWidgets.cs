using System.Collections;
using static Stage.Ui;

/// <summary>The places around a level where events have something to say.</summary>
public static class EventWidgets
{
    /// <summary>More would cover the screen.</summary>
    private const int Most = 4;

    private const float Gap = 10;
    private const int AboveDialogs = 2000;

    /// <summary>Room for the gifts that a card may still show.</summary>
    private const float LeastCard = 122;

    /// <summary>Cards of events stand to the left of the sheet.</summary>
    public static Element WithEvents(this Element sheet) => sheet.Over(0, .5f, Column(10).Named("Events").Shape(static box => box.FixedWidth = EventCard.Width), -Gap - EventCard.Width / 2);

    /// <summary>The events for which the level counts.</summary>
    public static void ShowBefore(SceneObject sheet, string level) =>
        Fill(sheet, EventMoment.PreLevel, [.. Active.Where(kind => kind.HasActivePreLevelDialogBadge(level)).Select(static kind => (kind, kind.ActivePreLevelDialogBadge))]);

    /// <summary>What the player loses when he doesn't win.</summary>
    public static void ShowAtStake(SceneObject sheet, EventMoment moment) => Fill(sheet, moment,
    [
        .. EventManager.Instance.OrNull()?.GetDesperateBuyWidgets().Select(static one => (one.Manager, one.Widget)) ?? [],
        .. Active.Where(static kind => kind.HasActiveDesperateBuyWidget && kind.HasMultipleActiveDesperateBuyWidget)
            .SelectMany(static kind => (kind.ActiveDesperateBuyWidgetList ?? []).Select(template => (kind, (Template?)template))),
    ]);

    /// <summary>What an event gives for a clip, although the level is lost.</summary>
    public static void ShowAfterLoss(SceneObject sheet) => Fill(sheet, EventMoment.Lost, [.. Active.Select(static kind => (kind, kind.ActiveWatchToEarnWidget))]);

    /// <summary>Whole sheets come first, one after the other; then all cards together.</summary>
    public static IEnumerator ShowAfterWin()
    {
        var kinds = EventManager.Instance.OrNull()?.GetAllEventManagers().FindAll(static kind => kind.HasActivePostLevelWinWidget && kind.ActivePostLevelWinWidget != null) ?? [];
        foreach (var kind in kinds.Where(static kind => !IsCard(kind))) yield return Wait(Show(kind));
        EventPostLevelWinWidget[] all = [.. kinds.Where(IsCard).SelectMany(Show)];
        var cards = Array.FindAll(all, static card => !card.ReadyToClose); // not each has something to say
        yield return null; // by then each is as high as what it says
        var height = cards.Sum(HeightOf) + (cards.Length - 1) * Gap;
        var share = MathF.Min(1, (UiRoot.ActiveHeight - 2 * Gap) / height); // many of them stand closer together
        var top = height * share / 2;
        foreach (var card in cards)
        {
            var (place, step) = (card.Get<ScreenCorner>()!, HeightOf(card) * share);
            (place.Corner, place.Offset) = (new(.5f), new(0, top - step / 2));
            place.Place();
            top -= step + Gap * share;
        }

        yield return Wait(all);
    }

    private static bool IsCard(EventTypeManager kind) => kind.ActivePostLevelWinWidget?.Sample.Get<ScreenCorner>() != null;

    private static float HeightOf(EventPostLevelWinWidget card) => MathF.Max(LeastCard, card.Object.GetBelow<Box>(true)?.Size.Y ?? 0);

    private static EventPostLevelWinWidget[] Show(EventTypeManager kind)
    {
        if (JXUIManager.Instance.OrNull() is not { } screens) return [];
        var shown = screens.CreateUIElement(kind.ActivePostLevelWinWidget);
        if (shown.Get<Panel>() is { } panel) panel.Depth = AboveDialogs; // the light comes back only with the next screen
        var widget = shown.GetBelow<EventPostLevelWinWidget>(true)!;
        widget.Initialize(kind.Context!);
        return [widget];
    }

    private static IEnumerator Wait(EventPostLevelWinWidget[] widgets)
    {
        for (var start = StageClock.Now; Array.Exists(widgets, widget => widget.Exists() && !widget.ReadyToClose && StageClock.Now < start + widget.LongestWait);) yield return null;
        foreach (var widget in widgets.Where(static widget => widget.Exists()))
        {
            if (!widget.ReadyToClose) widget.Close();
            widget.Object.Destroy();
        }
    }

    private static List<EventTypeManager> Active => EventManager.Instance.OrNull()?.GetActiveForMeEventManagers() ?? [];

    private static void Fill(SceneObject sheet, EventMoment moment, List<(EventTypeManager Kind, Template? Template)> widgets)
    {
        if (sheet.Find("Events") is not { } place) return;
        place.DestroyChildren();
        foreach (var (kind, template) in widgets.Where(static one => one.Template != null).Take(Most)) template!.Copy(place).GetBelow<EventWidget>(true)?.Initialize(kind, moment);
        place.IsActive = widgets.Count > 0;
    }
}
