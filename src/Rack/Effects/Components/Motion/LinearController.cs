/// <summary>The same on the board's clock: where the board stands still, it does, too.</summary>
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
}
