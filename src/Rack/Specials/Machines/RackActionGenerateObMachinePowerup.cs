using System.Collections;

namespace CoreRack;

/// <summary>
/// The machine beside the board has made something and shoots, throws or rains it onto a cell, where the fruit becomes that. Several gifts of one
/// move come one after another.
/// </summary>
public sealed class RackActionGenerateObMachinePowerup : RackActionGeneratePowerup
{
    /// <summary>What the machine does for it, and the seconds: between two of them, until it comes, on its way, and after it.</summary>
    private sealed record Show(string Trigger, string Template, float Stagger, float Before, float Flight, float After);

    private const float AboveAll = -10.2f;
    private const float TopHitYBound = 6, BottomHitXBound = 4, BottomHitYBound = 3;
    private const float HigherForTop = 0.3f;

    private static readonly Show _splitter = new("middle_hit", "Vfx/laser_Smoke_Trail", .5f, .2f, .3f, .5f);
    private static readonly Show _hurriedSplitter = _splitter with { Before = .5f, After = .25f };
    private static readonly Show _bubble = new("Ready", "Vfx/OBM03_bubble", 1, 1, 0, .5f);
    private static readonly Show _rocket = new("Ready", "UITemplateFolder/MarzelRocketshower", 1.75f, 1.5f, 1, .5f);
    private static readonly Show _slingshot = new("Ready", "RackArt/Effects/OB4_MarshmellowShower", 1.25f, 1.5f, 1, 0);
    private static readonly Show _rockBuster = new("Attack01", "RackArt/Effects/OB5_RockCandyShower", 0, .75f, 1.1f, 0);

    /// <summary>By the shape of the window in hundredths: where the machine's mouth is, in cells.</summary>
    private static readonly Dictionary<int, Vector2> _startCoords = new()
    {
        [133] = new(11.4f, 6.5f),
        [143] = new(10.7f, 6),
        [150] = new(11, 5.9f),
        [177] = new(10.5f, 6),
        [200] = new(12, 6)
    };
    private static readonly Vector2 _usualStart = new(10.5f, 6);
    private static readonly Vector2 _widestStart = new(12.1f, 6);

    private int _powerUpBatchNumber;
    private bool _isFirstTime;

    /// <param name="batch">Its place among the gifts of this move.</param>
    /// <param name="isFirstTime">A lesson is about it.</param>
    public static RackAction? QueueAction(
        Rack rack, RackAction? parentAction, SuperType type, Vector2 coord, List<RackPiece>? pieces, int batch = 0, bool isFirstTime = false) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionGenerateObMachinePowerup>(parentAction, type, coord, pieces, batch, isFirstTime);

    public override void InitParams(object?[] args)
    {
        base.InitParams(args);
        (var batch, _isFirstTime) = ((int)args[3]!, (bool)args[4]!);
        if (CoreRackSettings.AnimationSpeedUpV2ExperimentON) _powerUpBatchNumber = batch;
    }

    public static Vector2 GetStartCoord(float aspectRatio)
    {
        var hundredths = (int)(aspectRatio * 100);
        return hundredths > 200 ? _widestStart : _startCoords.GetValueOrDefault(hundredths, _usualStart);
    }

    protected override bool ComesInLessons => _isFirstTime;

    protected override RackAction? QueueAgain() => QueueAction(rack, null, _superType, _targetCoord, _superList, _powerUpBatchNumber);

    protected override bool CanMake(SuperType type) => FindShow(type) != null;

    protected override IEnumerator Bring()
    {
        if (FindShow(_superType) is not { } show) yield break;
        if (_powerUpBatchNumber > 0) yield return new WaitForSeconds(_powerUpBatchNumber * show.Stagger);
        var (start, trigger) = (GetStartCoord(Screen.Aspect), show.Trigger);
        var offset = GetPanelOrScrollingOffset();
        if (_superType == SuperType.splitter) (trigger, start.Y) = Aim(_targetCoord - offset, start.Y);
        rack.Host.RaiseTriggerPowerupAnimation(trigger);
        yield return new WaitForSeconds(show.Before);
        rack.Notifications.RaiseSplitterFlySpawn();
        float flight = _superType == SuperType.prized ? CoreRackSettings.GetSetting("Orchel_SplitterFly_Duration") : show.Flight;
        Send(show, start + offset, flight);
        yield return new WaitForSeconds(flight);
        Land();
        if (show.After > 0) yield return new WaitForSeconds(show.After);
        if (_superType == SuperType.splitter && !CoreRackSettings.AnimationSpeedUpV2ExperimentON) rack.Host.RaiseTriggerPowerupAnimation("Idle");
    }

    /// <summary>The machine is seen empty when its gift has come, not before.</summary>
    protected override void OnBrought()
    {
        JXCrashReportingManager.LeaveBreadcrumb("RAGOMP.DoAction(): Completed");
        rack.Host.OnMachinePowerupBrought();
    }

    private static Show? FindShow(SuperType type) => type switch
    {
        SuperType.splitter => CoreRackSettings.AnimationSpeedUpV2ExperimentON ? _hurriedSplitter : _splitter,
        SuperType.prized => _bubble,
        SuperType.seeker => _rocket,
        >= SuperType.slingshot0 and <= SuperType.slingshot3 => _slingshot,
        >= SuperType.rockbuster0 => _rockBuster,
        _ => null,
    };

    /// <summary>The machine turns to where it shoots.</summary>
    private static (string Trigger, float StartY) Aim(Vector2 target, float startY) =>
        target.Y > TopHitYBound ? ("top_hit", startY + HigherForTop)
        : target is { Y: <= BottomHitYBound, X: >= BottomHitXBound } ? ("bottom_hit", startY)
        : ("middle_hit", startY);

    /// <summary>What is seen now of a board of several screens.</summary>
    private Vector2 GetPanelOrScrollingOffset()
    {
        var (level, offset) = (rack.RackDef, Vector2.Zero);
        if (level.IsPanelLevel && level.PanelsDirection == RackDef.PanelDirection.Right) offset.X += level.CurrentPanel * level.PanelSize;
        if (level.IsPanelLevel && level.PanelsDirection == RackDef.PanelDirection.Down) offset.Y -= level.CurrentPanel * level.PanelSize;
        if (rack.IsScrollingEnabled) offset.Y += rack.RackVisibleBottomRowIndex;
        return offset;
    }

    /// <summary>Shots and bubbles fly from the machine; the others fall onto their cell.</summary>
    private void Send(Show show, Vector2 start, float seconds)
    {
        if (show == _bubble) rack.Signs.RaiseOrbThrown(show.Template, start, _targetCoord, seconds, false);
        else if (show.Trigger == _splitter.Trigger) rack.Signs.RaiseThingShot(show.Template, start, _targetCoord, seconds);
        else rack.Signs.RaiseThingShown(show.Template, new Vector3(_targetCoord, AboveAll), seconds);
    }
}
