using MarzelMatch.Data;

/// <summary>
/// A spot of a room where a decoration can be placed. It keeps its own state, which only rises, and finds out by itself
/// when it has become active. The socket manager links the sockets of a group, of a zone, and parents with children.
/// </summary>
[ProtoDerivedFromData(593)]
public class ProtoSocket : ProtoData
{
    // The data may link sockets in a ring. One that is being asked already answers for itself alone.
    private bool _isChecking;
    private bool _isCompleting;

    public enum ESocketState
    {
        Init = 0,
        Locked = 1,
        Unlocked = 2,
        Purchased = 3,
        ActiveGroupDependent = 4, // ready itself, waits for its group
        Active = 5,
        ActiveFtueComplete = 6,
    }

    /// <summary>The socket, its new state and the old one.</summary>
    public static event Action<ProtoSocket, ESocketState, ESocketState>? ProtoSocketStateChanged;

    /// <summary>The socket, and its state before it was completed without the player.</summary>
    public static event Action<ProtoSocket, ESocketState>? ProtoSocketAutoCompleted;

    [Field(2)] public bool keystoneSocket { get; set; }
    [Field(3)] public int levelThreshold { get; set; }
    [Field(4), ProtoIdReferenceValidator(typeof(ProtoSocket))] public string? parentSocketId { get; set; }
    [Field(5)] public string? defaultSocketItemId { get; set; }
    [Field(7)] public int costAmount { get; set; } // its price in stars, and the tier of its decorations' prices
    [Field(8)] public bool suppressMarket { get; set; } // active without a chosen item
    [Field(10), ProtoIdReferenceValidator(typeof(ProtoQuest))] public string? ftueId { get; set; }
    [Field(11)] public string? grantedSocketItemId { get; set; }
    [Field(12)] public bool alwaysMaterialize { get; set; }
    [Field(13), ProtoIdReferenceValidator(typeof(ProtoQuest))] public string? purchaseFtueId { get; set; }
    [Field(14)] public string? memberGroupId { get; set; }
    [Field(15)] public string? dependentGroupId { get; set; }
    [Field(16)] public bool skipPurchase { get; set; }
    [Field(18)] public bool noArt { get; set; }
    [Field(19)] public int zoneNum { get; set; }
    [Field(20)] public string? stageKey { get; set; }
    [Field(21)] public int stageId { get; set; }
    [Field(22)] public bool hidePadlock { get; set; }
    [Field(23)] public int cxpLevel { get; set; }
    [Field(24)] public string? maintenanceSocketIDs { get; set; } // they come in its place...
    [Field(25)] public string? overrideSocketID { get; set; } // ...when an order has this one repaired
    [Field(26)] public float deltaX { get; set; } // where it stands, if no plan of a room says so
    [Field(27)] public float deltaY { get; set; }
    [Field(28)] public float deltaZ { get; set; }
    [Field(30)] public string[]? previewChildSockets { get; set; }

    /// <summary>For a member of a group: the sockets that depend on it. All members share the list.</summary>
    public List<ProtoSocket>? MemberSocketGroupDependentList { get; set; }

    /// <summary>For a socket that depends on a group: the group's members.</summary>
    public List<ProtoSocket>? DependentSocketGroupMemberList { get; set; }

    public ProtoSocket? ProtoSocketParent { get; set; }
    public HashSet<ProtoSocket>? ProtoSocketChildren { get; set; }
    public ProtoSocketZone? ProtoSocketZone { get; set; }
    public List<ProtoSocketItem>? SocketItemsList { get; set; }

    /// <summary>The item that stands here.</summary>
    public ProtoSocketItem? SocketItem { get; set; }

    public ESocketState SocketState { get; private set; }

    public bool IsGroupDependant => DependentSocketGroupMemberList != null;
    public bool IsGroupMember => MemberSocketGroupDependentList != null;
    public bool Purchased { set => SetState(ESocketState.Purchased, false); }
    public bool IsOwned => skipPurchase || InState(ESocketState.Purchased, false);
    public bool HasChildren => ProtoSocketChildren is { Count: > 0 };
    public bool HasActiveChild => HasChildren && ProtoSocketChildren!.Any(child => child.InState(ESocketState.Active, false));
    public bool HasStages => !string.IsNullOrEmpty(stageKey);
    public bool HasPreviewChildSockets => previewChildSockets is { Length: > 0 };

