using System.Collections;
using MarzelMatch.DLC;

/// <summary>Opens the sale's own dialog. A sale with a look of its own fetches that first.</summary>
public partial class IAPSaleHelper
{
    private const string ThemedDialog = DialogTemplates.Folder + "Sales_Revamp_SpecialOfferDialog";

    private Routine? _themeDownload;

    public void OpenIAPSpecialSaleOfferDialog()
    {
        if (!IsCurrentSale_V2Enabled()) JXUIManager.QueueViewModelDialog<IAPSpecialSaleOfferViewModel>();
        else if (JXAssetManager.LoadPrefab(ThemedDialog) is { } themed) JXUIManager.QueueViewModelDialog(themed);
        else if (_themeDownload is not { IsDone: false }) _themeDownload = StartRoutine(LoadTheme());
    }

    private IEnumerator LoadTheme()
    {
        if (DLCCoordinatorBase.Instance.OrNull() is not { } content) yield break;
        Exception? failure = null;
        yield return CoroutineExtension.RunCoroutine(
            content.DoDlcCheckpoint(DlcGameStateFactory.BuildSalesRevampThemeDlcGameState([GetCurrentSale_RevampedThemeName()!])),
            (_, error) => failure = error);
        if (failure != null) content.UICoordinator?.HandleException(failure, false);
        else if (JXAssetManager.LoadPrefab(ThemedDialog) is { } themed) JXUIManager.QueueViewModelDialog(themed);
        else JXUIManager.QueueViewModelDialog<IAPSpecialSaleOfferViewModel>(); // it has only brought pictures
    }
}
