namespace CoreRack;

/// <summary>A number of two digits.</summary>
public sealed class RackPieceCounterTorch : RackPieceCounter
{
    public SpriteRenderer? RendererSecondDigit;

    public override void SetValue(int value)
    {
        currentValue = value;
        if (Digits.Count == 0) return;
        var tens = value / 10;
        if (Renderer.Exists()) Show(Renderer, value % 10);
        if (!RendererSecondDigit.Exists()) return;
        if (tens > 0) Show(RendererSecondDigit, tens);
        else RendererSecondDigit.IsEnabled = false;
    }
}
