namespace CoreRack;

/// <summary>Shows the picture that belongs to the name of a state.</summary>
public sealed class RackStateSwitchBinder : RackBehaviour
{
    public RackStateSpritePair[] array = [];

    private string lastState = "";
    private SpriteRenderer? spriteRenderer;

    public void BindState(string state)
    {
        if (!spriteRenderer.Exists()) spriteRenderer = Object.Get<SpriteRenderer>();
        if (!spriteRenderer.Exists() || lastState == state && state.Length > 0) return;
        lastState = state;
        if (Array.Find(array, pair => pair.state == state && pair.sprite != null) is { } found) spriteRenderer.Picture = found.sprite;
    }
}
