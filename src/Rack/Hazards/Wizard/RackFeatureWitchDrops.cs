using System.Collections;
using System.Globalization;

namespace CoreRack;

/// <summary>Somebody comes to the board now and then and turns fruit into rocks. The level says when, or it happens once, halfway through the moves.</summary>
public sealed class RackFeatureWitchDrops(RackDef rackDef) : RackFeature(rackDef)
{
    /// <param name="MoveToDropOn">After that move.</param>
    /// <param name="NumberOfHazards">So many rocks.</param>
    /// <param name="LevelOfHazards">So hard are they.</param>
    public sealed record RackDefWitchDrop(int MoveToDropOn, int NumberOfHazards, int LevelOfHazards);

    private static readonly int[] _usual = [10, 3, 2];

    private bool _witchDropEnabled;

    public List<RackDefWitchDrop> WitchDrops { get; } = [];

    /// <summary>Which of them comes next.</summary>
    public int WitchDropIndex { get; set; }

    /// <summary>She will come, or come again; without her nothing is thrown.</summary>
    public bool IsExpected { get; private set; }

    public override bool IsEnabled => _witchDropEnabled;

    public override void Parse(RackScript script)
    {
        foreach (var text in script.Env.GetList("witch"))
        {
            var fields = text.Split(',');
            if (fields.Length < _usual.Length) continue;
            var numbers = _usual.Select((usual, i) =>
                int.TryParse(fields[i], NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : usual).ToArray();
            if (!WitchDrops.Exists(drop => drop.MoveToDropOn == numbers[0])) WitchDrops.Add(new RackDefWitchDrop(numbers[0], numbers[1], numbers[2]));
        }

        _witchDropEnabled = WitchDrops.Count > 0 || CoreRackSettings.GetSetting("witch_drop_enabled") != 0;
    }

    public override void Initialize()
    {
        if (_witchDropEnabled) rack.Notifications.RackPostInitialize += InitWitch;
    }

    public override void Unload() => rack.Notifications.RackPostInitialize -= InitWitch;

    /// <summary>A move is over: true when she comes now.</summary>
    public bool ActivateWitchDrop()
    {
        if (!rack.Exists() || !IsExpected) return false;
        var drop = WitchDropIndex < WitchDrops.Count ? WitchDrops[WitchDropIndex] : null;
        var move = drop?.MoveToDropOn ?? rack.WinLose.GetOriginalMaxMoves() / 2;
        if (rack.WinLose.GetMove() < move) return false; // one that has passed comes after the next move
        RackActionWitchDrop.QueueAction(rack, null, drop?.NumberOfHazards ?? 1, drop?.LevelOfHazards ?? 2, drop == null);
        return true;
    }

    public void SetWitchActive(bool isActive) => rack.Signs.RaiseWitchShown(isActive);

    /// <summary>She leaves for good.</summary>
    public void DestroyWitch()
    {
        SetWitchActive(false);
        IsExpected = false;
    }

    public override FeatureTurn Turn => FeatureTurn.AfterMove;

    public override IEnumerator Act(Action<bool> onComplete)
    {
        if (ActivateWitchDrop()) yield return rack.WaitWhileBusy();
        onComplete(false);
    }

    private void InitWitch()
    {
        IsExpected = rack.OrNull() is { IsScrollingEnabled: false };
        WitchDropIndex = 0;
    }
}
