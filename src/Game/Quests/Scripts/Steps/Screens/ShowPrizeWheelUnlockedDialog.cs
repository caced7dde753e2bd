/// <summary>Tells of the sunflower. Whoever is leaving the map hears of it when he comes again.</summary>
public sealed class ShowPrizeWheelUnlockedDialog(JXProtoAction data) : JXProtoActionController(data)
{
    /// <summary>The door that leads away from the map.</summary>
    private static bool IsDoorClosing => TransitionManager.Instance.OrNull()?.GetLoadingTransitionController(TransitionManager.LoadingScreen.Static).OrNull()
        is { CurrentTransitionStage: not LoadingTransitionController.TransitionStage.NA };

    public override void Update()
    {
        if (JXGameStateManager.Instance.OrNull()?.CurrentState is not MapState || IsDoorClosing) return;
        ModalDialog.DoModal<PrizeWheelUnlockedDialog>();
        Complete();
    }
}
