/// <summary>A small HUD at one side, while the large one makes room. No screen of this game has one yet.</summary>
public class MiniHudState : JXGameState
{
    public enum MiniHudPosition
    {
        Left = 0,
        Right = 1,
    }

    public Template? rightHudTemplate;

    private MiniHudPosition _position;
    private bool _needsHudTween;

    public void SetPosition(MiniHudPosition position, bool refreshHud)
    {
        _position = position;
        if (refreshHud) OnEnterState();
    }

    public override Template? GetHUDTemplate() => _position == MiniHudPosition.Right ? rightHudTemplate : HudTemplate;

    public override void OnEnterState()
    {
        base.OnEnterState();
        _needsHudTween = true;
    }

    public override void OnExitState()
    {
        HUDTween.RaiseReset(HUDTweenType.disperse);
        base.OnExitState();
        _position = MiniHudPosition.Left;
    }

    protected override void OnFrame()
    {
        if (!_needsHudTween) return;
        _needsHudTween = false;
        HUDTween.RaiseTween(HUDTweenType.disperse);
    }
}