    /// <summary>Names the flag that says: the player has seen this socket unlock.</summary>
    public string GetUnlockVisibleFlagId() => "socket_unlock_visible_" + id;

    /// <summary>Names the flag that says: the player has seen that this socket can be afforded.</summary>
    public string GetSeenNewlyAffordableFlagId() => "seen_newlyaffordable_" + id;

    public bool IsSocketMemberOfGroup(string socketId) => DependentSocketGroupMemberList?.Any(member => member.id == socketId) ?? false;

    public bool HasSocketItem(string? itemId) => SocketItem != null && SocketItem.id == itemId;

    /// <summary>Raises the state, or with <paramref name="forceSet"/> sets it to whatever it is told.</summary>
    public void SetState(ESocketState newState, bool forceSet)
    {
        var old = SocketState;
        if (old >= newState && !forceSet) return;
        SocketState = newState;
        ProtoSocketStateChanged.Tell(this, newState, old);
    }

    /// <summary>Is it in that state, or with <paramref name="exactCheck"/> off in that or a later one? Asking may raise it.</summary>
    public bool InState(ESocketState state, bool exactCheck)
    {
        if (state == ESocketState.Purchased && skipPurchase && SocketState == ESocketState.Unlocked)
        {
            SetState(ESocketState.Purchased, false);
            return true;
        }

        if (state >= ESocketState.ActiveGroupDependent && SocketState < state && IsOwned) CheckActive(false);
        return exactCheck ? SocketState == state : SocketState >= state;
    }

    /// <summary>Is it active? If it has become so, its state rises. With <paramref name="skipGroup"/> its group doesn't matter.</summary>
    public bool CheckActive(bool skipGroup)
    {
        if (SocketState < ESocketState.Unlocked) return false;
        var isRelaxed = skipGroup && IsGroupDependant;
        var target = isRelaxed ? ESocketState.ActiveGroupDependent : ESocketState.Active;
        if (SocketState >= target) return true;
        if (_isChecking) return SocketState >= ESocketState.ActiveGroupDependent;
        if (!skipPurchase && !InState(ESocketState.Purchased, false)) return false;
        var isReady = suppressMarket || SocketItem != null;
        if (!isRelaxed && IsGroupDependant)
        {
            if (isReady) SetState(ESocketState.ActiveGroupDependent, false);
            _isChecking = true;
            try
            {
                foreach (var member in DependentSocketGroupMemberList!)
                    if (!member.CheckActive(false)) return false;
            }
            finally
            {
                _isChecking = false;
            }
        }

        if (isReady) SetState(target, false);
        return isReady;
    }

    /// <summary>For a member of a group: are all sockets that depend on it active?</summary>
    public bool AllDependentSocketsActive() => MemberSocketGroupDependentList?.All(dependent => dependent.CheckActive(false)) ?? true;

    /// <summary>Marks it done without the player, and with it the members of the group it depends on.</summary>
    public void AutoComplete(bool isGroupMemberChild)
    {
        if (_isCompleting) return;
        _isCompleting = true;
        try
        {
            foreach (var member in DependentSocketGroupMemberList ?? []) member.AutoComplete(true);
            if (!InState(ESocketState.Active, false))
            {
                ProtoSocketAutoCompleted.Tell(this, SocketState);
                SetState(ESocketState.ActiveFtueComplete, true);
            }

            if (!isGroupMemberChild) return;
            foreach (var child in ProtoSocketChildren ?? []) child.AutoComplete(true);
        }
        finally
        {
            _isCompleting = false;
        }
    }

    /// <summary>Completes a socket whose child is active already. True when that is what happened.</summary>
    public bool CheckAutoComplete()
    {
        if (CheckActive(false)) return false;
        if (!HasChildren)
        {
            if (IsGroupMember && AllDependentSocketsActive()) AutoComplete(true);
            return false;
        }

        if (!ProtoSocketChildren!.Any(child => child.CheckActive(false))) return false;
        AutoComplete(false);
        if (ProtoSocketParent is { } parent && !parent.CheckActive(false)) parent.CheckAutoComplete();
        return true;
    }
}
