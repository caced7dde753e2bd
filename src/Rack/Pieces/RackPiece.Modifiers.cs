/*
 * Keeps the modifiers and event badges of a piece and lets the modifiers act at the end of a turn
 * and of a board update. Both lists are arrays that are replaced on a change and not altered in
 * place, so a piece without any costs little. Finding by type gives the first match in the order
 * of adding. IsPlainFruit reads both lists, so adding to either changes how the piece is treated
 * elsewhere.
 */
namespace CoreRack;

/// <summary>What a piece carries: modifiers that change what it does, and badges of events.</summary>
public abstract partial class RackPiece
{
    /// <summary>In the order in which they were added.</summary>
    public RackPieceModifier[] ModifiersList { get; private set; } = [];

    public CountdownModifier? GetCountdownModifier => GetModifier<CountdownModifier>();
    /// <summary>
    /// 0 stands both for no countdown and for one that has run down; ask GetCountdownModifier to
    /// tell them apart.
    /// </summary>
    public int CountdownValue => GetCountdownModifier?.Value ?? 0;

    /// <summary>
    /// Doesn't look for one of the same type: a second would be kept, but GetModifier would go on
    /// finding the first.
    /// </summary>
    public void AddModifier(RackPieceModifier modifier)
    {
        modifier.RackPieceParent = this;
        ModifiersList = [.. ModifiersList, modifier];
    }

    /// <summary>
    /// The others keep their order. False means that it wasn't on this piece. Its RackPieceParent
    /// stays set.
    /// </summary>
    public bool RemoveModifier(RackPieceModifier modifier)
    {
        var before = ModifiersList.Length;
        ModifiersList = Array.FindAll(ModifiersList, other => other != modifier);
        return ModifiersList.Length < before;
    }

    public T? GetModifier<T>() where T : RackPieceModifier => ModifiersList.Length == 0 ? null : FindModifier<T>();

    private T? FindModifier<T>() where T : RackPieceModifier
    {
        for (var i = 0; i < ModifiersList.Length; i++)
            if (ModifiersList[i] is T match) return match;
        return null;
    }

    /// <summary>Counts turns down on the piece.</summary>
    public bool SetCountdownModifier(int value, CountdownModifier.CountdownType type, bool dragger, bool forceDecrement, bool skipNextDecrement)
    {
        var isTornado = type is CountdownModifier.CountdownType.Tornado or CountdownModifier.CountdownType.TornadoCollapse;
        // A countdown that is already there only gets the new value; type, forceDecrement and
        // skipNextDecrement matter just for a new one. The level's tornado count also rises only
        // here, so setting the same countdown from 5 to 3 doesn't count the piece twice.
        if (GetCountdownModifier is not { } countdown)
        {
            countdown = new CountdownModifier(this, type, forceDecrement, skipNextDecrement);
            AddModifier(countdown);
            if (isTornado) _rack.RackDef.tornadoPiecesCount++;
        }

        if (isTornado) IsTornadoPiece = true;
        countdown.Value = value;
        DisplayDirty = true;
        countdown.DisplayDirty = true;
        return true;
    }

    /// <summary>A modifier may remove others, so those that are done go when all have had their turn.</summary>
    public virtual void EndOfTurn(bool didMove)
    {
        // Made only when the first modifier is done, so most turns need no list. Taking one out
        // inside the loop would move the next into its index, and the loop would pass over it.
        List<RackPieceModifier>? done = null;
        for (var i = 0; i < ModifiersList.Length; i++)
        {
            var modifier = ModifiersList[i];
            modifier.EndOfTurn(didMove);
            if (modifier.shouldRemove) (done ??= []).Add(modifier);
        }

        if (done == null) return;
        foreach (var modifier in done) RemoveModifier(modifier);
    }

    public virtual void EndOfRackUpdate()
    {
        // The modifiers come first because they may still want to know what triggered the piece;
        // the next call wipes that.
        for (var i = 0; i < ModifiersList.Length; i++) ModifiersList[i].EndOfRackUpdate();
        ClearTriggeredFlags();
    }

    /// <summary>Hangs a badge of an event on the drawn piece. Where nothing is drawn, it counts all the same.</summary>
    public T? AddAddon<T>(Template? template) where T : RackAddon, new()
    {
        // Without graphics the template isn't needed, not even checked, but the piece must be
        // there to get a badge.
        if (_rack.DisableGraphics) return IsThere ? Hang(new T()) : null;
        var level = _rack.RackDef.LevelName;
        if (template == null)
        {
            JXDebugLog.SplunkLog($"AddAddon: there is no template in level {level}", "rack");
            return null;
        }

        if (!_rackItemObject.Exists())
        {
            JXDebugLog.SplunkLog($"AddAddon: the piece isn't drawn in level {level}", "rack");
            return null;
        }

        var copy = template.Copy(_rackItemObject);
        Xform.Reset(copy);
        copy.SetLayerBelow(_rackItemObject.Layer);
        if (copy.Get<T>() is not { } addon)
        {
            JXDebugLog.SplunkLog($"AddAddon: {copy.Name} has no {typeof(T).Name} in level {level}", "rack");
            return null;
        }

        return Hang(addon);

        T Hang(T hung)
        {
            hung.Piece = this;
            // Setting the list gives the piece its Rare if it had none.
            PieceAddons = [.. PieceAddons, hung];
            return hung;
        }
    }

    public T? GetAddon<T>() where T : RackAddon
    {
        for (var i = 0; i < PieceAddons.Length; i++)
            if (PieceAddons[i] is T match) return match;
        return null;
    }

    /// <summary>Where nobody waits for the number to be written anew.</summary>
    public void WriteNumbers()
    {
        DisplayDirty = false;
        ShowMultiplier();
    }

    /// <summary>A multiplier of 1 is none.</summary>
    public void ShowMultiplier()
    {
        if (GetModifier<PlumperModifier>() is not { } plumper) return;
        // The local variable still holds the plumper after its removal, so the next line can pass
        // on the 1, which takes the shown number away. At 3 it stays and 3 is shown.
        if (plumper.GetMultiplier() <= 1) RemoveModifier(plumper);
        SetPlumper(plumper.GetMultiplier());
    }
}
