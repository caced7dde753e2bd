/// <summary>Marzel, on the way to the next level. Tapped, he tells what goes on in the region; once more, and he is silent.</summary>
public sealed class MapStoryteller : MapTouchDelegate
{
    private const float UnitsPerSecond = 190;

    private float _x;
    private float _goal;

    private Puppet? Puppet => Object.GetBelow<FigureRenderer>().OrNull()?.Puppet;

    public void StandAt(float x)
    {
        _x = _goal = x;
        Object.LocalPosition = RegionPlan.At(x, RegionPlan.WayAt(x) + 6, -.001f);
    }

    /// <summary>Along the way. False when he is there.</summary>
    public bool WalkTo(float x)
    {
        _goal = x;
        return _goal != _x;
    }

    public override bool OnTouch(JXGestureEvent gesture, SceneObject thing)
    {
        if (gesture is not JXTapEvent || MapRegionManager.Instance.OrNull() is not { } regions) return false;
        VignetteBubble.Toggle(regions.GetCurrentFictionKey());
        return true;
    }

    protected override void OnFrame()
    {
        if (_x == _goal || Puppet is not { } puppet) return;
        if (puppet.Move != "walk") puppet.Play("walk", true);
        var (goal, step) = (_goal, UnitsPerSecond * StageClock.Delta);
        StandAt(MathF.Abs(goal - _x) <= step ? goal : _x + MathF.CopySign(step, goal - _x));
        _goal = goal;
        if (_x == goal) puppet.Play("cheer");
    }
}
