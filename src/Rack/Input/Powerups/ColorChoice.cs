namespace CoreRack;

/// <summary>The colours from which the player chooses, beside the fruit that he has touched.</summary>
[ShownOnBoard]
public sealed class ColorChoice : RackPicture
{
    private const string DownToolTip = "UITemplateFolder/Tooltip_select_down";
    private const string UpToolTip = "UITemplateFolder/Tooltip_select_up";

    /// <summary>Above it the choice would leave the screen.</summary>
    private const int HighestRowBelow = 7;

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
        if (!JXUIManager.HasLoaded || Templates.Find(cell.Y > HighestRowBelow ? DownToolTip : UpToolTip) is not { } template) return;
        _toolTip = JXUIManager.Instance!.CreateUIElement(template);
        if (!_toolTip.Exists()) return;
        _toolTip.Position = Rack.RackToUI(rack, cell);
        Host.ShowColors(_toolTip, colors);
    }

    private void Close()
    {
        _toolTip.OrNull()?.Destroy();
        _toolTip = null;
    }
}
