/// <summary>How the panel comes and goes.</summary>
public partial class TabbedPanel
{
    private Color orginalScrimColor;
    private Color transparentColor = new(0, 0, 0, 0);
    private Widget? scrimSprite;
    private eCurrState panelInOutState;
    private bool isSliding;

    private void UpdatePanelSlideInOutState()
    {
        if (CurrentActiveTab == eCurrTab.None)
        {
            JXStateTracker.Pop(JXStateTracker.State.TabbedHud);
            if (panelInOutState != eCurrState.SlideOutState) SlideOut();
        }
        else if (panelInOutState != eCurrState.SlideInState)
        {
            SlideIn();
        }
    }

    private void SlideOut()
    {
        isSliding = true;
        Slide(slideOutX, null);
        FadeScrim(transparentColor, OnScrimFadeOutComplete);
        // the names tell how the toasters move, for which these sounds were made
        JXEngineNotifications.RaiseAudio("LevelLoadToaster_Intro", false, 0, null, 0);
        panelInOutState = eCurrState.SlideOutState;
        LightUp(null);
    }

    private void SlideIn()
    {
        isSliding = true;
        Slide(slideInX * (IsLandscape(GetScreenSize()) ? landscapeAdjustFactor : 1), OnSlideInComplete);
        FadeScrim(orginalScrimColor, null);
        if (scrimBackground.Exists()) scrimBackground.IsActive = true;
        MapCameraManager.Instance.OrNull()?.DisableInput(true, MapCameraManager.InputDisableType.TabbedHud);
        JXEngineNotifications.RaiseAudio("LevelLoadToaster_Outro", false, 0, null, 0);
        panelInOutState = eCurrState.SlideInState;
    }

    private void Slide(float x, Action? atEnd)
    {
        var moves = QTween.CreateGroup();
        moves.LocalMoveTo(Object, Object.LocalPosition with { X = x }, slideInOutTimeSec, end: _ => atEnd?.Invoke());
        QTween.ScaleTo(Object, Vector3.One, slideInOutTimeSec);
    }

    private void FadeScrim(Color color, Action? atEnd)
    {
        if (!scrimSprite.Exists())
        {
            CallLater(slideInOutTimeSec, () => atEnd?.Invoke());
            return;
        }

        QTween.CreateGroup().Custom(
            scrimSprite.Object, color, slideInOutTimeSec, static (thing, _) => thing.Get<Widget>()!.Color,
            static (thing, from, to, ease, ratio) =>
                thing.Get<Widget>()!.Color = Color.Lerp((Color)from!, (Color)to!, QTween.EaseFunctionsSet.Apply(ease, ratio)),
            QTween.Ease.EaseOutQuad, end: _ => atEnd?.Invoke());
    }

    private void OnSlideInComplete()
    {
        isSliding = false;
        ITabbedPanelController? controller = CurrentActiveTab switch
        {
            eCurrTab.Chapter => chapterPanelController,
            eCurrTab.MainMenu => mainMenuPanelController,
            _ => null,
        };
        controller?.RepositionPanels();
    }

    private void OnScrimFadeOutComplete()
    {
        if (scrimBackground.Exists()) scrimBackground.IsActive = false;
        isSliding = false;
        MapCameraManager.Instance.OrNull()?.DisableInput(false, MapCameraManager.InputDisableType.TabbedHud);
        if (viewModel.Exists() && viewModel.disableWhenClosed) viewModel.SetDisableMenu(true);
    }
}
