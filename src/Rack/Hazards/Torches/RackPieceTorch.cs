namespace CoreRack;

/// <summary>Catches the rockets that come near it, up to nine. When it has been put out, it gives them all back.</summary>
public sealed class RackPieceTorch : RackPiece
{
    public const string ID = "torches";
    public const int SEEKER_MAX = 9;

    private const string SOUND_TORCHCAPTURE = "BoulderClearedFinal";
    private const string SOUND_TORCHCLEARED = "BoulderClearedFinal";

    private static Template? _template;

    private int seekerCount;

    /// <summary>The goal counts only those that held rockets when they came.</summary>
    private bool _counts;

    /// <summary>It is out, and waits for the end of the turn.</summary>
    public bool CanDestroy { get; private set; }

    public static RackPieceTorch CreatePiece(Rack rack, int x, int y, int level, RackTarget? target, int foodIndex)
    {
        var torch = new RackPieceTorch { _rack = rack };
        torch.Init(x, y, target);
        torch.Level = level;
        return torch;
    }

    public override HitBy HitBy => HitBy.Shovel | HitBy.Paint | HitBy.Specials | HitBy.Helpers;

    public override PieceTraits Traits => PieceTraits.None;

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => FrostCount > 0 ? SeekerRackCellSorter.SeekerSortType.NA : null;

    public override string GetID() => ID;

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = ID;
        FoodIndex = -1;
        _isCascadable = _isSwappable = false;
        IsPopAdjacentTriggerEnabled = true;
        var feature = _rack.RackDef.GetFeature<RackFeatureTorches>();
        Feature = feature;
        seekerCount = feature?.GetTorch(Position)?.seekerCount ?? 0;
        _counts = seekerCount > 0;
        LoadCustomGraphicTemplate("RackArt/Hazard_Torch", ref _template);
    }

    public override void Serialize(Dictionary<string, object?> dict)
    {
        base.Serialize(dict);
        dict["SeekerCount"] = seekerCount;
    }

    public override void Deserialize(Dictionary<string, object?> dict)
    {
        seekerCount = OrvaneUtil.GetOrDefault(dict, "SeekerCount", seekerCount);
        base.Deserialize(dict);
    }

    public override void AddCustomFruitParts()
    {
        AddCounter("TorchCounters");
        Show();
    }

    public override bool CanSelect() => false;

    public override bool IsDraggable() => false;

    public override bool IsHazard() => true;

    public override void OnFrostCleared() => Show();

    public int GetSeekerCount() => seekerCount;

    /// <summary>So often it has caught something, also when it was full.</summary>
    public int Captures { get; private set; }

    /// <summary>It was behind a curtain, where the goal may have counted it, too.</summary>
    public void ComeOut(int seekers, bool counts)
    {
        (seekerCount, _counts) = (Math.Min(seekers, SEEKER_MAX), counts);
        Show();
    }

    public void CaptureButterfly(int foodIndex)
    {
        if (CanDestroy) return;
        _rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_Torch_FlareUp, Position);
        Captures++;
        if (seekerCount >= SEEKER_MAX)
        {
            ShowChange();
            Trigger(null, false);
            return;
        }

        seekerCount++;
        Show();
        _rack.Notifications.RaiseAudio(SOUND_TORCHCAPTURE);
    }

    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        if (Level < 0) return;
        base.Trigger(parentAction, isDragChain);
        Level = Math.Max(Level - 1, 0);
        if (Level < 1)
        {
            CanDestroy = true;
            return;
        }

        Show();
        _rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_Torch_Lvl1_Shards, Position);
    }

    /// <summary>All that it holds flies off, and it leaves the board.</summary>
    public void DestroyTorch(RackAction? parentAction)
    {
        RackActionConsumeSeeker.QueueActionTorchMode(parentAction, this);
        ClaimPiece(parentAction);
        if (_counts) _rack.WinLose.IncrementCleared(RackWinLose.EndCondition.Torch, 1);
        _rack.Notifications.RaiseAudio(SOUND_TORCHCLEARED);
        _rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_Torch_Destroy, Position);
    }

    private void Show()
    {
        ShowCount(seekerCount);
        ShowChange();
    }
}
