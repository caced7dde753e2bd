namespace CoreRack;

/// <summary>The colours from which the player chooses, beside the fruit that he has touched.</summary>
[ShownOnBoard]
public sealed class ColorChoice : RackPicture
{
    private const string DownToolTip = "UITemplateFolder/Tooltip_select_down";
    private const string UpToolTip = "UITemplateFolder/Tooltip_select_up";

    /// <summary>From the middle of the fruit to the upper edge of a choice above it.</summary>
    private const float Reach = 130;

    /// <summary>Between the choice and the side of the window.</summary>
    private const float Air = 8;

    private SceneObject? _toolTip;

    protected override void OnCreated()
    {
        rack.Signs.ColorsOffered += Open;
        rack.Signs.ColorsWithdrawn += Close;
    }

    protected override void OnDestroyed()
    {
        Close();
        base.OnDestroyed();
    }

    private void Open(Vector2 cell, List<string> colors)
    {
        Close();
        if (!JXUIManager.HasLoaded) return;
        var screens = JXUIManager.Instance!;
        var place = screens.Object.ToLocal(Rack.RackToUI(rack, cell));
        if (Templates.Find(place.Y + Reach > UiRoot.Area.Top ? DownToolTip : UpToolTip) is not { } template) return;
        _toolTip = screens.CreateUIElement(template);
        Host.ShowColors(_toolTip, colors);
        _toolTip.LocalPosition = place with { X = StayInWindow(_toolTip, place.X) };
    }

    private static float StayInWindow(SceneObject toolTip, float place)
    {
        if (toolTip.GetBelow<Box>(true) is not { } sheet) return place;
        sheet.LayOutNow();
        var most = MathF.Max(0, UiRoot.Area.Right - Air - sheet.Size.X / 2);
        return Math.Clamp(place, -most, most);
    }

    private void Close()
    {
        _toolTip.OrNull()?.Destroy();
        _toolTip = null;
    }
}
