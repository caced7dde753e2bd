/// <summary>What lies over an event's picture, and over whoever stands in it.</summary>
public static class EventViewWords
{
    /// <summary>At the lower edge stands how long the event goes on.</summary>
    public static Element WithTimer(this Element scene, IEventTypeContext live) => scene.InFront(.5f, 1, EventTimer.Layout(live), 0, -2);

    /// <summary>See <see cref="Element.Over"/>.</summary>
    public static Element InFront(this Element scene, float x, float y, Element sign, float right = 0, float down = 0) =>
        scene.Over(x, y, sign.Add<Panel>(static panel => panel.Depth = 1), right, down);

    /// <summary>What stands in it ends at its edge, or so many units inside it.</summary>
    public static Element CutOff(this Element view, float inside) => view.Do(window =>
    {
        var panel = window.Add<Panel>(static panel => panel.Clips = true);
        window.Get<EventView>()!.WhenFitted(size => panel.BaseClip = Rect.Around(default, size - new Vector2(2 * inside)));
    });

    /// <summary>In the corner of the event's own sheet, for whoever wants to know how it goes.</summary>
    public static Element WithHelp(this Element sheet, Action explain) =>
        sheet.Over(0, 0, Ui.Press("round-white", Ui.Text("?", TextStyle.Figure), 52).Named("Help").OnClick(explain), 12, 12);
}
