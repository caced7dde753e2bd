namespace CoreRack;

/// <summary>How a piece comes and goes, and with it what draws it.</summary>
public abstract partial class RackPiece
{
    private float _popDelay;
    private float _minimumPopDelay;

    /// <summary>What is seen of it; none where nobody looks. Who draws it sets it.</summary>
    public Fruit? fruit { get; internal set; }

    /// <summary>From its coming until it is destroyed.</summary>
    public bool IsThere => Has(Marks.There);

    /// <summary>Seconds until it pops; whoever clears it decides. None once it has gone.</summary>
    public float PopDelay
    {
        get => IsThere ? _popDelay : 0;
        set
        {
            _popDelay = value;
            if (value != 0) ListAsTouched();
        }
    }

    /// <summary>Some ways of clearing never pop at once.</summary>
    public float MinimumPopDelay
    {
        get => IsThere ? _minimumPopDelay : 0;
        set => _minimumPopDelay = value;
    }

    /// <summary>On its way to a goal, a basket or another cell.</summary>
    public bool IsFlying { get => IsThere && Has(Marks.Flying); set => Mark(Marks.Flying, value); }

    /// <summary>It leaves for its goal.</summary>
    public void FlyOff()
    {
        IsFlying = true;
        fruit.OrNull()?.OnFlyTo();
    }

    /// <summary>It is seen to fall, or still bounces where it has landed.</summary>
    public bool IsFalling { get => IsThere && Has(Marks.Falling); set => Mark(Marks.Falling, value); }

    /// <summary>There, and within the part of a large board that shows.</summary>
    public bool IsVisibleFruit => IsThere && !_isBeyondWindow;

    /// <summary>Of a board that is larger than the window, only what lies in it is played.</summary>
    public void SetInWindow(bool isInWindow)
    {
        _isBeyondWindow = !isInWindow;
        fruit.OrNull()?.SetVisibleState(isInWindow);
    }

    /// <summary>It is there, and not to be seen any more.</summary>
    public void Hide() => SetInWindow(false);

    /// <summary>It throbs, about to burst, also if it has burst before.</summary>
    public void StartDetonationEffect()
    {
        if (!IsThere) return;
        Mark(Marks.AboutToBurst, true);
        fruit.OrNull()?.StartExplodeEffect();
    }

    public void EndDetonationEffect()
    {
        Mark(Marks.AboutToBurst, false);
        fruit.OrNull()?.DestroyExplodeEffect();
    }

    /// <summary>False when it doesn't throb, or has burst already.</summary>
    public bool TryBurst()
    {
        var bursts = Has(Marks.AboutToBurst);
        Mark(Marks.AboutToBurst, false);
        return bursts;
    }

    /// <summary>It has gone; what is seen of it goes so many seconds later. A special that was promised to the cell comes now.</summary>
    public virtual void Destroy(float delay)
    {
        if (_rack.Exists() && _rack.FlyToTargets.Count > 0) _rack.FlyToTargets.Remove(this);
        Mark(Marks.There, false);
        ListAsTouched();
        if (fruit.Exists()) fruit.Destroy(delay);
        fruit = null;
        if (RewardIOU == null) return;
        RewardIOU.Position = Position;
        RackActionAwards.QueueBlockingAction(_rack, null, RewardIOU, true, false);
    }

    /// <summary>A visual that goes first takes its piece along.</summary>
    public void LoseVisual(Fruit visual)
    {
        if (fruit != visual) return;
        SetPlumper(-1);
        Destroy(0);
    }

    public virtual void AddCustomFruitParts() { }

    /// <summary>The piece comes. Without graphics its visual has no picture; on a board that nobody sees there is none.</summary>
    public virtual Fruit? CreateFruit(SceneObject parent, float sortingOffset, bool skipVisuals)
    {
        if (IsThere) Destroy(0);
        (_popDelay, _minimumPopDelay, _isBeyondWindow) = (0, 0, false);
        Mark(Marks.AboutToBurst | Marks.Flying | Marks.Falling, false);
        if (_rare != null) _splitterMark = null;
        Mark(Marks.There, true);
        _rack.Signs.RaisePieceCame(this, parent, sortingOffset, skipVisuals);
        if (DisplayDirty && _rack.DisableGraphics) WriteNumbers();
        if (NumberToDrop > 0) SetupTicketData();
        AddCustomFruitParts();
        fruit.OrNull()?.Dress();
        if (_frostCount == CoreRackSettings.FrostLevels) TryEnablePopAdjacent();
        if (GetSplitter is { } splitter) MarkSplitter(splitter.Direction, _showSplitterMarkerOnPiece);
        _rack.Notifications.RaisePieceCreated(this);
        if (HasSugar) fruit.OrNull()?.AddSugar();
        PostFruitCreated();
        return fruit;
    }

    public virtual void PostFruitCreated() { }
}
