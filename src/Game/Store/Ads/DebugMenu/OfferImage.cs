/*
 * Downloads a picture and shows it beside a button that hides it again. Layout has to be built
 * first, since it fills the two fields that the other methods use, and the picture is inactive
 * until the routine has read one.
 */
using System.Collections;
using static Stage.Ui;

namespace Orvane.Ads.Engine.DebugMenu;

/// <summary>The picture with which an advertiser would like to be announced. It comes from the web, and can be taken away.</summary>
public sealed class OfferImage
{
    private const float Height = 150;

    private PictureWidget _brandedHud = null!;
    private Button _dismissHudButton = null!;

    public Element Layout(float height = Height) => Row(
        12, Icon("", height).Do(static image => image.IsActive = false).With<PictureWidget>(image => _brandedHud = image),
        Button("white", "Hide picture", 0, 40).Named("HidePicture").OnClick(DismissBrandedHUD).With<Button>(button => _dismissHudButton = button));

    public void DismissBrandedHUD() => SetBrandedInteractable(false);

    public void SetBrandedInteractable(bool isShown) => _brandedHud.Object.IsActive = _dismissHudButton.IsUsable = _dismissHudButton.Object.IsActive = isShown;

    public IEnumerator createDismissableOfferImagePopUp(string currentOfferImageUrl)
    {
        using var request = WebRequest.Get(currentOfferImageUrl);
        yield return request.Send();
        if (WebRequestHelper.IsConnectionError(request) || WebRequestHelper.IsProtocolError(request))
        {
            // Without an error text the status is told instead, as in "Error: HTTP 404".
            Commons.ShowDebugUI(Commons.DebugUIType.Toast, $"Retrieve Image URL {currentOfferImageUrl}. Error: {request.Error ?? $"HTTP {request.Status}"}");
            yield break;
        }

        // Bytes that give no picture end the routine without a notice, and what was on the screen
        // stays.
        if (PictureFile.Read("offer", request.Bytes) is not { } picture) yield break;
        _brandedHud.Picture = picture;
        SetBrandedInteractable(true);
    }
}
