namespace CoreRack;

/// <summary>The screen's splash of colour before paint flies.</summary>
public abstract class RackActionColorSplash : RackAction
{
    public static RackAction? QueueAction(RackAction? parentAction) => null;
}
