/// <summary>
/// Moves, turns or scales its object again and again on the board's clock: where the board stands still, it does, too. Among the widgets of a sheet it rests.
/// </summary>
public sealed class LinearController : FactoryLinearController
{
    private float _lastTime = RackTime.time;

    public LinearController() => controllerType = ControllerType.NONE;

    protected override float Delta
    {
        get
        {
            var passed = RackTime.time - _lastTime;
            _lastTime += passed;
            return passed;
        }
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        if (Object.GetAbove<UI3DModel>().Exists()) IsEnabled = false;
    }
}
