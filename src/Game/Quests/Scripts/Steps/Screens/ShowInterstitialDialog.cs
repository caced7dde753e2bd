/// <summary>Shows a card now, whatever it waits for otherwise.</summary>
public sealed class ShowInterstitialDialog(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (InterstitialManager.Instance.OrNull()?.GetCard(GetText(1)) is { } card)
            InterstitialManager.ShowInterstitialDialog(card.interstitialType, InterstitialManager.SurfacingPoint.GameSettings);
    }
}
