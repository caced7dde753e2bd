using System.Collections;

/// <summary>The sign in the tall grass that says how much is still to be collected before it is mown.</summary>
public partial class GameHudControl
{
    public enum tExpandHUDType
    {
        NONE = 0,
        Grass = 1,
    }

    private const float Farewell = 0.25f;

    private GameExpandHUD? _expHUD;
    private bool _isAddingGrass;
    private bool _shouldReAddGrass;

    public GameExpandHUD? GetExpandHUD() => _expHUD.OrNull();

    public void SetGrassUI()
    {
        if (GameSession.RackView.OrNull() is not { } view || !JXUIManager.HasLoaded) return;
        view.DestroyGrassUI -= HandleDestroyAvatar;
        view.DestroyGrassUI += HandleDestroyAvatar;
        ClearGrassUI();
        if (RackFeatureRevealCells.GetTarget(GameSession.Rack!) is not { Goal: > 0, CollectMethod: not RackTarget.CollectType.None } target) return;
        _expHUD = JXUIManager.Instance!.CreateUIElement<GameExpandHUD>(JXAssetManager.LoadPrefab(GameExpandHUD.Template));
        _expHUD.OrNull()?.Setup(target, tExpandHUDType.Grass);
    }

    /// <summary>The grass itself has gone, or stands there again.</summary>
    public void SetShouldReAddGrass(bool value) => _shouldReAddGrass = value;

    public void ClearGrassUI()
    {
        if (_expHUD.Exists()) _expHUD.Object.Destroy();
        _expHUD = null;
        _isAddingGrass = _shouldReAddGrass = false;
    }

    /// <summary>The sign goes with the grass.</summary>
    public IEnumerator ClearGrassRoutine()
    {
        if (!_isAddingGrass) _expHUD.OrNull()?.GetAnimator().OrNull()?.SetTrigger(GameExpandHUD.ANIM_HUDOUT);
        _isAddingGrass = true;
        while (!_shouldReAddGrass) yield return null;
        if (RackFeatureRevealCells.GetTarget(GameSession.Rack!) is { } target) target.CollectMethod = RackTarget.CollectType.None;
        yield return Wait.Seconds(Farewell);
        ClearGrassUI();
    }

    /// <summary>Something else needs the room for a while. Several may, at the same time: whoever is done shows it again.</summary>
    public void ActivateExpandHud(bool activate) => _expHUD.OrNull()?.Object.IsActive = activate;

    private void HandleDestroyAvatar(object? sender, ResultDestroyGrassUIArgs args) => _shouldReAddGrass = true;
}
